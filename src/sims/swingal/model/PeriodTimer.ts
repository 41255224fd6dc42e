// Times one period of the chosen pendulum, from its next pass through the bottom to the next in the same direction, and
// then keeps the reading until it is cleared.
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Pendulum from '#sims/swingal/model/Pendulum';
import swingal from '#sims/swingal/swingal';

class PeriodTimer {
  readonly pendulumProperty: ReadOnlyProperty<Pendulum>;
  readonly elapsedTimeProperty = new NumberProperty(0);

  private state: 'waiting' | 'running' | 'done' = 'waiting';
  private direction = 0;
  private elapsedTime = 0;

  constructor(pendulumProperty: ReadOnlyProperty<Pendulum>) {
    this.pendulumProperty = pendulumProperty;
    const pass = (direction: number, timeAgo: number) => this.pass(direction, timeAgo);
    const clear = () => this.clear();
    pendulumProperty.link((pendulum, previous) => {
      previous?.passedEmitter.removeListener(pass);
      previous?.disturbedEmitter.removeListener(clear);
      pendulum.passedEmitter.addListener(pass);
      pendulum.disturbedEmitter.addListener(clear);
      clear();
    });
  }

  /** Before the pendulum takes the same step. A swing that dies before it is complete has no period. */
  advance(h: number): void {
    if (this.state !== 'running') {
      return;
    }
    if (this.pendulumProperty.value.isMoving) {
      this.elapsedTime += h;
    } else {
      this.clear();
    }
  }

  publish(): void {
    this.elapsedTimeProperty.value = this.elapsedTime;
  }

  clear(): void {
    this.state = 'waiting';
    this.elapsedTime = 0;
    this.publish();
  }

  private pass(direction: number, timeAgo: number): void {
    if (this.state === 'waiting') {
      this.state = 'running';
      this.direction = direction;
      this.elapsedTime = timeAgo;
    } else if (this.state === 'running' && direction === this.direction) {
      this.state = 'done';
      this.elapsedTime -= timeAgo;
    }
  }
}

swingal.register('PeriodTimer', PeriodTimer);
export default PeriodTimer;
