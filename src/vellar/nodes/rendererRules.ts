// Which renderers can draw a painted node. A node's bitmask is what its fill, its stroke and its geometry all allow.
// Canvas and SVG draw nearly everything; DOM only what a CSS box can show; WebGL only triangles of one color.
import platform from '#qorv-core/platform';
import Renderer from '#vellar/display/Renderer';
import type Circle from '#vellar/nodes/Circle';
import type Paintable from '#vellar/nodes/Paintable';
import type Rectangle from '#vellar/nodes/Rectangle';
import type Text from '#vellar/nodes/Text';
import Features from '#vellar/util/Features';
import Paint from '#vellar/util/Paint';

const { bitmaskCanvas: CANVAS, bitmaskSVG: SVG, bitmaskDOM: DOM, bitmaskWebGL: WEBGL } = Renderer;

export const PATH_RENDERERS = CANVAS | SVG;
export const ALL_RENDERERS = CANVAS | SVG | DOM | WEBGL;

export function fillRenderers({ _fill: fill }: Paintable): number {
  if (!(fill instanceof Paint)) {
    return ALL_RENDERERS;
  }
  return platform.safari5 && fill.isGradient ? CANVAS : PATH_RENDERERS;
}

export function strokeRenderers(node: Paintable): number {
  if (!node.hasStroke()) {
    return ALL_RENDERERS;
  }
  return platform.ie9 && node.hasLineDash() ? SVG : PATH_RENDERERS;
}

export function rectangleStrokeRenderers(node: Rectangle): number {
  const hasBorderCorners = node.lineJoin === 'miter' || (node.lineJoin === 'round' && hasBorderRadius());
  return strokeRenderers(node) | (hasBorderCorners && isBorderStroke(node) ? DOM : 0);
}

export function rectangleRenderers(node: Rectangle): number {
  if (node.hasNegativeSize()) {
    return PATH_RENDERERS;
  }
  const { _cornerXRadius: xRadius, _cornerYRadius: yRadius } = node;
  const strokeFits = !node.hasStroke() || node.lineWidth <= Math.min(node._rectWidth, node._rectHeight);
  const cornersFit = Math.max(xRadius, yRadius) <= node.getMaximumArcSize();
  const hasBoxCorners = !node.isRounded() || (xRadius === yRadius && hasBorderRadius());
  const isTwoTriangles = !node.hasStroke() && !node.isRounded();
  return PATH_RENDERERS | (strokeFits && cornersFit && hasBoxCorners ? DOM : 0) | (isTwoTriangles ? WEBGL : 0);
}

export function circleStrokeRenderers(node: Circle): number {
  return strokeRenderers(node) | (isBorderStroke(node) && node.lineWidth <= node._radius ? DOM : 0);
}

export function circleRenderers(node: Circle): number {
  return PATH_RENDERERS | (node._radius >= 0 && hasBorderRadius() ? DOM : 0);
}

/** Only the page can show markup. "fast" measures an SVG text, which a canvas may lay out differently. */
export function textRenderers(node: Text): number {
  if (node._isHTML) {
    return DOM;
  }
  return SVG | DOM | (node._boundsMethod === 'fast' ? 0 : CANVAS);
}

/** Whether a solid CSS border can show the stroke. */
function isBorderStroke(node: Paintable): boolean {
  return !(node._stroke instanceof Paint) && !node.hasLineDash();
}

/** Where there is no page to ask, the answer is that of every current browser. */
function hasBorderRadius(): boolean {
  return typeof document === 'undefined' || Features.borderRadius !== undefined;
}
