// One source, running or in pulses.

import icon from 'image!RIPPLO/wavesScreen.svg';
import name from 'string!RIPPLO/waves';
import summaryString from 'string!RIPPLO/waves.summary';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import ripplo from '#sims/ripplo/ripplo';
import WavesModel from '#sims/ripplo/waves/WavesModel';
import WavesScreenView from '#sims/ripplo/waves/WavesScreenView';
import Image from '#vellar/nodes/Image';

/**
 * Gives Screen two factories instead of finished objects; the view is built from the model that
 * its factory is handed. WavesModel gets no arguments, so its defaults hold: one source and an
 * initial amplitude of 0.7. Interference has a screen of its own.
 */
class WavesScreen extends Screen<WavesModel, WavesScreenView> {
  constructor() {
    super(
      () => new WavesModel(),
      (model) => new WavesScreenView(model, summaryString),
      {
        name,
        homeScreenIcon: new Image(icon),
        backgroundColorProperty: new Property(RipploConstants.BACKGROUND_COLOR),
      },
    );
  }
}

ripplo.register('WavesScreen', WavesScreen);
export default WavesScreen;
