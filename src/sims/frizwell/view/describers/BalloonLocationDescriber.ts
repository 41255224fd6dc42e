// Where a balloon is and how it moves, in words. `BalloonAnnouncer` decides when they are spoken.
import StringUtils from '#qorvcommon/StringUtils';
import strings from '#sims/frizwell/FRZWA11yStrings';
import frizwell from '#sims/frizwell/frizwell';
import type { BalloonDirection } from '#sims/frizwell/model/BalloonDirectionEnum';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import type FrizwellModel from '#sims/frizwell/model/FrizwellModel';
import PlayAreaMap from '#sims/frizwell/model/PlayAreaMap';
import type WallModel from '#sims/frizwell/model/WallModel';
import WallDescriber from '#sims/frizwell/view/describers/WallDescriber';

const { fillIn } = StringUtils;

// Units a millisecond: between the speeds of an arrow key with Shift and without.
const FAST_DRAG = 0.09;

// From this share of a column or row on, a key move is told by where it leads.
const PROGRESS_WHEN_FAST = 0.66;
/**
 * Lower than for a fast move: at x 777, heading right, a slow move already tells "Closer to the
 * wall." and a fast one still tells the place.
 */
const PROGRESS_WHEN_SLOW = 0.5;

/**
 * Reads the model at each call and remembers nothing, so a text is true for the moment it is asked
 * for. Smaller phrases are built first, and `sentence` or a pattern makes them whole.
 */
class BalloonLocationDescriber {
  readonly model: FrizwellModel;
  readonly wall: WallModel;
  readonly balloonModel: BalloonModel;
  readonly accessibleName: string;

  constructor(model: FrizwellModel, balloonModel: BalloonModel, accessibleName: string) {
    this.model = model;
    this.wall = model.wall;
    this.balloonModel = balloonModel;
    this.accessibleName = accessibleName;
  }

  getPreposition(): string {
    const balloon = this.balloonModel;
    const { near, veryClose, at, on } = strings.prepositions;
    // The order decides: near comes before very close, and both before touching. Being near the
    // wall counts only while the wall is shown.
    if ((balloon.nearWall() && this.wall.isVisibleProperty.value) || balloon.nearSweater() || balloon.nearRightEdge()) {
      return near;
    }
    if (balloon.veryCloseToObject()) {
      return veryClose;
    }
    // What is left are the wall, the center and the left edge, which take "at", and the open
    // columns, which take "on": "on the right side of the room".
    const isInCenter = balloon.playAreaColumnProperty.value === 'CENTER_PLAY_AREA';
    return balloon.touchingWall() || isInCenter || balloon.atLeftEdge() ? at : on;
  }

  /** "near the wall, high up" */
  getOnLocationDescription(): string {
    return fillIn(strings.onLocation, {
      preposition: this.getPreposition(),
      column: strings.columns[this.balloonModel.playAreaColumnProperty.value],
      row: this.getLocationDescriptionWithoutOverlap(),
    });
  }

  /** The height alone, for a sentence about another thing: "high up". */
  getLocationDescriptionWithoutOverlap(): string {
    return strings.rows[this.balloonModel.playAreaRowProperty.value];
  }

  /** "sticking at the wall, high up" */
  getAttractiveStateAndLocationDescription(): string {
    const location = this.getOnLocationDescription();
    // Sticking is put before the place, so the phrase still fits into the same sentences.
    return this.balloonModel.isSticking() ? fillIn(strings.sticking, { location }) : location;
  }

  /** A whole sentence. */
  getAttractiveStateAndLocationDescriptionWithLabel(): string {
    const location = this.getAttractiveStateAndLocationDescription();
    return fillIn(strings.locationWithLabel, { balloonLabel: this.accessibleName, location });
  }

  getReleaseDirectionDescription(direction: BalloonDirection): string {
    return strings.directions[direction];
  }

  getDraggingDirectionDescription(direction: BalloonDirection): string {
    return sentence(strings.directions[direction]);
  }

  /** Null at a landmark that the balloon only passes on its way to the next. */
  getLandmarkDragDescription(): string | null {
    // May be null. Then neither test below holds and the place is told; the announcer asks only
    // when there is a landmark.
    const landmark = this.balloonModel.playAreaLandmarkProperty.value;
    const isLeavingSweater = landmark === 'AT_NEAR_SWEATER' && this.balloonModel.movingRight();
    // At such a speed the wall or edge itself comes next and will be told. At x 820, 0.2 gives
    // null and 0.05 gives "Very close to the wall, at middle height."
    const isAboutToArrive =
      (landmark === 'AT_VERY_CLOSE_TO_WALL' || landmark === 'AT_VERY_CLOSE_TO_RIGHT_EDGE') &&
      this.dragSpeed > FAST_DRAG;
    return isLeavingSweater || isAboutToArrive ? null : sentence(this.getAttractiveStateAndLocationDescription());
  }

