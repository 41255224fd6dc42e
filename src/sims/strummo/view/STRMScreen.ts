// The simulation's only screen.
import titleString from 'string!STRUMMO/strummo.title';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import STRMModel from '#sims/strummo/model/STRMModel';
import strummo from '#sims/strummo/strummo';
import STRMView from '#sims/strummo/view/STRMView';

/**
 * The view takes its layout bounds from `model.size`, while `stage` places the string at fixed
 * coordinates that end at x = 700. A width below that would leave the far end outside the layout.
 */
class STRMScreen extends Screen<STRMModel, STRMView> {
  constructor() {
    super(
      () => new STRMModel({ width: 768, height: 504 }),
      (model) => new STRMView(model),
      { name: titleString, backgroundColorProperty: new Property('#FFFFB7') },
    );
  }
}

strummo.register('STRMScreen', STRMScreen);
export default STRMScreen;
