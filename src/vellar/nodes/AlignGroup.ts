// Makes several align boxes as wide and as high as the largest content among them, so that labels and icons of
// different sizes line up in columns or rows. The group itself is not a node.
import Bounds2 from '#mox/Bounds2';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import arrayRemove from '#qorv-core/arrayRemove';
import AlignBox, { type AlignBoxOptions } from '#vellar/nodes/AlignBox';
import type Node from '#vellar/nodes/Node';
import LayoutLock from '#vellar/util/LayoutLock';
import vellar from '#vellar/vellar';

export interface AlignGroupOptions {
  /** False: each box keeps its own width. */
  matchHorizontal?: boolean;
  /** False: each box keeps its own height. */
  matchVertical?: boolean;
}

let nextId = 1;

class AlignGroup {
  readonly id = nextId++;

  private readonly _alignBoxes: AlignBox[] = [];
  private _matchHorizontal: boolean;
  private _matchVertical: boolean;
  private readonly _maxWidthProperty = new NumberProperty(0);
  private readonly _maxHeightProperty = new NumberProperty(0);

  private readonly _layoutLock = new LayoutLock();

  constructor(options?: AlignGroupOptions) {
    this._matchHorizontal = options?.matchHorizontal ?? true;
    this._matchVertical = options?.matchVertical ?? true;
  }

  createBox(content: Node, options?: AlignBoxOptions): AlignBox {
    return new AlignBox(content, { group: this, ...options });
  }

  /** The largest width among the contents, margins included. */
  getMaxWidth(): number {
    return this._maxWidthProperty.value;
  }

  get maxWidth(): number {
    return this.getMaxWidth();
  }

  getMaxWidthProperty(): ReadOnlyProperty<number> {
    return this._maxWidthProperty;
  }

  get maxWidthProperty(): ReadOnlyProperty<number> {
    return this.getMaxWidthProperty();
  }

  getMaxHeight(): number {
    return this._maxHeightProperty.value;
  }

  get maxHeight(): number {
    return this.getMaxHeight();
  }

  getMaxHeightProperty(): ReadOnlyProperty<number> {
    return this._maxHeightProperty;
  }

  get maxHeightProperty(): ReadOnlyProperty<number> {
    return this.getMaxHeightProperty();
  }

  setMatchHorizontal(matchHorizontal: boolean): this {
    if (matchHorizontal !== this._matchHorizontal) {
      this._matchHorizontal = matchHorizontal;
      this.updateLayout();
    }
    return this;
  }

  getMatchHorizontal(): boolean {
    return this._matchHorizontal;
  }

  get matchHorizontal(): boolean {
    return this.getMatchHorizontal();
  }

  set matchHorizontal(matchHorizontal: boolean) {
    this.setMatchHorizontal(matchHorizontal);
  }

  setMatchVertical(matchVertical: boolean): this {
    if (matchVertical !== this._matchVertical) {
      this._matchVertical = matchVertical;
      this.updateLayout();
    }
    return this;
  }

  getMatchVertical(): boolean {
    return this._matchVertical;
  }

  get matchVertical(): boolean {
    return this.getMatchVertical();
  }

  set matchVertical(matchVertical: boolean) {
    this.setMatchVertical(matchVertical);
  }

  /** Measures all contents and gives every box its rectangle, unless that is already under way. */
  updateLayout(): void {
    this._layoutLock.run(() => this.layout());
  }

  /** Disposes the boxes, but not their contents. */
  dispose(): void {
    for (const box of this._alignBoxes.slice().reverse()) {
      box.dispose();
    }
  }

  // For the boxes. To join or leave a group, set the box's `group`.

  addAlignBox(box: AlignBox): void {
    this._alignBoxes.push(box);
    this.updateLayout();
  }

  removeAlignBox(box: AlignBox): void {
    arrayRemove(this._alignBoxes, box);
    this.updateLayout();
  }

  onAlignBoxResized(): void {
    this.updateLayout();
  }

  private layout(): void {
    let width = 0;
    let height = 0;
    for (const box of this._alignBoxes) {
      const bounds = box.getContentBounds();
      if (bounds.isValid()) {
        width = Math.max(width, bounds.width);
        height = Math.max(height, bounds.height);
      }
    }
    this._maxWidthProperty.value = width;
    this._maxHeightProperty.value = height;
    if (width > 0 && height > 0) {
      for (const box of this._alignBoxes) {
        this.setBoxBounds(box, width, height);
      }
    }
  }

  private setBoxBounds(box: AlignBox, width: number, height: number): void {
    const own = box.getContentBounds();
    box.alignBounds =
      this._matchHorizontal || this._matchVertical
        ? new Bounds2(0, 0, this._matchHorizontal ? width : own.width, this._matchVertical ? height : own.height)
        : own;
  }
}

vellar.register('AlignGroup', AlignGroup);
export default AlignGroup;
