// The state of a stopwatch. It counts the time that its model hands it, so it stands while the simulation does.
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import MovableComponent from '#sims/common/tools/MovableComponent';

class Stopwatch extends MovableComponent {
  readonly isRunningProperty = new BooleanProperty(false);

  /** In seconds. */
  readonly elapsedTimeProperty = new NumberProperty(0);

  step(dt: number): void {
    if (this.isRunningProperty.value) {
      this.elapsedTimeProperty.value += dt;
    }
  }

  /** Stops it, and sets it to 0. */
  clear(): void {
    this.isRunningProperty.reset();
    this.elapsedTimeProperty.reset();
  }

  override reset(): void {
    super.reset();
    this.clear();
  }
}

export default Stopwatch;
