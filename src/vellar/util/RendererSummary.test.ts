/*
 * Builds small trees and checks how a summary follows them. Children come and go and hints change
 * after the summary exists, so the tests cover the counts and the climb through the parents, not
 * only a first computation. The last test combines those bits with an order of preference.
 */
import { expect, test, vi } from 'vitest';
import BoxNode from '#tests/support/BoxNode';
import Renderer from '#vellar/display/Renderer';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

const box = (options?: NodeOptions) => new BoxNode(0, 0, 1, 1, options);

test('a painted child changes the summary of its parent once, and takes the change along when it leaves', () => {
  const parent = new Node();
  const onChange = vi.fn();
  parent.on('rendererSummary', onChange);

  parent.addChild(box());
  expect(parent._rendererSummary.bitmask).toBe(811779);
  parent.addChild(box());
  expect(`${parent._rendererSummary}`).toBe(
    'Canvas SVG SingleCanvas SingleSVG BoundsValid NotAccessible (-DOM) (-WebGL) ' +
      ' DOM:2 WebGL:2 NotPainted:2 (-Canvas):2 (-SVG):2',
  );
  // The second child only raises counts from 1 to 2 and flips no bit, so it triggers no event.
  expect(onChange).toHaveBeenCalledTimes(1);

  parent.removeAllChildren();
  expect(parent._rendererSummary.bitmask).toBe(1012495);
  expect(onChange).toHaveBeenCalledTimes(2);
});

test.each<[NodeOptions, boolean, boolean]>([
  [{ layerSplit: true }, false, false],
  [{ cssTransform: true }, false, false],
  [{ renderer: 'svg' }, false, true],
  [{ renderer: 'canvas' }, true, false],
  [{ usesOpacity: true }, true, true],
])('after %o on a descendant, one Canvas will do: %s, and one SVG: %s', (hints, canvas, svg) => {
  const leaf = box();
  // The summary is taken two levels above the leaf before the hint is set, so the change must
  // climb through both parents.
  const summary = new Node({ children: [new Node({ children: [leaf] })] })._rendererSummary;
  leaf.mutate(hints);
  expect([summary.isSingleCanvasSupported(), summary.isSingleSVGSupported()]).toEqual([canvas, svg]);
});

test('a subtree is exclusive to a renderer when no painted node can take one that is preferred', () => {
  const [both, svgOnly] = [box(), box().setRendererBitmask(Renderer.bitmaskSVG)];
  const parent = new Node({ children: [both, svgOnly] });
  const summary = parent._rendererSummary;
  const canvasFirst = Renderer.createOrderBitmask(Renderer.bitmaskCanvas, Renderer.bitmaskSVG);
  const exclusive = (order: number) => [
    summary.isSubtreeRenderedExclusivelyCanvas(order),
    summary.isSubtreeRenderedExclusivelySVG(order),
  ];

  // SVG is out because `both` supports Canvas, which stands first; Canvas is out because `svgOnly`
  // lacks it.
  expect(exclusive(canvasFirst)).toEqual([false, false]);
  both.detach();
  expect(exclusive(canvasFirst)).toEqual([false, true]);
  svgOnly.detach();
  // With nothing painted left, no renderer that stands ahead can claim a node, so both answers are
  // true at once.
  expect(exclusive(canvasFirst)).toEqual([true, true]);
  expect(exclusive(0)).toEqual([false, false]);
});
