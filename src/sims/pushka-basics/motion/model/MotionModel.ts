// A stack of things that is pushed along level ground: a = (F + friction)/m, in SI units, with right positive. At rest
// friction cancels a force of up to μs·m·g; on a sliding stack it is μk·m·g. There is no air, and the stack cannot tip.
// The forces change only where the stack stops or reaches its greatest speed, so steps are exact, and are split there.
import appliedForceString from 'string!PUSHKA_BASICS/appliedForce';
import staticFrictionString from 'string!PUSHKA_BASICS/staticFriction';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Emitter from '#pulvo/Emitter';
import NumberProperty from '#pulvo/NumberProperty';
import ObservableArray from '#pulvo/ObservableArray';
import Quantity from '#sims/common/Quantity';
import MotionConstants from '#sims/pushka-basics/motion/MotionConstants';
import Item from '#sims/pushka-basics/motion/model/Item';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';

/** What the model must know of the screen to build the stack, in view units. */
export interface StackSizes {
  readonly layoutBounds: { readonly width: number };
  /** Where the bottom item rests. */
  readonly topOfStack: number;
  /** Of the item as it looks on the stack. */
  getSize(item: Item): { width: number; height: number };
}

const { MAX_SPEED, MAX_FORCE, MAX_FRICTION, GROUND_Y, DECK_Y } = MotionConstants;
const GRAVITY = 9.8;
const KINETIC_SHARE = 0.8;
const MAX_STACK_LENGTH = 3;
const PUSHER_DISTANCE = 2;

class MotionModel {
  /** On it there is no friction. */
  readonly skateboard: boolean;

  readonly items = [
    new Item('trashCan', 20, new Vector2(22, 500), 4),
    new Item('crate', 40, new Vector2(92, 502)),
    new Item('secondCrate', 40, new Vector2(174, 502)),
    new Item('child', 30, new Vector2(266, 482)),
    new Item('adult', 80, new Vector2(330, 445)),
  ];
  /** Bottom first. */
  readonly stack = new ObservableArray<Item>();
  readonly massProperty = new NumberProperty(0);

  readonly appliedForceProperty = new Quantity(0, {
    label: appliedForceString,
    unit: 'N',
    range: [-MAX_FORCE, MAX_FORCE],
    step: 10,
  });
  readonly staticFrictionProperty: Quantity;
  readonly kineticFrictionProperty: DerivedProperty<number, [number]>;
  readonly frictionForceProperty = new NumberProperty(0);
  readonly sumOfForcesProperty = new NumberProperty(0);

  readonly accelerationProperty = new NumberProperty(0);
  readonly velocityProperty = new NumberProperty(0);
  readonly speedProperty = new DerivedProperty([this.velocityProperty], Math.abs);
  readonly positionProperty = new NumberProperty(0);

  readonly pusherPositionProperty = new NumberProperty(-PUSHER_DISTANCE);
  /** Of the last push: 1 to the right, −1 to the left. The stack may have rolled past the pusher since. */
  readonly pushDirectionProperty = new NumberProperty(1);
  /** From when the stack gets away from the pusher until it is pushed again or stands. */
  readonly isPusherOutrunProperty = new BooleanProperty(false);

  readonly playProperty = new BooleanProperty(true);
  readonly showSpeedProperty = new BooleanProperty(true);
  readonly stepEmitter = new Emitter();

  view: StackSizes | null = null;

  constructor({ skateboard = false } = {}) {
    this.skateboard = skateboard;
    this.staticFrictionProperty = new Quantity(skateboard ? 0 : 0.3, {
      label: staticFrictionString,
      range: [0, MAX_FRICTION],
      step: 0.05,
    });
    this.kineticFrictionProperty = new DerivedProperty([this.staticFrictionProperty], (mu) => KINETIC_SHARE * mu);
  }

  /** Puts the first crate on the stack. */
  viewInitialized(view: StackSizes): void {
    const crate = this.items[1];
    if (crate.draggingProperty.value) {
      return;
    }
    this.view = view;
    const { width, height } = view.getSize(crate);
    this.addToStack(crate);
    crate.animationStateProperty.reset();
    crate.positionProperty.value = new Vector2((view.layoutBounds.width - width) / 2, view.topOfStack - height);
  }

  get isStackFull(): boolean {
    return this.stack.length >= MAX_STACK_LENGTH;
  }

  pickUp(item: Item): void {
    if (item.onBoardProperty.value) {
      this.spliceStack(this.stack.indexOf(item));
    }
    item.animationStateProperty.reset();
    item.interactionScaleProperty.value = Item.ACTIVE_SCALE;
    item.draggingProperty.value = true;
  }

