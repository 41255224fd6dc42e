// The look of radio buttons with pictures, for a `RadioButtonGroup` that is not a `ChoiceControl`.
import palette, { type Look } from '#sims/common/palette';
import type { RadioButtonGroupOptions } from '#trell/buttons/RadioButtonGroup';

export default function pictureButtonLook(look: Look = palette.light): RadioButtonGroupOptions {
  return {
    cornerRadius: 9,
    baseColor: look.button,
    disabledBaseColor: look.button,
    selectedStroke: look.accent,
    selectedLineWidth: 3,
    deselectedStroke: look.button,
    overFill: look.button,
    overStroke: look.accent,
    deselectedButtonOpacity: 1,
    deselectedContentOpacity: 1,
    overButtonOpacity: 1,
    overContentOpacity: 1,
  };
}
