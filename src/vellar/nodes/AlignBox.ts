// A node that keeps one content node placed inside a rectangle: `alignBounds`, or else the content's own size plus
// the margins. The boxes of an `AlignGroup` all get a rectangle of the same size.
import Bounds2 from '#mox/Bounds2';
import optionKeys from '#qorv-core/optionKeys';
import type AlignGroup from '#vellar/nodes/AlignGroup';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import LayoutLock from '#vellar/util/LayoutLock';
import vellar from '#vellar/vellar';

export type XAlign = 'left' | 'center' | 'right';
export type YAlign = 'top' | 'center' | 'bottom';

/** The margin of one side wins over that of its axis, and that over `margin`. */
export interface AlignBoxOptions extends NodeOptions {
  alignBounds?: Bounds2 | null;
  xAlign?: XAlign;
  yAlign?: YAlign;
  margin?: number;
  xMargin?: number;
  yMargin?: number;
  leftMargin?: number;
  rightMargin?: number;
  topMargin?: number;
  bottomMargin?: number;
  group?: AlignGroup | null;
}

type Side = 'left' | 'right' | 'top' | 'bottom';

// How far the content may be from its place without being moved. Smaller: a move, its "bounds" event and the next
// move can chase rounding errors for ever. Larger: the error starts to show when the scene is scaled up.
const PLACEMENT_TOLERANCE = 1e-5;

class AlignBox extends Node {
  static override _mutatorKeys = [
    ...optionKeys<AlignBoxOptions, NodeOptions>({
      alignBounds: true,
      xAlign: true,
      yAlign: true,
      margin: true,
      xMargin: true,
      yMargin: true,
      leftMargin: true,
      rightMargin: true,
      topMargin: true,
      bottomMargin: true,
      group: true,
    }),
    ...Node._mutatorKeys,
  ];

  declare readonly optionsType: AlignBoxOptions;

  private readonly _content: Node;
  private _alignBounds: Bounds2 | null = null;
  private _xAlign: XAlign = 'center';
  private _yAlign: YAlign = 'center';
  private readonly _margins = { left: 0, right: 0, top: 0, bottom: 0 };
  private _group: AlignGroup | null = null;

  private readonly _layoutLock = new LayoutLock();

  private readonly _contentBoundsListener = () => this.invalidateAlignment();

  /** The content is first placed when an option changes something, or else at its next "bounds" event. */
  constructor(content: Node, options?: AlignBoxOptions) {
    super();
    this._content = content;
    content.on('bounds', this._contentBoundsListener);
    this.mutate({ ...options, children: [content] });
  }

  /** Keeps the given object. */
  setAlignBounds(alignBounds: Bounds2 | null): this {
    const isSame = alignBounds && this._alignBounds?.equals(alignBounds);
    if (alignBounds !== this._alignBounds && !isSame) {
      this._alignBounds = alignBounds;
      this.updateLayout();
    }
    return this;
  }

  getAlignBounds(): Bounds2 | null {
    return this._alignBounds;
  }

  get alignBounds(): Bounds2 | null {
    return this.getAlignBounds();
  }

  set alignBounds(alignBounds: Bounds2 | null) {
    this.setAlignBounds(alignBounds);
  }

  setXAlign(xAlign: XAlign): this {
    if (xAlign !== this._xAlign) {
      this._xAlign = xAlign;
      this.invalidateAlignment();
    }
    return this;
  }

  getXAlign(): XAlign {
    return this._xAlign;
  }

  get xAlign(): XAlign {
    return this.getXAlign();
  }

  set xAlign(xAlign: XAlign) {
    this.setXAlign(xAlign);
  }

  setYAlign(yAlign: YAlign): this {
    if (yAlign !== this._yAlign) {
      this._yAlign = yAlign;
      this.invalidateAlignment();
    }
    return this;
  }

  getYAlign(): YAlign {
    return this._yAlign;
  }

  get yAlign(): YAlign {
    return this.getYAlign();
  }

  set yAlign(yAlign: YAlign) {
    this.setYAlign(yAlign);
  }

  setMargin(margin: number): this {
    return this.setMargins(margin, 'left', 'right', 'top', 'bottom');
  }

  getMargin(): number {
    return this._margins.left;
  }

  get margin(): number {
    return this.getMargin();
  }

