// Two springs that know nothing of each other, each driven by its force. The view shows one or both.
import RangeWithValue from '#mox/RangeWithValue';
import SingleSpringSystem from '#sims/sprungl/model/SingleSpringSystem';
import sprungl from '#sims/sprungl/sprungl';

const OPTIONS = {
  springConstantRange: new RangeWithValue(100, 1000, 200),
  appliedForceRange: new RangeWithValue(-100, 100, 0),
};

class IntroModel {
  readonly system1 = new SingleSpringSystem(OPTIONS);
  readonly system2 = new SingleSpringSystem(OPTIONS);

  reset(): void {
    this.system1.reset();
    this.system2.reset();
  }
}

sprungl.register('IntroModel', IntroModel);
export default IntroModel;
