/*
 * Tests the packer through its public methods, first on a small area with a known layout, then
 * with a long seeded run of placing and freeing. Both end by checking that the tree has collapsed
 * into its root, which shows that freed pieces were joined.
 */
import { expect, test } from 'vitest';
import BinPacker, { type Bin } from '#mox/BinPacker';
import Bounds2 from '#mox/Bounds2';
import seededRandom from '#tests/support/seededRandom';

test('fills the rest of a row before the rest below, and joins the pieces when all are free', () => {
  const packer = new BinPacker(new Bounds2(0, 0, 10, 10));
  // The first call cuts the area into three; the other two fit the remaining pieces exactly and
  // fill it.
  const bins = [packer.allocate(4, 3), packer.allocate(6, 3), packer.allocate(10, 7)];
  expect(packer.allocate(1, 1)).toBeNull();

  packer.deallocate(bins[1]!);
  expect(`${packer}`).toBe(
    '[x:(0,10),y:(0,10)]\n  [x:(0,4),y:(0,3)] used\n  [x:(4,10),y:(0,3)]\n  [x:(0,10),y:(3,10)] used\n',
  );
  packer.deallocate(bins[0]!);
  packer.deallocate(bins[2]!);
  // An exact fit is not cut, so getting the root itself proves that it has no children left.
  expect(packer.allocate(10, 10)).toBe(packer.rootBin);
});

test('rectangles that come and go never overlap, and leave the area whole', () => {
  // The fixed seed makes a failure repeatable.
  const random = seededRandom(1);
  const area = new Bounds2(5, 7, 69, 71);
  const packer = new BinPacker(area);
  const placed: Bin[] = [];
  for (let step = 0; step < 1000; step++) {
    const [width, height] = [random.integer(1, 20), random.integer(1, 20)];
    const bin = packer.allocate(width, height);
    if (bin) {
      expect([bin.bounds.width, bin.bounds.height, area.containsBounds(bin.bounds)]).toEqual([width, height, true]);
      expect(placed.filter(({ bounds }) => bounds.intersection(bin.bounds).hasNonzeroArea())).toEqual([]);
      placed.push(bin);
    } else {
      // Something is placed whenever this runs, since an empty area of 64 by 64 has room for any
      // size up to 20.
      packer.deallocate(placed.splice(random.integer(0, placed.length - 1), 1)[0]);
    }
  }
  for (const bin of placed) {
    packer.deallocate(bin);
  }
  expect(`${packer}`).toBe(`${area}\n`);
});
