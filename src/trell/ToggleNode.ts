// Shows, of several nodes, those that belong to a property's value. The hidden ones still count in the bounds, so
// switching moves nothing around it.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import trell from '#trell/trell';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

export interface ToggleNodeElement<T> {
  /** Compared with the property's value by identity. */
  value: T;
  node: Node;
}

export type ChildAlignment = (children: Node[]) => void;

export interface ToggleNodeOptions extends Omit<NodeOptions, 'children'> {
  /** Called once, at construction. */
  alignChildren?: ChildAlignment;
}

class ToggleNode<T> extends Node {
  // Each aligns the other children with the first, which does not move.
  static readonly CENTER = alignment('centerX', 'centerY');
  static readonly CENTER_X = alignment('centerX');
  static readonly CENTER_Y = alignment('centerY');
  static readonly LEFT = alignment('left');
  static readonly BOTTOM = alignment('bottom');
  static readonly RIGHT = alignment('right');
  static readonly NONE = alignment();

  constructor(
    valueProperty: ReadOnlyProperty<T>,
    elements: readonly ToggleNodeElement<NoInfer<T>>[],
    { alignChildren = ToggleNode.CENTER, ...options }: ToggleNodeOptions = {},
  ) {
    super();
    this.cleanup.link(valueProperty, () => {
      for (const { value, node } of elements) {
        node.visible = value === valueProperty.value;
      }
    });

    const children = elements.map(({ node }) => node);
    alignChildren(children);
    this.mutate({ ...options, children });
  }
}

function alignment(...sides: ('centerX' | 'centerY' | 'left' | 'right' | 'bottom')[]): ChildAlignment {
  return ([first, ...others]) => {
    for (const child of others) {
      for (const side of sides) {
        child[side] = first[side];
      }
    }
  };
}

trell.register('ToggleNode', ToggleNode);
export default ToggleNode;
