// Tells a screen reader what a balloon does, as it happens. Each text about its movement replaces the one that still
// waits, or rubbing would fill the queue for minutes.
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import type BalloonDescriber from '#sims/frizwell/view/describers/BalloonDescriber';
import type BalloonLocationDescriber from '#sims/frizwell/view/describers/BalloonLocationDescriber';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

// Seconds between two reports of one flight.
const REPORT_INTERVAL = 2;

class BalloonAnnouncer {
  private readonly balloon: BalloonModel;
  private readonly movement: BalloonLocationDescriber;
  private readonly groupId: string;

  /** It was let go or has flown, and where it rests has not been told yet. */
  private owesStop = false;
  private timeToReport = 0;

  constructor(describer: BalloonDescriber) {
    const { balloonModel: balloon, movementDescriber: movement } = describer;
    this.balloon = balloon;
    this.movement = movement;
    this.groupId = `${describer.accessibleName} moves`;

    balloon.directionProperty.lazyLink((direction) => direction && this.say(movement.getDirectionChangedDescription()));
    balloon.playAreaLandmarkProperty.lazyLink((landmark) => {
      if (landmark && balloon.isDraggedProperty.value && !balloon.isHeldByKeys) {
        this.say(movement.getLandmarkDragDescription());
      }
    });
    balloon.isDraggedProperty.lazyLink((isDragged) => {
      this.owesStop = !isDragged;
      this.timeToReport = 0;
    });
    balloon.isVisibleProperty.lazyLink(() => {
      this.forgetMovement();
      const alert = describer.getVisibilityChangedDescription();
      utteranceQueue.addToBack(new Utterance({ alert, uniqueGroupId: `${describer.accessibleName} shows` }));
    });
    balloon.resetEmitter.addListener(() => this.forgetMovement());
  }

  announceKeyMove(): void {
    this.say(this.movement.getKeyboardMovementAlert());
  }

  /** After the model's step. */
  step(dt: number): void {
    if (this.balloon.isFlying()) {
      this.owesStop = true;
      this.timeToReport -= dt;
      if (this.timeToReport <= 0) {
        this.timeToReport = REPORT_INTERVAL;
        this.say(this.movement.getContinuousReleaseDescription());
      }
    } else if (this.owesStop && this.balloon.isVisibleProperty.value) {
      this.owesStop = false;
      this.timeToReport = 0;
      this.say(this.movement.getMovementStopsDescription());
    }
  }

  private say(alert: string | null): void {
    if (alert) {
      utteranceQueue.addToBack(new Utterance({ alert, uniqueGroupId: this.groupId }));
    }
  }

  private forgetMovement(): void {
    this.owesStop = false;
    this.timeToReport = 0;
    utteranceQueue.clearUtteranceGroup(this.groupId);
  }
}

export default BalloonAnnouncer;
