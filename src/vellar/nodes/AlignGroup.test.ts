/*
 * Checks that the boxes of a group share the largest content size, and that this still holds when
 * contents change or boxes leave. The early tests cover single rules of the group with fixed
 * numbers; the later ones change contents after the first layout, where group, boxes and column
 * set off each other's updates, and end with a run of random changes.
 */
import { describe, expect, it } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import BoxNode from '#tests/support/BoxNode';
import seededRandom from '#tests/support/seededRandom';
import AlignGroup from '#vellar/nodes/AlignGroup';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';

const sides = ({ bounds }: Node) => [bounds.minX, bounds.minY, bounds.maxX, bounds.maxY];

describe('AlignGroup', () => {
  it.each([
    [true, true, [0, 0, 50, 20], [25, 10]],
    [false, true, [0, 0, 30, 20], [15, 10]],
    [true, false, [0, 0, 50, 10], [25, 5]],
    [false, false, [7, 0, 37, 10], [22, 5]],
  ])('matching width: %s, height: %s', (matchHorizontal, matchVertical, smallBox, smallCenter) => {
    const group = new AlignGroup({ matchHorizontal, matchVertical });
    const small = new BoxNode(0, 0, 30, 10, { x: 7 });
    // Settles the bounds before the box listens for them. A "bounds" event during `createBox`
    // could move the content to 0 first, and the case without matching expects it still at 7.
    small.validateBounds();
    const boxes = [group.createBox(small), group.createBox(new BoxNode(0, 0, 50, 20))];
    expect(boxes.map(sides)).toEqual([smallBox, [0, 0, 50, 20]]);
    expect([small.centerX, small.centerY]).toEqual(smallCenter);
  });

  it('counts margins but no empty content, and shrinks when the widest box leaves', () => {
    const group = new AlignGroup();
    const widths: number[] = [];
    group.maxWidthProperty.lazyLink((width) => widths.push(width));
    const empty = group.createBox(new Node());
    const narrow = group.createBox(new BoxNode(0, 0, 35, 10));
    const wide = group.createBox(new BoxNode(0, 0, 30, 10), { xMargin: 5 });
    // The box keeps its 30 + 2 * 5 = 40, while the others fall back to 35.
    wide.group = null;
    expect([empty.width, narrow.width, wide.width]).toEqual([35, 35, 40]);

    group.dispose();
    expect([empty.isDisposed, narrow.isDisposed, wide.isDisposed]).toEqual([true, true, false]);
    // A lazy link does not report the initial 0, and the empty content adds no entry. The last 0
    // comes from the boxes leaving during `dispose`.
    expect(widths).toEqual([35, 40, 35, 0]);
  });

  it('gives no rectangles while the largest height is 0', () => {
    const group = new AlignGroup();
    const box = group.createBox(new BoxNode(0, 0, 30, 0));
    expect([group.maxWidth, group.maxHeight, box.alignBounds]).toEqual([30, 0, null]);
  });

  it('keeps the bounds of a box and its rectangle together when a layout finds the content changed', () => {
    const content = new BoxNode(0, 0, 10, 10);
    const box = new AlignGroup().createBox(content);
    content.setBox(-10, -10, 20, 20);
    // The new size is first noticed in this call. If the group's answer were missed, the box would
    // stay 10 wide while its rectangle was already 30.
    box.updateLayout();
    expect(sides(box)).toEqual([0, 0, 30, 30]);
  });

  it('lets a column shrink with the group when another of its children is heard of first', () => {
    const group = new AlignGroup();
    const [wide, other] = [new BoxNode(0, 0, 100, 10), new BoxNode(0, 0, 5, 5)];
    const column = new VBox({ children: [group.createBox(new BoxNode(0, 0, 10, 10)), group.createBox(wide), other] });
    column.validateBounds();

    // This change comes first on purpose: the column may lay itself out for it while the boxes are
    // still 100 wide, and must do so again once the group is down to 20. The height is 10 + 10 +
    // 6.
    other.setBox(0, 0, 6, 6);
    wide.setBox(0, 0, 20, 10);
    column.validateWatchedBounds();
    expect(sides(column)).toEqual([0, 0, 20, 26]);
  });

  it('keeps a column of boxes even and their contents centered, whatever changes in one frame', () => {
    const random = seededRandom(2);
    const group = new AlignGroup();
    const contents = Array.from({ length: 5 }, () => new BoxNode(0, 0, 10, 10));
    const boxes = contents.map((content) => group.createBox(content));
    const root = new Node({ children: [new VBox({ children: boxes })] });
    for (let frame = 0; frame < 100; frame++) {
      for (const content of contents.filter(() => random.chance(0.4))) {
        // The left edge is at most 0 and the right at least 1, so no content is empty and the
        // group has a rectangle to give in each frame.
        content.setBox(random.number(-9, 0), 0, random.number(1, 50), random.number(1, 50));
      }
      root.validateWatchedBounds();
      const width = Math.max(...contents.map((content) => content.width));
      const height = Math.max(...contents.map((content) => content.height));
      for (const [i, box] of boxes.entries()) {
        expect(box.bounds.equalsEpsilon(Bounds2.rect(0, i * height, width, height), 1e-6)).toBe(true);
        // Looser than the check of the box, since a content may rest up to 1e-5 off its place on
        // each axis.
        expect(contents[i].center.distance(box.localBounds.center)).toBeLessThan(1e-4);
      }
    }
  });
});
