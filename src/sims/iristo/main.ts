/*
 * Starts the simulation with two screens, one that mixes three lights and one that filters a
 * single light. Each screen gets a function that makes its model and another that makes the view
 * from that model. The list itself is wrapped in a function too, so screens and icons come into
 * being only when launch calls it. Each icon is built twice, once with the options for each place.
 */
import rgbString from 'string!IRISTO/rgb';
import singleBulbString from 'string!IRISTO/singleBulb';
import Fennick from '#fennick/Fennick';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launch from '#sims/common/launch';
import IristoConstants from '#sims/iristo/common/IristoConstants';
import RGBModel from '#sims/iristo/rgb/model/RGBModel';
import RGBIconNode from '#sims/iristo/rgb/view/RGBIconNode';
import RGBScreenView from '#sims/iristo/rgb/view/RGBScreenView';
import SingleBulbModel from '#sims/iristo/singlebulb/model/SingleBulbModel';
import SingleBulbIconNode from '#sims/iristo/singlebulb/view/SingleBulbIconNode';
import SingleBulbScreenView from '#sims/iristo/singlebulb/view/SingleBulbScreenView';

const { HOME_SCREEN_ICON_OPTIONS, NAVBAR_ICON_OPTIONS } = IristoConstants;

/**
 * One property for both screens, so a change to it reaches both.
 */
const backgroundColorProperty = new Property('black');
/**
 * Passed down by the second screen alone: its view, the flashlight and the switch each get a child
 * of the one before.
 */
const singleBulbFennick = Fennick.rootFennick.createFennick('singleBulbScreen');

launch(() => [
  new Screen(
    () => new RGBModel(),
    (model) => new RGBScreenView(model),
    {
      name: rgbString,
      homeScreenIcon: new RGBIconNode(HOME_SCREEN_ICON_OPTIONS),
      navigationBarIcon: new RGBIconNode(NAVBAR_ICON_OPTIONS),
      showUnselectedHomeScreenIconFrame: true,
      backgroundColorProperty,
    },
  ),
  new Screen(
    () => new SingleBulbModel(),
    (model) => new SingleBulbScreenView(model, singleBulbFennick.createFennick('view')),
    {
      name: singleBulbString,
      homeScreenIcon: new SingleBulbIconNode(HOME_SCREEN_ICON_OPTIONS),
      navigationBarIcon: new SingleBulbIconNode(NAVBAR_ICON_OPTIONS),
      showUnselectedHomeScreenIconFrame: true,
      backgroundColorProperty,
      fennick: singleBulbFennick,
    },
  ),
]);
