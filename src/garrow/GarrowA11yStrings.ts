// What the simulation frame says to screen readers.
import garrow from '#garrow/garrow';
import a11yStrings from '#trell/a11yStrings';

/**
 * Wraps the frame's English phrases with `a11yStrings`; callers read the text through `value`, as
 * HomeButton does with `home.value`. Phrases with names in double braces are patterns to be filled
 * in: HomeScreenView passes `name` and `screens` for `homeScreenDescriptionPattern`, so a
 * placeholder renamed here has to be renamed in that call as well.
 */
const GarrowA11yStrings = a11yStrings({
  hotKeysAndHelp: 'Keyboard Shortcuts',
  tabToGetStarted: 'Tab to get started.',
  playArea: 'Play Area',
  controlArea: 'Control Area',
  simScreens: 'Sim Screens',
  simScreen: 'Sim Screen',
  screenNumberPattern: 'Screen {{number}}',
  screenNamePattern: '{{name}} Screen',
  screenSimPattern: '{{screenName}}, {{simName}}',
  home: 'Home',
  homeScreen: 'Home Screen',
  homeScreenDescription: 'Go to Home Screen.',
  homeScreenDescriptionPattern: 'Come explore with {{name}}. It has {{screens}} screens.',
  simResourcesAndTools: 'Sim Resources',
  simScreensResourcesAndTools: 'Sim Screens, Resources, and Tools',
  simSoundOnString: 'Sim sound on.',
  simSoundOffString: 'Sim sound off.',
  soundOnOffButton: 'Mute Sound',
  checkOutShortcuts: 'If needed, checkout keyboard shortcuts under Sim Resources.',
  qorv: 'Qorv Menu',
});

garrow.register('GarrowA11yStrings', GarrowA11yStrings);
export default GarrowA11yStrings;
