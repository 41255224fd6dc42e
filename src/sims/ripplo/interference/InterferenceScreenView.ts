// The view of the waves, with the sources' separation in place of the choice of pulses.

import type InterferenceModel from '#sims/ripplo/interference/InterferenceModel';
import SeparationControl from '#sims/ripplo/interference/SeparationControl';
import ripplo from '#sims/ripplo/ripplo';
import WavesScreenView from '#sims/ripplo/waves/WavesScreenView';

class InterferenceScreenView extends WavesScreenView {
  constructor(model: InterferenceModel, summary: string) {
    super(model, summary, {
      showPulseContinuousRadioButtons: false,
      controlPanelOptions: { additionalControl: new SeparationControl(model) },
    });
  }
}

ripplo.register('InterferenceScreenView', InterferenceScreenView);
export default InterferenceScreenView;
