// Every component lets go of what it was given to follow.
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import BooleanToggleNode from '#trell/BooleanToggleNode';
import ArrowButton from '#trell/buttons/ArrowButton';
import BooleanRectangularToggleButton from '#trell/buttons/BooleanRectangularToggleButton';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import BooleanRoundToggleButton from '#trell/buttons/BooleanRoundToggleButton';
import CarouselButton from '#trell/buttons/CarouselButton';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import RadioButtonGroupMember from '#trell/buttons/RadioButtonGroupMember';
import RectangularPushButton from '#trell/buttons/RectangularPushButton';
import RectangularStickyToggleButton from '#trell/buttons/RectangularStickyToggleButton';
import RectangularToggleButton from '#trell/buttons/RectangularToggleButton';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import RoundStickyToggleButton from '#trell/buttons/RoundStickyToggleButton';
import RoundToggleButton from '#trell/buttons/RoundToggleButton';
import TextPushButton from '#trell/buttons/TextPushButton';
import ToggleNode from '#trell/ToggleNode';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/** Makes a property of the caller's, which is to have no listeners in the end. */
type Given = <T>(value: T) => Property<T>;

const box = () => new Rectangle(0, 0, 40, 20);
const colors = (given: Given) => ({ baseColor: given('red'), disabledBaseColor: given('gray') });

const COMPONENTS: Record<string, (given: Given) => Pick<Node, 'dispose'>> = {
  // Buttons
  RectangularPushButton: (given) => new RectangularPushButton(colors(given)),
  RoundPushButton: (given) => new RoundPushButton(colors(given)),
  TextPushButton: (given) => new TextPushButton('Go', { textFill: given('blue'), ...colors(given) }),
  'held ArrowButton': (given) => {
    const button = new ArrowButton('up', null, colors(given));
    button.buttonModel.setDown(true);
    return button;
  },
  CarouselButton: (given) => new CarouselButton(colors(given)),
  RectangularToggleButton: (given) => new RectangularToggleButton(0, 1, given(0), colors(given)),
  RoundToggleButton: (given) => new RoundToggleButton(0, 1, given(0), colors(given)),
  BooleanRectangularToggleButton: (given) => new BooleanRectangularToggleButton(box(), box(), given(true)),
  BooleanRoundToggleButton: (given) => new BooleanRoundToggleButton(box(), box(), given(true)),
  RectangularStickyToggleButton: (given) => new RectangularStickyToggleButton(0, 1, given(0)),
  RoundStickyToggleButton: (given) => new RoundStickyToggleButton(0, 1, given(0)),
  BooleanRoundStickyToggleButton: (given) => new BooleanRoundStickyToggleButton(given(true)),
  RadioButtonGroupMember: (given) => new RadioButtonGroupMember(given(0), 1, { overFill: given('pink') }),
  RadioButtonGroup: (given) =>
    new RadioButtonGroup(given(0), [{ value: 0, node: box(), label: box() }], {
      enabledProperty: given(true),
      ...colors(given),
    }),

  // Choices

  // Sliders

  // Boxes and popups
  ToggleNode: (given) => new ToggleNode(given(1), [{ value: 1, node: box() }]),
  BooleanToggleNode: (given) => new BooleanToggleNode(box(), box(), given(true)),
};

test.each(Object.keys(COMPONENTS))('a disposed %s listens to nothing', (name) => {
  const properties: Pick<Property<unknown>, 'hasListeners'>[] = [];
  const timerListeners = timer.getListenerCount();
  const component = COMPONENTS[name]((value) => {
    const property = new Property(value);
    properties.push(property);
    return property;
  });

  component.dispose();
  expect(properties.map((property) => property.hasListeners())).not.toContain(true);
  expect(timer.getListenerCount()).toBe(timerListeners);
});
