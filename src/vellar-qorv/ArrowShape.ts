// The closed outline of a straight arrow from its tail to its tip. An arrow without length has no outline.
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ArrowShapeOptions {
  /** Of the shaft. */
  tailWidth?: number;
  headWidth?: number;
  /** The head's length along the arrow. */
  headHeight?: number;
  /** A second head at the tail. */
  doubleHead?: boolean;
  /** The head takes at most `fractionalHeadHeight` of the length. */
  isHeadDynamic?: boolean;
  /** Shaft and head grow narrower as a dynamic head grows shorter. */
  scaleTailToo?: boolean;
  fractionalHeadHeight?: number;
}

// The most of the length that a head takes unless it is dynamic: some shaft always remains.
const SINGLE_HEAD_SHARE = 0.99;
const DOUBLE_HEAD_SHARE = 0.35;

class ArrowShape extends Shape {
  static readonly DEFAULT_OPTIONS: Required<ArrowShapeOptions> = {
    tailWidth: 5,
    headWidth: 10,
    headHeight: 10,
    doubleHead: false,
    isHeadDynamic: false,
    scaleTailToo: false,
    fractionalHeadHeight: 0.5,
  };

  constructor(tailX: number, tailY: number, tipX: number, tipY: number, options?: ArrowShapeOptions) {
    super();
    const points = ArrowShape.getArrowShapePoints(tailX, tailY, tipX, tipY, [], options);
    if (points.length > 0) {
      this.polygon(points);
    }
  }

  /** Makes `points` the corners of the outline. The points that it holds already are moved, not replaced. */
  static getArrowShapePoints(
    tailX: number,
    tailY: number,
    tipX: number,
    tipY: number,
    points?: Vector2[] | null,
    options: ArrowShapeOptions = {},
  ): Vector2[] {
    const corners = points ?? [];
    const length = Math.hypot(tipX - tailX, tipY - tailY);
    if (length === 0) {
      corners.length = 0;
      return corners;
    }

    const defaults = ArrowShape.DEFAULT_OPTIONS;
    const {
      tailWidth = defaults.tailWidth,
      headWidth = defaults.headWidth,
      headHeight = defaults.headHeight,
      fractionalHeadHeight = defaults.fractionalHeadHeight,
      doubleHead,
      isHeadDynamic,
      scaleTailToo,
    } = options;
    const fixedShare = doubleHead ? DOUBLE_HEAD_SHARE : SINGLE_HEAD_SHARE;
    const head = Math.min(headHeight, length * (isHeadDynamic ? fractionalHeadHeight : fixedShare));
    const narrowing = isHeadDynamic && scaleTailToo && head < headHeight ? head / headHeight : 1;
    const shaft = (narrowing * tailWidth) / 2;
    const barb = (narrowing * headWidth) / 2;

    const cos = (tipX - tailX) / length;
    const sin = (tipY - tailY) / length;
    let count = 0;
    const add = (along: number, across: number) => {
      corners[count] ??= new Vector2(0, 0);
      corners[count++].setXY(tailX + along * cos - across * sin, tailY + along * sin + across * cos);
    };

    const shaftStart = doubleHead ? head : 0;
    if (doubleHead) {
      add(0, 0);
      add(head, barb);
    }
    add(shaftStart, shaft);
    add(length - head, shaft);
    add(length - head, barb);
    add(length, 0);
    add(length - head, -barb);
    add(length - head, -shaft);
    add(shaftStart, -shaft);
    if (doubleHead) {
      add(head, -barb);
    }
    corners.length = count;
    return corners;
  }
}

vellarQorv.register('ArrowShape', ArrowShape);
export default ArrowShape;
