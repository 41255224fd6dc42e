// Say which end of a loaded plank will go down when its columns are taken away.
import Challenge from '#sims/tiltrum/game/model/Challenge';
import type Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';

export type Tilt = 'left' | 'level' | 'right';

class TiltPredictionChallenge extends Challenge {
  readonly initialColumnState = 'doubleColumns';

  /**
   * Both masses are fixed and none is movable, so the player can only predict. Negative distances
   * are on the left.
   */
  static create(first: Mass, firstDistance: number, second: Mass, secondDistance: number): TiltPredictionChallenge {
    return new TiltPredictionChallenge([
      { mass: first, distance: firstDistance },
      { mass: second, distance: secondDistance },
    ]);
  }

  get answer(): Tilt {
    const { fixedMoment } = this;
    // 10 kg at −1 m and 10 kg at 0.5 m give −5 kg·m, so the left end goes down. Comparing with 0
    // needs no tolerance, as the moment is exact.
    return fixedMoment < 0 ? 'left' : fixedMoment > 0 ? 'right' : 'level';
  }
}

tiltrum.register('TiltPredictionChallenge', TiltPredictionChallenge);
export default TiltPredictionChallenge;
