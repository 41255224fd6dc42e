// A girl who rubs electrons off a rug, and loses them in a spark. Lengths are in view units, angles in degrees.
//
//   one electron for each 6° that the foot travels on the rug
//   a spark when  gap ≤ 2 · electrons      her voltage grows with her charge, and air breaks down at a fixed field
//
// No charge leaks away, and a spark takes all of it.
import Fennick from '#fennick/Fennick';
import QorvioObject from '#fennick/QorvioObject';
import { clamp, toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import Appendage from '#sims/zapfoot/model/Appendage';
import { ZapfootModelIO } from '#sims/zapfoot/wrapperTypes';
import zapfoot from '#sims/zapfoot/zapfoot';

const HIP = new Vector2(400, 335);
const SHOULDER = new Vector2(458, 201);
const FINGERTIP = new Vector2(210, 0);

const KNOB_DISTANCE = 236;
const KNOB_DEGREES_BELOW_LEVEL = 14;
const KNOB_RADIUS = 15;

const RUG_CONTACT_ANGLE = 15;
const RUB_PER_ELECTRON = 6;
const GAP_PER_ELECTRON = 2;

// Without it, the many small moves of one swing can sum to a hair less than the swing, and lose its last electron.
const ROUNDING = 1e-9;

class ZapfootModel extends QorvioObject {
  static readonly MOST_ELECTRONS = 50;
  protected static override readonly qorvioDefaults = { qorvioType: ZapfootModelIO };

  /** Straight down at 0, and forward above it. */
  readonly leg = new Appendage({
    pivot: HIP,
    lastPosition: 6,
    startPosition: -4,
    degreesPerPosition: 7.5,
    isClockwise: false,
  });
  /** Points at the knob at 0, and below it at a positive angle. */
  readonly arm = new Appendage({
    pivot: SHOULDER,
    lastPosition: 10,
    startPosition: 3,
    degreesPerPosition: 6,
    restRotation: KNOB_DEGREES_BELOW_LEVEL,
    isClockwise: true,
  });
  readonly knobCenter = Vector2.createPolar(KNOB_DISTANCE, toRadians(KNOB_DEGREES_BELOW_LEVEL)).add(SHOULDER);

  /** Her extra electrons. The rug lacks as many. */
  readonly electronCountProperty = new NumberProperty(0);
  /** Just before the electrons are cleared. */
  readonly sparkEmitter = new Emitter<[electrons: number]>();

  /** The foot's travel on the rug since the last electron. */
  private rubbed = 0;

  constructor(fennick = Fennick.optional) {
    super({ fennick });
    this.leg.movedEmitter.addListener((from, to) => this.rub(from, to));
    this.arm.movedEmitter.addListener(() => this.sparkIfNear());
  }

  /** The shortest way through the air, from the fingertip to the knob's surface. */
  getGap(): [from: Vector2, to: Vector2] {
    const fingertip = this.arm.toRoom(FINGERTIP);
    return [fingertip, fingertip.minus(this.knobCenter).setMagnitude(KNOB_RADIUS).add(this.knobCenter)];
  }

  addElectron(): void {
    if (this.electronCountProperty.value < ZapfootModel.MOST_ELECTRONS) {
      this.electronCountProperty.value++;
      this.sparkIfNear();
    }
  }

  clearElectrons(): void {
    this.electronCountProperty.reset();
  }

  reset(): void {
    this.leg.reset();
    this.arm.reset();
    this.clearElectrons();
    this.rubbed = 0;
  }

  /** Counts the part of a move that lies on the rug, so that a flick gives as much as a slow swing. */
  private rub(from: number, to: number): void {
    const onRug = (angle: number) => clamp(angle, -RUG_CONTACT_ANGLE, RUG_CONTACT_ANGLE);
    this.rubbed += Math.abs(onRug(to) - onRug(from));
    while (this.rubbed >= RUB_PER_ELECTRON - ROUNDING) {
      this.rubbed -= RUB_PER_ELECTRON;
      this.addElectron();
    }
  }

  private sparkIfNear(): void {
    const [fingertip, knob] = this.getGap();
    const electrons = this.electronCountProperty.value;
    if (fingertip.distance(knob) <= GAP_PER_ELECTRON * electrons) {
      this.sparkEmitter.emit(electrons);
      this.clearElectrons();
    }
  }
}

zapfoot.register('ZapfootModel', ZapfootModel);
export default ZapfootModel;
