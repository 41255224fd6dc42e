// One particle on its way through the window, and the trace that it leaves.
import Vector2 from '#mox/Vector2';
import type { Trajectory } from '#sims/deflexa/common/model/AtomSpace';
import deflexa from '#sims/deflexa/deflexa';

// Radians that the way turns before its trace gets another point. Larger: curves show corners. Smaller: more to draw.
const TRACE_BEND = 0.01;

class AlphaParticle {
  readonly trajectory: Trajectory;
  readonly position = new Vector2();

  /** A line through these points and on to `position` is the way so far. */
  readonly trace: Vector2[];

  /** From 1, while it is in the window, to 0. */
  traceStrength = 1;

  private s = 0;
  private readonly previous = new Vector2();

  constructor(trajectory: Trajectory) {
    this.trajectory = trajectory;
    this.s = trajectory.start;
    this.trace = [trajectory.findPosition(this.s, this.position).copy()];
  }

  advance(ds: number): void {
    const end = this.s + ds;
    // At the scale of an atom the whole turn round a nucleus falls between two steps, and the trace would cut the corner.
    if (this.s < 0 && end > 0) {
      this.moveTo(0);
    }
    this.moveTo(end);
  }

  private moveTo(s: number): void {
    const { position, previous, trace } = this;
    previous.set(position);
    this.s = s;
    this.trajectory.findPosition(s, position);

    const last = trace[trace.length - 1];
    const heading = Math.atan2(position.x - previous.x, position.y - previous.y);
    const traceHeading = Math.atan2(previous.x - last.x, previous.y - last.y);
    if (Math.abs(heading - traceHeading) > TRACE_BEND) {
      trace.push(previous.copy());
    }
  }
}

deflexa.register('AlphaParticle', AlphaParticle);
export default AlphaParticle;
