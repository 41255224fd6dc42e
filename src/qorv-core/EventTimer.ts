// Turns a model's time steps into a stream of single events, evenly or randomly spaced. The callback learns how long
// before the end of the step its event fell, so that what it makes can be moved on by that much.
import qorvCore from '#qorv-core/qorvCore';

export interface EventModel {
  /** In the owner's unit of time. Infinity ends the stream. */
  getPeriodBeforeNextEvent(): number;
}

/** Evenly spaced events; `rate` is their number in one unit of time. */
class ConstantEventModel implements EventModel {
  rate = 0;

  constructor(rate: number) {
    this.rate = rate;
  }

  getPeriodBeforeNextEvent(): number {
    return 1 / this.rate;
  }
}

abstract class RandomEventModel {
  rate = 0;

  /** Gives numbers from 0 up to, not including, 1. */
  pseudoRandomNumberSource: () => number;

  constructor(rate: number, pseudoRandomNumberSource: () => number) {
    this.rate = rate;
    this.pseudoRandomNumberSource = pseudoRandomNumberSource;
  }
}

/** Gaps spread evenly between 0 and twice their mean. */
class UniformEventModel extends RandomEventModel implements EventModel {
  getPeriodBeforeNextEvent(): number {
    return (2 * this.pseudoRandomNumberSource()) / this.rate;
  }
}

/** Events that are independent of one another, like the decays in a sample. */
class PoissonEventModel extends RandomEventModel implements EventModel {
  getPeriodBeforeNextEvent(): number {
    return -Math.log(this.pseudoRandomNumberSource()) / this.rate;
  }
}

class EventTimer {
  static readonly ConstantEventModel = ConstantEventModel;
  static readonly UniformEventModel = UniformEventModel;
  static readonly PoissonEventModel = PoissonEventModel;

  eventModel: EventModel;
  eventCallback: (timeSinceEvent: number) => void;
  timeBeforeNextEvent = 0;

  constructor(eventModel: EventModel, eventCallback: (timeSinceEvent: number) => void) {
    this.eventModel = eventModel;
    this.eventCallback = eventCallback;
    this.drawPeriod();
  }

  /** An event at the very end of the step belongs to it. */
  step(dt: number): void {
    let remaining = dt;
    while (remaining >= this.timeBeforeNextEvent) {
      remaining -= this.timeBeforeNextEvent;
      this.drawPeriod();
      this.eventCallback(remaining);
    }
    this.timeBeforeNextEvent -= remaining;
  }

  private drawPeriod(): void {
    const period = this.eventModel.getPeriodBeforeNextEvent();
    if (period < 0) {
      throw new Error(`The time before the next event is negative (${period}): use a rate of 0 or more`);
    }
    this.timeBeforeNextEvent = period;
  }
}

qorvCore.register('EventTimer', EventTimer);
export default EventTimer;
