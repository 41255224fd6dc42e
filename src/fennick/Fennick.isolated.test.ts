/*
 * Derives ids from one another and compares each as one string: its text, followed by the flags
 * that are set. Most cases start from a shared placeholder whose two flags are both off, so a flag
 * that shows up was given on the way. The last test loads the module anew under a stubbed `qorv`,
 * because the root id and both counters are set up once, when the module is evaluated.
 */
import { afterEach, expect, test, vi } from 'vitest';
import Fennick from '#fennick/Fennick';

afterEach(() => vi.unstubAllGlobals());

const summary = ({ qorvioID, required, supplied }: Fennick) =>
  qorvioID + (required ? ' required' : '') + (supplied ? ' supplied' : '');

const placeholder = new Fennick('a.b', { required: false, supplied: false });

// A group id is appended even to an empty id, hence the leading dot in `.b`; `createFennick` drops
// it. A parent keeps its child's flags, so the placeholder's ancestors show none.
test.each<[Fennick, string]>([
  [new Fennick('a').createFennick('b'), 'a.b required supplied'],
  [new Fennick().createFennick('b'), 'b required supplied'],
  [new Fennick().createGroupFennick('b'), '.b required supplied'],
  [placeholder.createFennick('c'), 'a.b.c'],
  [placeholder.createFennick('c', { required: true }), 'a.b.c required'],
  [placeholder.parentFennick, 'a'],
  [placeholder.parentFennick.parentFennick, ''],
])('derived id %#', (id, expected) => {
  expect(summary(id)).toBe(expected);
});

test('the tail is the last component', () => {
  expect(['a.b.c', 'a', 'a.'].map((id) => new Fennick(id).tail)).toEqual(['c', 'a', '']);
});

test('a group numbers its members, which are real ids even under a placeholder', () => {
  const group = placeholder.createGroupFennick('wires');
  group.createNextFennick();
  expect(summary(group.createNextFennick())).toBe('a.b.wires_1 required supplied');
});

test('the root is made from the project name, and the two kinds of placeholder count apart', async () => {
  vi.stubGlobal('qorv', { brolt: { project: 'alpha-beta' } });
  // Without the reset, the import could return the module already loaded above, with its root made
  // from another project name and its counters possibly advanced. The stub has to come first,
  // since the root reads `qorv` during the import.
  vi.resetModules();
  const { default: Fresh } = await import('#fennick/Fennick');
  const ids = [Fresh.generalFennick, Fresh.fennickRequired(), Fresh.fennickOptional(), Fresh.fennickRequired()];
  expect(ids.map(summary)).toEqual([
    'alphaBeta.general required supplied',
    'alphaBeta.requiredFennick0 required',
    'alphaBeta.optionalFennick0',
    'alphaBeta.requiredFennick1 required',
  ]);
});
