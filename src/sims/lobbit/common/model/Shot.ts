// One flight, from the cannon's pivot at (0, height) to the ground at y = 0, in SI units. The object is a point with
//
//   a = g − (ρCA/2m)·|v|·v,  A = πd²/4.
//
// There is no wind, spin, lift or buoyancy, and it stays where it lands. The steps are those of the fourth-order
// Runge–Kutta method, which is exact without air.
import { toRadians } from '#mox/scalars';
import Property from '#pulvo/Property';
import rungeKutta, { type Law } from '#sims/common/rungeKutta';
import LobbitConstants from '#sims/lobbit/common/LobbitConstants';
import type ProjectileObjectType from '#sims/lobbit/common/model/ProjectileObjectType';

export interface Launch extends Pick<ProjectileObjectType, 'mass' | 'diameter' | 'dragCoefficient' | 'pictureKey'> {
  hasAir: boolean;
  height: number;
  /** In degrees over the level. */
  angle: number;
  speed: number;
}

export type FlightState = Readonly<{ time: number; x: number; y: number; vx: number; vy: number }>;

const { GRAVITY, AIR_DENSITY } = LobbitConstants;

// Of the step in which the apex or the landing lies. The end of that step can be 17 cm too far.
const HALVINGS = 30;

// The places of a flight's numbers in the state that a step moves on.
const [X, Y, VX, VY] = [0, 1, 2, 3];

class Shot {
  static readonly STEP = 1 / 120;

  readonly launch: Readonly<Launch>;
  /** The start and the end of every step so far. The last step ends on the ground. */
  readonly states: FlightState[];
  /** The newest of them. The model sets it once a frame. */
  readonly stateProperty: Property<FlightState>;

  isFlying: boolean;
  greatestHeight = 0;

  /** The drag is this many newtons times the square of the speed. */
  readonly dragFactor: number = 0;

  constructor(launch: Launch) {
    const { hasAir, diameter, dragCoefficient, height, speed } = launch;
    const angle = toRadians(launch.angle);
    this.launch = launch;
    this.dragFactor = hasAir ? (AIR_DENSITY * dragCoefficient * Math.PI * diameter ** 2) / 8 : 0;
    this.states = [{ time: 0, x: 0, y: height, vx: speed * Math.cos(angle), vy: speed * Math.sin(angle) }];
    this.stateProperty = new Property(this.state);
    this.greatestHeight = height;
    this.isFlying = height > 0 || this.state.vy > 0;
  }

  get state(): FlightState {
    return this.states[this.states.length - 1];
  }

  advance(): void {
    if (!this.isFlying) {
      return;
    }
    const next = this.stateAfter(Shot.STEP);
    const highest = this.state.vy > 0 && next.vy <= 0 ? this.findZero('vy') : next;
    this.greatestHeight = Math.max(this.greatestHeight, highest.y);
    this.isFlying = next.y > 0;
    this.states.push(this.isFlying ? next : { ...this.findZero('y'), y: 0 });
  }

  /** The state within the coming step at which this value falls to 0. */
  private findZero(key: 'y' | 'vy'): FlightState {
    let [before, after] = [0, Shot.STEP];
    for (let count = 0; count < HALVINGS; count++) {
      const middle = (before + after) / 2;
      if (this.stateAfter(middle)[key] > 0) {
        before = middle;
      } else {
        after = middle;
      }
    }
    return this.stateAfter(after);
  }

  private stateAfter(h: number): FlightState {
    const { time, x, y, vx, vy } = this.state;
    const next = rungeKutta([x, y, vx, vy], h, this.law);
    return { time: time + h, x: next[X], y: next[Y], vx: next[VX], vy: next[VY] };
  }

  private readonly law: Law = (state, slopes) => {
    const vx = state[VX];
    const vy = state[VY];
    const braking = (this.dragFactor * Math.hypot(vx, vy)) / this.launch.mass;
    slopes[X] = vx;
    slopes[Y] = vy;
    slopes[VX] = -braking * vx;
    slopes[VY] = -GRAVITY - braking * vy;
  };
}

export default Shot;
