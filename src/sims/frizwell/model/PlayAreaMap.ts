// The room's columns and rows, by which the place of a balloon's center is told. A range holds its start, not its end.
// The outer ones reach past where a center can be: else a balloon that touches the wall would be "closer to the wall".
import Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import frizwell from '#sims/frizwell/frizwell';

export type Column = keyof typeof COLUMN_RANGES;
export type Row = keyof typeof ROW_RANGES;
export type Landmark = `AT_${Column}`;

const COLUMN_RANGES = {
  LEFT_EDGE: new Range(0, 70),
  LEFT_SWEATER: new Range(70, 170),
  RIGHT_SWEATER: new Range(170, 320),
  VERY_CLOSE_TO_SWEATER: new Range(320, 380),
  NEAR_SWEATER: new Range(380, 440),
  CENTER_PLAY_AREA: new Range(440, 584),
  RIGHT_PLAY_AREA: new Range(584, 744),
  NEAR_WALL: new Range(744, 804),
  VERY_CLOSE_TO_WALL: new Range(804, 844),
  WALL: new Range(844, 884),
  NEAR_RIGHT_EDGE: new Range(884, 944),
  VERY_CLOSE_TO_RIGHT_EDGE: new Range(944, 1024),
};

const ROW_RANGES = {
  TOP: new Range(0, 85),
  UPPER_PLAY_AREA: new Range(85, 205),
  CENTER_PLAY_AREA: new Range(205, 335),
  LOWER_PLAY_AREA: new Range(335, 455),
  BOTTOM: new Range(455, 540),
};

const COLUMNS = Object.keys(COLUMN_RANGES) as Column[];
const ROWS = Object.keys(ROW_RANGES) as Row[];
const WALL_COLUMNS: readonly Column[] = ['NEAR_WALL', 'VERY_CLOSE_TO_WALL', 'WALL'];
const COLUMNS_WITHOUT_LANDMARK: readonly Column[] = ['LEFT_SWEATER', 'RIGHT_SWEATER', 'RIGHT_PLAY_AREA'];

const PlayAreaMap = {
  BOUNDS: new Bounds2(0, 0, 1024, 540),
  COLUMN_RANGES,
  ROW_RANGES,
  X_LOCATIONS: { AT_CENTER_PLAY_AREA: 512 },
  Y_LOCATIONS: { AT_CENTER_PLAY_AREA: 270 },

  getColumn(x: number, hasWall: boolean): Column {
    const column = COLUMNS.find((name) => x < COLUMN_RANGES[name].max) ?? 'VERY_CLOSE_TO_RIGHT_EDGE';
    return !hasWall && WALL_COLUMNS.includes(column) ? 'RIGHT_PLAY_AREA' : column;
  },

  getRow(y: number): Row {
    return ROWS.find((name) => y < ROW_RANGES[name].max) ?? 'BOTTOM';
  },

  getLandmark(column: Column): Landmark | null {
    return COLUMNS_WITHOUT_LANDMARK.includes(column) ? null : `AT_${column}`;
  },
};

frizwell.register('PlayAreaMap', PlayAreaMap);
export default PlayAreaMap;
