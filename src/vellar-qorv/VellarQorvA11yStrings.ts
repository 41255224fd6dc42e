// What the common parts say to a screen reader. Unlike the texts on screen, these are English in every locale.
import a11yStrings from '#trell/a11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

const VellarQorvA11yStrings = a11yStrings({
  // The screen summary. Other sentences follow the two introductions, hence their last space.
  screenSummaryMultiScreenIntro:
    'This is an interactive sim. It changes as you play with it. Each screen has a Play Area and Control Area. ',
  screenSummarySingleScreenIntroPattern:
    '{{sim}} is an interactive sim. It changes as you play with it. It has a Play Area and a Control Area. ',
  screenSummaryKeyboardShortcutsHint: 'If needed, check out keyboard shortcuts under Sim Resources.',
  playArea: 'Play Area',
  controlArea: 'Control Area',

  // The sound and reset buttons.
  soundToggleLabelString: 'Mute Sound',
  resetAllLabelString: 'Reset All',
  simSoundOnString: 'Sim sound on.',
  simSoundOffString: 'Sim sound off.',
  resetAllAlertString: 'Sim screen restarted. Everything reset.',

  // The arrows of a number control.
  decreasePattern: 'Decrease {{title}}',
  increasePattern: 'Increase {{title}}',

  // Rows of the keyboard help.
  keyboardHelpDialogTabDescription: 'Move to next item with Tab key.',
  keyboardHelpDialogShiftTabDescription: 'Move to previous item with Shift plus Tab key.',
  keyboardHelpDialogPressButtonsDescription: 'Press buttons with Space key.',
  keyboardHelpDialogGroupNavigationDescription:
    'Move between items in a group with Left and Right arrow keys or Up and Down Arrow keys.',
  keyboardHelpDialogExitDialogDescription: 'Exit a dialog with Escape key.',
  keyboardHelpDialogAdjustDefaultStepsString:
    'Adjust slider with Left and Right arrow keys, or Up and Down arrow keys.',
  keyboardHelpDialogAdjustSmallerStepsString:
    'Adjust in smaller steps with Shift plus Left or Right arrow key, or Shift plus Up or Down arrow key.',
  keyboardHelpDialogAdjustLargerStepsString: 'Adjust in larger steps with Page Up or Page Down key.',
  keyboardHelpDialogJumpToHomeString: 'Jump to minimum with Home key.',
  keyboardHelpDialogJumpToEndString: 'Jump to maximum with End key.',

  // The play, pause and step buttons.
  playString: 'Play',
  pauseString: 'Pause',
  playDescriptionString: 'Resume what is happening in the Play Area',
  pauseDescriptionString: 'Pause what is happening in the Play Area',
  stepString: 'Step',
  stepDescriptionString: 'Pause and resume stream with every press.',

  // Other buttons that show only a picture.
  zoomIn: 'Zoom In',
  zoomOut: 'Zoom Out',
  erase: 'Erase',
  information: 'Information',
  laser: 'Laser',

  // Things that are moved by keyboard.
  down: 'down',
  left: 'left',
  right: 'right',
  up: 'up',
  leftBorderAlert: 'At left edge',
  rightBorderAlert: 'At right edge',
  topBorderAlert: 'At top',
  bottomBorderAlert: 'At bottom',
  grabPattern: 'Grab {{objectToGrab}}',
  movablePattern: 'Movable {{objectToGrab}}',
  defaultObjectToGrab: 'Object',
  released: 'Released.',
  grabOrReleaseDescriptionPattern: 'Grab or release {{thing}} with Space or Enter keys.',
});

vellarQorv.register('VellarQorvA11yStrings', VellarQorvA11yStrings);
export default VellarQorvA11yStrings;
