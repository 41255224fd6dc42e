/*
 * Launches a simulation with the tug of war first and three motion screens after it. A Screen gets
 * one function that makes its model and one that makes a view from that model. The motion screens
 * share MotionModel and MotionScreenView and differ only in their rows of options, which are split
 * on the way: part goes to the model, the rest to the view.
 */
import accelerationIcon from 'image!PUSHKA_BASICS/Acceleration_Icon.png';
import frictionIcon from 'image!PUSHKA_BASICS/Friction_Icon.png';
import motionIcon from 'image!PUSHKA_BASICS/Motion_Icon.png';
import tugIcon from 'image!PUSHKA_BASICS/Tug_Icon.png';
import accelerationString from 'string!PUSHKA_BASICS/acceleration';
import accelerationSummary from 'string!PUSHKA_BASICS/acceleration.summary';
import frictionString from 'string!PUSHKA_BASICS/friction';
import frictionSummary from 'string!PUSHKA_BASICS/friction.summary';
import motionString from 'string!PUSHKA_BASICS/motion';
import motionSummary from 'string!PUSHKA_BASICS/motion.summary';
import tugOfWarString from 'string!PUSHKA_BASICS/tugOfWar';
import Screen from '#garrow/Screen';
import launchWithSound from '#sims/common/launchWithSound';
import createKeyboardHelp from '#sims/pushka-basics/common/createKeyboardHelp';
import MotionModel from '#sims/pushka-basics/motion/model/MotionModel';
import MotionScreenView from '#sims/pushka-basics/motion/view/MotionScreenView';
import NetForceModel from '#sims/pushka-basics/netforce/model/NetForceModel';
import NetForceScreenView from '#sims/pushka-basics/netforce/view/NetForceScreenView';
import Image from '#vellar/nodes/Image';

/**
 * The order here is the order of the screens. A row without skateboard passes undefined, for which
 * MotionModel takes its default, false.
 */
const MOTION_SCREENS = [
  { name: motionString, icon: motionIcon, summary: motionSummary, skateboard: true },
  { name: frictionString, icon: frictionIcon, summary: frictionSummary },
  { name: accelerationString, icon: accelerationIcon, summary: accelerationSummary, showsAcceleration: true },
];

// The screens come from a function, so no Image or Screen is made before it is called. What the
// destructuring leaves over, summary and showsAcceleration, becomes viewOptions.
launchWithSound(
  () => [
    new Screen(
      () => new NetForceModel(),
      (model) => new NetForceScreenView(model),
      { name: tugOfWarString, homeScreenIcon: new Image(tugIcon) },
    ),
    ...MOTION_SCREENS.map(
      ({ name, icon, skateboard, ...viewOptions }) =>
        new Screen(
          () => new MotionModel({ skateboard }),
          (model) => new MotionScreenView(model, viewOptions),
          { name, homeScreenIcon: new Image(icon) },
        ),
    ),
  ],
  { keyboardHelpNode: createKeyboardHelp },
);
