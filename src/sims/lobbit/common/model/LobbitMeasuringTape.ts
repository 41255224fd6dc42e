// The tape of the field, in meters.
import Vector2 from '#mox/Vector2';
import MeasuringTape from '#sims/common/tools/MeasuringTape';
import lobbit from '#sims/lobbit/lobbit';

class LobbitMeasuringTape extends MeasuringTape {
  constructor() {
    // The second point is the tip, which a reset brings back to (1, 0), one meter from the first.
    super(new Vector2(0, 0), new Vector2(1, 0));
  }
}

lobbit.register('LobbitMeasuringTape', LobbitMeasuringTape);
export default LobbitMeasuringTape;
