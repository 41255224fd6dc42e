// The wrapper types of the components.
import type { WrapperTypeMembers } from '#fennick/qorvioInherit';
import { BooleanIO, FunctionIO, row, VoidIO } from '#fennick/wrapperTypes';
import type AquaRadioButton from '#trell/AquaRadioButton';
import type RectangularPushButton from '#trell/buttons/RectangularPushButton';
import type RoundPushButton from '#trell/buttons/RoundPushButton';
// biome-ignore lint/style/noRestrictedImports: a type brings no module onto a page.
import type CheckBox from '#trell/earlier/CheckBox';
import type Slider from '#trell/Slider';
import { NodeIO, TNode } from '#vellar/wrapperTypes';

/**
 * A union lets the implementations below use only members that both button classes have, here
 * `addListener` and `buttonModel`.
 */
type PushButton = RectangularPushButton | RoundPushButton;

/**
 * Spread into both `PushButtonIO` and `TPushButton`, so an edit here changes both rows. The spread
 * comes after `supertype` in each row, so a key of that name in here would replace the row's own.
 */
const PUSH_BUTTON = {
  documentation: 'A pressable button in the simulation',
  events: ['fired'],
  methods: {
    addListener: {
      returnType: VoidIO,
      parameterTypes: [FunctionIO(VoidIO, [])],
      documentation: 'Adds a listener that is called back when the button is pressed.',
      // Each implementation takes the described object first, then one argument for each entry of
      // `parameterTypes`, in the same order. The two lists must be changed together.
      implementation: (button: PushButton, listener: () => void) => button.addListener(listener),
    },
    fire: {
      returnType: VoidIO,
      parameterTypes: [],
      documentation: 'Performs the action associated with the button',
      // This goes through the button's model, not through a pointer or key event on the button
      // itself.
      implementation: (button: PushButton) => button.buttonModel.fire(),
    },
  },
};
const TOGGLE_BUTTON = { documentation: 'A button that toggles state (in/out) when pressed', events: ['toggled'] };
/**
 * Three rows share this: the two for group members and `TRadioButton` further down, which is in
 * turn the supertype of `TAquaRadioButton`.
 */
const RADIO_MEMBER = { documentation: 'A traditional radio button', events: ['fired'] };

/**
 * Rows whose names end in `IO` have `NodeIO` as their supertype, while those that begin with `T`
 * go back to `TNode`, directly or through another row. Where a component has both forms, a shared
 * constant keeps their members equal. The string repeats the name of the export, so rename both
 * together.
 */
export const PushButtonIO = row('trell', 'PushButtonIO', { supertype: NodeIO, ...PUSH_BUTTON });
export const TPushButton = row('trell', 'TPushButton', { supertype: TNode, ...PUSH_BUTTON });
export const ToggleButtonIO = row('trell', 'ToggleButtonIO', { supertype: NodeIO, ...TOGGLE_BUTTON });
export const TToggleButton = row('trell', 'TToggleButton', { supertype: TNode, ...TOGGLE_BUTTON });
export const RadioButtonGroupMemberIO = row('trell', 'RadioButtonGroupMemberIO', {
  supertype: NodeIO,
  ...RADIO_MEMBER,
});
export const TRadioButtonGroupMember = row('trell', 'TRadioButtonGroupMember', { supertype: TNode, ...RADIO_MEMBER });

/**
 * Opening and closing have an event each, whereas the toggle button above has the single event
 * `toggled` for both directions.
 */
const ACCORDION_BOX = { documentation: 'A traditional accordionBox', events: ['expanded', 'collapsed'] };
const MENU_ITEM = { documentation: 'The item buttons shown in a popup menu', events: ['fired'] };
const COMBO_BOX_ITEM = { documentation: 'A traditional item node for a combo box', events: ['fired'] };

export const TPanel = row('trell', 'TPanel', { supertype: TNode, documentation: 'A panel around other nodes' });
export const DialogIO = row('trell', 'DialogIO', { supertype: NodeIO, documentation: 'A dialog panel' });
export const AccordionBoxIO = row('trell', 'AccordionBoxIO', { supertype: NodeIO, ...ACCORDION_BOX });
export const TAccordionBox = row('trell', 'TAccordionBox', { supertype: TNode, ...ACCORDION_BOX });
export const MenuItemIO = row('trell', 'MenuItemIO', { supertype: NodeIO, ...MENU_ITEM });
export const TMenuItem = row('trell', 'TMenuItem', { supertype: TNode, ...MENU_ITEM });
export const ComboBoxItemNodeIO = row('trell', 'ComboBoxItemNodeIO', { supertype: NodeIO, ...COMBO_BOX_ITEM });
export const TComboBoxItemNode = row('trell', 'TComboBoxItemNode', { supertype: TNode, ...COMBO_BOX_ITEM });

