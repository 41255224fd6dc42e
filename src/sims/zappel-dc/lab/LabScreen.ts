// The one screen of both circuit pages.
import labScreenIconImage from 'image!ZAPPEL_DC/lab-screen-icon.svg';
import labString from 'string!ZAPPEL_DC/screen.lab';
import Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import LabScreenModel from '#sims/zappel-dc/lab/model/LabScreenModel';
import LabScreenView from '#sims/zappel-dc/lab/view/LabScreenView';
import zappelDc from '#sims/zappel-dc/zappelDc';
import Image from '#vellar/nodes/Image';
import type { ZAPKCScreenViewOptions } from '#zappel-common/view/ZAPKCScreenView';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';

class LabScreen extends Screen<LabScreenModel, LabScreenView> {
  /**
   * The options go to the view alone; the model does not get them.
   */
  constructor(viewOptions?: ZAPKCScreenViewOptions) {
    // A local constant may come before `super` because it does not touch `this`. The model and the
    // view get children of this one `fennick`.
    const fennick = Fennick.rootFennick.createFennick('labScreen');
    // Model and view are passed as functions, so neither exists until one is called. The view
    // options are spread last, so a caller's `fennick` would replace the one made here.
    super(
      () => new LabScreenModel(fennick.createFennick('model')),
      (model) => new LabScreenView(model, { fennick: fennick.createFennick('view'), ...viewOptions }),
      {
        name: labString,
        backgroundColorProperty: new Property(ZAPKCConstants.BACKGROUND_COLOR),
        homeScreenIcon: new Image(labScreenIconImage),
        fennick,
      },
    );
  }
}

zappelDc.register('LabScreen', LabScreen);
export default LabScreen;
