/*
 * Checks that the wrapper passes a style on only when it differs from the one it last wrote. A
 * proxy in place of the context logs every write as text, so the tests can compare which writes
 * happened and in what order, without a real canvas.
 */
import { describe, expect, it } from 'vitest';
import Property from '#pulvo/Property';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Color from '#vellar/util/Color';

/** A wrapper around a context that only lists what is written to it. */
function createWrapper() {
  const writes: string[] = [];
  const context = new Proxy(
    { setLineDash: (dash: number[]) => void writes.push(`lineDash [${dash}]`) } as CanvasRenderingContext2D,
    { set: (_, name, value) => writes.push(`${String(name)} ${value}`) > 0 },
  );
  return { writes, wrapper: new CanvasContextWrapper({} as HTMLCanvasElement, context) };
}

describe('CanvasContextWrapper', () => {
  it('writes each style once, and again after the canvas was resized', () => {
    const { writes, wrapper } = createWrapper();
    const expected = [
      'fillStyle null',
      'strokeStyle red',
      'lineWidth 0',
      'lineCap round',
      'lineJoin bevel',
      'miterLimit 4',
      'lineDash []',
      'lineDashOffset 0',
      'font ',
      'direction ltr',
    ];
    // The calls follow the order of `expected`. `splice(0)` empties the log, so each run returns
    // its own writes only.
    const setAll = () => {
      wrapper.setFillStyle(null);
      wrapper.setStrokeStyle('red');
      wrapper.setLineWidth(0);
      wrapper.setLineCap('round');
      wrapper.setLineJoin('bevel');
      wrapper.setMiterLimit(4);
      wrapper.setLineDash(null);
      wrapper.setLineDashOffset(0);
      wrapper.setFont('');
      wrapper.setDirection('ltr');
      return writes.splice(0);
    };
    // Null, 0 and the empty string are written too, because the memory starts as undefined or NaN,
    // which equals none of them.
    expect(setAll()).toEqual(expected);
    expect(setAll()).toEqual([]);
    wrapper.setDimensions(10, 20);
    expect(setAll()).toEqual(expected);
  });

  it('compares paints by what they stand for', () => {
    const { writes, wrapper } = createWrapper();
    const property = new Property<Color | string>(new Color(255, 0, 0));
    // All three come down to the string `rgb(255,0,0)`, so only the first is written. The property
    // is read at each call, and its new value leads to the second write.
    for (const paint of [new Color(255, 0, 0), property, 'rgb(255,0,0)']) {
      wrapper.setFillStyle(paint);
    }
    wrapper.setFillStyle(property.set('blue'));
    expect(writes).toEqual(['fillStyle rgb(255,0,0)', 'fillStyle blue']);
  });
});
