// The words for the whole positions of the leg and the arm. They are alike on both sides of 0, so ranges and landmarks
// are given for the positive side.
import Range from '#mox/Range';
import zapfoot from '#sims/zapfoot/zapfoot';

/**
 * Holds the descriptions as data and looks them up by the distance from 0, so -5 and 5 get the
 * same words. Regions cover spans of positions, landmarks mark single ones within them; the
 * lookups keep the two apart, and the caller decides which goes first. The functions keep no state
 * and take the lists as arguments.
 */
export interface Region {
  range: Range;
  description: string;
  /** Every move away within it is told, not only the first. */
  addFurtherOnAway?: boolean;
}

export interface Landmark {
  position: number;
  description: string;
  /**
   * Whether the landmark's description is to be joined with "closer" or "farther" when the
   * direction has changed.
   */
  includesDirection: boolean;
}

export interface RangeMap {
  /**
   * Together they must cover every whole position up to the appendage's last one, without gaps.
   */
  regions: readonly Region[];
  landmarks: readonly Landmark[];
}

const leg: RangeMap = {
  regions: [
    { range: new Range(0, 2), description: 'foot on the rug' },
    { range: new Range(3, 6), description: 'foot in the air' },
  ],
  landmarks: [{ position: 0, description: 'foot in the middle of the rug', includesDirection: true }],
};

const arm: RangeMap = {
  regions: [
    { range: new Range(0, 0), description: 'pointing at the knob' },
    { range: new Range(1, 2), description: 'close to the knob' },
    { range: new Range(3, 4), description: 'in reach of a long spark' },
    { range: new Range(5, 10), description: 'too far for a spark', addFurtherOnAway: true },
  ],
  landmarks: [
    { position: 4, description: "at the end of a spark's reach", includesDirection: true },
    { position: 10, description: 'farthest from the knob', includesDirection: false },
  ],
};

/**
 * The first match wins. The assertion hides a miss from the compiler only: 2.5 or 11 lies in no
 * range of the arm, and reading the description of the result would throw.
 */
function getRegion(position: number, regions: readonly Region[]): Region {
  return regions.find(({ range }) => range.contains(Math.abs(position)))!;
}

/**
 * Undefined is the usual answer, as most positions have no landmark.
 */
function getLandmark(position: number, landmarks: readonly Landmark[]): Landmark | undefined {
  return landmarks.find((landmark) => landmark.position === Math.abs(position));
}

const AppendageRangeMap = {
  leg,
  arm,
  getRegion,
  getLandmark,

  getPositionDescription(position: number, regions: readonly Region[]): string {
    return getRegion(position, regions).description;
  },

  getAddFurtherOnAway(position: number, regions: readonly Region[]): boolean {
    return getRegion(position, regions).addFurtherOnAway ?? false;
  },

  getLandmarkIncludesDirection(position: number, landmarks: readonly Landmark[]): boolean {
    return getLandmark(position, landmarks)?.includesDirection ?? false;
  },
};

zapfoot.register('AppendageRangeMap', AppendageRangeMap);
export default AppendageRangeMap;
