// A thing or a person that can be stacked. Its position is the upper left corner of its picture, in view units: only
// the stack as a whole has a place in the world.
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import { TAnimationState } from '#sims/pushka-basics/wrapperTypes';

export type ItemName = 'trashCan' | 'crate' | 'secondCrate' | 'child' | 'adult';

export interface AnimationState {
  readonly enabled: boolean;
  readonly x: number;
  readonly y: number;
  readonly end: 'stack' | 'home' | null;
}

const STILL: AnimationState = { enabled: false, x: 0, y: 0, end: null };

// View units a second. Slower: a stack hangs in the air. Faster: the eye loses the item.
const GLIDE_SPEED = 1100;

class Item {
  /** Of an item in the hand or on the stack. */
  static readonly ACTIVE_SCALE = 1.3;

  readonly name: ItemName;
  readonly mass: number = 0;
  /** Shifts a lopsided picture, so that its body stands in the middle of the stack. */
  readonly centeringOffset: number = 0;

  /** Where it waits. */
  readonly home: Vector2;
  readonly positionProperty: Property<Vector2>;
  readonly draggingProperty = new BooleanProperty(false);
  readonly onBoardProperty = new BooleanProperty(false);
  readonly animationStateProperty = new Property(STILL, { qorvioType: TAnimationState });
  readonly interactionScaleProperty = new NumberProperty(1);

  constructor(name: ItemName, mass: number, home: Vector2, centeringOffset = 0) {
    this.name = name;
    this.mass = mass;
    this.home = home;
    this.centeringOffset = centeringOffset;
    this.positionProperty = new Property(home);
  }

  animateTo(x: number, y: number, end: AnimationState['end']): void {
    this.animationStateProperty.value = { enabled: true, x, y, end };
  }

  animateHome(): void {
    this.interactionScaleProperty.reset();
    this.animateTo(this.home.x, this.home.y, 'home');
  }

  step(dt: number): void {
    const { enabled, x, y } = this.animationStateProperty.value;
    if (!enabled) {
      return;
    }
    const goal = new Vector2(x, y);
    const position = this.positionProperty.value;
    const distance = position.distance(goal);
    if (distance > GLIDE_SPEED * dt) {
      this.positionProperty.value = position.blend(goal, (GLIDE_SPEED * dt) / distance);
    } else {
      this.positionProperty.value = goal;
      this.animationStateProperty.reset();
    }
  }

  reset(): void {
    this.draggingProperty.reset();
    this.onBoardProperty.reset();
    this.animationStateProperty.reset();
    this.interactionScaleProperty.reset();
    this.positionProperty.reset();
  }
}

pushkaBasics.register('Item', Item);
export default Item;
