// One set of bodies in motion, with its own clock, zoom and tape. Bodies are spheres that pull like points; they raise
// no tides and meet no air. Of two that touch, the lighter explodes.
//
// A position is in meters. A place is a position as seen from `origin`, the middle of the view.
import Vector2 from '#mox/Vector2';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import AstruneConstants from '#sims/astrune/common/AstruneConstants';
import Body from '#sims/astrune/common/model/Body';
import Integrator from '#sims/astrune/common/model/Integrator';
import type ModeConfig from '#sims/astrune/common/module/ModeConfig';
import type ModeListParameterList from '#sims/astrune/common/module/ModeListParameterList';
import FixedStepper from '#sims/common/FixedStepper';
import MeasuringTape from '#sims/common/tools/MeasuringTape';

const TICK = 1 / 120;

// Of frame time, at the starting speed.
const SECONDS_PER_ORBIT = 12;

// In one tick. A close encounter that needs more slows time down.
const MOST_STEPS = 1000;

// From this zoom on, view and paths follow the planet.
const FOLLOWING_ZOOM = 4;

// In view units: between two points of a path, and between a dragged body and any other.
const PATH_SPACING = 2;
const DRAG_GAP = 8;

class Mode {
  readonly config: ModeConfig;
  /** The central one comes first. */
  readonly bodies: readonly Body[];
  readonly planet: Body;
  readonly tape: MeasuringTape;
  readonly origin = new Vector2(0, 0);

  /** In seconds. */
  readonly timeProperty = new NumberProperty(0);
  readonly zoomProperty = new NumberProperty(1);

  /** After any change of the bodies' states or of their places in the view. */
  readonly changedEmitter = new Emitter();
  readonly explodedEmitter = new Emitter<[body: Body]>();

  private readonly shared: ModeListParameterList;
  private readonly integrator: Integrator;
  private readonly stepper = new FixedStepper(TICK, () => this.tick());

  /** Those that have not exploded. */
  private wholeBodies: readonly Body[] = [];
  private time = 0;

  constructor(config: ModeConfig, shared: ModeListParameterList, showsKilograms: boolean) {
    this.config = config;
    this.shared = shared;
    this.bodies = config.bodies.map(([kind, configuration]) => new Body(kind, configuration, showsKilograms));
    this.planet = this.bodies.find(({ kind }) => kind === 'planet')!;
    this.integrator = new Integrator(this.bodies.length);
    const { start, end } = config.initialMeasuringTapeLocation;
    this.tape = new MeasuringTape(start, end);
    this.rewind();

    shared.gravityEnabledProperty.link((isEnabled) => {
      this.integrator.g = isEnabled ? AstruneConstants.G : 0;
      this.publish();
    });
    this.zoomProperty.lazyLink((zoom, oldZoom) => this.rescale(zoom, oldZoom!));
    for (const body of this.bodies) {
      body.isHeldProperty.lazyLink(() => this.publish());
      body.massFactorProperty.lazyLink(() => {
        if (shared.gravityEnabledProperty.value) {
          this.removeDrift();
        }
        this.publish();
      });
    }
  }

  /** View units a meter. */
  get scale(): number {
    return this.config.scale * this.zoomProperty.value;
  }

  /** View and paths move with the planet. */
  get isFollowing(): boolean {
    return this.zoomProperty.value >= FOLLOWING_ZOOM;
  }

  /** Time stands while a body is held. */
  step(dt: number): void {
    const { playButtonPressedProperty, steppingProperty } = this.shared;
    const isRunning = (playButtonPressedProperty.value || steppingProperty.value) && !this.isHeld;
    if (isRunning && this.stepper.step(dt) > 0) {
      this.publish();
    }
  }

  placeOf(body: Body): Vector2 {
    return body.state.position.minus(this.origin);
  }

  /** As near to the place as the other bodies allow. The velocity is kept, and a planet in orbit takes its moon along. */
  moveBody(body: Body, place: Vector2): void {
    const takesMoon = body === this.planet && body !== this.bodies[0];
    const moved = this.wholeBodies.filter((other) => other === body || (takesMoon && other.kind === 'moon'));
    const others = this.wholeBodies.filter((other) => !moved.includes(other));

    // The discs of shifts that would bring a moved body too near to another.
    const barred = moved.flatMap((one) =>
      others.map((other) => ({
        center: other.state.position.minus(one.state.position),
        radius: one.configuration.radius + other.configuration.radius + DRAG_GAP / this.scale,
      })),
    );
    const shift = findFreePoint(place.minus(this.placeOf(body)), barred) ?? Vector2.ZERO;
    for (const { state, path } of moved) {
      state.position.add(shift);
      path.clear();
    }
    this.publish();
  }

