// Writes announcements into the page's live regions, which nobody sees and a screen reader reads out. The regions take
// turns, since a reader may drop a text that is replaced too soon, and says nothing when a text replaces itself.
import Emitter from '#pulvo/Emitter';
import timer from '#qorv-core/timer';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import vellarQorv from '#vellar-qorv/vellarQorv';

const REGION_IDS = ['polite-1', 'polite-2', 'polite-3', 'polite-4'];

// Milliseconds that a text stays in its region. Shorter: a screen reader misses it. Longer: someone who reads through
// the page comes upon old news.
const SHOWING_TIME = 200;

class AriaHerald {
  initialized = false;

  /** Null until `initialize`. */
  announcingEmitter: Emitter<[text: string, withClear: boolean]> | null = null;

  /** Of the region that gets the next text. */
  elementIndex = 0;

  /** A region that the page lacks is left out of the turns. */
  initialize(): void {
    const regions = REGION_IDS.flatMap((id) => document.getElementById(id) ?? []);
    this.initialized = true;
    this.announcingEmitter = new Emitter();
    this.announcingEmitter.addListener((text, withClear) => {
      if (regions.length > 0) {
        this.updateLiveElement(regions[this.elementIndex], text, withClear);
        this.elementIndex = (this.elementIndex + 1) % regions.length;
      }
    });
  }

  /** Announces at once. What may come in bursts goes through `utteranceQueue`. */
  announcePolite(text: string, withClear = true): void {
    this.announcingEmitter?.emit(text, withClear);
  }

  /** Formatting tags in the text count as markup, unless it holds any other tag. */
  updateLiveElement(element: HTMLElement, text: string, withClear = true): void {
    if (!this.initialized) {
      return;
    }
    const clear = () => {
      element.textContent = '';
    };
    if (withClear) {
      clear();
    }
    AccessibilityUtil.setTextContent(element, text);
    timer.setTimeout(clear, SHOWING_TIME);
  }
}

const ariaHerald = new AriaHerald();

vellarQorv.register('ariaHerald', ariaHerald);
export default ariaHerald;
