/*
 * Checks which values count as a paint, and which single color stands for each kind.
 */
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import PaintDef from '#vellar/util/PaintDef';

/**
 * A new one at each call, because `addColorStop` changes the gradient it is called on.
 */
const gradient = () => new LinearGradient(0, 0, 1, 0);

test('a property is a paint only while it holds one color', () => {
  const paints = [null, '', Color.RED, gradient(), new Property(null), new Property('red'), new Property(Color.RED)];
  // Only one property is unwrapped, so a property within a property fails, as does one that holds
  // a gradient.
  const others = [undefined, 0xff0000, {}, new Property(gradient()), new Property(new Property('red'))];
  expect(paints.filter(PaintDef.isPaintDef)).toEqual(paints);
  expect(others.filter(PaintDef.isPaintDef)).toEqual([]);
});

test('the color of a paint is a new object, and transparent where it has none', () => {
  // `toColor` goes from the gradient to its last stop, then through that stop's property to the
  // color.
  const endsInBlue = gradient().addColorStop(0, 'red').addColorStop(1, new Property(Color.BLUE));
  for (const paint of ['blue', Color.BLUE, new Property(Color.BLUE), endsInBlue]) {
    expect(PaintDef.toColor(paint).toCSS()).toBe('rgb(0,0,255)');
    expect(PaintDef.toColor(paint)).not.toBe(Color.BLUE);
  }
  for (const paint of [null, new Property(null), gradient()]) {
    expect(PaintDef.toColor(paint)).toBe(Color.TRANSPARENT);
  }
});