  /** Back to the starting places and velocities, with the masses as they are set. */
  rewind(): void {
    this.shared.rewindingProperty.value = true;
    for (const body of this.bodies) {
      body.state = body.createStartingState();
      body.path.clear();
    }
    this.wholeBodies = this.bodies;
    this.time = 0;
    this.stepper.reset();
    this.removeDrift();
    this.publish();
    this.shared.rewindingProperty.value = false;
  }

  reset(): void {
    for (const body of this.bodies) {
      body.massFactorProperty.reset();
    }
    this.zoomProperty.reset();
    this.tape.reset();
    this.rewind();
  }

  private get isHeld(): boolean {
    return this.bodies.some(isHeld);
  }

  private tick(): void {
    const speed = this.shared.timeSpeedScaleProperty.value / AstruneConstants.STARTING_SPEED_SCALE;
    let left = (TICK * speed * this.config.period) / SECONDS_PER_ORBIT;
    for (let count = 0; left > 0 && count < MOST_STEPS; count++) {
      this.collide();
      this.extendPaths();
      const h = Math.min(left, this.integrator.findStepSize(this.wholeBodies));
      this.integrator.step(this.wholeBodies, h);
      this.time += h;
      left -= h;
    }
  }

  private collide(): void {
    const bodies = this.wholeBodies;
    for (let i = 0; i < bodies.length; i++) {
      for (let j = 0; j < i; j++) {
        const [a, b] = [bodies[i], bodies[j]];
        if (a.state.distanceSquared(b.state.position) < (a.configuration.radius + b.configuration.radius) ** 2) {
          const [lighter, heavier] = a.state.mass <= b.state.mass ? [a, b] : [b, a];
          this.explode(lighter, heavier);
          return;
        }
      }
    }
  }

  private explode(body: Body, survivor: Body): void {
    if (!survivor.configuration.fixed) {
      survivor.state.velocity.set(findCommonVelocity([body, survivor]));
    }
    body.state.exploded = true;
    this.wholeBodies = this.wholeBodies.filter((other) => other !== body);
    this.explodedEmitter.emit(body);
  }

  /** Brings the center of mass to rest, or the whole orbit would creep out of view. A body alone keeps its course. */
  private removeDrift(): void {
    const bodies = this.wholeBodies;
    if (bodies.length > 1 && !bodies.some(({ configuration }) => configuration.fixed)) {
      const drift = findCommonVelocity(bodies);
      for (const { state } of bodies) {
        state.velocity.subtract(drift);
      }
    }
  }

  private extendPaths(): void {
    const { x, y } = this.findOrigin();
    // Points that were taken while zoomed out must still make a smooth line at the starting zoom.
    const spacing = PATH_SPACING / Math.max(this.scale, this.config.scale);
    for (const { state, path } of this.wholeBodies) {
      path.add(state.position.x - x, state.position.y - y, spacing);
    }
  }

  private findOrigin(): Vector2 {
    return this.isFollowing ? this.planet.state.position : Vector2.ZERO;
  }

  /** The tape stays where it is on the screen, within reach. A path of a following view suits only its own zoom. */
  private rescale(zoom: number, oldZoom: number): void {
    for (const end of [this.tape.basePositionProperty, this.tape.tipPositionProperty]) {
      end.value = end.value.timesScalar(oldZoom / zoom);
    }
    if (Math.max(zoom, oldZoom) >= FOLLOWING_ZOOM) {
      for (const { path } of this.bodies) {
        path.clear();
      }
    }
    this.publish();
  }

  private publish(): void {
    this.integrator.updateAccelerations(this.wholeBodies);
    for (const { state } of this.wholeBodies) {
      state.rotation = state.rotationPeriod ? (2 * Math.PI * this.time) / state.rotationPeriod : 0;
    }
    // A view that followed a dragged planet would run away under the finger.
    if (!this.isHeld) {
      this.origin.set(this.findOrigin());
    }
    this.timeProperty.value = this.time;
    this.changedEmitter.emit();
  }
}

function isHeld(body: Body): boolean {
  return body.isHeldProperty.value;
}

/** That of the center of mass. */
function findCommonVelocity(bodies: readonly Body[]): Vector2 {
  const mass = bodies.reduce((sum, { state }) => sum + state.mass, 0);
  return bodies.reduce((sum, { state }) => sum.plus(state.velocity.timesScalar(state.mass / mass)), Vector2.ZERO);
}

/** A point in a disc is pushed out to its rim. Undefined where that leads only into another disc. */
function findFreePoint(wanted: Vector2, discs: readonly { center: Vector2; radius: number }[]): Vector2 | undefined {
  const holding = (point: Vector2) => discs.filter(({ center, radius }) => point.distance(center) < radius);
  const hit = holding(wanted);
  for (const disc of hit) {
    const { x, y } = wanted.minus(disc.center);
    const onRim = disc.center.plus(Vector2.createPolar(disc.radius, Math.atan2(y, x)));
    if (holding(onRim).every((other) => other === disc)) {
      return onRim;
    }
  }
  return hit.length === 0 ? wanted : undefined;
}

export default Mode;
