/*
 * Checks the size an align box takes and where it puts its content, first from a table of options,
 * then while the content changes, and last for a content without bounds.
 */
import { describe, expect, it } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import BoxNode from '#tests/support/BoxNode';
import AlignBox, { type AlignBoxOptions } from '#vellar/nodes/AlignBox';
import Node from '#vellar/nodes/Node';

const alignBounds = new Bounds2(0, 0, 100, 100);

describe('AlignBox', () => {
  // In the sixth case the room runs from 10 to 70 across and from 6 to 100 down, so the 40 by 20
  // content, centered in it, starts at 20 and 43.
  it.each<[AlignBoxOptions, number[], number[]]>([
    [{}, [40, 20], [0, 0]],
    [{ margin: 5 }, [50, 30], [5, 5]],
    [{ leftMargin: 1, xMargin: 8, margin: 4, xAlign: 'right' }, [49, 28], [1, 4]],
    [{ yMargin: 3, bottomMargin: 7 }, [40, 30], [0, 3]],
    [{ alignBounds }, [100, 100], [30, 40]],
    [{ alignBounds, leftMargin: 10, rightMargin: 30, topMargin: 6 }, [100, 100], [20, 43]],
    [{ alignBounds, xAlign: 'right', yAlign: 'bottom', rightMargin: 10 }, [100, 100], [50, 80]],
    [{ alignBounds, xAlign: 'left', yAlign: 'top', margin: 2 }, [100, 100], [2, 2]],
  ])('with %j has the size %j and its content at %j', (options, [width, height], corner) => {
    const content = new BoxNode(0, 0, 20, 10, { scale: 2, x: 7 });
    // The constructor puts its own child list over the one given here.
    const box = new AlignBox(content, { ...options, children: [new Node()] });
    expect(box.bounds).toEqual(new Bounds2(0, 0, width, height));
    expect([content.left, content.top]).toEqual(corner);
    expect(box.children).toEqual([content]);
  });

  it('follows its content, except by less than a rounding error, until it is disposed', () => {
    const content = new BoxNode(0, 0, 40, 20);
    const box = new AlignBox(content, { margin: 5 });
    content.setBox(-10, -10, 0, 0);
    expect([box.width, content.left]).toEqual([20, 5]);

    // Half the tolerance of 1e-5, so the content stays. The next step brings the error to about
    // 2.5e-5, and the content is put back.
    content.x += 5e-6;
    box.validateWatchedBounds();
    expect(content.left).toBeGreaterThan(5);
    content.x += 2e-5;
    box.validateWatchedBounds();
    expect(content.left).toBeCloseTo(5, 9);

    box.dispose();
    expect([content.isDisposed, content.hasParent(), content._boundsEventCount]).toEqual([false, false, 0]);
  });

  it('leaves an empty content where it is', () => {
    const content = new Node({ x: 3 });
    expect(new AlignBox(content, { alignBounds }).bounds).toEqual(alignBounds);
    // The margins alone do not make a 10 by 10 box.
    expect(new AlignBox(content, { margin: 5 }).bounds.isEmpty()).toBe(true);
    expect(content.x).toBe(3);
  });
});
