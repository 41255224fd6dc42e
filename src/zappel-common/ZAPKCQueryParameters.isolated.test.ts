/*
 * Loads the circuit kit under a given page address and checks what the address decides: the sign
 * of the charges, and whether a change hides the values. The parameters are read when their module
 * loads, so each test loads the kit anew.
 */
import { afterEach, expect, test, vi } from 'vitest';
import QueryParser from '#brolt/QueryParser';

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

async function openWith(query: string) {
  // Reset and stub must precede the imports: a module that is still loaded would keep the
  // parameters of the test before.
  vi.resetModules();
  vi.stubGlobal('Varnquist', new QueryParser(query));
  const { default: TestCircuit } = await import('#tests/support/TestCircuit');
  const { default: kinds } = await import('#zappel-common/model/kinds');
  const table = new TestCircuit();
  return { table, takeBattery: () => table.take(kinds.battery) };
}

// The text 'x' passes the parser unchanged, is no valid value, and so gives way to the default,
// electrons.
test.each([
  ['?currentType=conventional', 1, 0],
  ['?currentType=x', -1, 1],
])('%s gives charges of %d, also after a reset, and %d warnings', async (query, sign, warnings) => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const { table, takeBattery } = await openWith(query);
  table.model.reset();
  takeBattery();
  table.step();
  expect(table.circuit.charges.get(0).charge).toBe(sign);
  expect(warn).toHaveBeenCalledTimes(warnings);
});

test('with the toggle button, a new element or an edit hides the values', async () => {
  const { table, takeBattery } = await openWith('?showDepictValuesToggleButton');
  const { isValueDepictionEnabledProperty: isShown } = table.model;
  for (const change of [takeBattery, () => table.circuit.componentEditedEmitter.emit()]) {
    isShown.set(true);
    change();
    expect(isShown.value).toBe(false);
  }
  // Hiding removes no charges: a length of 102 still gets ceil((102 − 28) / 28) = 3.
  table.step();
  expect(table.circuit.charges.length).toBe(3);
});
