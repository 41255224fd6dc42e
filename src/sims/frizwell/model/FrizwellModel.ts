// The room: a sweater, a wall and two balloons. Rubbing moves electrons and makes none, so the charges of the sweater
// and the balloons always sum to 0. `BalloonModel` has the units and the equations.
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import FixedStepper from '#sims/common/FixedStepper';
import frizwell from '#sims/frizwell/frizwell';
import BalloonModel from '#sims/frizwell/model/BalloonModel';
import SweaterModel from '#sims/frizwell/model/SweaterModel';
import WallModel from '#sims/frizwell/model/WallModel';

/** "net" shows only the charges that have no partner. */
export type ChargeDisplay = 'all' | 'none' | 'net';

class FrizwellModel {
  readonly sweater = new SweaterModel();
  readonly wall = new WallModel();
  readonly yellowBalloon: BalloonModel = new BalloonModel(this, new Vector2(512, 270), true);
  readonly greenBalloon: BalloonModel = new BalloonModel(this, new Vector2(680, 270), false);
  readonly balloons = [this.yellowBalloon, this.greenBalloon];
  readonly showChargesProperty = new Property<ChargeDisplay>('all');

  private readonly flightStepper = new FixedStepper(1 / 240, (h) => this.fly(1000 * h));
  private readonly dragStepper = new FixedStepper(1 / 60, (h) => {
    this.yellowBalloon.sampleDrag(1000 * h);
    this.greenBalloon.sampleDrag(1000 * h);
  });

  /** Nothing has changed since the last step began, so another would move nothing either. */
  private isSettled = false;

  constructor() {
    const causes = this.balloons.flatMap((balloon) => [
      balloon.locationProperty,
      balloon.chargeProperty,
      balloon.isVisibleProperty,
      balloon.isDraggedProperty,
    ]);
    for (const property of [...causes, this.wall.isVisibleProperty]) {
      property.lazyLink(() => {
        this.isSettled = false;
      });
    }
  }

  bothBalloonsVisible(): boolean {
    return this.balloons.every(({ isVisibleProperty }) => isVisibleProperty.value);
  }

  step(dt: number): void {
    this.dragStepper.step(dt);
    this.flightStepper.step(dt);
  }

  /** Gives the electrons back, and leaves what shows as it is. */
  resetBalloons(): void {
    for (const balloon of this.balloons) {
      balloon.reset(true);
    }
  }

  reset(): void {
    for (const balloon of this.balloons) {
      balloon.reset();
    }
    this.wall.isVisibleProperty.reset();
    this.showChargesProperty.reset();
    this.flightStepper.reset();
    this.dragStepper.reset();
  }

  private fly(h: number): void {
    if (!this.isSettled) {
      this.isSettled = true;
      this.yellowBalloon.fly(h);
      this.greenBalloon.fly(h);
    }
  }
}

frizwell.register('FrizwellModel', FrizwellModel);
export default FrizwellModel;
