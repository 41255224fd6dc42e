/*
 * Starts the sim with a single screen, whose two factories make the model and then a view of it,
 * on dark blue.
 */
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launch from '#sims/common/launch';
import PhotraModel from '#sims/photra/photon-absorption/model/PhotraModel';
import PhotraScreenView from '#sims/photra/photon-absorption/view/PhotraScreenView';

launch(() => [
  new Screen(
    () => new PhotraModel(),
    (model) => new PhotraScreenView(model),
    { backgroundColorProperty: new Property('#1b2246') },
  ),
]);
