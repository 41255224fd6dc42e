// Two buttons that step a whole number, centered on the origin. To the keyboard they are one slider.
import BooleanProperty from '#pulvo/BooleanProperty';
import type NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import format from '#sims/common/format';
import colors from '#sims/protiva/view/colors';
import AccessibleSlider from '#trell/accessibility/AccessibleSlider';
import ArrowButton from '#trell/buttons/ArrowButton';
import Node from '#vellar/nodes/Node';

/**
 * The two arrow buttons and the keyboard slider all write to one number property, and the buttons
 * listen to it, so a change from any source also updates which arrows are enabled. The slider's
 * members are not in the class body: the mixin call at the end adds them, and it must run before
 * the first instance is made.
 */
const GAP = 4;

const BUTTON_LOOK = {
  buttonAppearanceStrategy: ArrowButton.FlatAppearanceStrategy,
  baseColor: '#2b7cf0',
  disabledBaseColor: colors.look.button,
  arrowFill: 'white',
  stroke: null,
  cornerRadius: 10,
  minWidth: 64,
  minHeight: 48,
  touchAreaYDilation: GAP / 2,
  accessibleVisible: false,
};

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface UpDownButtons extends AccessibleSlider {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: `mixInto` adds the members.
class UpDownButtons extends Node {
  constructor(property: NumberProperty, name: string) {
    super();
    // The property must have been given a range; without one, reading its ends fails here in the
    // constructor.
    const range = property.range!;
    // The sum is constrained before it is set, so 10 + 1 in a range that ends at 10 stays 10.
    const step = (by: number) => () => property.set(range.constrainValue(property.value + by));
    // The pair leaves 2 units on either side of y = 0. Each touch area grows by the same 2, so the
    // two meet in the gap and do not overlap.
    const up = new ArrowButton('up', step(1), { ...BUTTON_LOOK, centerX: 0, bottom: -GAP / 2 });
    const down = new ArrowButton('down', step(-1), { ...BUTTON_LOOK, centerX: 0, top: GAP / 2 });
    property.link((value) => {
      up.enabled = value < range.max;
      down.enabled = value > range.min;
    });
    this.children = [up, down];

    this.initializeAccessibleSlider(property, new Property(range), new BooleanProperty(true), {
      keyboardStep: 1,
      shiftKeyboardStep: 1,
      pageKeyboardStep: 5,
      constrainValue: Math.round,
      createAriaValueText: (value) => format.spoken(value),
    });
    this.ariaLabel = name;
  }
}

AccessibleSlider.mixInto(UpDownButtons);
export default UpDownButtons;
