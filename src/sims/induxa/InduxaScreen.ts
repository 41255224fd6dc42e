// The only screen: a magnet, coils, a bulb and a voltmeter.
import titleString from 'string!INDUXA/induxa.title';
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import InduxaConstants from '#sims/induxa/InduxaConstants';
import InduxaModel from '#sims/induxa/model/InduxaModel';
import InduxaView from '#sims/induxa/view/InduxaView';

/**
 * Model and view are given as functions that build them, each with its own child of the fennick
 * passed in.
 */
class InduxaScreen extends Screen<InduxaModel, InduxaView> {
  constructor(fennick: Fennick) {
    // The model takes just the size, 834 by 504, which is enough because the bounds start at 0, 0.
    const { width, height } = InduxaConstants.LAYOUT_BOUNDS;
    super(
      () => new InduxaModel(width, height, fennick.createFennick('model')),
      (model) => new InduxaView(model, fennick.createFennick('view')),
      { name: titleString, backgroundColorProperty: new Property('rgb( 151, 208, 255 )'), fennick },
    );
  }
}

export default InduxaScreen;
