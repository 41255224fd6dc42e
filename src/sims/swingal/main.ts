/*
 * Starts the simulation with three screens, built from one table by the same model and view
 * classes. What sets the screens apart is the options that each row hands to its view.
 */
import energyIcon from 'image!SWINGAL/energyIcon.svg';
import introBarIcon from 'image!SWINGAL/introBarIcon.svg';
import introIcon from 'image!SWINGAL/introIcon.svg';
import labBarIcon from 'image!SWINGAL/labBarIcon.svg';
import labIcon from 'image!SWINGAL/labIcon.svg';
import energyString from 'string!SWINGAL/energy';
import introString from 'string!SWINGAL/intro';
import labString from 'string!SWINGAL/lab';
import energySummary from 'string!SWINGAL/summary.energy';
import introSummary from 'string!SWINGAL/summary.intro';
import labSummary from 'string!SWINGAL/summary.lab';
import Screen from '#garrow/Screen';
import launch from '#sims/common/launch';
import SwingalModel from '#sims/swingal/model/SwingalModel';
import SwingalScreenView from '#sims/swingal/view/SwingalScreenView';
import Image from '#vellar/nodes/Image';

/**
 * The flags add up from row to row: the first has none, the second has energy, and the third has
 * energy and the lab.
 */
const SCREENS = [
  { name: introString, icon: introIcon, barIcon: introBarIcon, summary: introSummary },
  { name: energyString, icon: energyIcon, summary: energySummary, hasEnergy: true },
  { name: labString, icon: labIcon, barIcon: labBarIcon, summary: labSummary, hasEnergy: true, isLab: true },
];

// Each screen makes its own model, so the screens share no pendulums. A row without a `barIcon`
// passes undefined for it.
launch(() =>
  SCREENS.map(
    ({ name, icon, barIcon, ...viewOptions }) =>
      new Screen(
        () => new SwingalModel(),
        (model) => new SwingalScreenView(model, viewOptions),
        { name, homeScreenIcon: new Image(icon), navigationBarIcon: barIcon && new Image(barIcon) },
      ),
  ),
);
