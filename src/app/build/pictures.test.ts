/*
 * Composes each catalog entry's icon as SVG text and looks for references without exactly one
 * matching id.
 */
import { expect, test } from 'vitest';
import { composeEntryIcon } from '#app/build/pictures';
import catalog from '#app/catalog';

// The renderer silently leaves out what it cannot look up.
test('every paint and prop that an entry’s scene names exists, and only once', () => {
  const faults = catalog.flatMap(({ stem }) => {
    const svg = composeEntryIcon(stem, 128);
    const names = [...svg.matchAll(/(?:url\(|href=")#(\w+)/g)].map(([, name]) => name);
    // Splitting at an id that occurs once gives two pieces; a missing one gives one piece, a
    // double one three.
    return names.filter((name) => svg.split(` id="${name}"`).length !== 2).map((name) => `${stem}: ${name}`);
  });
  expect(faults).toEqual([]);
});
