// One screen's skater and tracks, and what the student does with them. `SkaterMotion` has the equations. SI units.
import frictionString from 'string!BOARDEL_BASICS/friction';
import massString from 'string!BOARDEL_BASICS/mass';
import type Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import boardelBasics from '#sims/boardel-basics/boardelBasics';
import Curvature from '#sims/boardel-basics/model/Curvature';
import SkaterMotion from '#sims/boardel-basics/model/SkaterMotion';
import SkaterState from '#sims/boardel-basics/model/SkaterState';
import type Track from '#sims/boardel-basics/model/Track';
import TrackSet from '#sims/boardel-basics/model/TrackSet';
import type { TrackShape } from '#sims/boardel-basics/model/trackShapes';
import Clock from '#sims/common/Clock';
import Quantity from '#sims/common/Quantity';

// Meters.
const START_HEIGHT = 5;
const CATCHING_DISTANCE = 0.3;

class BoardelBasicsModel extends SkaterMotion {
  /** Where the skater can be carried. */
  static readonly SKATER_BOUNDS = new Bounds2(-6.8, 0, 6.8, 7.5);

  readonly hasDraggableTracks: boolean;
  readonly hasFriction: boolean;

  readonly trackSet = new TrackSet();
  readonly trackShapeProperty = new Property<TrackShape>('valley');
  readonly massProperty = new Quantity(60, { label: massString, unit: 'kg', range: [30, 90], step: 5 });
  readonly frictionProperty: Quantity;

  readonly skaterProperty = new Property(new SkaterState());
  readonly isSkaterHeldProperty = new BooleanProperty(false);

  /** What can be seen of the scene; the view sets it. Only its sides count. */
  readonly viewBoundsProperty = new Property(new Bounds2(-8, 0, 8, 8));
  readonly isSkaterGoneProperty = new DerivedProperty(
    [this.skaterProperty, this.viewBoundsProperty],
    ({ track, positionX }, { minX, maxX }) => !track && (positionX < minX || positionX > maxX),
  );

  /** It stands still while he rests or is gone. */
  readonly timeProperty = new NumberProperty(0);
  readonly clock = new Clock(
    1 / 240,
    (h) => this.advance(h),
    () => this.publish(),
  );

  private releasePoint = Vector2.ZERO;

  /** The state in which a step has found nothing to do. */
  private restingState: SkaterState | null = null;
  // They run ahead of their properties during a frame.
  private state = this.skaterProperty.value;
  private time = 0;

  constructor(hasDraggableTracks: boolean, hasFriction: boolean, _options?: { fennick?: Fennick }) {
    super();
    this.hasDraggableTracks = hasDraggableTracks;
    this.hasFriction = hasFriction;
    const friction = hasFriction && !hasDraggableTracks ? 0.05 : 0;
    this.frictionProperty = new Quantity(friction, { label: frictionString, range: [0, 0.2], step: 0.01 });

    this.massProperty.lazyLink((mass) =>
      this.setSkater(this.state.update({ mass, thermalEnergy: (this.state.thermalEnergy * mass) / this.state.mass })),
    );
    this.frictionProperty.lazyLink(() => {
      this.restingState = null;
    });
    this.trackSet.joinedEmitter.addListener((joined, parts) => {
      if (parts.some((part) => part === this.state.track)) {
        this.carryOverTo(joined);
      }
    });
    this.trackSet.changedEmitter.addListener(() => {
      if (this.state.track && !this.getPhysicalTracks().includes(this.state.track)) {
        this.setSkater(this.leaveTrack(this.state));
      }
    });
    this.trackShapeProperty.link(() => this.setUpTrack());
  }

  get friction(): number {
    return this.frictionProperty.value;
  }

  getPhysicalTracks(): readonly Track[] {
    return this.trackSet.getPhysicalTracks();
  }

  /** Holds him still at a place, with no thermal energy. Near a track he leans as he will stand on it. */
  carrySkater(position: Vector2): void {
    const { angle } = this.startAt(position);
    this.setSkater(new SkaterState().update({ mass: this.state.mass, angle }).updatePosition(position.x, position.y));
  }

  releaseSkater(): void {
    this.releasePoint = this.state.getPosition();
    this.returnSkater();
  }

  /** Starts him again where he was last let go. */
  returnSkater(): void {
    this.setSkater(this.startAt(this.releasePoint));
  }

  step(dt: number): void {
    this.clock.step(dt);
  }

  reset(): void {
    this.massProperty.reset();
    this.frictionProperty.reset();
    this.clock.reset();
    this.trackShapeProperty.reset();
    this.setUpTrack();
    this.time = 0;
    this.timeProperty.reset();
  }

  private advance(h: number): void {
    if (this.state === this.restingState || this.isSkaterGoneProperty.value) {
      return;
    }
    if (!this.isSkaterHeldProperty.value) {
      const next = this.stepSkater(h, this.state);
      this.restingState = next === this.state ? next : null;
      this.state = next;
    }
    this.time += h;
  }

  private publish(): void {
    this.skaterProperty.value = this.state;
    this.timeProperty.value = this.time;
  }

  private setSkater(state: SkaterState): void {
    this.state = state;
    this.skaterProperty.value = state;
  }

  private setUpTrack(): void {
    this.trackSet.clear();
    const track = this.trackSet.add(this.trackShapeProperty.value);
    const { minX, maxX } = TrackSet.BOUNDS;
    const [{ u }] = track.getCrossings(new Vector2(minX, START_HEIGHT), new Vector2(maxX, START_HEIGHT));
    this.releasePoint = track.getPoint(u);
    if (!this.isSkaterHeldProperty.value) {
      this.returnSkater();
    }
  }

  /** At rest on the upper side of the nearest track, if one is near; else where he is. */
  private startAt(position: Vector2): SkaterState {
    const free = new SkaterState().update({ mass: this.state.mass }).updatePosition(position.x, position.y);
    const distanceOf = (state: SkaterState) => state.getPosition().distance(position);
    const [nearest] = this.getPhysicalTracks()
      .map((track) => {
        const u = track.getClosestU(position);
        return free.updateOnTrack(track, u, track.getCurvature(u, new Curvature()).tangentX >= 0, 0);
      })
      .filter((state) => distanceOf(state) <= CATCHING_DISTANCE && !this.isUnderGround(state.positionY))
      .sort((a, b) => distanceOf(a) - distanceOf(b));
    return nearest ?? free;
  }

  /** A joint bends the track under him a little. He rides on, on his side and in his direction. */
  private carryOverTo(track: Track): void {
    const { state } = this;
    const u = track.getClosestU(state.getPosition());
    const { tangentX, tangentY } = track.getCurvature(u, new Curvature());
    const up = Vector2.createPolar(1, state.angle).dotXY(tangentX, tangentY) >= 0;
    const direction = state.getVelocity().dotXY(tangentX, tangentY) < 0 ? -1 : 1;
    const speed = state.getSpeedLeft(state.getTotalEnergy(), track.ySpline.at(u));
    this.setSkater(state.updateOnTrack(track, u, up, direction * speed));
  }
}

boardelBasics.register('BoardelBasicsModel', BoardelBasicsModel);
export default BoardelBasicsModel;