  /** An item for which the stack has no room goes home too. */
  drop(item: Item, goal: 'stack' | 'home'): void {
    item.draggingProperty.value = false;
    if (goal === 'stack' && !this.isStackFull) {
      this.addToStack(item);
    } else {
      item.animateHome();
    }
  }

  /** Takes an item out. The others close up, and keep their velocity. */
  spliceStack(index: number): Item {
    const [item] = this.stack.splice(index, 1);
    item.onBoardProperty.value = false;
    if (this.stack.length === 0) {
      this.velocityProperty.value = 0;
      this.appliedForceProperty.value = 0;
    }
    this.layOutStack();
    return item;
  }

  getFrictionForce(appliedForce: number): number {
    const weight = this.massProperty.value * GRAVITY;
    const velocity = this.velocityProperty.value;
    if (velocity === 0 && Math.abs(appliedForce) <= this.staticFrictionProperty.value * weight) {
      return -appliedForce;
    }
    return -Math.sign(velocity || appliedForce) * this.kineticFrictionProperty.value * weight;
  }

  step(dt: number): void {
    this.updateForces();
    if (this.playProperty.value) {
      this.stepModel(dt);
    }
    const force = this.appliedForceProperty.value;
    if (force !== 0) {
      this.pushDirectionProperty.value = Math.sign(force);
      this.pusherPositionProperty.value = this.positionProperty.value - Math.sign(force) * PUSHER_DISTANCE;
    }
    if (force !== 0 || this.velocityProperty.value === 0) {
      this.isPusherOutrunProperty.value = false;
    }
    for (const item of this.items) {
      item.step(dt);
    }
    this.stepEmitter.emit();
  }

  stepModel(dt: number): void {
    this.updateForces();
    for (let timeLeft = dt; timeLeft > 0; ) {
      const v = this.velocityProperty.value;
      const a = this.accelerationProperty.value;
      const velocityAtSplit = v * a < 0 ? 0 : Math.sign(a) * MAX_SPEED;
      const timeToSplit = a === 0 ? Infinity : (velocityAtSplit - v) / a;
      const time = Math.min(timeToSplit, timeLeft);
      this.positionProperty.value += v * time + (a * time * time) / 2;
      this.velocityProperty.value = time === timeToSplit ? velocityAtSplit : v + a * time;
      this.updateForces();
      timeLeft -= time;
    }
  }

  reset(): void {
    this.stack.clear();
    for (const resettable of [
      ...this.items,
      this.appliedForceProperty,
      this.staticFrictionProperty,
      this.velocityProperty,
      this.positionProperty,
      this.pusherPositionProperty,
      this.pushDirectionProperty,
      this.isPusherOutrunProperty,
      this.playProperty,
      this.showSpeedProperty,
    ]) {
      resettable.reset();
    }
    if (this.view) {
      this.viewInitialized(this.view);
    }
  }

  private addToStack(item: Item): void {
    item.interactionScaleProperty.value = Item.ACTIVE_SCALE;
    item.onBoardProperty.value = true;
    this.stack.push(item);
    this.layOutStack();
  }

  private layOutStack(): void {
    const view = this.view!;
    let y = this.skateboard ? DECK_Y : GROUND_Y;
    let mass = 0;
    for (const item of this.stack.getArray()) {
      const { width, height } = view.getSize(item);
      y -= height;
      mass += item.mass;
      item.animateTo((view.layoutBounds.width - width) / 2 + item.centeringOffset, y, 'stack');
    }
    this.massProperty.value = mass;
    this.updateForces();
  }

  /** At the greatest speed it is the push that ends, and not the law: a = ΣF/m stays true. */
  private updateForces(): void {
    const { appliedForceProperty } = this;
    const velocity = this.velocityProperty.value;
    if (Math.abs(velocity) >= MAX_SPEED && velocity * appliedForceProperty.value > 0) {
      appliedForceProperty.value = 0;
      this.isPusherOutrunProperty.value = true;
    }
    const friction = this.getFrictionForce(appliedForceProperty.value);
    const sum = appliedForceProperty.value + friction;
    const mass = this.massProperty.value;
    this.frictionForceProperty.value = friction;
    this.sumOfForcesProperty.value = sum;
    this.accelerationProperty.value = mass > 0 ? sum / mass : 0;
  }
}

pushkaBasics.register('MotionModel', MotionModel);
export default MotionModel;
