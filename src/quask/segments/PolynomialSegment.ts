// What lines and Bézier curves share: they are given by points, the first and the last of which are their ends.
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import Segment from '#quask/segments/Segment';

// The commands of SVG path text for two, three and four points.
const SVG_COMMANDS = 'LQC';

abstract class PolynomialSegment extends Segment {
  protected _start: Vector2;
  protected _end: Vector2;

  constructor(start: Vector2, end: Vector2) {
    super();
    this._start = start;
    this._end = end;
  }

  /** A new list of the start, the control points and the end. */
  abstract getPoints(): Vector2[];

  setStart(start: Vector2): this {
    if (!this._start.equals(start)) {
      this._start = start;
      this.invalidate();
    }
    return this;
  }

  getStart(): Vector2 {
    return this._start;
  }

  get start(): Vector2 {
    return this._start;
  }

  set start(start: Vector2) {
    this.setStart(start);
  }

  setEnd(end: Vector2): this {
    if (!this._end.equals(end)) {
      this._end = end;
      this.invalidate();
    }
    return this;
  }

  getEnd(): Vector2 {
    return this._end;
  }

  get end(): Vector2 {
    return this._end;
  }

  set end(end: Vector2) {
    this.setEnd(end);
  }

  protected computeSVGPathFragment(): string {
    const points = this.getPoints();
    let text = SVG_COMMANDS[points.length - 2];
    for (let i = 1; i < points.length; i++) {
      text += ` ${quask.svgNumber(points[i].x)} ${quask.svgNumber(points[i].y)}`;
    }
    return text;
  }
}

quask.register('PolynomialSegment', PolynomialSegment);
export default PolynomialSegment;
