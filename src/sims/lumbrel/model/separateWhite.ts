// Sorts the traces of white light's wavelengths into beams that are still white, and the colors of those that have parted.
// Colors are drawn brighter than they are, to be seen alone. Lying on one another they would make every stray
// reflection as bright as the lamp.
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import type { TracedSegment } from '#sims/lumbrel/model/traceLight';

// How far apart violet and red may run in a white beam. A strong beam shows its colored edges from the first.
const WHITE_WIDTH = { strong: 0.5, faint: 12 };
const STRONG_POWER = 0.5;

// A beam with no color over this many times the least power loses its reds first, and what is left is falsely blue.
const FADED = 3;

/** The traces are in the order of their wavelengths, and end at `minPower`. */
export default function separateWhite(traces: readonly TracedSegment[][], minPower: number) {
  const white: LightSegment[] = [];
  const spectrum: TracedSegment[] = [];
  for (const beam of groupByCourse(traces)) {
    const [first, last] = [beam[0], beam[beam.length - 1]];
    const width = Math.max(first.tail.distance(last.tail), first.tip.distance(last.tip));
    const power = beam.reduce((sum, segment) => sum + segment.power, 0) / traces.length;
    if (beam.length === traces.length && width < (power < STRONG_POWER ? WHITE_WIDTH.faint : WHITE_WIDTH.strong)) {
      const { tail, tip } = beam[beam.length >> 1];
      white.push({ tail, tip, power, wavelength: null });
    } else if (power >= minPower || beam.some((segment) => segment.power > FADED * minPower)) {
      spectrum.push(...beam);
    }
  }
  return { white, spectrum };
}

function groupByCourse(traces: readonly TracedSegment[][]): Iterable<TracedSegment[]> {
  const beams = new Map<number, TracedSegment[]>();
  for (const trace of traces) {
    for (const segment of trace) {
      const beam = beams.get(segment.course);
      if (beam) {
        beam.push(segment);
      } else {
        beams.set(segment.course, [segment]);
      }
    }
  }
  return beams.values();
}
