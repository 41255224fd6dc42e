// The highlight of a button, in the color that stands out from the navigation bar. It has its bounds also while unlit.
import barLook from '#garrow/barLook';
import HighlightNode from '#garrow/HighlightNode';
import type Bounds2 from '#mox/Bounds2';
import Node from '#vellar/nodes/Node';

export default class BarHighlight extends Node {
  private readonly white: HighlightNode;
  private readonly black: HighlightNode;

  /** The bars stand just outside the left and right edges of the box. */
  constructor({ width, height, center }: Bounds2) {
    super();
    this.white = new HighlightNode(width, height, { fill: 'white', center });
    this.black = new HighlightNode(width, height, { fill: 'black', center });
    this.children = [this.white, this.black];
  }

  update(isLit: boolean, barFill: string): void {
    const { isBlack } = barLook(barFill);
    this.white.visible = isLit && isBlack;
    this.black.visible = isLit && !isBlack;
  }
}
