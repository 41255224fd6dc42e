// A beam of many wavelengths as a surface. Each ray has a width, and ends along the face that it meets.
import type Vector2 from '#mox/Vector2';
import optics from '#sims/lumbrel/model/optics';
import type { Beam, TracedSegment } from '#sims/lumbrel/model/traceLight';

// That of the rays that are still white.
const RAY_WIDTH = 7;

// How far violet and red run apart where each place has a color of its own.
const PURE_WIDTH = 21;

const lengthOf = ({ tail, tip }: TracedSegment) => tail.distance(tip);

class BeamShape {
  /** Distances from the tails, from 0 to infinity. From one to the next, `getMixing` changes evenly. */
  readonly cuts: readonly number[];

  /** Few colors are drawn wider than they run, as wide as a ray, and so fainter: 1 is full brightness. */
  readonly fullness: number = 0;

  // How far to the left of violet red would be, if the beam had both: at the tails, and more with each unit from there.
  private readonly startWidth: number = 0;
  private readonly growth: number = 0;

  // From the middle of a ray to its left edge.
  private readonly toLeft: Vector2;
  private readonly toLeftAtTail: Vector2;
  private readonly toLeftAtTip: Vector2;

  constructor({ rays, sides: [first, last], tailNormal, tipNormal }: Beam) {
    const [a, b] = [first, last].map(({ tail, tip }) => tip.minus(tail).normalize());
    const left = a.plus(b).normalize().perpendicular().negate();
    const share = optics.dispersionShare(first.wavelength, last.wavelength);
    this.startWidth = left.dot(last.tail.minus(first.tail)) / share;
    this.growth = left.dot(b.minus(a)) / share;
    this.fullness = Math.min(1, (share * Math.max(PURE_WIDTH, Math.abs(this.startWidth))) / RAY_WIDTH);

    this.toLeft = left.timesScalar(RAY_WIDTH / 2);
    this.toLeftAtTail = tailNormal ? alongFace(tailNormal, this.toLeft) : this.toLeft;
    this.toLeftAtTip = tipNormal ? alongFace(tipNormal, this.toLeft) : this.toLeft;

    const reach = Math.max(lengthOf(rays[0]), lengthOf(rays[rays.length - 1]));
    const cuts = [-PURE_WIDTH, 0, PURE_WIDTH]
      .map((width) => (width - this.startWidth) / this.growth)
      .filter((distance) => distance > 0 && distance < reach)
      .sort((a, b) => a - b);
    this.cuts = [0, ...cuts, Infinity];
  }

  /** How much the colors run together: from 1, where they do not part at all, to 0. */
  getMixing(distance: number): number {
    return Math.max(0, 1 - Math.abs(this.widthAt(distance)) / PURE_WIDTH);
  }

  /** Where red is between two cuts: 1 is to the left of violet. */
  getRedSide(from: number, to: number): number {
    return this.widthAt(to === Infinity ? from + 1 : (from + to) / 2) < 0 ? -1 : 1;
  }

  /** The point of a ray at a distance from its tail, moved sideways: 1 is its left edge. */
  place(tail: Vector2, tip: Vector2, distance: number, sideways: number): Vector2 {
    const share = distance / tail.distance(tip);
    const { x, y } = share === 0 ? this.toLeftAtTail : share === 1 ? this.toLeftAtTip : this.toLeft;
    return tail.blend(tip, share).addXY(sideways * x, sideways * y);
  }

  private widthAt(distance: number): number {
    return this.startWidth + this.growth * distance;
  }
}

/** The way along a face that leads as far to the side, but for light that almost grazes it. */
function alongFace(normal: Vector2, toSide: Vector2): Vector2 {
  const face = normal.perpendicular();
  const share = face.dot(toSide) / toSide.magnitude();
  return face.timesScalar((Math.sign(share) * toSide.magnitude()) / Math.max(0.25, Math.abs(share)));
}

export default BeamShape;
