// A circuit shows the same few drawings many times over, and a browser moves pictures faster than it strokes paths.
import type Bounds2 from '#mox/Bounds2';
import type Image from '#vellar/nodes/Image';
import '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';

// Pixels for each circuit unit. Fewer: blurred on a phone. More: memory, and nobody sees it.
const RESOLUTION = 2;

// Units around a drawing, for its smoothed edges.
const MARGIN = 2;

/** A picture that stands where the drawing does, and is hit anywhere in `bounds`. It may have many parents. */
export default function toSprite(drawing: Node, bounds: Bounds2 = drawing.bounds.dilated(MARGIN).roundedOut()): Image {
  return drawing.rasterized({
    resolution: RESOLUTION,
    sourceBounds: bounds,
    useTargetBounds: false,
    wrap: false,
  }) as Image;
}