/**
 * There is only one row for the combo box, so its members stand in the row itself. The same goes
 * for the rows below that spread no constant.
 */
export const TComboBox = row('trell', 'TComboBox', {
  supertype: TNode,
  documentation: 'A traditional combo box',
  events: ['fired', 'popupShown', 'popupHidden'],
});

export const TPushButtonModel = row('trell', 'TPushButtonModel', {
  supertype: TNode,
  documentation: 'Sends events for buttons',
  events: ['fired'],
});

/**
 * The supertype is a row of this same module and is read while the module loads. This must
 * therefore stay below `TPushButton`, since reading a `const` before its declaration throws.
 */
export const TResetAllButton = row('trell', 'TResetAllButton', {
  supertype: TPushButton,
  documentation: 'The round (typically orange) button that restores the simulation screen to its initial state',
  events: ['reset'],
});

/** A method that hands one flag to the described object. */
function flagSetter<T>(documentation: string, implementation: (instance: T, flag: boolean) => void) {
  // The single `BooleanIO` matches the one flag that `implementation` takes after the instance.
  // `T` exists for the compiler alone: the type argument at each call gives the callback's first
  // parameter its type, and nothing checks the instance at run time.
  return { returnType: VoidIO, parameterTypes: [BooleanIO], documentation, implementation };
}

/**
 * Shared by `SliderIO` and `THSlider`. Both methods only assign a visibility flag, and neither
 * reads or changes the slider's value.
 */
const SLIDER: WrapperTypeMembers = {
  documentation: 'A traditional slider component, with a knob and possibly tick marks',
  methods: {
    setMajorTicksVisible: flagSetter<Slider>('Set whether the major tick marks should be shown', (slider, visible) => {
      // The braces keep the callback from returning the assigned boolean, in line with the
      // `VoidIO` that `flagSetter` declares.
      slider.majorTicksVisible = visible;
    }),
    setMinorTicksVisible: flagSetter<Slider>('Set whether the minor tick marks should be shown', (slider, visible) => {
      slider.minorTicksVisible = visible;
    }),
  },
};
const SLIDER_TRACK = { documentation: 'The track for a knob of a traditional slider' };

export const SliderIO = row('trell', 'SliderIO', { supertype: NodeIO, ...SLIDER });
export const THSlider = row('trell', 'THSlider', { supertype: TNode, ...SLIDER });
export const SliderTrackIO = row('trell', 'SliderTrackIO', { supertype: NodeIO, ...SLIDER_TRACK });
export const THSliderTrack = row('trell', 'THSliderTrack', { supertype: TNode, ...SLIDER_TRACK });

/**
 * The three methods work on one property, `checkBoxValueProperty`: `link` observes it,
 * `setChecked` writes it and `isChecked` reads it. None keeps a copy of the state, so they cannot
 * disagree.
 */
export const TCheckBox = row('trell', 'TCheckBox', {
  supertype: TNode,
  documentation: 'A traditional checkbox',
  events: ['toggled'],
  methods: {
    link: {
      returnType: VoidIO,
      parameterTypes: [FunctionIO(VoidIO, [BooleanIO])],
      documentation:
        'Link a listener to the underlying checked TProperty.  The listener receives an immediate callback with the ' +
        'current value (true/false)',
      // Because of the immediate callback, a caller that links need not ask `isChecked` for the
      // starting state.
      implementation: (box: CheckBox, listener: (checked: boolean) => void) => box.checkBoxValueProperty.link(listener),
    },
    setChecked: flagSetter<CheckBox>('Sets whether the checkbox is checked or not', (box, checked) => {
      // The write goes to the very property that `link` observes, so linked listeners hear of a
      // change made here too.
      box.checkBoxValueProperty.value = checked;
    }),
    isChecked: {
      returnType: BooleanIO,
      parameterTypes: [],
      documentation: 'Returns true if the checkbox is checked, false otherwise',
      implementation: (box: CheckBox) => box.checkBoxValueProperty.value,
    },
  },
});

export const TVerticalCheckBoxGroup = row('trell', 'TVerticalCheckBoxGroup', {
  supertype: TNode,
  documentation: 'A vertical group of checkboxes',
});

/**
 * Must stay above `TAquaRadioButton`, which reads it as its supertype while the module loads.
 */
export const TRadioButton = row('trell', 'TRadioButton', { supertype: TNode, ...RADIO_MEMBER });

/**
 * The type argument `unknown` admits a button for any kind of value, as the method touches only
 * the visibility of the circle.
 */
export const TAquaRadioButton = row('trell', 'TAquaRadioButton', {
  supertype: TRadioButton,
  documentation: 'A round radio button with a label beside it',
  methods: {
    setCircleButtonVisible: flagSetter<AquaRadioButton<unknown>>(
      'Sets whether the circular part of the radio button will be displayed.',
      (button, visible) => button.setCircleButtonVisible(visible),
    ),
  },
});
