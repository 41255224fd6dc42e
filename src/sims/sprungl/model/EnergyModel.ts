// One spring, driven by its displacement: a stiffer one is held at the same place, and stores more.
import RangeWithValue from '#mox/RangeWithValue';
import SingleSpringSystem from '#sims/sprungl/model/SingleSpringSystem';
import sprungl from '#sims/sprungl/sprungl';

class EnergyModel {
  readonly system = new SingleSpringSystem({
    springConstantRange: new RangeWithValue(100, 400, 100),
    displacementRange: new RangeWithValue(-1, 1, 0),
  });

  reset(): void {
    this.system.reset();
  }
}

sprungl.register('EnergyModel', EnergyModel);
export default EnergyModel;
