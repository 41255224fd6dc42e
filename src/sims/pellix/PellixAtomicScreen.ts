// A few elementary charges on spheres the size of atoms.
import iconImage from 'image!PELLIX/atomic_scale_screen_icon.svg';
import legendString from 'string!PELLIX/legend.atomic';
import nameString from 'string!PELLIX/screen.atomic';
import summaryString from 'string!PELLIX/summary.atomic';
import type Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import PellixModel from '#sims/pellix/model/PellixModel';
import pellix from '#sims/pellix/pellix';
import PellixColorProfile from '#sims/pellix/view/PellixColorProfile';
import PellixScreenView from '#sims/pellix/view/PellixScreenView';
import Image from '#vellar/nodes/Image';

/**
 * The arrow scale is 30 per nanonewton, so a force of 2.9e-9 N comes to about 87. Without a table,
 * the view also takes the atomic backdrop.
 */
const VIEW_OPTIONS = { summary: summaryString, legend: legendString, arrowScale: 30 / 1e-9, hasTable: false };

/**
 * Gives its parent two functions in place of a finished model and view; the second gets the model
 * that the first made. The word 'atomic' picks the charges and the unit of length in the model,
 * while the options above adapt the view, so the two must be kept in step.
 */
class PellixAtomicScreen extends Screen<PellixModel, PellixScreenView> {
  constructor(fennick: Fennick) {
    super(
      () => new PellixModel('atomic'),
      (model) => new PellixScreenView(model, VIEW_OPTIONS),
      {
        name: nameString,
        homeScreenIcon: new Image(iconImage),
        backgroundColorProperty: PellixColorProfile.backgroundProperty,
        fennick,
      },
    );
  }
}

pellix.register('PellixAtomicScreen', PellixAtomicScreen);
export default PellixAtomicScreen;
