// The rules that decide how a node is drawn: by which renderer, and whether in a layer of its own.
import Renderer from '#vellar/display/Renderer';
import type Node from '#vellar/nodes/Node';
import Util from '#vellar/util/Util';

export const DEFAULT_ORDER = Renderer.createOrderBitmask(
  Renderer.bitmaskSVG,
  Renderer.bitmaskCanvas,
  Renderer.bitmaskDOM,
  Renderer.bitmaskWebGL,
);

/** The order of preference for a node and its subtree: the deepest hint on a trail ranks first. */
export function preferredOrder(node: Node, parentOrder: number): number {
  const hint = node._hints.renderer;
  return hint ? Renderer.pushOrderBitmask(parentOrder, hint) : parentOrder;
}

/** The renderer of the node's own content; 0 when it has none, or when no renderer at hand can draw it. */
export function chooseSelfRenderer(node: Node, order: number, allowWebGL: boolean): number {
  const supported = node.isPainted() ? node._rendererBitmask : 0;
  for (let slot = 0; slot < Renderer.numActiveRenderers; slot++) {
    const renderer = Renderer.bitmaskOrder(order, slot);
    // Asking for WebGL makes a context, so only a node that would use it asks.
    if (supported & renderer && (!Renderer.isWebGL(renderer) || (allowWebGL && Util.isWebGLSupported))) {
      return renderer;
    }
  }
  return 0;
}

/** A node gets a layer when it asks for one, or when its opacity or clip reaches over more than one block. */
export function needsLayer(node: Node, order: number): boolean {
  const hints = node._hints;
  if (hints.cssTransform || hints.layerSplit) {
    return true;
  }
  if (node._opacity === 1 && !hints.usesOpacity && !node.hasClipArea()) {
    return false;
  }
  const summary = node._rendererSummary;
  return !summary.isSubtreeRenderedExclusivelySVG(order) && !summary.isSubtreeRenderedExclusivelyCanvas(order);
}
