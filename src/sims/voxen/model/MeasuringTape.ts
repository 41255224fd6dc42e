// The tape as it comes out of the toolbox: level, and 20 cm long.
import Vector2 from '#mox/Vector2';
import CommonMeasuringTape from '#sims/common/tools/MeasuringTape';
import voxen from '#sims/voxen/voxen';

class MeasuringTape extends CommonMeasuringTape {
  constructor() {
    super(Vector2.ZERO, new Vector2(0.2, 0));
  }
}

voxen.register('MeasuringTape', MeasuringTape);
export default MeasuringTape;
