/*
 * Starts the simulation with a single screen, whose model and view are made by factories and whose
 * background is the shared color.
 */
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launch from '#sims/common/launch';
import TuggenModel from '#sims/tuggen/model/TuggenModel';
import colors from '#sims/tuggen/view/colors';
import TuggenScreenView from '#sims/tuggen/view/TuggenScreenView';

launch(() => [
  new Screen(
    () => new TuggenModel(),
    (model) => new TuggenScreenView(model),
    { backgroundColorProperty: new Property(colors.background) },
  ),
]);
