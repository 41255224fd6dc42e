// A small simulation with all that the frame offers (three screens, options, keyboard help and sound), on which the
// kit's tools and charts are tried. A simulation's `main.ts` looks like this one.
import earthString from 'string!SAMPLE/earth';
import marsString from 'string!SAMPLE/mars';
import moonString from 'string!SAMPLE/moon';
import Screen from '#garrow/Screen';
import ScreenIcon from '#garrow/ScreenIcon';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import followProfile from '#sims/common/followProfile';
import launchWithSound from '#sims/common/launchWithSound';
import ProjectorOption from '#sims/common/ProjectorOption';
import palette from '#sims/common/palette';
import type Color from '#vellar/util/Color';
import ColorProfile from '#vellar-qorv/ColorProfile';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';
import BallModel from './BallModel.ts';
import BallScreenView, { type BallScreenViewOptions } from './BallScreenView.ts';

/**
 * Turns a table of three planets into the screens of one simulation and launches it with sound.
 * Each record gives its model the gravity and serves whole as the options of its view. One color
 * profile is shared: the Moon's sky and look follow it and the options node is given the same
 * object, while Earth and Mars keep fixed skies.
 */
interface Planet extends BallScreenViewOptions {
  name: string;
  gravity: number;
  /**
   * A property even where the color is fixed, since the Moon's sky can change while its screen
   * exists.
   */
  skyProperty: ReadOnlyProperty<string | Color>;
}

const colors = new ColorProfile({ space: { default: 'black', projector: 'white' } }, ['default', 'projector']);

const PLANETS: Planet[] = [
  {
    name: earthString,
    gravity: 9.8,
    ground: '#5fae4e',
    skyProperty: new Property('#cfe9fb'),
    look: palette.light,
    chart: 'curves',
  },
  {
    name: moonString,
    gravity: 1.6,
    ground: '#9a9da3',
    skyProperty: colors.spaceProperty,
    look: followProfile(colors),
    chart: 'curves',
  },
  {
    name: marsString,
    gravity: 3.7,
    ground: '#b5562f',
    skyProperty: new Property('#f6dfc3'),
    look: palette.light,
    chart: 'bars',
  },
];

function createScreen(planet: Planet): Screen {
  const { name, gravity, ground, skyProperty } = planet;
  // Compared by identity, not by color: the Moon counts as dark even while the projector profile
  // makes its sky white.
  const isDark = skyProperty === colors.spaceProperty;
  return new Screen(
    () => new BallModel(gravity),
    (model) => new BallScreenView(model, planet),
    {
      name,
      backgroundColorProperty: skyProperty,
      homeScreenIcon: new ScreenIcon(new ShadedSphereNode(100, { mainColor: ground }), { fill: skyProperty }),
      showUnselectedHomeScreenIconFrame: isDark,
      showScreenIconFrameForNavigationBarFill: isDark ? 'black' : null,
    },
  );
}

// Screens and options node are made inside functions, so they wait for the launcher's call; the
// table and the profile exist before it. The index that `map` passes along is ignored, as
// `createScreen` takes one parameter.
launchWithSound(() => PLANETS.map(createScreen), {
  optionsNode: () => new ProjectorOption(colors),
  supportsEnhancedSound: true,
});
