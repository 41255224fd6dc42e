/*
 * Starts the simulation with three screens, from the pudding to the surroundings of the nucleus.
 * Each screen is a function that makes a model, a function that makes the view from that model,
 * and the options for its name, icon and background. The last two screens use the same model class
 * and differ in the width of the window. They still hold separate models, so the proton count and
 * the particles of one do not carry over to the other.
 */
import nearNucleusIcon from 'image!DEFLEXA/nearNucleusIcon.svg';
import nuclearAtomIcon from 'image!DEFLEXA/nuclearAtomIcon.svg';
import plumPuddingIcon from 'image!DEFLEXA/plumPuddingIcon.svg';
import nearNucleusString from 'string!DEFLEXA/screen.nearNucleus';
import nuclearAtomString from 'string!DEFLEXA/screen.nuclearAtom';
import plumPuddingString from 'string!DEFLEXA/screen.plumPudding';
import Screen, { type ScreenOptions } from '#garrow/Screen';
import launch from '#sims/common/launch';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import colors from '#sims/deflexa/common/view/colors';
import MenuOptionsNode from '#sims/deflexa/common/view/MenuOptionsNode';
import NuclearAtomModel from '#sims/deflexa/nuclearatom/model/NuclearAtomModel';
import NearNucleusScreenView from '#sims/deflexa/nuclearatom/view/NearNucleusScreenView';
import NuclearAtomScreenView from '#sims/deflexa/nuclearatom/view/NuclearAtomScreenView';
import PlumPuddingAtomModel from '#sims/deflexa/plumpuddingatom/model/PlumPuddingAtomModel';
import PlumPuddingScreenView from '#sims/deflexa/plumpuddingatom/view/PlumPuddingScreenView';
import Image from '#vellar/nodes/Image';

function screenOptions(name: string, icon: HTMLImageElement): ScreenOptions {
  // The background is passed as a property, not as a color, so it can follow the projector option.
  return { name, homeScreenIcon: new Image(icon), backgroundColorProperty: colors.backgroundProperty };
}

launch(
  () => [
    new Screen(
      () => new PlumPuddingAtomModel(),
      (model) => new PlumPuddingScreenView(model),
      screenOptions(plumPuddingString, plumPuddingIcon),
    ),
    new Screen(
      () => new NuclearAtomModel(DFXConstants.ATOM_WINDOW_WIDTH),
      (model) => new NuclearAtomScreenView(model),
      screenOptions(nuclearAtomString, nuclearAtomIcon),
    ),
    new Screen(
      () => new NuclearAtomModel(DFXConstants.NUCLEUS_WINDOW_WIDTH),
      (model) => new NearNucleusScreenView(model),
      screenOptions(nearNucleusString, nearNucleusIcon),
    ),
  ],
  { optionsNode: () => new MenuOptionsNode() },
);
