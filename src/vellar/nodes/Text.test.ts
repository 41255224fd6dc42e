/*
 * Checks a single `Text` leaf: how its options combine, when it is measured, how large its boxes
 * are and which renderers it allows. Widths come from a mocked
 * `TextBounds.approximateCanvasWidth`, which makes boxes predictable and lets a test count the
 * measurements. Events are collected in arrays, so that their order is checked along with their
 * content.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import useTenUnitLetters from '#tests/support/tenUnitLetters';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';
import LinearGradient from '#vellar/util/LinearGradient';
import TextBounds from '#vellar/util/TextBounds';

useTenUnitLetters();

test('options win over the first argument, and the parts of a font over the font', () => {
  // `fontWeight` stands before `font` here and still holds, so the order in which options are
  // written does not matter.
  const text = new Text('a', { text: 'b', fontWeight: 'bold', font: '20px serif' });
  expect([text.text, text.font]).toEqual(['b', 'bold 20px serif']);
  text.mutate({ fontSize: 16, fontWeight: 700, fontStyle: 'italic', fontStretch: 'expanded', fontFamily: 'Arial' });
  expect(text.font).toBe('italic 700 expanded 16px Arial');
  expect(new Text().text).toBe('');
});

test('only the first blank is drawn as a no-break space, and the debug page gets no markup', () => {
  const text = new Text('a b c');
  expect(text.renderedText).toBe('a\u00a0b c');
  expect(text.setText('<i>').getDebugHTMLExtras()).toBe(' "&lt;i&gt;"');
});

test('it is measured once when its bounds are read, and not again for what leaves its box alone', () => {
  const text = new Text(1);
  const heard: string[][] = [];
  text.on('text', (...texts) => heard.push(texts));
  text.setText(22).setText(2.5);
  expect(TextBounds.approximateCanvasWidth).not.toHaveBeenCalled();
  expect(text.bounds).toEqual(new Bounds2(0, -16, 30, 4));

  // The font goes to 10px and back before the bounds are validated, so the one measurement made by
  // the read above still serves. Equal text triggers no event.
  text.setText('2.5').setFont('10px sans-serif').setFont(Font.DEFAULT).setFill('red').validateBounds();
  expect(TextBounds.approximateCanvasWidth).toHaveBeenCalledOnce();
  expect(heard).toEqual([
    ['1', '22'],
    ['22', '2.5'],
  ]);
});

test('a stroke grows the box but not the advance width, and the safe box is three times as large', () => {
  const text = new Text('abcde');
  // The box is 50 by 20, and the safe one adds that size on each side. Below, a stroke of 4 adds
  // half its width, 2, on each side.
  expect(text.getSafeSelfBounds()).toEqual(new Bounds2(-50, -36, 100, 24));
  text.mutate({ stroke: 'red', lineWidth: 4 });
  expect([text.getAdvanceWidth(), text.bounds]).toEqual([50, new Bounds2(-2, -18, 52, 6)]);
});

// From 7, `fast` takes away 1 and a stroke takes away 4, even at a line width of 0.
test.each<[TextOptions, number]>([
  [{}, 7],
  [{ boundsMethod: 'fast' }, 6],
  [{ stroke: 'red' }, 3],
  [{ stroke: 'red', lineWidth: 0 }, 3],
  [{ boundsMethod: 'fast', fill: new LinearGradient(0, 0, 1, 0) }, 2],
])('renderers, case %#', (options, bitmask) => {
  expect(new Text('a', options)._rendererBitmask).toBe(bitmask);
  // Options set later must lead to the same mask as options given at construction.
  expect(new Text('a').mutate(options)._rendererBitmask).toBe(bitmask);
});

test('a new bounds method reaches the renderer summary and is announced', () => {
  const text = new Text('a');
  const heard: string[] = [];
  for (const name of ['rendererSummary', 'boundsMethod', 'selfBoundsValid'] as const) {
    text.on(name, () => heard.push(name));
  }
  expect(text._rendererSummary.areBoundsValid()).toBe(false);
  text.boundsMethod = 'accurate';
  expect(text._rendererSummary.areBoundsValid()).toBe(true);
  // The order counts too: the summary is announced before the method that changed it.
  expect(heard).toEqual(['rendererSummary', 'boundsMethod', 'selfBoundsValid']);
});
