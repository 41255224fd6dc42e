// What the two scene controls share.
import sceneString from 'string!SPRUNGL/scene';
import palette from '#sims/common/palette';
import pictureButtonLook from '#sims/common/pictureButtonLook';
import type { RadioButtonGroupOptions } from '#trell/buttons/RadioButtonGroup';

/**
 * A common look for scene buttons: light colors with the panel's color as that of the button. A
 * control spreads this first and its own options after it, so that those win.
 */
const sceneControlOptions: RadioButtonGroupOptions = {
  ...pictureButtonLook({ ...palette.light, button: palette.light.panel }),
  deselectedStroke: palette.light.border,
  orientation: 'horizontal',
  spacing: 10,
  buttonContentYMargin: 5,
  selectedLineWidth: 2,
  labelContent: sceneString,
};

export default sceneControlOptions;
