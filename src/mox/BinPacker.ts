// Places rectangles in an area and frees them again, as a sprite sheet needs. The area is a tree of bins: placing
// cuts the first free bin that is large enough, and freeing joins the pieces once all of them are free.
import Bounds2 from '#mox/Bounds2';
import mox from '#mox/mox';

class Bin {
  readonly bounds: Bounds2;
  readonly parent: Bin | null;
  /** They tile the bounds: the placed rectangle, the rest of its row, the rest below. */
  children: Bin[] = [];
  isUsed = false;

  constructor(bounds: Bounds2, parent: Bin | null) {
    this.bounds = bounds;
    this.parent = parent;
  }

  get isSplit(): boolean {
    return this.children.length > 0;
  }

  findAvailableBin(width: number, height: number): Bin | null {
    if (this.isUsed || this.bounds.width < width || this.bounds.height < height) {
      return null;
    }
    for (const child of this.children) {
      const bin = child.findAvailableBin(width, height);
      if (bin) {
        return bin;
      }
    }
    return this.isSplit ? null : this;
  }

  /** Cuts a piece of this size from the left top corner of a free bin. An exact fit is not cut. */
  split(width: number, height: number): Bin {
    if (width === this.bounds.width && height === this.bounds.height) {
      return this;
    }
    const { minX, minY, maxX, maxY } = this.bounds;
    const piece = Bounds2.rect(minX, minY, width, height);
    const rests = [new Bounds2(piece.maxX, minY, maxX, piece.maxY), new Bounds2(minX, piece.maxY, maxX, maxY)];
    this.children = [piece, ...rests.filter((rest) => rest.hasNonzeroArea())].map((bounds) => new Bin(bounds, this));
    return this.children[0];
  }

  use(): void {
    this.isUsed = true;
  }

  unuse(): void {
    this.isUsed = false;
    this.parent?.attemptToCollapse();
  }

  attemptToCollapse(): void {
    if (!this.children.some((child) => child.isSplit || child.isUsed)) {
      this.children = [];
      this.parent?.attemptToCollapse();
    }
  }

  toString(): string {
    return `${this.bounds}${this.isUsed ? ' used' : ''}`;
  }
}

class BinPacker {
  static readonly Bin = Bin;

  readonly rootBin: Bin;

  constructor(bounds: Bounds2) {
    this.rootBin = new Bin(bounds, null);
  }

  /** A bin of exactly this size, or null when no free one is large enough. */
  allocate(width: number, height: number): Bin | null {
    const bin = this.rootBin.findAvailableBin(width, height)?.split(width, height) ?? null;
    bin?.use();
    return bin;
  }

  deallocate(bin: Bin): void {
    bin.unuse();
  }

  /** The tree, one bin a line. */
  toString(): string {
    const describe = (bin: Bin, indent: string): string =>
      `${indent}${bin}\n${bin.children.map((child) => describe(child, `${indent}  `)).join('')}`;
    return describe(this.rootBin, '');
  }
}

mox.register('BinPacker', BinPacker);

export type { Bin };
export default BinPacker;
