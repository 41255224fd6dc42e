// White light whose colors part, as one band from violet to red.
//
// It is drawn in red, in green and in blue, which add up. Each is a row of stripes that touch, brighter toward its peak. A
// beam is not a line: what lies on either side of the peak is moved apart by its width. So the light is white where its
// colors have hardly parted, and they show from its edges on.
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import optics from '#sims/lumbrel/model/optics';
import type { Beam, TracedSegment } from '#sims/lumbrel/model/traceLight';
import colorStripes, { type ColorStripes } from '#sims/lumbrel/view/colorStripes';
import CanvasNode from '#vellar/nodes/CanvasNode';

/** A cut across a beam. */
interface Section {
  /** 0 is the beam's tail, 1 its tip. */
  at: number;
  /** From the middle of a ray to its side, toward the longer wavelengths. */
  toSide: Vector2;
  /** How far the stripes are moved apart. 1 is the beam's width. */
  mixing: number;
}

/** Where two stripes touch: its ends in two sections, and the power there. */
interface Seam {
  start: Vector2;
  end: Vector2;
  power: number;
}

// That of the rays that are still white.
const BEAM_WIDTH = 7;

// How far violet and red run apart where each place has a color of its own.
const PURE_WIDTH = 21;

// On narrower or darker light, coarse stripes look the same.
const FINE = { minWidth: 70, minOpacity: 0.5 };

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
      for (const [from, to] of cutBeam(beam)) {
        for (const stripes of isFine ? colorStripes.fine : colorStripes.coarse) {
          drawStripes(context, rays, stripes, from, to);
        }
      }
    }
  }
}

/** Brighter than it is, and faint light the more, or little would be seen of it when it is spread out. */
function toOpacity(power: number): number {
  return Math.min(1, 2.2 * power ** 0.75);
}

/** Into pieces in which all seams are straight. Violet and red may cross on the way. */
function cutBeam({ rays, tailNormal, tipNormal }: Beam): [Section, Section][] {
  const [first, middle, last] = [rays[0], rays[rays.length >> 1], rays[rays.length - 1]];
  const left = middle.tail.minus(middle.tip).perpendicular().normalize();
  const share = optics.dispersionShare(first.wavelength, last.wavelength);
  const tailWidth = left.dot(last.tail.minus(first.tail)) / share;
  const tipWidth = left.dot(last.tip.minus(first.tip)) / share;
  const widthAt = (at: number) => tailWidth + (tipWidth - tailWidth) * at;
  const cuts = [-PURE_WIDTH, 0, PURE_WIDTH]
    .map((width) => (width - tailWidth) / (tipWidth - tailWidth))
    .filter((at) => at > 0 && at < 1)
    .sort((a, b) => a - b);

  const places = [0, ...cuts, 1];
  return places.slice(1).map((to, index) => {
    const from = places[index];
    const side = Math.sign(widthAt((from + to) / 2));
    const createSection = (at: number, normal: Vector2 | null): Section => ({
      at,
      toSide: (normal ? alongFace(normal, left) : left).timesScalar((side * BEAM_WIDTH) / 2),
      mixing: Math.max(0, 1 - Math.abs(widthAt(at)) / PURE_WIDTH),
    });
    return [createSection(from, from === 0 ? tailNormal : null), createSection(to, to === 1 ? tipNormal : null)];
  });
}

/** The way along a face that leads as far to the side, but for light that almost grazes it. */
function alongFace(normal: Vector2, sideways: Vector2): Vector2 {
  const face = normal.perpendicular();
  const share = face.dot(sideways);
  return face.timesScalar(Math.sign(share) / Math.max(0.25, Math.abs(share)));
}

function drawStripes(
  context: CanvasRenderingContext2D,
  rays: readonly TracedSegment[],
  { peak, ends, styles }: ColorStripes,
  from: Section,
  to: Section,
): void {
  const [first, last] = [rays[0], rays[rays.length - 1]];

  /** The rays are those on either side of the wavelength. */
  const findSeam = (a: TracedSegment, b: TracedSegment, wavelength: number): Seam => {
    const ratio = (wavelength - a.wavelength) / (b.wavelength - a.wavelength);
    const tail = a.tail.blend(b.tail, ratio);
    const tip = a.tip.blend(b.tip, ratio);
    const isOuter = wavelength === optics.MIN_WAVELENGTH || wavelength === optics.MAX_WAVELENGTH;
    // A corner has cut the beam here, and its other part goes on from the same line.
    const isCut = !isOuter && (wavelength === first.wavelength || wavelength === last.wavelength);
    const place = ({ at, toSide, mixing }: Section) => {
      const shift = (wavelength < peak ? -1 : 1) * (isOuter ? 1 : isCut ? 0 : mixing);
      return tail.blend(tip, at).addXY(shift * toSide.x, shift * toSide.y);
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
    context.globalAlpha = toOpacity((seam.power + next.power) / 2);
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
