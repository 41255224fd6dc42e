// The spark: a jagged, flickering line across the gap, in a glow.
import Random from '#mox/Random';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Shape from '#quask/Shape';
import showOnly from '#sims/common/showOnly';
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import RadialGradient from '#vellar/util/RadialGradient';

const ZIG_LENGTH = 11;
const LEAST_ZIGS = 3;
const GREATEST_SWERVE = 11;
const GLOW_RADIUS = 64;

// From the outside in. The dark rim shows it against the wall, the white core against the door.
const STROKES = [
  { stroke: 'rgba(72, 44, 214, 0.8)', lineWidth: 11 },
  { stroke: '#6acef5', lineWidth: 6.5 },
  { stroke: 'white', lineWidth: 3 },
];

class SparkNode extends Node {
  /** In seconds. */
  static readonly DURATION = 0.3;

  readonly isShowingProperty = new BooleanProperty(false);

  private readonly model: ZapfootModel;
  private readonly random = new Random({ seed: 1 });
  /**
   * The three lines have no shape until the first spark calls `redraw`.
   */
  private readonly lines = STROKES.map((style) => new Path(null, { ...style, lineJoin: 'round', lineCap: 'round' }));
  private readonly glow = new Circle(GLOW_RADIUS, {
    fill: new RadialGradient(0, 0, 0, 0, 0, GLOW_RADIUS)
      .addColorStop(0, 'rgba(255, 255, 255, 0.75)')
      .addColorStop(0.4, 'rgba(190, 232, 255, 0.35)')
      .addColorStop(1, 'rgba(190, 232, 255, 0)'),
  });

  /**
   * Seconds that the present spark still has to show. It counts only while `isShowingProperty` is
   * true.
   */
  private timeLeft = 0;
  /**
   * The closest pair of ends since the present spark began, which is where it is drawn.
   */
  private ends: [from: Vector2, to: Vector2];

  constructor(model: ZapfootModel) {
    super({ pickable: false });
    this.model = model;
    this.ends = model.getGap();
    this.children = [this.glow, ...this.lines];
    showOnly(this.isShowingProperty, true, this);
    // The ends must be taken anew here. If those of an earlier spark stayed, a wider gap would
    // never replace them in `redraw`.
    model.sparkEmitter.addListener(() => {
      this.ends = model.getGap();
      this.timeLeft = SparkNode.DURATION;
      this.isShowingProperty.value = true;
      this.redraw();
    });
  }

  step(dt: number): void {
    if (this.isShowingProperty.value) {
      this.timeLeft -= dt;
      // Hides the spark once its time is used up. From then on `step` does nothing until the
      // emitter fires again.
      this.isShowingProperty.value = this.timeLeft > 0;
      this.redraw();
    }
  }

  reset(): void {
    // The time left may stay as it is, since the next spark sets it before showing.
    this.isShowingProperty.reset();
  }

  /** It follows a finger that comes nearer, but is not drawn out by one that leaves: no charge jumped that far. */
  private redraw(): void {
    const gap = this.model.getGap();
    // Only a strictly shorter gap replaces the ends, so the drawn length can shrink during a spark
    // but not grow.
    if (gap[0].distance(gap[1]) < this.ends[0].distance(this.ends[1])) {
      this.ends = gap;
    }
    const [from, to] = this.ends;
    const shape = createZigzag(from, to, this.random);
    for (const line of this.lines) {
      // All three strokes share one shape, so that the narrow ones lie along the middle of the
      // wide ones.
      line.shape = shape;
    }
    this.glow.translation = from.average(to);
  }
}

function createZigzag(from: Vector2, to: Vector2, random: Random): Shape {
  const length = from.distance(to);
  // A gap of 60 gives round(5.45) = 5 zigs, with 4 corners between the ends. A gap of 10 would
  // round to 1, so it gets the least, 3.
  const zigs = Math.max(LEAST_ZIGS, Math.round(length / ZIG_LENGTH));
  // Points at a right angle to the gap. Its length is the greatest swerve: 11 for a gap of 60, but
  // 5 for a gap of 10, so a short spark does not become wider than it is long.
  const across = to
    .minus(from)
    .rotate(Math.PI / 2)
    .setMagnitude(Math.min(GREATEST_SWERVE, length / 2));
  const shape = new Shape().moveToPoint(from);
  for (let zig = 1; zig < zigs; zig++) {
    // The sign changes at each corner, which makes the zigzag. The size stays between 0.2 and 1 of
    // the greatest swerve, so no corner falls on the straight line.
    const swerve = (-1) ** zig * (0.2 + 0.8 * random.nextDouble());
    shape.lineToPoint(from.blend(to, zig / zigs).add(across.times(swerve)));
  }
  return shape.lineToPoint(to);
}

export default SparkNode;
