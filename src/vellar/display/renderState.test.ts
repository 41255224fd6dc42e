/*
 * Checks the rules of `renderState` against two tables of cases. The first folds a trail of
 * renderer hints into an order and asks which renderer a node's own content gets. The second
 * builds a small tree and asks whether its root needs a layer.
 */
import { expect, test } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import Renderer, { type RendererName } from '#vellar/display/Renderer';
import { chooseSelfRenderer, DEFAULT_ORDER, needsLayer, preferredOrder } from '#vellar/display/renderState';
import CanvasNode from '#vellar/nodes/CanvasNode';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Content that SVG cannot draw, so next to a `box` it makes a subtree of two renderers under the
 * default order.
 */
class Painting extends CanvasNode {
  override paintCanvas(): void {}
}

const box = (options?: NodeOptions) => new Rectangle(0, 0, 10, 10, { fill: 'red', ...options });
const path = () => new Path(Shape.circle(5), { fill: 'red' });
const painting = () => new Painting({ canvasBounds: new Bounds2(0, 0, 10, 10) });
const clipArea = Shape.rect(0, 0, 5, 5);

test.each<[string, () => Node, RendererName[], RendererName | null]>([
  ['SVG comes first', box, [], 'svg'],
  ['a hint from above holds', box, ['dom'], 'dom'],
  ['the deepest hint wins', box, ['dom', 'canvas'], 'canvas'],
  ['an earlier hint is the second choice', path, ['canvas', 'dom'], 'canvas'],
  ['WebGL that is not allowed is passed over', box, ['canvas', 'webgl'], 'canvas'],
  ['a kind gets only what it supports', painting, ['svg'], 'canvas'],
  ['a plain node gets none', () => new Node(), ['svg'], null],
])('renderer: %s', (_, createNode, hints, expected) => {
  // Hints run from the outermost to the deepest, each pushed ahead of the earlier ones: `['dom',
  // 'canvas']` ends with canvas first, then DOM.
  const order = hints.reduce((order, renderer) => preferredOrder(new Node({ renderer }), order), DEFAULT_ORDER);
  // The `false` disallows WebGL, so a hint for it falls through to the next in order.
  expect(Renderer.toName(chooseSelfRenderer(createNode(), order, false))).toBe(expected);
});

test.each<[string, NodeOptions, boolean]>([
  ['mixed renderers alone', { children: [box({ renderer: 'svg' }), painting()] }, false],
  ['asked for', { layerSplit: true }, true],
  ['placed by CSS', { cssTransform: true }, true],
  ['opacity inside one SVG', { opacity: 0.5, children: [box(), path()] }, false],
  ['a clip inside one canvas', { clipArea, renderer: 'canvas', children: [box(), painting()] }, false],
  ['opacity over two renderers', { opacity: 0.5, children: [box(), painting()] }, true],
  ['a clip over two renderers', { clipArea, children: [box(), box({ renderer: 'canvas' })] }, true],
  ['opacity to come', { usesOpacity: true, children: [box(), painting()] }, true],
  ['opacity over a layer', { opacity: 0.5, children: [box({ layerSplit: true })] }, true],
])('layer: %s', (_, options, expected) => {
  const node = new Node(options);
  // The root's own hint has to count: with `renderer: 'canvas'` the box joins the painting in
  // canvas, and the clip needs no layer.
  expect(needsLayer(node, preferredOrder(node, DEFAULT_ORDER))).toBe(expected);
});
