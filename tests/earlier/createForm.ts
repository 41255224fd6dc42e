// A form whose controls are named by the earlier accessibility options, each in another way.
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import PushButtonModel from '#trell/buttons/PushButtonModel';
import ButtonListener from '#trell/earlier/ButtonListener';
import CheckBox from '#trell/earlier/CheckBox';
import HSlider from '#trell/earlier/HSlider';
import HSliderThumb from '#trell/earlier/HSliderThumb';
import EarlierAccessibility from '#vellar/earlier/EarlierAccessibility';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import { createLabel, GOLD, INK, LINE } from './look.ts';

/**
 * Builds a greeting form out of drawn nodes that also have elements for assistive technology. The
 * name field keeps its text in its input element and copies it to a drawn label. The check box and
 * the slider write to properties. The button reads the name and the loudness when it fires and
 * writes the greeting, while the size follows the slider at once.
 */
const EarlierNode = EarlierAccessibility.mixin(Node);
const EarlierBox = EarlierAccessibility.mixin(Rectangle);
const EarlierLabel = EarlierAccessibility.compose(Text);
const EarlierCheckBox = EarlierAccessibility.mixin(CheckBox);
const EarlierSlider = EarlierAccessibility.mixin(HSlider);

export default function createForm(): Node {
  const nameField = createNameField();

  const isLoudProperty = new Property(false);
  const loudBox = new EarlierCheckBox(createLabel('Loud'), isLoudProperty, {
    accessibleLabel: 'Loud',
    useAriaLabel: true,
    left: 84,
    centerY: 122,
  });

  const sizeProperty = new Property(20);
  const sizeLabel = new EarlierLabel('Size', { font: '16px Arial', fill: INK, tagName: 'p', accessibleLabel: 'Size' });
  const sizeSlider = new EarlierSlider(sizeProperty, new Range(14, 28), {
    thumbNode: new HSliderThumb(new Property(true)),
    left: 84,
    centerY: 174,
  });
  // The label passed here has to be the same node that is put into the form below; mutate places
  // it and hands it back.
  sizeSlider.setAriaLabelledByNode(sizeLabel.mutate({ left: 14, centerY: 174 }));

  const greeting = new EarlierLabel('', { font: '20px Arial', fill: INK, tagName: 'p', x: 14, y: 304, maxWidth: 292 });
  sizeProperty.link((size) => greeting.setFontSize(size));
  const greetButton = createGreetButton(() => {
    // An empty field counts as no name, hence || and not ??. "Ann" gives "Hello, Ann!", or "HELLO,
    // ANN!" when Loud is checked.
    const text = `Hello, ${nameField.inputValue || 'you'}!`;
    // The drawn text and the accessible one get the same string, so they can't drift apart.
    // Checking Loud later changes nothing until the next press.
    greeting.text = greeting.accessibleLabel = isLoudProperty.value ? text.toUpperCase() : text;
  });

  return new EarlierNode({
    tagName: 'div',
    ariaRole: 'form',
    labelTagName: 'h2',
    accessibleLabel: 'Greeting',
    children: [
      createLabel('Name', { left: 14, centerY: 70 }),
      nameField,
      loudBox,
      sizeLabel,
      sizeSlider,
      greetButton,
      greeting,
    ],
  });
}

function createNameField(): Node {
  // Starts 8 inside the left edge of the field at 84, and 204 is the field's 220 less 8 on both
  // sides, so long names shrink and stay within the box.
  const value = createLabel('', { x: 92, y: 76, maxWidth: 204 });
  const field = new EarlierBox(84, 52, 220, 36, {
    fill: 'white',
    stroke: LINE,
    cursor: 'text',
    children: [value],
    tagName: 'input',
    inputType: 'text',
    labelTagName: 'label',
    accessibleLabel: 'Name',
    accessibleDescription: 'Whom to greet.',
    prependLabels: true,
  });
  field.ariaDescriptionContent = 'DESCRIPTION';
  field.setAriaDescribedByNode(field);
  // Typing goes to the input element, not to the drawn box, so its value has to be copied for the
  // name to be seen.
  field.addAccessibleInputListener({ input: () => value.setText(field.inputValue ?? '') });
  // A press on the drawn box has to move the focus to the element, or the keys would not reach it.
  return field.addInputListener({ up: () => field.focus() });
}

function createGreetButton(listener: () => void): Node {
  const model = new PushButtonModel({ listener });
  const button = new EarlierBox(84, 216, 100, 36, {
    stroke: INK,
    cornerRadius: 6,
    cursor: 'pointer',
    tagName: 'button',
    accessibleLabelAsHTML: '<b>Greet</b>',
  });
  // The center is read while the box is still without children: (134, 234).
  button.addChild(createLabel('Greet', { center: button.center }));
  model.downProperty.link((isDown) => button.setFill(isDown ? '#d9a520' : GOLD));
  return button.addInputListener(new ButtonListener(model));
}
