/*
 * Sets up the simulation's two screens and hands them to the launcher. Each screen gets one
 * function that makes its model and another that makes the view from that model, together with a
 * name and a home screen icon.
 */
import introString from 'string!MORPHEN/intro';
import systemsString from 'string!MORPHEN/systems';
import Screen from '#garrow/Screen';
import Property from '#pulvo/Property';
import launch from '#sims/common/launch';
import colors from '#sims/morphen/common/view/colors';
import MRPHIntroModel from '#sims/morphen/intro/model/MRPHIntroModel';
import MRPHIntroScreenView from '#sims/morphen/intro/view/MRPHIntroScreenView';
import screenIcons from '#sims/morphen/screenIcons';
import SystemsModel from '#sims/morphen/systems/model/SystemsModel';
import SystemsScreenView from '#sims/morphen/systems/view/SystemsScreenView';

/**
 * One property for both screens, so a change of the color reaches both.
 */
const backgroundColorProperty = new Property(colors.upperWall);

// Passed as a function, so the screens and their icons are not built before launch calls it.
launch(() => [
  new Screen(
    () => new MRPHIntroModel(),
    (model) => new MRPHIntroScreenView(model),
    {
      name: introString,
      homeScreenIcon: screenIcons.createIntro(),
      backgroundColorProperty,
    },
  ),
  new Screen(
    () => new SystemsModel(),
    (model) => new SystemsScreenView(model),
    {
      name: systemsString,
      homeScreenIcon: screenIcons.createSystems(),
      backgroundColorProperty,
    },
  ),
]);
