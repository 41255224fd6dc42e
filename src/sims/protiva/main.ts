/*
 * Starts the simulation with two screens, one for building an atom and one for the game. Each
 * screen gets a function that makes its model and another that makes a view from that model, so
 * the two screens share no state here.
 */
import atomIcon from 'image!PROTIVA/atom_icon.png';
import gameIcon from 'image!PROTIVA/game_icon.png';
import atomString from 'string!PROTIVA/atom';
import gameString from 'string!PROTIVA/game';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launchWithSound from '#sims/common/launchWithSound';
import AtomModel from '#sims/protiva/atom/model/AtomModel';
import AtomScreenView from '#sims/protiva/atom/view/AtomScreenView';
import AtomGameModel from '#sims/protiva/game/model/AtomGameModel';
import AtomGameView from '#sims/protiva/game/view/AtomGameView';
import colors from '#sims/protiva/view/colors';
import createKeyboardHelp from '#sims/protiva/view/createKeyboardHelp';
import Image from '#vellar/nodes/Image';

// The list of screens is wrapped in a function, so the icons and color properties in it are made
// only when the launcher calls it. The keyboard help is likewise passed as a function and not
// called here.
launchWithSound(
  () => [
    new Screen(
      () => new AtomModel(),
      (model) => new AtomScreenView(model),
      {
        name: atomString,
        homeScreenIcon: new Image(atomIcon),
        backgroundColorProperty: new Property(colors.night),
      },
    ),
    new Screen(
      () => new AtomGameModel(),
      (model) => new AtomGameView(model),
      {
        name: gameString,
        homeScreenIcon: new Image(gameIcon),
        backgroundColorProperty: new Property(colors.night),
      },
    ),
  ],
  { keyboardHelpNode: createKeyboardHelp },
);
