/*
 * Sets the three quantities of a fresh model and checks the resistance and its text, for example
 * 0.02 · 0.2 / 2 = 0.002, shown with three significant digits as 0.00200 Ω.
 */
import { expect, test } from 'vitest';
import format from '#sims/common/format';
import WirrelModel from '#sims/wirrel/model/WirrelModel';

test.each([
  [0.6, 1, 0.4, 1.5, '1.50 Ω'],
  [0.6, 1, 1.6, 0.375, '0.375 Ω'],
  [0.02, 0.2, 2, 0.002, '0.00200 Ω'],
  [1.2, 2, 0.2, 12, '12.0 Ω'],
])('%d Ω·mm²/m, %d m and %d mm²', (resistivity, length, area, resistance, text) => {
  const model = new WirrelModel();
  model.resistivityProperty.value = resistivity;
  model.lengthProperty.value = length;
  model.areaProperty.value = area;
  // Compared to 12 decimals, as floating-point quotients may miss the round value slightly.
  expect(model.resistanceProperty.value).toBeCloseTo(resistance, 12);
  expect(format.text(model.resistanceProperty.value, WirrelModel.RESISTANCE_FORMAT)).toBe(text);
});
