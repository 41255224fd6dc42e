/*
 * Launches one screen on a pale blue background, with one factory for the model and one for its
 * view.
 */
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launch from '#sims/common/launch';
import VoltixModel from '#sims/voltix/model/VoltixModel';
import VoltixScreenView from '#sims/voltix/view/VoltixScreenView';

launch(() => [
  new Screen(
    () => new VoltixModel(),
    (model) => new VoltixScreenView(model),
    { backgroundColorProperty: new Property('#eaf3fc') },
  ),
]);
