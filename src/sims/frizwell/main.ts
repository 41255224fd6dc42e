/*
 * Starts the simulation with one screen, whose view factory receives the model that the first
 * factory makes.
 */
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launch from '#sims/common/launch';
import FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import FrizwellScreenView from '#sims/frizwell/view/FrizwellScreenView';

launch(() => [
  new Screen(
    () => new FrizwellModel(),
    (model) => new FrizwellScreenView(model),
    { backgroundColorProperty: new Property('#dccbf5') },
  ),
]);
