// One place where two segments meet: at the parameter `aT` of the first and `bT` of the second.
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';

class SegmentIntersection {
  readonly point: Vector2;
  readonly aT: number = 0;
  readonly bT: number = 0;

  constructor(point: Vector2, aT: number, bT: number) {
    this.point = point;
    this.aT = aT;
    this.bT = bT;
  }

  /** The same place, for the two segments in the other order. */
  getSwapped(): SegmentIntersection {
    return new SegmentIntersection(this.point, this.bT, this.aT);
  }
}

quask.register('SegmentIntersection', SegmentIntersection);
export default SegmentIntersection;
