// Two sources in step. They start at full amplitude, which gives the clearest pattern.

import RipploConstants from '#sims/ripplo/common/RipploConstants';
import ripplo from '#sims/ripplo/ripplo';
import WavesModel from '#sims/ripplo/waves/WavesModel';

class InterferenceModel extends WavesModel {
  constructor() {
    super({ numberOfSources: 2, initialAmplitude: RipploConstants.AMPLITUDE_RANGE.max });
  }
}

ripplo.register('InterferenceModel', InterferenceModel);
export default InterferenceModel;
