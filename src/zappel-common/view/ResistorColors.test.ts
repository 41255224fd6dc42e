/*
 * Compares the color names, joined by spaces so that their order counts, for zero, for values
 * below ten and for rounded second digits.
 */
import { expect, test } from 'vitest';
import ResistorColors from '#zappel-common/view/ResistorColors';

test.each([
  [0, 'black'],
  [0.5, 'green black silver gold'],
  [4.5, 'yellow green gold gold'],
  [10, 'brown black black gold'],
  [99.5, 'white white black gold'],
  [100, 'brown black brown gold'],
  [104.5, 'brown black brown gold'],
  [120, 'brown red brown gold'],
])('%s Ω is %s', (resistance, names) => {
  expect(ResistorColors.getColorNames(resistance).join(' ')).toBe(names);
});
