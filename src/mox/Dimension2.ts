// A width and a height.
import Bounds2 from '#mox/Bounds2';
import mox from '#mox/mox';

class Dimension2 {
  width = 0;
  height = 0;

  constructor(width: number, height: number) {
    this.width = width;
    this.height = height;
  }

  set(other: Dimension2): this {
    return this.setWidth(other.width).setHeight(other.height);
  }

  setWidth(width: number): this {
    this.width = width;
    return this;
  }

  setHeight(height: number): this {
    this.height = height;
    return this;
  }

  /** Copies into `target` if one is given. */
  copy(target?: Dimension2): Dimension2 {
    return target ? target.set(this) : new Dimension2(this.width, this.height);
  }

  /** A box of this size with its left top corner at the given place. */
  toBounds(x = 0, y = 0): Bounds2 {
    return Bounds2.rect(x, y, this.width, this.height);
  }

  equals(other: Dimension2): boolean {
    return this.width === other.width && this.height === other.height;
  }

  toString(): string {
    return `[${this.width}w, ${this.height}h]`;
  }
}

mox.register('Dimension2', Dimension2);
export default Dimension2;
