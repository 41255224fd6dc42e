// The page's one queue of announcements. It hands the herald one text a step, so that a screen reader is not flooded,
// and steps with the `timer`, so that it stands still when the simulation does.
import Fennick from '#fennick/Fennick';
import QorvioObject from '#fennick/QorvioObject';
import timer, { type StepListener } from '#qorv-core/timer';
import type { Alertable } from '#vellar-qorv/accessibility/AlertableDef';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import vellarQorv from '#vellar-qorv/vellarQorv';
import { UtteranceQueueIO } from '#vellar-qorv/wrapperTypes';

class UtteranceQueue extends QorvioObject {
  /** Front first. */
  queue: Utterance[] = [];

  /** While muted, utterances leave the queue as always, unspoken. */
  muted = false;

  /** While disabled, the queue takes nothing, and what is in it waits. */
  enabled = true;

  private _initialized = false;
  private _stepInterval = 500;
  private _intervalCallback: StepListener | null = null;

  /** Starts the queue. Until then, as on a page without accessibility, it takes nothing. */
  initialize(): void {
    this._initialized = true;
    this.setStepInterval(this._stepInterval);
    this.initializeQorvioObject(null, {
      fennick: Fennick.rootFennick.createFennick('utteranceQueue'),
      qorvioType: UtteranceQueueIO,
      qorvioState: false,
    });
  }

  /** A number is queued as its text, and a list entry by entry. */
  addToBack(alertable: Alertable): void {
    for (const utterance of this.admit(alertable)) {
      this.clearUtteranceGroup(utterance.uniqueGroupId);
      this.queue.push(utterance);
    }
  }

  addToBackIfDefined(alertable?: Alertable | null): void {
    if (alertable !== null && alertable !== undefined) {
      this.addToBack(alertable);
    }
  }

  addToFront(alertable: Alertable): void {
    for (const utterance of this.admit(alertable).reverse()) {
      this.clearUtteranceGroup(utterance.uniqueGroupId);
      this.queue.unshift(utterance);
    }
  }

  clearUtteranceGroup(groupId: string | null): void {
    if (groupId) {
      this.queue = this.queue.filter(({ uniqueGroupId }) => uniqueGroupId !== groupId);
    }
  }

  clear(): void {
    this.queue = [];
  }

  stepQueue(): void {
    if (this.enabled) {
      for (const utterance of this.queue) {
        utterance.timeInQueue += this._stepInterval;
      }
      this.next();
    }
  }

  /** Announces the first utterance that has waited longer than its delay. Those before it keep their places. */
  next(): void {
    const index = this.queue.findIndex(({ timeInQueue, delayTime }) => timeInQueue > delayTime);
    if (index < 0) {
      return;
    }
    const [utterance] = this.queue.splice(index, 1);
    const text = !this.muted && utterance.predicate() && utterance.getTextToAlert();
    if (text) {
      ariaHerald.announcePolite(text);
    }
  }

  setMuted(muted: boolean): void {
    this.muted = muted;
  }

  getMuted(): boolean {
    return this.muted;
  }

  setEnabled(enabled: boolean): void {
    this.enabled = enabled;
  }

  getEnabled(): boolean {
    return this.enabled;
  }

  /** Also starts the stepping, or starts it anew. */
  setStepInterval(milliseconds: number): void {
    this._stepInterval = milliseconds;
    if (this._intervalCallback) {
      timer.clearInterval(this._intervalCallback);
    }
    this._intervalCallback = timer.setInterval(() => this.stepQueue(), milliseconds);
  }

  getStepInterval(): number {
    return this._stepInterval;
  }

  get stepInterval(): number {
    return this.getStepInterval();
  }

  set stepInterval(milliseconds: number) {
    this.setStepInterval(milliseconds);
  }

  /** The utterances to insert: none while the queue takes nothing. */
  private admit(alertable: Alertable): Utterance[] {
    const items = this._initialized && this.enabled ? [alertable].flat() : [];
    return items.map((item) => (item instanceof Utterance ? item : new Utterance({ alert: String(item) })));
  }
}

const utteranceQueue = new UtteranceQueue();

vellarQorv.register('utteranceQueue', utteranceQueue);
export default utteranceQueue;
