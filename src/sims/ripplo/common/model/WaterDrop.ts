// A drop on its way from a faucet to the water. It carries the settings of the moment at which it was let go.
import ripplo from '#sims/ripplo/ripplo';

class WaterDrop {
  static readonly START_HEIGHT = 100;
  /** In units of that height, each second. */
  static readonly SPEED = 140;

  readonly amplitude: number = 0;
  /** True for the first drop of a run, and for that of a pulse. */
  readonly startsOscillation: boolean;
  readonly sourceSeparation: number = 0;
  readonly sign: number = 0;
  /** Called in every step in which the drop is under the surface: its owner removes it. */
  readonly onAbsorption: () => void;

  /** Above the water. */
  y = WaterDrop.START_HEIGHT;
  /** Set by its owner. */
  absorbed = false;

  constructor(
    amplitude: number,
    startsOscillation: boolean,
    sourceSeparation: number,
    sign: number,
    onAbsorption: () => void,
  ) {
    this.amplitude = amplitude;
    this.startsOscillation = startsOscillation;
    this.sourceSeparation = sourceSeparation;
    this.sign = sign;
    this.onAbsorption = onAbsorption;
  }

  step(dt: number): void {
    this.y -= WaterDrop.SPEED * dt;
    if (this.y < 0) {
      this.onAbsorption();
    }
  }
}

ripplo.register('WaterDrop', WaterDrop);
export default WaterDrop;
