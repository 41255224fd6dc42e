// Puts content on a rounded background, which follows the content's size. The content stays its maker's: disposing the
// panel leaves it alive.
import Fennick from '#fennick/Fennick';
import placeBetween from '#trell/placeBetween';
import trell from '#trell/trell';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LayoutLock from '#vellar/util/LayoutLock';
import type { PaintValue } from '#vellar/util/PaintDef';

interface OwnOptions {
  fill: PaintValue;
  stroke: PaintValue;
  lineWidth: number;
  lineDash?: number[];
  cornerRadius: number;
  /** The margins are measured from the middle of the outline. */
  xMargin: number;
  yMargin: number;
  minWidth: number;
  /** Where the content stands when `minWidth` leaves room. */
  align: 'left' | 'center' | 'right';
  /** False keeps the size that the panel is made with. */
  resize: boolean;
  /** False lets a press on the bare background through to what lies behind. */
  backgroundPickable: boolean;
}

export interface PanelOptions extends NodeOptions, Partial<OwnOptions> {}

class Panel extends Node {
  static override readonly DEFAULT_OPTIONS: OwnOptions & NodeOptions = {
    fill: 'white',
    stroke: 'black',
    lineWidth: 1,
    cornerRadius: 10,
    xMargin: 5,
    yMargin: 5,
    minWidth: 0,
    align: 'left',
    resize: true,
    backgroundPickable: false,
    fennick: Fennick.optional,
  };

  /** Hidden while the content has no bounds. */
  readonly background: Rectangle;

  constructor(content: Node, providedOptions?: PanelOptions) {
    super();
    const options = { ...Panel.DEFAULT_OPTIONS, ...providedOptions };
    const { fill, stroke, lineWidth, lineDash, cornerRadius, backgroundPickable: pickable } = options;
    this.background = new Rectangle(0, 0, 1, 1, { fill, stroke, lineWidth, lineDash, cornerRadius, pickable });
    this.children = [this.background, content];

    const lock = new LayoutLock();
    const layout = () => lock.run(() => fitAround(content, this.background, options));
    if (options.resize) {
      this.cleanup.on(content, 'bounds', layout);
    }
    layout();
    this.mutate(options);
  }

  setFill(fill: PaintValue): this {
    this.background.setFill(fill);
    return this;
  }

  getFill(): PaintValue {
    return this.background.getFill();
  }

  get fill(): PaintValue {
    return this.getFill();
  }

  set fill(fill: PaintValue) {
    this.setFill(fill);
  }

  setStroke(stroke: PaintValue): this {
    this.background.setStroke(stroke);
    return this;
  }

  getStroke(): PaintValue {
    return this.background.getStroke();
  }

  get stroke(): PaintValue {
    return this.getStroke();
  }

  set stroke(stroke: PaintValue) {
    this.setStroke(stroke);
  }
}

function fitAround(content: Node, background: Rectangle, { xMargin, yMargin, minWidth, align }: OwnOptions): void {
  background.visible = content.bounds.isValid();
  if (!background.visible) {
    return;
  }
  const width = Math.max(minWidth, content.width + 2 * xMargin);
  background.setRect(0, 0, width, content.height + 2 * yMargin);

  content.top = yMargin;
  placeBetween(content, xMargin, width - xMargin, align === 'left' || align === 'center' ? align : 'right');
}

trell.register('Panel', Panel);
export default Panel;
