// Draws a subtree into a 2D canvas, without a display, and turns the picture into images and image nodes.
// `Image` derives from `Node`, so both are reached through the namespace, and the page has to import `Image` itself.
import type Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import type Image from '#vellar/nodes/Image';
import type { ImageOptions } from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import vellar from '#vellar/vellar';

/** A raster's size, and the pixel (x, y) on which the origin of the node's parent frame lands. */
export type RasterArea = [x?: number, y?: number, width?: number, height?: number];

export type RasterCallback<Picture> = (picture: Picture, x: number, y: number, width: number, height: number) => void;

export interface RasterizeOptions extends ImageOptions {
  /** Pixels for each unit of the node's parent frame. */
  resolution?: number;

  /** The part to draw, in the parent's frame. Null: all that is visible. */
  sourceBounds?: Bounds2 | null;

  /** Whether the result has the node's visible bounds, instead of those of the raster with its margin. */
  useTargetBounds?: boolean;

  /** Whether the image stands in a plain node, whose own transform is free. */
  wrap?: boolean;

  /** Whether the image shows the canvas itself, instead of a data URL of it. */
  useCanvas?: boolean;
}

interface Raster {
  canvas: HTMLCanvasElement;
  x: number;
  y: number;
}

// Pixels around the content, for its smoothed edges.
const MARGIN = 2;

export function renderSubtree(node: Node, wrapper: CanvasContextWrapper, matrix: Matrix3): void {
  const { context } = wrapper;
  wrapper.resetStyles();
  node.renderToCanvasSelf(wrapper, matrix);

  for (const child of node._children.filter((each) => each._visible)) {
    const childMatrix = matrix.timesMatrix(child.getMatrix());
    context.save();
    childMatrix.canvasSetTransform(context);
    if (child._opacity === 1 && child._clipArea === null) {
      child.renderToCanvasSubtree(wrapper, childMatrix);
    } else {
      renderThroughLayer(child, context, childMatrix);
    }
    context.restore();
  }
}

export function renderToCanvas(
  node: Node,
  canvas: HTMLCanvasElement,
  context: CanvasRenderingContext2D,
  backgroundColor?: string | null,
): void {
  // A maximum may still have to scale some of the content.
  node.validateBounds();

  // Setting the width clears the pixels and resets the context.
  const { width, height } = canvas;
  canvas.width = width;
  if (backgroundColor) {
    context.fillStyle = backgroundColor;
    context.fillRect(0, 0, width, height);
  }
  node.renderToCanvasSubtree(new CanvasContextWrapper(canvas, context));
}

export function toCanvas(node: Node, callback: RasterCallback<HTMLCanvasElement>, area: RasterArea): void {
  const { canvas, x, y } = drawRaster(node, area);
  callback(canvas, x, y, canvas.width, canvas.height);
}

export function toImage(
  node: Node,
  callback: (image: HTMLImageElement, x: number, y: number) => void,
  area: RasterArea,
): void {
  const { canvas, x, y } = drawRaster(node, area);
  const image = document.createElement('img');
  image.addEventListener('load', () => callback(image, x, y), { once: true });
  image.src = canvas.toDataURL();
}

export function toImageNode(node: Node, callback: (node: Node) => void, area: RasterArea): void {
  // Now, so that its lack is an error of this call and not of a later event.
  const Image = vellar.getLoaded('Image');
  toImage(node, (image, x, y) => callback(wrapped(new Image(image, { x: -x, y: -y }))), area);
}

export function toCanvasNode(node: Node, area: RasterArea): Node {
  return wrapped(imageOf(drawRaster(node, area), true));
}

export function toDataURLImage(node: Node, area: RasterArea): Image {
  return imageOf(drawRaster(node, area), false);
}

export function rasterized(node: Node, options: RasterizeOptions): Node {
  const { resolution = 1, sourceBounds = null, useTargetBounds = true, wrap = true, useCanvas = false } = options;

  // A maximum may still have to scale the content.
  node.validateBounds();
  const region = sourceBounds ?? node.getSafeTransformedVisibleBounds().dilated(MARGIN).roundedOut();
  const image = imageOf(drawScaledRaster(node, region, resolution), useCanvas, options);
  image.scale(1 / resolution, true);

  const result = wrap ? wrapped(image) : image;
  if (useTargetBounds) {
    const visible = node.getVisibleBounds();
    result.setLocalBounds(result.parentToLocalBounds(sourceBounds ? visible.intersection(sourceBounds) : visible));
  }
  return result;
}

export function wrapped(image: Image): Node {
  return new vellar.Node({ children: [image] });
}

/** Opacity applies to a subtree as a whole, so it is drawn apart first. Changes the state of the target's context. */
function renderThroughLayer(node: Node, context: CanvasRenderingContext2D, matrix: Matrix3): void {
  const layer = drawOnNewCanvas(node, matrix, context.canvas.width, context.canvas.height);
  if (node._clipArea) {
    context.beginPath();
    node._clipArea.writeToContext(context);
    context.clip();
  }
  context.resetTransform();
  context.globalAlpha = node._opacity;
  context.drawImage(layer, 0, 0);
}

function drawRaster(node: Node, area: RasterArea): Raster {
  const content = node.getBounds().union(node.localToParentBounds(node.getSafeSelfBounds()));
  const around = areaOf(content.dilated(MARGIN), 1).map(Math.ceil);
  const [x, y, width, height] = around.map((fallback, index) => area[index] ?? fallback);
  const matrix = Matrix3.translation(x, y).multiplyMatrix(node.getMatrix());
  return { canvas: drawOnNewCanvas(node, matrix, width, height), x, y };
}

/** Draws the node as a child, so that its own visibility, opacity and clip area apply. */
function drawScaledRaster(node: Node, region: Bounds2, resolution: number): Raster {
  const parent = new vellar.Node({ scale: resolution, children: [node] });
  try {
    return drawRaster(parent, areaOf(region, resolution));
  } finally {
    parent.dispose();
  }
}

function areaOf(region: Bounds2, scale: number): Required<RasterArea> {
  if (region.isEmpty() || !region.isFinite()) {
    return [0, 0, 1, 1];
  }
  return [-region.minX * scale, -region.minY * scale, region.width * scale, region.height * scale];
}

function drawOnNewCanvas(node: Node, matrix: Matrix3, width: number, height: number): HTMLCanvasElement {
  // A canvas without pixels can neither be drawn nor encoded.
  const canvas = document.createElement('canvas');
  canvas.width = Math.max(1, Math.ceil(width));
  canvas.height = Math.max(1, Math.ceil(height));

  // In ordinary memory it is encoded several times faster. And a loss of the browser's graphics leaves it as it is: the
  // caller may keep the canvas, which cannot be drawn again once the node has changed.
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  matrix.canvasSetTransform(context);
  node.renderToCanvasSubtree(new CanvasContextWrapper(canvas, context), matrix);
  return canvas;
}

/** An image that shows the raster where the node was drawn. It has its size at once, also while a data URL loads. */
function imageOf({ canvas, x, y }: Raster, useCanvas: boolean, options?: ImageOptions): Image {
  const Image = vellar.getLoaded('Image');
  return new Image(useCanvas ? canvas : canvas.toDataURL(), {
    ...options,
    x: -x,
    y: -y,
    initialWidth: canvas.width,
    initialHeight: canvas.height,
  });
}
