// Tells a student who cannot see it what each move of the magnet has done, and where the magnet is if that is news.
import type InduxaModel from '#sims/induxa/model/InduxaModel';
import describeMagnet from '#sims/induxa/view/describeMagnet';
import describePulse from '#sims/induxa/view/describePulse';
import Utterance from '#vellar-qorv/accessibility/Utterance';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

class MagnetAnnouncer {
  private readonly model: InduxaModel;
  /** The sentence about the place that was last spoken, and not only queued. */
  private toldPlace = '';

  constructor(model: InduxaModel) {
    this.model = model;
    model.pulseEndedEmitter.addListener((peaks) => this.announcePulse(peaks));
  }

  /** For a caller that speaks it at once. */
  tellPlace(): string {
    this.toldPlace = describeMagnet(this.model);
    return this.toldPlace;
  }

  reset(): void {
    this.toldPlace = '';
  }

  private announcePulse(peaks: readonly number[]): void {
    const pulse = describePulse(peaks);
    const place = describeMagnet(this.model);
    // In one announcement, since a second one may cut off the first; and none while the magnet moves on.
    const alert = place === this.toldPlace ? pulse : `${pulse} ${place}`;
    const predicate = () => {
      const isSpoken = this.model.voltageProperty.value === 0;
      if (isSpoken) {
        this.toldPlace = place;
      }
      return isSpoken;
    };
    utteranceQueue.addToBack(new Utterance({ alert, predicate, uniqueGroupId: 'pulse' }));
  }
}

export default MagnetAnnouncer;
