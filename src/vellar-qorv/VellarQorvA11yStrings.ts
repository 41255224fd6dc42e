// What the common parts say to a screen reader. Unlike the texts on screen, these are English in every locale.
import vellarQorv from '#vellar-qorv/vellarQorv';

const VellarQorvA11yStrings = {
  // The screen summary. Other sentences follow the two introductions, hence their last space.
  screenSummaryMultiScreenIntro: {
    value: 'This is an interactive sim. It changes as you play with it. Each screen has a Play Area and Control Area. ',
  },
  screenSummarySingleScreenIntroPattern: {
    value: '{{sim}} is an interactive sim. It changes as you play with it. It has a Play Area and a Control Area. ',
  },
  screenSummaryKeyboardShortcutsHint: { value: 'If needed, check out keyboard shortcuts under Sim Resources.' },
  playArea: { value: 'Play Area' },
  controlArea: { value: 'Control Area' },

  // The sound and reset buttons.
  soundToggleLabelString: { value: 'Mute Sound' },
  resetAllLabelString: { value: 'Reset All' },
  simSoundOnString: { value: 'Sim sound on.' },
  simSoundOffString: { value: 'Sim sound off.' },
  resetAllAlertString: { value: 'Sim screen restarted. Everything reset.' },

  // Rows of the keyboard help.
  keyboardHelpDialogTabDescription: { value: 'Move to next item with Tab key.' },
  keyboardHelpDialogShiftTabDescription: { value: 'Move to previous item with Shift plus Tab key.' },
  keyboardHelpDialogPressButtonsDescription: { value: 'Press buttons with Space key.' },
  keyboardHelpDialogGroupNavigationDescription: {
    value: 'Move between items in a group with Left and Right arrow keys or Up and Down Arrow keys.',
  },
  keyboardHelpDialogExitDialogDescription: { value: 'Exit a dialog with Escape key.' },
  keyboardHelpDialogAdjustDefaultStepsString: {
    value: 'Adjust slider with Left and Right arrow keys, or Up and Down arrow keys.',
  },
  keyboardHelpDialogAdjustSmallerStepsString: {
    value: 'Adjust in smaller steps with Shift plus Left or Right arrow key, or Shift plus Up or Down arrow key.',
  },
  keyboardHelpDialogAdjustLargerStepsString: { value: 'Adjust in larger steps with Page Up or Page Down key.' },
  keyboardHelpDialogJumpToHomeString: { value: 'Jump to minimum with Home key.' },
  keyboardHelpDialogJumpToEndString: { value: 'Jump to maximum with End key.' },

  // The play, pause and step buttons.
  playString: { value: 'Play' },
  pauseString: { value: 'Pause' },
  playDescriptionString: { value: 'Resume what is happening in the Play Area' },
  pauseDescriptionString: { value: 'Pause what is happening in the Play Area' },
  stepString: { value: 'Step' },
  stepDescriptionString: { value: 'Pause and resume stream with every press.' },

  // Things that are moved by keyboard.
  down: { value: 'down' },
  left: { value: 'left' },
  right: { value: 'right' },
  up: { value: 'up' },
  leftBorderAlert: { value: 'At left edge' },
  rightBorderAlert: { value: 'At right edge' },
  topBorderAlert: { value: 'At top' },
  bottomBorderAlert: { value: 'At bottom' },
  grabPattern: { value: 'Grab {{objectToGrab}}' },
  movablePattern: { value: 'Movable {{objectToGrab}}' },
  defaultObjectToGrab: { value: 'Object' },
  released: { value: 'Released.' },
  grabOrReleaseDescriptionPattern: { value: 'Grab or release {{thing}} with Space or Enter keys.' },
};

vellarQorv.register('VellarQorvA11yStrings', VellarQorvA11yStrings);
export default VellarQorvA11yStrings;
