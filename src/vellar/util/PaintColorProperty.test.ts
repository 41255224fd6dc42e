/*
 * Checks that a shade is computed anew from its paint and factor, and that it stops listening to a
 * paint it no longer has.
 */
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import Color from '#vellar/util/Color';
import PaintColorProperty from '#vellar/util/PaintColorProperty';

test('follows its paint and its factor, and tells only of colors that differ', () => {
  const base = new Property<string | Color>('red');
  const shade = new PaintColorProperty(base, { luminanceFactor: 0.5 });
  const heard: string[] = [];
  shade.link((color) => heard.push(color.toCSS()));

  // Equal to 'red' by its components, so deep equality keeps the listener from being called.
  base.value = new Color(255, 0, 0);
  base.value = 'blue';
  shade.luminanceFactor = -0.5;
  shade.paint = 'lime';
  // `shade` follows 'lime' by now, so this adds no fifth entry.
  base.value = 'yellow';
  expect(heard).toEqual(['rgb(255,127,127)', 'rgb(127,127,255)', 'rgb(0,0,128)', 'rgb(0,128,0)']);
});

test('a factor out of range is refused', () => {
  // The message shows the factor without its sign.
  expect(() => new PaintColorProperty('red', { luminanceFactor: -1.5 })).toThrow('between 0 and 1: 1.5');
});

test('lets go of its paint when it is disposed', () => {
  const base = new Property('red');
  const shade = new PaintColorProperty(base);
  shade.dispose();
  expect(shade.paint).toBeNull();
  expect(base.hasListeners()).toBe(false);
});
