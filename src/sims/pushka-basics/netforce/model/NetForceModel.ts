// A tug of war on a cart without friction: a = ΣF/m, in SI units, with right positive. Rope and pullers have no mass.
// The forces are constant within a frame, so each step is exact, and so is the arrival at a stopper.
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import Knot, { type Team } from '#sims/pushka-basics/netforce/model/Knot';
import Puller from '#sims/pushka-basics/netforce/model/Puller';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';

export interface TugResult {
  winner: Team;
  /** With which the cart met the stopper. */
  speed: number;
}

const CART_MASS = 400;
const TRAVEL = 2;
const KNOT_OFFSETS = [-3.8, -3, -2.2, -1.4, 1.4, 2.2, 3, 3.8];
const SNAP_DISTANCE = 1;

const SIGNS = { left: -1, right: 1 };
const TEAMS = ['left', 'right'] as const;
const HOME_Y = -2.85;
const HOMES = [
  { size: 'small', distance: 2.8 },
  { size: 'medium', distance: 3.9 },
  { size: 'large', distance: 5.1 },
] as const;

class NetForceModel {
  static readonly CART_MASS = CART_MASS;
  /** From the middle to where the cart meets a stopper. */
  static readonly TRAVEL = TRAVEL;

  readonly positionProperty = new NumberProperty(0);
  readonly velocityProperty = new NumberProperty(0);
  readonly speedProperty = new DerivedProperty([this.velocityProperty], Math.abs);
  readonly runningProperty = new BooleanProperty(false);
  readonly resultProperty = new Property<TugResult | null>(null);

  /** From left to right. */
  readonly knots = KNOT_OFFSETS.map((offset) => {
    const inner = KNOT_OFFSETS.filter((other) => other / offset > 0 && other / offset <= 1);
    return new Knot(inner.length, offset, this.positionProperty);
  });
  readonly pullers = TEAMS.flatMap((team) =>
    HOMES.map(({ size, distance }) => new Puller(team, size, new Vector2(SIGNS[team] * distance, HOME_Y))),
  );

  readonly leftForceProperty = this.createTeamForceProperty('left');
  readonly rightForceProperty = this.createTeamForceProperty('right');
  readonly netForceProperty = new DerivedProperty(
    [this.leftForceProperty, this.rightForceProperty],
    (left, right) => left + right,
  );

  step(dt: number): void {
    if (!this.runningProperty.value) {
      return;
    }
    const x = this.positionProperty.value;
    const v = this.velocityProperty.value;
    const a = this.netForceProperty.value / CART_MASS;
    for (const team of TEAMS) {
      // For a stopper that is out of reach, the time is negative or no number.
      const distance = SIGNS[team] * TRAVEL - x;
      const speed = Math.sqrt(v * v + 2 * a * distance);
      const time = (2 * distance) / (v + SIGNS[team] * speed);
      if (time >= 0 && time <= dt) {
        this.stopCartAt(SIGNS[team] * TRAVEL);
        this.resultProperty.value = { winner: team, speed };
        return;
      }
    }
    this.positionProperty.value = x + v * dt + (a * dt * dt) / 2;
    this.velocityProperty.value = v + a * dt;
  }

  /** The pullers stay on the rope. */
  returnCart(): void {
    this.stopCartAt(0);
    this.resultProperty.reset();
  }

  reset(): void {
    this.returnCart();
    for (const puller of this.pullers) {
      puller.goHome();
    }
  }

  /** Takes the puller off the rope, on the spot. */
  pickUp(puller: Puller): void {
    const knot = puller.knotProperty.value;
    const position = knot ? new Vector2(knot.xProperty.value, 0) : puller.positionProperty.value;
    puller.knotProperty.value = null;
    this.carry(puller, position);
  }

  carry(puller: Puller, position: Vector2): void {
    puller.positionProperty.value = position;
    const distanceTo = this.getKnotPullerDistance(puller);
    const isNear = (knot: Knot) => distanceTo(knot) <= SNAP_DISTANCE;
    puller.targetKnotProperty.value = this.findOpenKnot(puller, isNear, distanceTo);
  }

  /** The puller takes the lit knot. Without one, or if another has taken it meanwhile, the puller goes home. */
  drop(puller: Puller): void {
    const knot = puller.targetKnotProperty.value;
    if (knot && !this.getPuller(knot)) {
      puller.knotProperty.value = knot;
      puller.targetKnotProperty.reset();
    } else {
      puller.goHome();
    }
  }

  getPuller(knot: Knot): Puller | null {
    return this.pullers.find((puller) => puller.knotProperty.value === knot) ?? null;
  }

  getKnotPullerDistance(puller: Puller): (knot: Knot) => number {
    const held = puller.knotProperty.value;
    const { x, y } = held ? { x: held.xProperty.value, y: 0 } : puller.positionProperty.value;
    return (knot) => Math.hypot(knot.xProperty.value - x, y);
  }

  /** For a puller who holds a knot. A negative direction is leftward. */
  getClosestOpenKnotInDirection(puller: Puller, direction: number): Knot | null {
    const isBeyond = beyond(puller.knotProperty.value!, direction);
    return this.findOpenKnot(puller, isBeyond, this.getKnotPullerDistance(puller));
  }

  getNextOpenKnotInDirection(from: Knot, puller: Puller, direction: number): Knot | null {
    return this.findOpenKnot(puller, beyond(from, direction), (knot) => Math.abs(knot.offset - from.offset));
  }

  getInnermostOpenKnot(puller: Puller): Knot | null {
    return this.findOpenKnot(
      puller,
      () => true,
      (knot) => knot.number,
    );
  }

  /** Of equally distant knots, the first. */
  private findOpenKnot(puller: Puller, isWanted: (knot: Knot) => boolean, distanceTo: (knot: Knot) => number) {
    return this.knots
      .filter((knot) => knot.type === puller.type && !this.getPuller(knot) && isWanted(knot))
      .reduce<Knot | null>((best, knot) => (best && distanceTo(best) <= distanceTo(knot) ? best : knot), null);
  }

  private stopCartAt(x: number): void {
    this.runningProperty.value = false;
    this.positionProperty.value = x;
    this.velocityProperty.value = 0;
  }

  private createTeamForceProperty(team: Team): DerivedProperty<number, (Knot | null)[]> {
    const members = this.pullers.filter(({ type }) => type === team);
    return new DerivedProperty(
      members.map(({ knotProperty }) => knotProperty),
      (...knots) => members.reduce((sum, { force }, index) => (knots[index] ? sum + SIGNS[team] * force : sum), 0),
    );
  }
}

function beyond(from: Knot, direction: number): (knot: Knot) => boolean {
  return (knot) => (knot.offset - from.offset) * direction > 0;
}

pushkaBasics.register('NetForceModel', NetForceModel);
export default NetForceModel;
