// A magnet near coils in series: V = −dΦ/dt, with Φ summed over all turns. Lengths are view units of 0.5 mm, with y
// down; the rest is in SI units. The bulb draws no current worth counting, so the coils make no field of their own.
import type Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import { linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import Coil from '#sims/induxa/model/Coil';
import Follower from '#sims/induxa/model/Follower';
import MagnetModel from '#sims/induxa/model/MagnetModel';

// What the magnet leaves free: for the bulb and the meter at the left, and for the controls below.
const LEFT_MARGIN = 280;
const BOTTOM_MARGIN = 74;

// The last jump of a follower. For the polarity, 0.01 would be a second pulse of 0.7 V.
const POSITION_TOLERANCE = 0.01;
const POLARITY_TOLERANCE = 0.0001;

class InduxaModel {
  /** Volts at which the needle stops and the bulb is brightest. */
  static readonly FULL_VOLTAGE = 3;

  readonly magnet: MagnetModel;
  /** Of the magnet's center. */
  readonly dragBounds: Bounds2;
  /** Where the hand wants the magnet, which follows unless a wire is in its way. */
  readonly targetProperty: Property<Vector2>;
  readonly isHeldProperty = new BooleanProperty(false);
  /** −1 with the north pole at the left, 1 with it at the right, and in between during a flip. */
  readonly polarityProperty = new NumberProperty(-1);

  readonly bottomCoil: Coil;
  readonly topCoil: Coil;
  readonly showTopCoilProperty = new BooleanProperty(false);

  /** The mean over the last frame's steps, so that no pulse slips between two frames. */
  readonly voltageProperty = new NumberProperty(0);
  /** The voltage is back at 0. Gives its greatest value on either side, the side that came first being first. */
  readonly pulseEndedEmitter = new Emitter<[peaks: readonly number[]]>();

  private readonly stepper = new FixedStepper(1 / 240, (h, index, count) => this.advance(h, (index + 1) / count));
  private readonly x = new Follower(0, POSITION_TOLERANCE);
  private readonly y = new Follower(0, POSITION_TOLERANCE);
  private readonly polarity = new Follower(-1, POLARITY_TOLERANCE);
  private barriers: readonly Bounds2[] = [];
  /** Of the pulse that goes on. */
  private peaks: number[] = [];

  /** As they were at the end of the last frame. */
  private lastTarget = Vector2.ZERO;
  private lastFlux = 0;

  constructor(width: number, height: number, fennick: Fennick) {
    const magnet = new MagnetModel(750, 310, 160, 40, fennick.createFennick('magnet'));
    this.magnet = magnet;
    this.dragBounds = new Bounds2(LEFT_MARGIN, 0, width, height - BOTTOM_MARGIN).erodedXY(
      magnet.width / 2,
      magnet.height / 2,
    );
    this.targetProperty = new Property(magnet.position);
    this.bottomCoil = new Coil(new Vector2(530, 310), 4, magnet);
    this.topCoil = new Coil(new Vector2(530, 110), 2, magnet);

    this.returnMagnet();
    this.showTopCoilProperty.link((isShown) => {
      this.barriers = this.coils.flatMap(({ barriers }) => barriers);
      if (isShown && this.topCoil.reach.containsPoint(magnet.position)) {
        this.returnMagnet();
      }
      this.lastFlux = this.getLinkedFlux();
    });
  }

  /** Those in the circuit. */
  get coils(): Coil[] {
    return this.showTopCoilProperty.value ? [this.bottomCoil, this.topCoil] : [this.bottomCoil];
  }

  step(dt: number): void {
    const steps = this.stepper.step(dt);
    if (steps === 0) {
      return;
    }
    const { magnet, x, y, polarity } = this;
    this.lastTarget = this.targetProperty.value;
    const hasMoved = x.value !== magnet.position.x || y.value !== magnet.position.y;
    const flux = hasMoved || polarity.value !== this.polarityProperty.value ? this.getLinkedFlux() : this.lastFlux;
    if (hasMoved) {
      magnet.position = new Vector2(x.value, y.value);
    }
    this.polarityProperty.value = polarity.value;
    this.voltageProperty.value = (this.lastFlux - flux) / (steps * this.stepper.stepSize);
    this.lastFlux = flux;
    this.followPulse(this.voltageProperty.value);
  }

  reset(): void {
    this.peaks = [];
    this.magnet.reset();
    this.showTopCoilProperty.reset();
    this.polarityProperty.reset();
    this.polarity.restAt(this.polarityProperty.value);
    this.voltageProperty.reset();
    this.stepper.reset();
    this.returnMagnet();
    this.lastFlux = this.getLinkedFlux();
  }

  /** The target's move is spread over the frame, of which `share` has passed after this step. */
  private advance(h: number, share: number): void {
    const { x, y, lastTarget } = this;
    const target = this.targetProperty.value;
    const isBlockedInX = this.slide('x', linear(0, 1, lastTarget.x, target.x, share), h);
    const isBlockedInY = this.slide('y', linear(0, 1, lastTarget.y, target.y, share), h);
    this.polarity.step(this.magnet.flipped ? 1 : -1, h);

    if ((isBlockedInX || isBlockedInY) && !this.isHeldProperty.value) {
      this.lastTarget = new Vector2(isBlockedInX ? x.value : target.x, isBlockedInY ? y.value : target.y);
      this.targetProperty.value = this.lastTarget;
    }
  }

  /** Moves the magnet along one axis, and returns whether a wire stopped it. */
  private slide(axis: 'x' | 'y', target: number, h: number): boolean {
    const isX = axis === 'x';
    const follower = this[axis];
    const from = follower.value;
    follower.step(target, h);
    const wanted = follower.value;
    if (wanted === from) {
      return false;
    }
    for (const { minX, minY, maxX, maxY } of this.barriers) {
      const isInLine = isX ? minY < this.y.value && this.y.value < maxY : minX < this.x.value && this.x.value < maxX;
      const [min, max] = isX ? [minX, maxX] : [minY, maxY];
      if (isInLine && from <= min && follower.value > min) {
        follower.restAt(min);
      } else if (isInLine && from >= max && follower.value < max) {
        follower.restAt(max);
      }
    }
    return follower.value !== wanted;
  }

  private followPulse(voltage: number): void {
    if (voltage !== 0) {
      const side = this.peaks.findIndex((peak) => peak * voltage > 0);
      if (side < 0) {
        this.peaks.push(voltage);
      } else if (Math.abs(voltage) > Math.abs(this.peaks[side])) {
        this.peaks[side] = voltage;
      }
    } else if (this.peaks.length > 0) {
      this.pulseEndedEmitter.emit(this.peaks);
      this.peaks = [];
    }
  }

  private returnMagnet(): void {
    this.magnet.positionProperty.reset();
    this.targetProperty.reset();
    this.lastTarget = this.magnet.position;
    this.x.restAt(this.lastTarget.x);
    this.y.restAt(this.lastTarget.y);
  }

  private getLinkedFlux(): number {
    const { x, y, polarity } = this;
    return polarity.value * this.coils.reduce((sum, coil) => sum + coil.getLinkedFlux(x.value, y.value), 0);
  }
}

export default InduxaModel;
