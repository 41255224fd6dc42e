// Every component lets go of what it was given to follow.
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import BooleanToggleNode from '#trell/BooleanToggleNode';
import ToggleNode from '#trell/ToggleNode';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/** Makes a property of the caller's, which is to have no listeners in the end. */
type Given = <T>(value: T) => Property<T>;

const box = () => new Rectangle(0, 0, 40, 20);

const COMPONENTS: Record<string, (given: Given) => Pick<Node, 'dispose'>> = {
  // Buttons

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
