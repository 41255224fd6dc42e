// A neutral wall. Its electrons cannot leave it, but each gives way a little to a charged balloon: by 6000·|q|/r².
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import frizwell from '#sims/frizwell/frizwell';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';

const ROWS = 12;

const SHIFT_FACTOR = 6000;
const GREATEST_SHIFT = 16;

// A smaller shift cannot be seen, and so is not told.
const LEAST_INDUCED_SHIFT = 2;

class WallModel {
  /** Of its face. */
  readonly x: number = 904;
  readonly isVisibleProperty = new BooleanProperty(true);

  readonly pairLocations: readonly Vector2[] = Array.from(
    { length: 2 * ROWS },
    (_, index) => new Vector2(this.x + (index < ROWS ? 24 : 80), 28 + 44 * (index % ROWS)),
  );

  /** How far all the balloons together push the electron of the pair at that location. */
  getElectronShift(location: Vector2, balloons: readonly BalloonModel[]): Vector2 {
    const shift = new Vector2();
    for (const { actingCharge, center } of balloons) {
      shift.add(location.minus(center).setMagnitude(shiftBy(actingCharge, center, location)));
    }
    return shift.magnitude() > GREATEST_SHIFT ? shift.setMagnitude(GREATEST_SHIFT) : shift;
  }

  isPolarizedBy({ actingCharge, center }: BalloonModel): boolean {
    return (
      this.isVisibleProperty.value &&
      this.pairLocations.some((location) => shiftBy(actingCharge, center, location) >= LEAST_INDUCED_SHIFT)
    );
  }
}

function shiftBy(charge: number, center: Vector2, location: Vector2): number {
  return (SHIFT_FACTOR * Math.abs(charge)) / location.distanceSquared(center);
}

frizwell.register('WallModel', WallModel);
export default WallModel;
