// The section of the keyboard help for a simulation with sliders.
import endString from 'string!VELLAR_QORV/key.end';
import homeString from 'string!VELLAR_QORV/key.home';
import largerString from 'string!VELLAR_QORV/keyboardHelpDialog.adjustInLargerSteps';
import smallerString from 'string!VELLAR_QORV/keyboardHelpDialog.adjustInSmallerSteps';
import adjustString from 'string!VELLAR_QORV/keyboardHelpDialog.adjustSlider';
import maximumString from 'string!VELLAR_QORV/keyboardHelpDialog.jumpToMaximum';
import minimumString from 'string!VELLAR_QORV/keyboardHelpDialog.jumpToMinimum';
import sliderControlsString from 'string!VELLAR_QORV/keyboardHelpDialog.sliderControls';
import HelpContent, { type HelpContentOptions } from '#vellar-qorv/keyboard/help/HelpContent';
import TextKeyNode from '#vellar-qorv/keyboard/TextKeyNode';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * Everything but `withSmallerSteps` is handed on to `HelpContent` unchanged.
 */
export interface SliderControlsHelpContentOptions extends HelpContentOptions {
  /** False where Shift takes the same steps as the arrow keys alone. */
  withSmallerSteps?: boolean;
}

/**
 * These are objects whose `value` is read only while a section is built. A section therefore has
 * the descriptions of the moment when it was made.
 */
const {
  keyboardHelpDialogAdjustDefaultStepsString: adjustDescription,
  keyboardHelpDialogAdjustSmallerStepsString: smallerDescription,
  keyboardHelpDialogAdjustLargerStepsString: largerDescription,
  keyboardHelpDialogJumpToHomeString: minimumDescription,
  keyboardHelpDialogJumpToEndString: maximumDescription,
} = VellarQorvA11yStrings;

/**
 * The statics can be called without their class because they refer to `HelpContent` by name and
 * never use `this`. One that used `this` would fail here.
 */
const { labelWithIcon, labelWithIconList, shiftPlusIcon, anyArrowKeysIcon, pageUpPageDownRowIcon } = HelpContent;

class SliderControlsHelpContent extends HelpContent {
  constructor({ withSmallerSteps = true, ...options }: SliderControlsHelpContentOptions = {}) {
    // Built before `super`, which needs the finished rows. That is possible only because nothing
    // here touches `this`.
    const rows = [
      labelWithIcon(adjustString, anyArrowKeysIcon(), adjustDescription.value),
      ...(withSmallerSteps ? [createSmallerStepsRow()] : []),
      labelWithIcon(largerString, pageUpPageDownRowIcon(), largerDescription.value),
      labelWithIcon(minimumString, new TextKeyNode(homeString), minimumDescription.value),
      labelWithIcon(maximumString, new TextKeyNode(endString), maximumDescription.value),
    ];
    super(sliderControlsString, rows, options);
  }
}

/**
 * Stands outside the class since it runs before `super` has returned. It makes two lines: Shift
 * plus left and right with an "or" behind them, then Shift plus up and down.
 */
function createSmallerStepsRow() {
  const arrows = [HelpContent.leftRightArrowKeysRowIcon(), HelpContent.upDownArrowKeysRowIcon()];
  // The arrow function keeps the index that `map` also passes from arriving as the options of
  // `shiftPlusIcon`.
  const shiftedArrows = arrows.map((keys) => shiftPlusIcon(keys));
  return labelWithIconList(smallerString, shiftedArrows, smallerDescription.value);
}

vellarQorv.register('SliderControlsHelpContent', SliderControlsHelpContent);
export default SliderControlsHelpContent;
