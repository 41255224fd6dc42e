// A node that stacks its children in a column or a row, and stacks them again whenever their bounds or their order
// change. Children are only ever moved; one without bounds takes no room, an invisible one keeps its room.
import Bounds2 from '#mox/Bounds2';
import optionKeys from '#qorv-core/optionKeys';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import LayoutLock from '#vellar/util/LayoutLock';
import vellar from '#vellar/vellar';

export type LayoutOrientation = 'vertical' | 'horizontal';

/** "left" and "right" are for columns, "top" and "bottom" for rows; the other pair aligns nothing. */
export type LayoutAlign = 'center' | 'origin' | 'left' | 'right' | 'top' | 'bottom';

export interface LayoutBoxOptions extends NodeOptions {
  /** "vertical" by default. */
  orientation?: LayoutOrientation;
  /** The gap between neighbors. */
  spacing?: number;
  /** How the children line up across the axis; "center" by default. */
  align?: LayoutAlign;
  /** False: after construction, the box does not follow its children by itself. */
  resize?: boolean;
}

interface Axis {
  start: 'top' | 'left';
  size: 'height' | 'width';
  /** The attribute of a child that each alignment sets. */
  aligned: { [Align in LayoutAlign]?: 'left' | 'centerX' | 'right' | 'x' | 'top' | 'centerY' | 'bottom' | 'y' };
}

const AXES: Record<LayoutOrientation, Axis> = {
  vertical: { start: 'top', size: 'height', aligned: { left: 'left', center: 'centerX', right: 'right', origin: 'x' } },
  horizontal: {
    start: 'left',
    size: 'width',
    aligned: { top: 'top', center: 'centerY', bottom: 'bottom', origin: 'y' },
  },
};

class LayoutBox extends Node {
  static override _mutatorKeys = [
    ...optionKeys<LayoutBoxOptions, NodeOptions>({ orientation: true, spacing: true, align: true, resize: true }),
    ...Node._mutatorKeys,
  ];

  declare readonly optionsType: LayoutBoxOptions;

  private _orientation: LayoutOrientation = 'vertical';
  private _spacing = 0;
  private _align: LayoutAlign = 'center';
  private _resize = true;

  /** The first children are laid out even if the box will not follow them afterwards. */
  private _isConstructing = true;

  private readonly _layoutLock = new LayoutLock();

  private readonly _updateLayoutListener = () => this.updateLayoutAutomatically();

  constructor(options?: LayoutBoxOptions) {
    super();
    this.onStatic('childInserted', (child) => this._resize && this.setFollowed(child, true));
    this.onStatic('childRemoved', (child) => this._resize && this.setFollowed(child, false));
    this.onStatic('childrenChanged', this._updateLayoutListener);
    this.mutate(options);
    this._isConstructing = false;
  }

  setOrientation(orientation: LayoutOrientation): this {
    if (orientation !== this._orientation) {
      this._orientation = orientation;
      this.updateLayout();
    }
    return this;
  }

  getOrientation(): LayoutOrientation {
    return this._orientation;
  }

  get orientation(): LayoutOrientation {
    return this.getOrientation();
  }

  set orientation(orientation: LayoutOrientation) {
    this.setOrientation(orientation);
  }

  setSpacing(spacing: number): this {
    if (spacing !== this._spacing) {
      this._spacing = spacing;
      this.updateLayout();
    }
    return this;
  }

  getSpacing(): number {
    return this._spacing;
  }

  get spacing(): number {
    return this.getSpacing();
  }

  set spacing(spacing: number) {
    this.setSpacing(spacing);
  }

  setAlign(align: LayoutAlign): this {
    if (align !== this._align) {
      this._align = align;
      this.updateLayout();
    }
    return this;
  }

  getAlign(): LayoutAlign {
    return this._align;
  }

  get align(): LayoutAlign {
    return this.getAlign();
  }

  set align(align: LayoutAlign) {
    this.setAlign(align);
  }

  setResize(resize: boolean): this {
    if (resize !== this._resize) {
      this._resize = resize;
      for (const child of this._children) {
        this.setFollowed(child, resize);
      }
      this.updateLayoutAutomatically();
    }
    return this;
  }

  isResize(): boolean {
    return this._resize;
  }

  get resize(): boolean {
    return this.isResize();
  }

  set resize(resize: boolean) {
    this.setResize(resize);
  }

  /** A whole new list costs one layout, the same list none. */
  override setChildren(children: readonly Node[]): this {
    if (this._layoutLock.isHeld) {
      return super.setChildren(children);
    }
    const before = this._children.slice();
    this._layoutLock.run(() => super.setChildren(children));
    if (before.length !== this._children.length || before.some((child, i) => child !== this._children[i])) {
      this.updateLayoutAutomatically();
    }
    return this;
  }

  /** Places the children now, unless that is already under way. */
  updateLayout(): void {
    this._layoutLock.run(() => this.layout());
  }

  updateLayoutAutomatically(): void {
    if (this._resize || this._isConstructing) {
      this.updateLayout();
    }
  }

  /** From the origin to the largest width and the largest height among the children. */
  getAlignmentBounds(): Bounds2 {
    const bounds = new Bounds2(0, 0, -Infinity, -Infinity);
    for (const child of this._children) {
      bounds.maxX = Math.max(bounds.maxX, child.width);
      bounds.maxY = Math.max(bounds.maxY, child.height);
    }
    return bounds;
  }

  protected layout(): void {
    // All before any is measured: a changed child may resize one before it, as the boxes of an `AlignGroup` do.
    for (const child of this._children) {
      child.validateBounds();
    }
    const { start, size, aligned } = AXES[this._orientation];
    const alignedAttribute = aligned[this._align];
    const alignmentBounds = this.getAlignmentBounds();
    let offset = 0;
    for (const child of this._children) {
      if (child.bounds.isValid()) {
        child[start] = offset;
        if (alignedAttribute) {
          child[alignedAttribute] = alignmentBounds[alignedAttribute];
        }
        offset += child[size] + this._spacing;
      }
    }
  }

  private setFollowed(child: Node, isFollowed: boolean): void {
    child[isFollowed ? 'onStatic' : 'offStatic']('bounds', this._updateLayoutListener);
  }
}

vellar.register('LayoutBox', LayoutBox);
export default LayoutBox;
