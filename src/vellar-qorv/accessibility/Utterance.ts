// One announcement for a screen reader, with the rules by which `utteranceQueue` treats it.
import vellarQorv from '#vellar-qorv/vellarQorv';

/** Of a list, each announcement takes the next text. */
export type Alert = string | readonly string[] | null;

export interface UtteranceOptions {
  alert?: Alert;
  /** Starts a list over when it is used up. Otherwise its last text is repeated. */
  loopAlerts?: boolean;
  /** Asked when the utterance leaves the queue. False drops it. */
  predicate?: () => boolean;
  /** Queueing an utterance removes those of its group that still wait. */
  uniqueGroupId?: string | null;
  /** Milliseconds. The utterance is announced only when it has waited longer. */
  delayTime?: number;
}

class Utterance {
  loopAlerts: boolean;
  predicate: () => boolean;
  uniqueGroupId: string | null;
  delayTime = 0;

  numberOfTimesAlerted = 0;

  /** Milliseconds, summed over all the times that it was queued: it waits for its delay only once. */
  timeInQueue = 0;

  private _alert: Alert;

  constructor({
    alert = null,
    loopAlerts = false,
    predicate = () => true,
    uniqueGroupId = null,
    delayTime = 0,
  }: UtteranceOptions = {}) {
    this._alert = alert;
    this.loopAlerts = loopAlerts;
    this.predicate = predicate;
    this.uniqueGroupId = uniqueGroupId;
    this.delayTime = delayTime;
  }

  set alert(alert: Alert) {
    this._alert = alert;
  }

  /** The text to announce now, which counts as announced. Null where there is none. */
  getTextToAlert(): string | null {
    const texts = typeof this._alert === 'string' ? [this._alert] : (this._alert ?? []);
    const count = this.numberOfTimesAlerted++;
    return texts[this.loopAlerts ? count % texts.length : Math.min(count, texts.length - 1)] ?? null;
  }

  /** Starts a list over. */
  reset(): void {
    this.numberOfTimesAlerted = 0;
  }
}

vellarQorv.register('Utterance', Utterance);
export default Utterance;
