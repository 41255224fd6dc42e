// The square in the title bar of an accordion box: a plus on green while it is collapsed, a minus on orange while it is
// expanded. It answers pointers only; the keyboard uses the title bar.
import Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import trell from '#trell/trell';
import ButtonListener from '#vellar/input/ButtonListener';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

export interface ExpandCollapseButtonOptions extends NodeOptions {
  /**
   * Side of the square without its outline. The corners, the sign and the sign's line width scale
   * with it, but the outline stays 0.5.
   */
  sideLength?: number;
}

class ExpandCollapseButton extends Node {
  /**
   * The caller's property, which is linked and toggled here but never disposed.
   */
  readonly expandedProperty: Property<boolean>;

  constructor(
    expandedProperty: Property<boolean>,
    { sideLength = 25, fennick = Fennick.required, ...options }: ExpandCollapseButtonOptions = {},
  ) {
    super();
    this.expandedProperty = expandedProperty;

    // For a side of 25 these are 5, 12.5 and 20, so the sign keeps a fifth of the side free at
    // each end.
    const [near, middle, far] = [0.2, 0.5, 0.8].map((fraction) => fraction * sideLength);
    const minus = Shape.lineSegment(near, middle, far, middle);
    // The copy matters: moveTo and lineTo add to the shape they are called on, and would otherwise
    // turn the minus into a plus too.
    const plus = minus.copy().moveTo(middle, near).lineTo(middle, far);
    const expandFace = createFace(sideLength, 'rgb(0, 179, 0)', plus);
    const collapseFace = createFace(sideLength, 'rgb(255, 85, 0)', minus);
    // Exactly one face is visible. A click changes only the property, and the faces follow from
    // there, as they do when other code sets it.
    this.cleanup.link(expandedProperty, () => {
      expandFace.visible = !expandedProperty.value;
      collapseFace.visible = expandedProperty.value;
    });

    const listener = new ButtonListener({
      fire: () => expandedProperty.toggle(),
      fennick: fennick.createFennick('buttonListener'),
    });
    this.addInputListener(this.cleanup.own(listener));
    this.mutate({ cursor: 'pointer', children: [expandFace, collapseFace], fennick, ...options });
  }
}

function createFace(side: number, fill: string, sign: Shape): Node {
  // For a side of 25 the corner radius is 2.5 and the sign's line is 3.75 wide. The sign is not
  // pickable, so a press on it counts for the face beneath.
  return new Path(Shape.roundRect(0, 0, side, side, 0.1 * side, 0.1 * side), {
    fill,
    stroke: 'black',
    lineWidth: 0.5,
    children: [new Path(sign, { stroke: 'white', lineWidth: 0.15 * side, pickable: false })],
  });
}

trell.register('ExpandCollapseButton', ExpandCollapseButton);
export default ExpandCollapseButton;
