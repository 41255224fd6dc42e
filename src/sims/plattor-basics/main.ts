/*
 * Launches the simulation with a single screen. The model and the view are given as functions, so
 * neither is built before its function is called, and the view receives its model as an argument.
 */
import icon from 'image!PLATTOR_BASICS/capacitance_screen_icon.png';
import capacitanceString from 'string!PLATTOR_BASICS/capacitance';
import Screen from '#garrow/Screen';
import launch from '#sims/common/launch';
import CapacitanceModel from '#sims/plattor-basics/common/model/CapacitanceModel';
import CapacitanceScreenView from '#sims/plattor-basics/common/view/CapacitanceScreenView';
import Image from '#vellar/nodes/Image';

launch(() => [
  new Screen(
    () => new CapacitanceModel(),
    (model) => new CapacitanceScreenView(model),
    { name: capacitanceString, homeScreenIcon: new Image(icon) },
  ),
]);
