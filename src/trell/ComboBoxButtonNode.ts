// The closed face of a combo box: the chosen item, a line, and a triangle that points to where the list opens.
import Shape from '#quask/Shape';
import trell from '#trell/trell';
import VSeparator from '#trell/VSeparator';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';

const DEFAULTS = {
  listPosition: 'below' as 'above' | 'below',
  buttonFill: 'white' as PaintValue,
  buttonStroke: 'black' as PaintValue,
  buttonLineWidth: 1,
  buttonCornerRadius: 8,
  /** Also the margin inside the list, so that its items line up with the one on the button. */
  buttonXMargin: 10,
  buttonYMargin: 4,
};

export type ComboBoxButtonOptions = Partial<typeof DEFAULTS>;

class ComboBoxButtonNode extends Node {
  static readonly DEFAULTS = DEFAULTS;

  private readonly selectedItemParent = new Node();
  private readonly options: typeof DEFAULTS;

  /** The first item node sets the size for all later ones. */
  constructor(itemNode: Node, providedOptions?: ComboBoxButtonOptions) {
    super();
    this.options = { ...DEFAULTS, ...providedOptions };
    const { buttonXMargin: xMargin, buttonYMargin: yMargin, buttonLineWidth: lineWidth } = this.options;
    this.setItemNode(itemNode);

    const height = itemNode.height + 2 * yMargin;
    const separator = new VSeparator(height, { stroke: 'black', lineWidth, left: itemNode.right + xMargin });
    const arrow = new Path(triangle(itemNode.height / 2, this.options.listPosition === 'above'), {
      fill: 'black',
      left: separator.right + xMargin,
      centerY: height / 2,
    });
    const background = new Rectangle(0, 0, itemNode.width + arrow.width + 4 * xMargin, height, {
      fill: this.options.buttonFill,
      stroke: this.options.buttonStroke,
      lineWidth,
      cornerRadius: this.options.buttonCornerRadius,
    });
    this.children = [background, arrow, separator, this.selectedItemParent];
  }

  /** The button owns the node that it shows, and disposes the one before. Null leaves it empty. */
  setItemNode(itemNode: Node | null): void {
    for (const child of this.selectedItemParent.children) {
      child.dispose();
    }
    if (itemNode) {
      itemNode.mutate({ left: this.options.buttonXMargin, top: this.options.buttonYMargin });
      this.selectedItemParent.addChild(itemNode);
    }
  }

  override dispose(): void {
    this.setItemNode(null);
    super.dispose();
  }
}

/** An equilateral one. */
function triangle(side: number, pointsUp: boolean): Shape {
  const height = (side * Math.sqrt(3)) / 2;
  return new Shape()
    .moveTo(0, 0)
    .lineTo(side, 0)
    .lineTo(side / 2, pointsUp ? -height : height)
    .close();
}

trell.register('ComboBox.ButtonNode', ComboBoxButtonNode);
export default ComboBoxButtonNode;
