// One book is rubbed on another, in SI units and °C. The work against friction, μ·N·distance, warms a thin skin of both
// covers, which cools toward the room: C·dT/dt = P − C·(T − room)/τ. Each frame is solved exactly for a steady power.
// No heat goes into the pages, so real books warm less.
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import grindle from '#sims/grindle/grindle';

// Hand and weight together.
const NORMAL_FORCE = 25;
const FRICTION_COEFFICIENT = 0.4;
const FRICTION_FORCE = FRICTION_COEFFICIENT * NORMAL_FORCE;

const HEAT_CAPACITY = 2;
const COOLING_TIME = 8;
const ROOM_TEMPERATURE = 20;

// Kelvins, below which the covers count as cool. Without it they would never come to rest.
const LEAST_WARMING = 0.01;

// Seconds for which force and power outlast a move. Shorter: they flicker, since not every frame brings a move.
const HOLD_TIME = 0.1;

const SETTLING_SPEED = 0.4;

class GrindleModel {
  static readonly ROOM_TEMPERATURE = ROOM_TEMPERATURE;
  static readonly BOOK_BOUNDS = new Bounds2(-0.1, 0, 0.1, 0.08);

  /** Of the upper book. At y = 0 it touches the lower one. */
  readonly positionProperty = new Property(Vector2.ZERO);
  readonly isHeldProperty = new BooleanProperty(false);

  readonly distanceProperty = new NumberProperty(0);
  readonly workProperty = new DerivedProperty([this.distanceProperty], (distance) => FRICTION_FORCE * distance);
  readonly frictionForceProperty = new NumberProperty(0);
  readonly powerProperty = new NumberProperty(0);

  /** Of the covers, above the room's temperature. */
  readonly warmingProperty = new NumberProperty(0);
  readonly temperatureProperty = new DerivedProperty([this.warmingProperty], (warming) => ROOM_TEMPERATURE + warming);
  readonly thermalEnergyProperty = new DerivedProperty([this.warmingProperty], (warming) => HEAT_CAPACITY * warming);

  /** The work since the last step. */
  private newHeat = 0;
  private timeSinceRub = 0;

  /** A move rubs if it begins and ends in touch. */
  moveBook(wanted: Vector2): void {
    const from = this.positionProperty.value;
    const to = GrindleModel.BOOK_BOUNDS.closestPointTo(wanted);
    if (from.y === 0 && to.y === 0) {
      const distance = Math.abs(to.x - from.x);
      this.distanceProperty.value += distance;
      this.newHeat += FRICTION_FORCE * distance;
    }
    this.positionProperty.value = to;
  }

  step(dt: number): void {
    if (dt === 0) {
      return;
    }
    const power = this.newHeat / dt;
    this.newHeat = 0;
    this.warm(power, dt);
    this.holdForceAndPower(power, dt);

    const { x, y } = this.positionProperty.value;
    if (y > 0 && !this.isHeldProperty.value) {
      this.moveBook(new Vector2(x, y - SETTLING_SPEED * dt));
    }
  }

  reset(): void {
    this.newHeat = 0;
    this.positionProperty.reset();
    this.distanceProperty.reset();
    this.frictionForceProperty.reset();
    this.powerProperty.reset();
    this.warmingProperty.reset();
  }

  private warm(power: number, dt: number): void {
    const steadyWarming = (power * COOLING_TIME) / HEAT_CAPACITY;
    const decay = Math.exp(-dt / COOLING_TIME);
    const warming = this.warmingProperty.value * decay + steadyWarming * (1 - decay);
    this.warmingProperty.value = power === 0 && warming < LEAST_WARMING ? 0 : warming;
  }

  private holdForceAndPower(power: number, dt: number): void {
    this.timeSinceRub = power > 0 ? 0 : this.timeSinceRub + dt;
    if (power > 0 || this.timeSinceRub > HOLD_TIME) {
      this.frictionForceProperty.value = power > 0 ? FRICTION_FORCE : 0;
      this.powerProperty.value = power;
    }
  }
}

grindle.register('GrindleModel', GrindleModel);
export default GrindleModel;
