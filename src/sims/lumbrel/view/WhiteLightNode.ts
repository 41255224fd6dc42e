// White light whose colors part, as one band from violet to red.
//
// It is drawn in red, in green and in blue, which add up. Each is a row of stripes that touch, brighter toward its peak. A
// ray is not a line: what lies on either side of the peak is moved apart by its width. So the light is white where its
// colors have hardly parted, and they show from its edges on.
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type { Beam, TracedSegment } from '#sims/lumbrel/model/traceLight';
import BeamShape from '#sims/lumbrel/view/BeamShape';
import colorStripes, { type ColorStripes } from '#sims/lumbrel/view/colorStripes';
import CanvasNode from '#vellar/nodes/CanvasNode';

/** Where two stripes touch, from one cut across the beam to the next. */
interface Seam {
  start: Vector2;
  end: Vector2;
  power: number;
}

// On narrower or darker light, coarse stripes look the same.
const FINE = { minWidth: 70, minOpacity: 0.5 };

// Less: light that is spread out looks dark. More: the many faint reflections crowd the picture.
const BRIGHTENING = 3;

// A stripe ends where the power has changed by as much. That happens fast in light that leaves almost along a face.
const POWER_STEP = 0.03;

// Browsers leave out some shapes that have a side much shorter than a pixel.
const SHORTEST_SIDE = 0.25;

class WhiteLightNode extends CanvasNode {
  private readonly spectrumProperty: ReadOnlyProperty<readonly Beam[]>;
  private readonly modelViewTransform: ModelViewTransform2;

  constructor(spectrumProperty: ReadOnlyProperty<readonly Beam[]>, modelViewTransform: ModelViewTransform2) {
    super();
    this.spectrumProperty = spectrumProperty;
    this.modelViewTransform = modelViewTransform;
    spectrumProperty.lazyLink(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    this.modelViewTransform.getMatrix().canvasAppendTransform(context);
    context.globalCompositeOperation = 'lighter';
    for (const beam of this.spectrumProperty.value) {
      const { rays } = beam;
      const width = rays[0].tip.distance(rays[rays.length - 1].tip);
      const isFine = width > FINE.minWidth && toOpacity(rays[rays.length >> 1].power) > FINE.minOpacity;
      const shape = new BeamShape(beam);
      for (let cut = 1; cut < shape.cuts.length; cut++) {
        for (const stripes of isFine ? colorStripes.fine : colorStripes.coarse) {
          drawStripes(context, beam, shape, cut, stripes);
        }
      }
    }
  }
}

function toOpacity(power: number): number {
  return Math.min(1, BRIGHTENING * power);
}

/** As far as they lie between a cut and the one before. */
function drawStripes(
  context: CanvasRenderingContext2D,
  { rays, sides }: Beam,
  shape: BeamShape,
  cut: number,
  { peak, ends, styles }: ColorStripes,
): void {
  const [first, last] = [rays[0], rays[rays.length - 1]];
  const [shortest, longest] = sides.map(({ wavelength }) => wavelength);
  const [from, to] = [shape.cuts[cut - 1], shape.cuts[cut]];
  const redSide = shape.getRedSide(from, to);

  /** The rays are those on either side of the wavelength. */
  const findSeam = (a: TracedSegment, b: TracedSegment, wavelength: number): Seam => {
    const ratio = (wavelength - a.wavelength) / (b.wavelength - a.wavelength);
    const tail = a.tail.blend(b.tail, ratio);
    const tip = a.tip.blend(b.tip, ratio);
    const length = tail.distance(tip);
    const isOuter = wavelength === shortest || wavelength === longest;
    const isTowardRed = isOuter ? wavelength === longest : wavelength >= peak;
    const place = (cut: number) => {
      const distance = Math.min(cut, length);
      const shift = isOuter ? 1 : shape.getMixing(distance);
      return shape.place(tail, tip, distance, isTowardRed ? redSide * shift : -redSide * shift);
    };
    return { start: place(from), end: place(to), power: a.power + (b.power - a.power) * ratio };
  };

  let wavelength = first.wavelength;
  let seam: Seam | null = null;
  for (let ray = 1, stripe = 0; wavelength < last.wavelength; ) {
    seam ??= findSeam(first, rays[1], wavelength);
    while (ends[stripe] <= wavelength) {
      stripe++;
    }
    const end = Math.min(ends[stripe], last.wavelength);
    const { power } = seam;
    const isEven = (ray: TracedSegment) => ray.wavelength < end && Math.abs(ray.power - power) < POWER_STEP;
    while (rays[ray].wavelength <= wavelength || isEven(rays[ray])) {
      ray++;
    }
    wavelength = Math.min(end, rays[ray].wavelength);
    const next = findSeam(rays[ray - 1], rays[ray], wavelength);
    context.globalAlpha = shape.fullness * toOpacity((seam.power + next.power) / 2);
    context.fillStyle = styles[stripe];
    fillBetween(context, seam, next);
    seam = next;
  }
}

/** Where the seams almost meet, it makes them meet. */
function fillBetween(context: CanvasRenderingContext2D, seam: Seam, next: Seam): void {
  context.beginPath();
  context.moveTo(seam.start.x, seam.start.y);
  context.lineTo(seam.end.x, seam.end.y);
  if (next.end.distance(seam.end) < SHORTEST_SIDE) {
    next.end = seam.end;
  } else {
    context.lineTo(next.end.x, next.end.y);
  }
  if (next.start.distance(seam.start) < SHORTEST_SIDE) {
    next.start = seam.start;
  } else {
    context.lineTo(next.start.x, next.start.y);
  }
  context.fill();
}

export default WhiteLightNode;
