/*
 * Checks through Path what Paintable gives its kinds: the order in which options apply, paints
 * held in properties, the list of cached paints and the debug text.
 */
import { expect, test } from 'vitest';
import Property from '#pulvo/Property';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';

test('paints and line styles are in place before the node is positioned', () => {
  // The stroke reaches 4 / 2 = 2 beyond the outline, so the left edge starts at -2 and x must
  // become 2. Applying `left` first, as written here, would miss that.
  const path = new Path('M 0 0 H 100 V 50 H 0 Z', { left: 0, lineWidth: 4, stroke: 'black' });
  expect(path.x).toBe(2);
});

test('a property that holds null is a fill that shows nothing', () => {
  const fill = new Property<Color | null>(null);
  const path = new Path(null, { fill });
  expect([path.hasFill(), path.fillValue, path.getCSSFill()]).toEqual([true, null, 'transparent']);
  // The path is not told; getCSSFill reads the property anew at each call.
  fill.value = Color.RED;
  expect(path.getCSSFill()).toBe('rgb(255,0,0)');
});

test('cached paints are the gradients and patterns among those given, repeats included', () => {
  const [first, second] = [new LinearGradient(0, 0, 1, 0), new LinearGradient(0, 0, 1, 0)];
  const path = new Path(null, { cachedPaints: [null, 'red', first, Color.RED, new Property('red'), second] });
  path.addCachedPaint('blue');
  path.addCachedPaint(first);
  expect(path.cachedPaints).toEqual([first, second, first]);
  path.removeCachedPaint(first);
  // Paints are matched by identity, so an equal but new gradient removes nothing.
  path.removeCachedPaint(new LinearGradient(0, 0, 1, 0));
  expect(path.cachedPaints).toEqual([second, first]);
});

test('the debug text lists the paints, and the line styles that are not the default', () => {
  const describePaints = (path: Path) => path.appendStrokablePropString('  ', path.appendFillablePropString('  ', ''));
  const path = new Path(null, { lineWidth: 2, lineCap: 'round', lineDash: [5, 3] });
  // Line styles are listed only along with a stroke.
  expect(describePaints(path)).toBe('');
  expect(describePaints(path.setFill('red').setStroke(Color.BLACK)).split(',\n')).toEqual([
    "  fill: 'red'",
    '  stroke: Color[r:0 g:0 b:0 a:1]',
    '  lineWidth: 2',
    "  lineCap: 'round'",
    '  lineDash: [5,3]',
  ]);
});
