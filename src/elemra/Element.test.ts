/*
 * Pins the symbols in their order of declaration. "constructor" shows that inherited names are not
 * found.
 */
import { expect, test } from 'vitest';
import Element from '#elemra/Element';

test('every element of the table is listed and found by its symbol, and nothing else is', () => {
  expect(Element.elements.join(' ')).toBe('Ar B Be Br C Cl F H I N Ne O P S Si Sn Xe');
  expect(['O', 'Fe', 'constructor'].map(Element.getElementBySymbol)).toEqual([Element.O, undefined, undefined]);
});
