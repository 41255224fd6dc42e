// What a screen reader says as the value of the leg or the arm: where it is, and its direction when that is news.
import StringUtils from '#qorvcommon/StringUtils';
import AppendageRangeMap, { type RangeMap, type Region } from '#sims/zapfoot/view/AppendageRangeMap';
import zapfoot from '#sims/zapfoot/zapfoot';

/** Toward position 0, or away from it. */
export type MovementDirection = keyof typeof MOVEMENT_DIRECTIONS;

const MOVEMENT_DIRECTIONS = { CLOSER: 'CLOSER', FARTHER: 'FARTHER' } as const;

const PLAIN_TEXTS = { CLOSER: 'closer', FARTHER: 'farther' };
const LANDMARK_TEMPLATES = { CLOSER: 'closer, now {{description}}', FARTHER: 'farther, now {{description}}' };
const FURTHER_AWAY_TEMPLATE = 'farther away, {{description}}';

class AppendageDescriber {
  static readonly MOVEMENT_DIRECTIONS = MOVEMENT_DIRECTIONS;

  readonly rangeMap: RangeMap;
  /** Of the last move. Null if that ended as far from 0 as it began. */
  movementDirection: MovementDirection | null = null;

  constructor(rangeMap: RangeMap) {
    this.rangeMap = rangeMap;
  }

  /** Call it once a move: it remembers the direction. */
  getValueText(position: number, oldPosition: number): string {
    const { regions, landmarks } = this.rangeMap;
    const region = AppendageRangeMap.getRegion(position, regions);
    const { description } = AppendageRangeMap.getLandmark(position, landmarks) ?? region;
    const direction = this.getDirectionDescription(position, oldPosition, description, region);
    return direction.includes(description) ? direction : [direction, description].filter(Boolean).join(', ');
  }

  /** Empty when there is nothing to tell. */
  getDirectionDescription(position: number, oldPosition: number, positionDescription: string, region: Region): string {
    const { regions, landmarks } = this.rangeMap;
    const change = Math.abs(oldPosition) - Math.abs(position);
    const direction = change > 0 ? MOVEMENT_DIRECTIONS.CLOSER : change < 0 ? MOVEMENT_DIRECTIONS.FARTHER : null;
    const lastDirection = this.movementDirection;
    this.movementDirection = direction;

    if (direction === MOVEMENT_DIRECTIONS.FARTHER && AppendageRangeMap.getAddFurtherOnAway(position, regions)) {
      const description = AppendageRangeMap.getPositionDescription(position, regions);
      return StringUtils.fillIn(FURTHER_AWAY_TEMPLATE, { description });
    }
    if (direction === null || direction === lastDirection) {
      return '';
    }
    if (AppendageRangeMap.getLandmarkIncludesDirection(position, landmarks)) {
      return StringUtils.fillIn(LANDMARK_TEMPLATES[direction], { description: positionDescription.toLowerCase() });
    }
    return region.range.getLength() > 0 ? PLAIN_TEXTS[direction] : '';
  }
}

zapfoot.register('AppendageDescriber', AppendageDescriber);
export default AppendageDescriber;
