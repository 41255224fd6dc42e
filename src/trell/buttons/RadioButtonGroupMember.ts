// One button of a `RadioButtonGroup`: a click sets the property to its value. To screen readers it is a radio input.
import Fennick from '#fennick/Fennick';
import type Emitter from '#pulvo/Emitter';
import type Property from '#pulvo/Property';
import checkedInput from '#trell/accessibility/checkedInput';
import ButtonModel from '#trell/buttons/ButtonModel';
import createUserEmitter from '#trell/buttons/createUserEmitter';
import RadioButtonGroupAppearance, { type RadioButtonStyle } from '#trell/buttons/RadioButtonGroupAppearance';
import RadioButtonInteractionStateProperty from '#trell/buttons/RadioButtonInteractionStateProperty';
import RectangularButtonView, { type RectangularButtonViewOptions } from '#trell/buttons/RectangularButtonView';
import trell from '#trell/trell';
import { RadioButtonGroupMemberIO } from '#trell/wrapperTypes';

export interface RadioButtonGroupMemberOptions extends RectangularButtonViewOptions, RadioButtonStyle {}

const DEFAULTS = {
  ...RadioButtonGroupAppearance.DEFAULT_STYLE,
  buttonAppearanceStrategy: RadioButtonGroupAppearance.defaultRadioButtonsAppearance,
  contentAppearanceStrategy: RadioButtonGroupAppearance.contentAppearanceStrategy,
  tagName: 'input',
  inputType: 'radio',
  labelTagName: 'label',
  containerTagName: 'li',
  // The group is no list to a screen reader.
  containerAriaRole: 'none',
  appendDescription: true,
  appendLabel: true,
  fennick: Fennick.required,
  qorvioType: RadioButtonGroupMemberIO,
} satisfies RadioButtonGroupMemberOptions;

class RadioButtonGroupMember<T> extends RectangularButtonView {
  readonly property: Property<T>;
  readonly value: T;
  readonly interactionStateProperty: RadioButtonInteractionStateProperty<T>;

  /** Its listeners find the value selected already. */
  readonly firedEmitter: Emitter;

  constructor(property: Property<T>, value: NoInfer<T>, providedOptions?: RadioButtonGroupMemberOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    const model = new ButtonModel({
      fennick: options.fennick.createFennick('buttonModel'),
      endCallback: (over) => over && this.fire(),
    });
    const stateProperty = new RadioButtonInteractionStateProperty(model, property, value);
    super(model, stateProperty, options);
    this.property = property;
    this.value = value;
    this.interactionStateProperty = this.cleanup.own(stateProperty);
    this.cleanup.own(model);
    this.firedEmitter = this.cleanup.own(
      createUserEmitter('firedEmitter', 'Emits when the radio button is pressed', () => property.set(value), options),
    );

    checkedInput.setDefault(this, property.value === value);
    this.cleanup.link(property, () => checkedInput.show(this, property.value === value));
    // The element's click has selected already, through the press listener, so its change has nothing left to do.
    this.addInputListener(checkedInput.listener(this));
  }

  /** Selects the value, unless the button is disabled. */
  fire(): void {
    if (this.enabled) {
      this.firedEmitter.emit();
    }
  }
}

trell.register('RadioButtonGroupMember', RadioButtonGroupMember);
export default RadioButtonGroupMember;
