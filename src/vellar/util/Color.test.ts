/*
 * Checks how a color is read from CSS text and numbers, written back as text, announced to
 * listeners and turned into other colors. Expected components are compared exactly, so the tables
 * fix the direction of each rounding as well as the values. The derived-color cases share one
 * base, which the operations under test leave unchanged.
 */
import { describe, expect, test, vi } from 'vitest';
import Color from '#vellar/util/Color';

const components = ({ r, g, b, a }: Color) => [r, g, b, a];

describe('reading', () => {
  test.each([
    [' Dark Slate Gray ', [47, 79, 79, 1]],
    ['transparent', [0, 0, 0, 0]],
    ['#ABC', [170, 187, 204, 1]],
    ['#0080fF', [0, 128, 255, 1]],
    ['rgb(300,-20,50%)', [255, 0, 127, 1]],
    ['RGB(10%, 70%, 90%)', [26, 179, 229, 1]],
    ['rgba(1,2,3,.5)', [1, 2, 3, 0.5]],
    ['rgba(1,2,3,2)', [1, 2, 3, 1]],
    ['hsl(480,100%,50%)', [0, 255, 0, 1]],
    ['hsla(210,40%,60%,0.25)', [112, 153, 194, 0.25]],
  ])('%j', (text, expected) => {
    expect(components(new Color(text))).toEqual(expected);
  });

  // Blanks are tolerated in a keyword, but a tab or line break is not. "constructor" is here
  // because a careless lookup in a plain object would find an inherited member of that name.
  test.each([
    '#abcd',
    '#12345g',
    'rgb(1.5,0,0)',
    'rgba(0,0,0,1.)',
    'hsl(120,100,50)',
    'hsl(-120,100%,50%)',
    'red\t',
    'red\n',
    'current Color',
    'rebeccapurple',
    'constructor',
  ])('%j is refused and changes nothing', (text) => {
    const color = new Color('blue');
    const listener = vi.fn();
    color.changeEmitter.addListener(listener);
    expect(() => color.setCSS(text)).toThrow(new Error(`vellar.Color unable to parse color string: ${text}`));
    expect(color.toCSS()).toBe('rgb(0,0,255)');
    expect(listener).not.toHaveBeenCalled();
  });

  // The hue of -660 degrees is 60 after two full turns are added, hence yellow.
  test.each<[string, Color, number[]]>([
    ['nothing is black', new Color(), [0, 0, 0, 1]],
    ['null is black', Color.toColor(null), [0, 0, 0, 1]],
    ['one number', new Color(0xff8000), [255, 128, 0, 1]],
    ['two numbers are a number and an alpha', new Color(255, 0), [0, 0, 255, 0]],
    ['components are clamped and rounded', new Color(10.5, 300, -3.7, 0.123456), [11, 255, 0, 0.123456]],
    ['another color', new Color(new Color(1, 2, 3, 0.5)), [1, 2, 3, 0.5]],
    ['a hue far below zero', Color.hsla(-660, 100, 50, 1), [255, 255, 0, 1]],
  ])('%s', (_, color, expected) => {
    expect(components(color)).toEqual(expected);
  });
});

// An alpha is written with twenty decimals and then loses its trailing zeros, but keeps one digit
// after the point. So 1e-30 becomes "0.0", while only an exact 0 gives "0".
test.each([
  [1, 'rgb(1,2,3)'],
  [0, 'rgba(1,2,3,0)'],
  [0.5, 'rgba(1,2,3,0.5)'],
  [0.3, 'rgba(1,2,3,0.2999999999999999889)'],
  [1e-7, 'rgba(1,2,3,0.0000001)'],
  [1e-30, 'rgba(1,2,3,0.0)'],
])('alpha %d is written %s', (alpha, text) => {
  expect(new Color(1, 2, 3, alpha).toCSS()).toBe(text);
});

test('a change is announced once, with the new value in place; the same value is not', () => {
  const color = new Color('red');
  const heard: string[] = [];
  // Reading the text inside the listener shows that it is already updated when the event fires.
  color.changeEmitter.addListener(() => heard.push(color.toCSS()));
  color.set('#f00');
  color.setCSS('blue');
  color.green = 300;
  color.alpha = 0.5;
  color.alpha = 0.5;
  expect(heard).toEqual(['rgb(0,0,255)', 'rgb(0,255,255)', 'rgba(0,255,255,0.5)']);
});

describe('derived colors', () => {
  const base = new Color(100, 150, 200, 0.5);

  // By the default factor 0.7, the channel 200 brightens to 285, which is clamped to 255. With
  // factor 0, a channel of 1 divides to infinity and ends at 255, but 0 must skip the division, as
  // 0 / 0 is not a number.
  test.each<[string, Color, number[]]>([
    ['brighterColor', base.brighterColor(), [142, 214, 255, 0.5]],
    ['brighterColor by 0 keeps a zero channel', new Color(0, 1, 200).brighterColor(0), [0, 255, 255, 1]],
    ['darkerColor', base.darkerColor(), [70, 105, 140, 0.5]],
    ['colorUtilsBrightness up', base.colorUtilsBrightness(0.7), [208, 223, 238, 0.5]],
    ['colorUtilsBrightness down', base.colorUtilsBrightness(-0.7), [30, 45, 60, 0.5]],
    ['blend', Color.RED.blend(Color.BLUE.withAlpha(0), 0.5), [191, 0, 191, 0.5]],
    ['blend beyond its ends', Color.RED.blend(Color.BLUE, 2), [0, 0, 255, 1]],
    ['interpolateRGBA', Color.interpolateRGBA(Color.BLACK, Color.WHITE.withAlpha(0), 0.5), [127, 127, 127, 0.5]],
  ])('%s', (_, color, expected) => {
    expect(components(color)).toEqual(expected);
  });

  test('factors and distances out of range are refused', () => {
    // The sign is removed before the range check, so the message names 1.5.
    expect(() => base.colorUtilsBrightness(-1.5)).toThrow('factor must be between 0 and 1: 1.5');
    expect(() => base.darkerColor(-0.1)).toThrow('factor must be between 0 and 1: -0.1');
    expect(() => Color.interpolateRGBA(base, base, 1.5)).toThrow('distance must be between 0 and 1: 1.5');
  });
});
