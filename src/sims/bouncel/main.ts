/*
 * Starts the simulation with two screens. Both build the same kind of model, but each gets its
 * own, so nothing done on one screen changes the other.
 */
import energyIcon from 'image!BOUNCEL/energyIcon.svg';
import introIcon from 'image!BOUNCEL/introIcon.svg';
import energyString from 'string!BOUNCEL/energy';
import introString from 'string!BOUNCEL/intro';
import introSummary from 'string!BOUNCEL/summary.intro';
import Screen from '#garrow/Screen';
import BouncelModel from '#sims/bouncel/model/BouncelModel';
import BouncelScreenView from '#sims/bouncel/view/BouncelScreenView';
import EnergyScreenView from '#sims/bouncel/view/EnergyScreenView';
import launch from '#sims/common/launch';
import Image from '#vellar/nodes/Image';

// The first list holds the x of each spring, in meters, so there are two springs and then one. The
// second holds the homes of the four masses, lightest first.
launch(() => [
  new Screen(
    () => new BouncelModel([1, 2.02], [0.42, 0.68, 1.5, 2.56]),
    (model) => new BouncelScreenView(model, introSummary),
    { name: introString, homeScreenIcon: new Image(introIcon) },
  ),
  new Screen(
    () => new BouncelModel([1.84], [0.42, 0.7, 1, 1.36]),
    (model) => new EnergyScreenView(model),
    { name: energyString, homeScreenIcon: new Image(energyIcon) },
  ),
]);
