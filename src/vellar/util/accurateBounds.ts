// Finds the extent of whatever can be drawn into a 2D context by looking at its pixels: one coarse picture of the
// whole, then ever closer ones of each side. The true extent always lies between an inner and an outer box.
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Transform3 from '#mox/Transform3';

export interface AccurateBoundsOptions {
  /** How close the inner and the outer box are to come, in the drawing's units; 0.001 by default. */
  precision?: number;
  /** Pixels on a side of each picture; 128 by default. */
  resolution?: number;
  /** Pixels a unit in the first picture, which has the origin in its middle; 1/16 by default. */
  initialScale?: number;
}

export interface BoundsEstimate {
  /** Lies within the true extent. */
  minBounds: Bounds2;
  /** Holds the true extent. */
  maxBounds: Bounds2;
}

export interface AccurateBounds extends Bounds2, BoundsEstimate {
  isConsistent: boolean;
  /** The widest gap between the two boxes. */
  precision: number;
}

// The share of a picture by which smoothing and hinting may misplace an edge. Smaller: the true extent can escape the
// two boxes. Larger: each picture narrows the gap less.
const EDGE_UNCERTAINTY = 1 / 16;

// Pixels left free around a region: paint in the outermost ones means "goes on beyond the picture".
const BORDER = 2;

/** `outwards` is the sign of a step that leaves a box through that side. */
const SIDES = [
  { name: 'minX', opposite: 'maxX', outwards: -1 },
  { name: 'maxX', opposite: 'minX', outwards: 1 },
  { name: 'minY', opposite: 'maxY', outwards: -1 },
  { name: 'maxY', opposite: 'minY', outwards: 1 },
] as const;

type Side = (typeof SIDES)[number];
type Scanner = (matrix: Matrix3) => BoundsEstimate;

/** A side is infinite, and the box empty, where nothing was painted or the paint leaves the first picture. */
export function canvasAccurateBounds(
  render: (context: CanvasRenderingContext2D) => void,
  options?: AccurateBoundsOptions,
): AccurateBounds {
  const precision = options?.precision || 0.001;
  const resolution = options?.resolution || 128;
  const initialScale = options?.initialScale || 1 / 16;

  const scan = createScanner(render, resolution);
  const estimate = scan(scaleAndShift(initialScale, initialScale, resolution / 2, resolution / 2));

  // Where the paint leaves the first picture the outer box is infinite, and no picture could be fitted to it.
  const reach = new Bounds2(0, 0, 0, 0).dilate(resolution / initialScale);
  const scanRegion = (region: Bounds2) => scan(fitToPicture(region.intersection(reach), resolution));
  for (const side of SIDES) {
    refineSide(estimate, side, precision, scanRegion);
  }

  const { minBounds, maxBounds } = estimate;
  const bounds = Bounds2.NOTHING.copy();
  for (const { name } of SIDES) {
    const middle = (minBounds[name] + maxBounds[name]) / 2;
    if (Number.isFinite(middle)) {
      bounds[name] = middle;
    }
  }
  return Object.assign(bounds, estimate, {
    isConsistent: maxBounds.containsBounds(minBounds),
    precision: Math.max(...SIDES.map((side) => gapAt(estimate, side))),
  });
}

/** Estimates the painted extent from a square picture; `transform` took the drawing's units to its pixels. */
export function scanBounds(pixels: Pick<ImageData, 'data'>, resolution: number, transform: Transform3): BoundsEstimate {
  const painted = Bounds2.NOTHING.copy();
  const { data } = pixels;
  for (let offset = 0; offset < data.length; offset += 4) {
    if (data[offset] | data[offset + 1] | data[offset + 2] | data[offset + 3]) {
      const pixel = offset / 4;
      painted.addCoordinates(pixel % resolution, Math.floor(pixel / resolution));
    }
  }

  const minBounds = Bounds2.NOTHING.copy();
  const maxBounds = Bounds2.EVERYTHING.copy();
  const margin = 1 + resolution * EDGE_UNCERTAINTY;
  for (const { name, outwards } of SIDES) {
    if (painted[name] >= 1 && painted[name] <= resolution - 2) {
      const edge = outwards > 0 ? painted[name] + 1 : painted[name];
      const toDrawing = (value: number) => (name.endsWith('X') ? transform.inverseX(value) : transform.inverseY(value));
      minBounds[name] = toDrawing(edge - outwards * margin);
      maxBounds[name] = toDrawing(edge + outwards * margin);
    }
  }
  return { minBounds, maxBounds };
}

/** Looks at the strip between the two boxes until it is narrow enough, or a closer look shows nothing new. */
function refineSide(
  estimate: BoundsEstimate,
  side: Side,
  precision: number,
  scanRegion: (region: Bounds2) => BoundsEstimate,
): void {
  const { name, opposite, outwards } = side;
  const { minBounds: inner, maxBounds: outer } = estimate;
  const [outermost, innermost] = outwards > 0 ? [Math.max, Math.min] : [Math.min, Math.max];

  // Along the side, the strip shrinks to where the last picture showed paint.
  const strip = outer.copy();
  let gap = gapAt(estimate, side);
  while (Number.isFinite(gap) && gap > precision) {
    strip[name] = outer[name];
    strip[opposite] = inner[name];
    const seen = scanRegion(strip);
    inner[name] = outermost(inner[name], seen.minBounds[name]);
    outer[name] = innermost(outer[name], seen.maxBounds[name]);
    strip.constrainBounds(seen.maxBounds);

    const previousGap = gap;
    gap = gapAt(estimate, side);
    if (gap >= previousGap) {
      return;
    }
  }
}

function gapAt({ minBounds, maxBounds }: BoundsEstimate, { name }: Side): number {
  return Math.abs(minBounds[name] - maxBounds[name]);
}

function createScanner(render: (context: CanvasRenderingContext2D) => void, resolution: number): Scanner {
  const canvas = Object.assign(document.createElement('canvas'), { width: resolution, height: resolution });
  const context = canvas.getContext('2d', { willReadFrequently: true })!;
  return (matrix) => {
    context.clearRect(0, 0, resolution, resolution);
    context.save();
    matrix.canvasSetTransform(context);
    render(context);
    context.restore();
    return scanBounds(context.getImageData(0, 0, resolution, resolution), resolution, new Transform3(matrix));
  };
}

function fitToPicture(region: Bounds2, resolution: number): Matrix3 {
  const scaleX = (resolution - 2 * BORDER) / region.width;
  const scaleY = (resolution - 2 * BORDER) / region.height;
  return scaleAndShift(scaleX, scaleY, BORDER - scaleX * region.minX, BORDER - scaleY * region.minY);
}

function scaleAndShift(scaleX: number, scaleY: number, x: number, y: number): Matrix3 {
  return Matrix3.affine(scaleX, 0, x, 0, scaleY, y);
}