  getKeyboardMovementAlert(): string {
    const progress = this.balloonModel.getProgressThroughRegion();
    // Both comparisons with the speed are strict, so at exactly 0.09 the place is told, however
    // far along the balloon is.
    const isFarAlong =
      (this.dragSpeed > FAST_DRAG && progress >= PROGRESS_WHEN_FAST) ||
      (this.dragSpeed < FAST_DRAG && progress >= PROGRESS_WHEN_SLOW);
    // A diagonal move heads for two goals at once, so it is told by its place.
    return isFarAlong && !this.balloonModel.movingDiagonally()
      ? this.getPlayAreaDragProgressDescription()
      : sentence(this.getAttractiveStateAndLocationDescription());
  }

  /** For a balloon that moves along an axis. */
  getPlayAreaDragProgressDescription(): string {
    return sentence(fillIn(strings.progressTowards, { object: this.getGoal() }));
  }

  getContinuousReleaseDescription(): string {
    // The name is needed only to tell two balloons apart: "Flies left." or "Yellow balloon flies
    // left."
    const pattern = this.balloonModel.other.isVisibleProperty.value ? strings.releaseWithOther : strings.releaseAlone;
    const direction = this.getReleaseDirectionDescription(this.direction);
    const movementDirection = fillIn(pattern, { balloonLabel: this.accessibleName, direction });
    // Between landmarks the direction is enough. At one, the place follows: "Flies left. Now near
    // the sweater, at middle height."
    return this.balloonModel.playAreaLandmarkProperty.value
      ? fillIn(strings.releaseAtLandmark, { movementDirection, landmark: this.getOnLocationDescription() })
      : movementDirection;
  }

  getDirectionChangedDescription(): string {
    // While it is dragged the user knows which balloon moves, so the direction alone makes the
    // sentence.
    if (this.balloonModel.isDraggedProperty.value) {
      return this.getDraggingDirectionDescription(this.direction);
    }
    return fillIn(this.model.bothBalloonsVisible() ? strings.turnWithOther : strings.turnAlone, {
      balloon: this.accessibleName,
      direction: this.getReleaseDirectionDescription(this.direction),
    });
  }

  getMovementStopsDescription(): string {
    const location = this.getAttractiveStateAndLocationDescriptionWithLabel();
    const hasWall = this.wall.isVisibleProperty.value;
    // The wall's electrons are told of only when they can be seen, which takes both 'all' and a
    // visible wall. Otherwise the sentence about the place is the whole text.
    if (this.model.showChargesProperty.value !== 'all' || !hasWall) {
      return location;
    }
    // At a visible wall a neutral balloon gets the text that the electrons stay in place, and one
    // that induces a charge the text that it pushes them.
    const inducedCharge = this.balloonModel.inducingChargeProperty.value
      ? WallDescriber.getInducedChargeDescription(this.balloonModel, this.accessibleName, hasWall)
      : WallDescriber.getNoChangeDescription(this.getLocationDescriptionWithoutOverlap());
    return fillIn(strings.stopWithWallCharges, { location, inducedCharge });
  }

  /**
   * In units a millisecond, as `FAST_DRAG` is, and without regard to direction.
   */
  private get dragSpeed(): number {
    return this.balloonModel.dragVelocityProperty.value.magnitude();
  }

  /** Only a balloon that has moved is asked how it moves. */
  private get direction(): BalloonDirection {
    // The `!` is for the type alone and checks nothing when it runs, so callers must ask only
    // after a first move.
    return this.balloonModel.directionProperty.value!;
  }

  private getGoal(): string {
    const { center, leftSide, wall, rightEdge, top, bottom } = strings.goals;
    // Negative left of the center. At x 590 a move to the left leads to the center, and at x 450
    // to the left side.
    const x = this.balloonModel.center.x - PlayAreaMap.X_LOCATIONS.AT_CENTER_PLAY_AREA;
    // Grows downward, so a balloon with a positive value is below the center and reaches it by
    // going up.
    const y = this.balloonModel.center.y - PlayAreaMap.Y_LOCATIONS.AT_CENTER_PLAY_AREA;
    switch (this.direction) {
      case 'LEFT':
        return x > 0 ? center : leftSide;
      case 'RIGHT':
        // With the wall hidden, the room goes on to its right edge, and that is the goal.
        return x < 0 ? center : this.wall.isVisibleProperty.value ? wall : rightEdge;
      case 'UP':
        return y > 0 ? center : top;
      // Down. Diagonal directions would end here too, so `getKeyboardMovementAlert` keeps them
      // out.
      default:
        return y < 0 ? center : bottom;
    }
  }
}

function sentence(words: string): string {
  // Needs at least one character, as an empty text has no first letter to raise. The pattern adds
  // the full stop: "near the wall" becomes "Near the wall."
  return fillIn(strings.statement, { statement: words[0].toUpperCase() + words.slice(1) });
}

frizwell.register('BalloonLocationDescriber', BalloonLocationDescriber);
export default BalloonLocationDescriber;
