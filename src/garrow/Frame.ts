// The yellow outline around the selected icon of the home screen. It takes its content's size and place once, and does
// not hold the content. Highlighted it is wider, with the same bounds.
import garrow from '#garrow/garrow';
import Bounds2 from '#mox/Bounds2';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

export interface FrameOptions extends NodeOptions {
  /** Between the content and the outline, 6 by default. */
  xMargin1?: number;
  yMargin1?: number;
  cornerRadius?: number;
}

const LINE_WIDTH = 3;

// All of it is added on the outside.
const HIGHLIGHT_GROWTH = 1.5;

class Frame extends Node {
  readonly frameWidth: number = 0;
  readonly frameHeight: number = 0;
  readonly gradient: LinearGradient;
  readonly rectangle: Rectangle;
  readonly highlightRectangle: Rectangle;

  /** The content's drawing must begin at its origin. */
  constructor(content: Node, { xMargin1 = 6, yMargin1 = 6, cornerRadius = 0, ...options }: FrameOptions = {}) {
    super();
    const box = Bounds2.rect(content.x, content.y, content.width, content.height).dilatedXY(xMargin1, yMargin1);
    this.frameWidth = box.width;
    this.frameHeight = box.height;
    this.gradient = new LinearGradient(box.minX, 0, box.maxX, 0)
      .addColorStop(0, '#fbff41')
      .addColorStop(0.1475, '#fef98b')
      .addColorStop(0.465, '#feff40')
      .addColorStop(0.77, '#fffccd')
      .addColorStop(1, '#fbff41');
    this.rectangle = new Rectangle(box, { cornerRadius, stroke: this.gradient, lineWidth: LINE_WIDTH });
    this.highlightRectangle = new Rectangle(box.dilated(HIGHLIGHT_GROWTH / 2), {
      stroke: 'transparent',
      lineWidth: LINE_WIDTH + HIGHLIGHT_GROWTH,
    });
    this.mutate({ children: [this.rectangle, this.highlightRectangle], ...options });
  }

  setHighlighted(highlighted: boolean): void {
    this.highlightRectangle.stroke = highlighted ? this.gradient : 'transparent';
  }
}

garrow.register('Frame', Frame);
export default Frame;