  set margin(margin: number) {
    this.setMargin(margin);
  }

  setXMargin(margin: number): this {
    return this.setMargins(margin, 'left', 'right');
  }

  getXMargin(): number {
    return this._margins.left;
  }

  get xMargin(): number {
    return this.getXMargin();
  }

  set xMargin(margin: number) {
    this.setXMargin(margin);
  }

  setYMargin(margin: number): this {
    return this.setMargins(margin, 'top', 'bottom');
  }

  getYMargin(): number {
    return this._margins.top;
  }

  get yMargin(): number {
    return this.getYMargin();
  }

  set yMargin(margin: number) {
    this.setYMargin(margin);
  }

  setLeftMargin(margin: number): this {
    return this.setMargins(margin, 'left');
  }

  getLeftMargin(): number {
    return this._margins.left;
  }

  get leftMargin(): number {
    return this.getLeftMargin();
  }

  set leftMargin(margin: number) {
    this.setLeftMargin(margin);
  }

  setRightMargin(margin: number): this {
    return this.setMargins(margin, 'right');
  }

  getRightMargin(): number {
    return this._margins.right;
  }

  get rightMargin(): number {
    return this.getRightMargin();
  }

  set rightMargin(margin: number) {
    this.setRightMargin(margin);
  }

  setTopMargin(margin: number): this {
    return this.setMargins(margin, 'top');
  }

  getTopMargin(): number {
    return this._margins.top;
  }

  get topMargin(): number {
    return this.getTopMargin();
  }

  set topMargin(margin: number) {
    this.setTopMargin(margin);
  }

  setBottomMargin(margin: number): this {
    return this.setMargins(margin, 'bottom');
  }

  getBottomMargin(): number {
    return this._margins.bottom;
  }

  get bottomMargin(): number {
    return this.getBottomMargin();
  }

  set bottomMargin(margin: number) {
    this.setBottomMargin(margin);
  }

  /** A box that leaves a group keeps the rectangle that it was last given. */
  setGroup(group: AlignGroup | null): this {
    if (group !== this._group) {
      this._group?.removeAlignBox(this);
      this._group = group;
      group?.addAlignBox(this);
    }
    return this;
  }

  getGroup(): AlignGroup | null {
    return this._group;
  }

  get group(): AlignGroup | null {
    return this.getGroup();
  }

  set group(group: AlignGroup | null) {
    this.setGroup(group);
  }

  /** The content's bounds, widened by the margins. */
  getContentBounds(): Bounds2 {
    const { left, top, right, bottom } = this._margins;
    return this._content.bounds.withOffsets(left, top, right, bottom);
  }

  invalidateAlignment(): void {
    this._group?.onAlignBoxResized();
    this.updateLayout();
  }

  /** Places the content now, unless that is already under way. */
  updateLayout(): void {
    // Before the lock: a content that has changed makes the group send a new rectangle, which a locked box would miss.
    this._content.validateBounds();
    this._layoutLock.run(() => this.layout());
  }

  /** Leaves the content undisposed. */
  override dispose(): void {
    this._content.off('bounds', this._contentBoundsListener);
    this.group = null;
    super.dispose();
  }

  private layout(): void {
    const content = this._content;
    const { left, top, right, bottom } = this._margins;
    const bounds = this._alignBounds ?? new Bounds2(0, 0, left + content.width + right, top + content.height + bottom);
    this.localBounds = bounds;
    if (!content.localBounds.isEmpty()) {
      const room = bounds.withOffsets(-left, -top, -right, -bottom);
      this.alignContent(this._xAlign === 'center' ? 'centerX' : this._xAlign, room);
      this.alignContent(this._yAlign === 'center' ? 'centerY' : this._yAlign, room);
    }
  }

  private alignContent(attribute: Side | 'centerX' | 'centerY', room: Bounds2): void {
    if (Math.abs(this._content[attribute] - room[attribute]) > PLACEMENT_TOLERANCE) {
      this._content[attribute] = room[attribute];
    }
  }

  private setMargins(margin: number, ...sides: Side[]): this {
    if (sides.some((side) => this._margins[side] !== margin)) {
      for (const side of sides) {
        this._margins[side] = margin;
      }
      this.invalidateAlignment();
    }
    return this;
  }
}

vellar.register('AlignBox', AlignBox);
export default AlignBox;
