// Two sources whose waves cross.

import icon from 'image!RIPPLO/interferenceScreen.svg';
import name from 'string!RIPPLO/interference';
import summaryString from 'string!RIPPLO/interference.summary';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import InterferenceModel from '#sims/ripplo/interference/InterferenceModel';
import InterferenceScreenView from '#sims/ripplo/interference/InterferenceScreenView';
import ripplo from '#sims/ripplo/ripplo';
import Image from '#vellar/nodes/Image';

/**
 * Ties the model with two sources to its view. Screen receives functions that create them, not
 * finished objects, and the view's function takes the model as its argument, so the view shows the
 * model it is handed. The summary text is passed to the view here, while the name, icon and
 * background go to Screen.
 */
class InterferenceScreen extends Screen<InterferenceModel, InterferenceScreenView> {
  constructor() {
    super(
      () => new InterferenceModel(),
      (model) => new InterferenceScreenView(model, summaryString),
      {
        name,
        homeScreenIcon: new Image(icon),
        backgroundColorProperty: new Property(RipploConstants.BACKGROUND_COLOR),
      },
    );
  }
}

ripplo.register('InterferenceScreen', InterferenceScreen);
export default InterferenceScreen;
