/*
 * Counts the callbacks of a `PaintObserver` around single actions, so that a callback too many
 * fails a test as surely as a missing one. Each test takes a fresh observer and a counter from
 * `observe`, then replaces the paint or changes it in place. The paints are real colors,
 * properties and gradients; just the callback is a mock.
 */
import { expect, test, vi } from 'vitest';
import Property from '#pulvo/Property';
import PaintObserver from '#vellar/display/PaintObserver';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';

/** How often the observer calls back during an action. */
function observe() {
  const onChange = vi.fn();
  const callsDuring = (action: () => void) => {
    // Drops the calls of earlier actions and of the setup, so the result covers this action alone.
    onChange.mockClear();
    action();
    return onChange.mock.calls.length;
  };
  return { observer: new PaintObserver(onChange), callsDuring };
}

test('reports another paint, but neither the same one nor a color changed in place', () => {
  const { observer, callsDuring } = observe();
  const color = new Color('red');
  expect(callsDuring(() => observer.setPrimary(color))).toBe(1);
  expect(callsDuring(() => observer.setPrimary(color))).toBe(0);
  expect(callsDuring(() => color.set('blue'))).toBe(0);
  expect(callsDuring(() => observer.setPrimary(null))).toBe(1);
});

test('a property that two stops share reports once, and no more after the gradient is replaced', () => {
  const { observer, callsDuring } = observe();
  const color = new Property('red');
  const gradient = new LinearGradient(0, 0, 1, 0).addColorStop(0, color).addColorStop(1, color);
  observer.setPrimary(gradient);
  expect(callsDuring(() => color.set('blue'))).toBe(1);

  // The observer linked the properties it found in `setPrimary`, and `clean` goes by that stored
  // list, so a stop added later must not disturb the unlinking.
  gradient.addColorStop(1, new Property('lime'));
  observer.setPrimary('red');
  expect(color.hasListeners()).toBe(false);
});

test('once cleaned it is silent, even in the middle of a notification, and can watch the same paint again', () => {
  const { observer, callsDuring } = observe();
  const color = new Property('red');
  color.lazyLink((value) => value === 'blue' && observer.clean());
  observer.setPrimary(color);
  expect(callsDuring(() => color.set('blue'))).toBe(0);
  // `clean` has set the watched paint to null, so the same property counts as another paint.
  expect(callsDuring(() => observer.setPrimary(color))).toBe(1);
  expect(callsDuring(() => color.set('lime'))).toBe(1);
});
