// A small simulation with all that the frame offers: three screens, options, keyboard help and sound. A simulation's
// `main.ts` looks like this one.
import earthString from 'string!SCREENS/earth';
import marsString from 'string!SCREENS/mars';
import moonString from 'string!SCREENS/moon';
import title from 'string!SCREENS/title';
import ProjectorModeCheckbox from '#garrow/ProjectorModeCheckbox';
import Screen from '#garrow/Screen';
import ScreenIcon from '#garrow/ScreenIcon';
import Sim from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import GeneralNavigationHelpContent from '#vellar-qorv/keyboard/help/GeneralNavigationHelpContent';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';
import BallModel from './BallModel.ts';
import BallScreenView from './BallScreenView.ts';

/**
 * Builds a simulation of three screens that differ in name, gravity, ground and sky, and starts
 * it. The projector checkbox comes first, because the Moon's sky is derived from its property; the
 * same checkbox then becomes the options node. Model and view are passed to the screen as
 * functions, the view's taking the model.
 */
function createScreen(name: string, gravity: number, ground: string, skyProperty: ReadOnlyProperty<string>): Screen {
  // Read once, while the screen is built, so the icon frames keep this choice when the sky changes
  // later. The hex colors of Earth and Mars give false.
  const isDark = skyProperty.value === 'black';
  return new Screen(
    () => new BallModel(gravity),
    (model) => new BallScreenView(model, ground),
    {
      name,
      backgroundColorProperty: skyProperty,
      homeScreenIcon: new ScreenIcon(new ShadedSphereNode(100, { mainColor: ground }), { fill: skyProperty }),
      showUnselectedHomeScreenIconFrame: isDark,
      showScreenIconFrameForNavigationBarFill: isDark ? 'black' : null,
    },
  );
}

SimLauncher.launch(() => {
  const projectorBox = new ProjectorModeCheckbox();
  // Black unless projector mode is on. As a property it carries a change of the checkbox to the
  // Moon's background and to the fill of its icon, without a new screen.
  const spaceProperty = new DerivedProperty([projectorBox.projectorModeEnabledProperty], (isProjected) =>
    isProjected ? 'white' : 'black',
  );
  const screens = [
    createScreen(earthString, 9.8, '#5fae4e', new Property('#cfe9fb')),
    createScreen(moonString, 1.6, '#9a9da3', spaceProperty),
    createScreen(marsString, 3.7, '#b5562f', new Property('#f6dfc3')),
  ];
  new Sim(title, screens, {
    optionsNode: projectorBox,
    keyboardHelpNode: new GeneralNavigationHelpContent(),
    supportsSound: true,
    supportsEnhancedSound: true,
  }).start();
});
