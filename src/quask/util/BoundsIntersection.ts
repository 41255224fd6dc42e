// The search for the crossings of two curves of any kinds. Pairs of spans whose boxes meet are halved until they are
// tiny, or too many because the curves run side by side; Newton's method then finds where the curves really meet.
import Util from '#mox/Util';
import type Vector2 from '#mox/Vector2';
import quask from '#quask/quask';
import type Segment from '#quask/segments/Segment';
import Span from '#quask/segments/Span';
import SegmentIntersection from '#quask/util/SegmentIntersection';

// Halving ends at this many halvings or at spans of this length. Beyond them rounding exceeds the boxes, and
// crossings get lost.
const MAX_HALVINGS = 40;
const MIN_SPAN_LENGTH = 1e-5;

// Along a shared stretch or a touch the candidates multiply with every halving. More: such pairs take long.
// Fewer: the candidates stay too coarse to tell neighboring crossings apart.
const MAX_CANDIDATES = 1000;

// Curves that run side by side may cross anywhere on the way, so Newton's method also starts at every so many
// candidates of a run.
const SEED_SPACING = 32;

// At a touch each step only halves the error.
const MAX_NEWTON_STEPS = 40;

// Curves that come this close meet.
const CONTACT_DISTANCE = 1e-8;

// The sine of an angle below which two tangents are parallel.
const PARALLEL_SINE = 1e-10;

// Results within this much of t on both curves are one.
const SAME_T = 1e-5;

/** A span of each curve, whose boxes meet. */
export interface Candidate {
  a: Span;
  b: Span;
}

const BoundsIntersection = {
  /** Where two segments cross or touch, in order along `a`. A shared stretch gives a point near each of its ends. */
  intersect(a: Segment, b: Segment): SegmentIntersection[] {
    if (!a.bounds.intersectsBounds(b.bounds)) {
      return [];
    }
    const crossings: SegmentIntersection[] = [];
    for (const found of groupIntoRuns(BoundsIntersection.getIntersectionRanges(a, b)).flatMap(searchRun)) {
      if (!crossings.some(({ aT, bT }) => Math.abs(aT - found.aT) < SAME_T && Math.abs(bT - found.bT) < SAME_T)) {
        crossings.push(found);
      }
    }
    return crossings.sort((first, second) => first.aT - second.aT);
  },

  /** The candidates that are left when the halving ends. */
  getIntersectionRanges(a: Segment, b: Segment): Candidate[] {
    let candidates = addCandidates([], Span.allOf(a), Span.allOf(b));
    for (let i = 0; i < MAX_HALVINGS && candidates.length < MAX_CANDIDATES && candidates.some(isCoarse); i++) {
      const finer: Candidate[] = [];
      for (const candidate of candidates) {
        addCandidates(finer, candidate.a.halves(), candidate.b.halves());
      }
      candidates = finer;
    }
    return candidates;
  },

  /** Whether the box spanned by `p1` and `p2` meets or touches the one spanned by `q1` and `q2`. */
  boxIntersects(p1: Vector2, p2: Vector2, q1: Vector2, q2: Vector2): boolean {
    return rangesMeet(p1.x, p2.x, q1.x, q2.x) && rangesMeet(p1.y, p2.y, q1.y, q2.y);
  },
};

function rangesMeet(p1: number, p2: number, q1: number, q2: number): boolean {
  return Math.max(p1, p2) >= Math.min(q1, q2) && Math.max(q1, q2) >= Math.min(p1, p2);
}

function addCandidates(candidates: Candidate[], aSpans: Span[], bSpans: Span[]): Candidate[] {
  for (const a of aSpans) {
    for (const b of bSpans) {
      if (BoundsIntersection.boxIntersects(a.start, a.end, b.start, b.end)) {
        candidates.push({ a, b });
      }
    }
  }
  return candidates;
}

function isCoarse({ a, b }: Candidate): boolean {
  return a.start.distance(a.end) > MIN_SPAN_LENGTH || b.start.distance(b.end) > MIN_SPAN_LENGTH;
}

/** Candidates that follow one another on both curves, each run in order along the first curve. */
function groupIntoRuns(candidates: Candidate[]): Candidate[][] {
  const runs: { members: Candidate[]; aEnd: number; bStart: number; bEnd: number }[] = [];
  for (const candidate of candidates.sort((first, second) => first.a.t0 - second.a.t0 || first.b.t0 - second.b.t0)) {
    const { a, b } = candidate;
    const run = runs.find(({ aEnd, bStart, bEnd }) => a.t0 <= aEnd && rangesMeet(b.t0, b.t1, bStart, bEnd));
    if (run === undefined) {
      runs.push({ members: [candidate], aEnd: a.t1, bStart: b.t0, bEnd: b.t1 });
    } else {
      run.members.push(candidate);
      run.aEnd = a.t1;
      run.bStart = Math.min(run.bStart, b.t0);
      run.bEnd = Math.max(run.bEnd, b.t1);
    }
  }
  return runs.map(({ members }) => members);
}

function searchRun(run: Candidate[]): SegmentIntersection[] {
  return run.flatMap(({ a, b }, i) => {
    const isAtEnd = i === 0 || i === run.length - 1;
    const found = isAtEnd || i % SEED_SPACING === 0 ? converge(a.segment, b.segment, a.middleT, b.middleT) : null;
    // Inside a shared stretch the curves meet everywhere, without crossing.
    return found && (isAtEnd || !areParallel(a.segment.derivativeAt(found.aT), b.segment.derivativeAt(found.bT)))
      ? found
      : [];
  });
}

/** The closest approach that Newton's method reaches from the two parameters, if the curves meet there. */
function converge(a: Segment, b: Segment, aT: number, bT: number): SegmentIntersection | null {
  let best: SegmentIntersection | null = null;
  let bestDistance = CONTACT_DISTANCE;
  for (let step = 0; step < MAX_NEWTON_STEPS; step++) {
    const aPoint = a.positionAt(aT);
    const bPoint = b.positionAt(bT);
    const gap = bPoint.minus(aPoint);
    if (gap.magnitude() < bestDistance) {
      best = new SegmentIntersection(aPoint.average(bPoint), aT, bT);
      bestDistance = gap.magnitude();
    } else if (best !== null) {
      break;
    }

    const aDerivative = a.derivativeAt(aT);
    const bDerivative = b.derivativeAt(bT);
    if (areParallel(aDerivative, bDerivative)) {
      bT = slideToward(b, bT, aPoint);
      aT = slideToward(a, aT, b.positionAt(bT));
    } else {
      const slant = aDerivative.crossScalar(bDerivative);
      aT = Util.clamp(aT + gap.crossScalar(bDerivative) / slant, 0, 1);
      bT = Util.clamp(bT + gap.crossScalar(aDerivative) / slant, 0, 1);
    }
  }
  return best;
}

function areParallel(u: Vector2, v: Vector2): boolean {
  return Math.abs(u.crossScalar(v)) <= PARALLEL_SINE * u.magnitude() * v.magnitude();
}

/** One step along the tangent at t toward the place nearest to a point. */
function slideToward(segment: Segment, t: number, point: Vector2): number {
  const derivative = segment.derivativeAt(t);
  const step = point.minus(segment.positionAt(t)).dot(derivative) / derivative.magnitudeSquared();
  return Number.isFinite(step) ? Util.clamp(t + step, 0, 1) : t;
}

quask.register('BoundsIntersection', BoundsIntersection);
export default BoundsIntersection;
