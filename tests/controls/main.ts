// Every component on one page, to be tried by hand. Tests play it through `tests/support/openControls.ts`.
import timer from '#qorv-core/timer';
import PlainPopupHost from '#tests/support/PlainPopupHost';
import closeOnEscape from '#trell/closeOnEscape';
import popupHost from '#trell/popupHost';
import Board from './Board.ts';
import { SECTIONS } from './contents.ts';
import fuzz, { type FuzzReport } from './fuzz.ts';
import type { Exhibit } from './Section.ts';

class ControlsPage {
  readonly host = new PlainPopupHost();
  readonly display = this.host.display;

  /** While it is true, time passes only by `step`. */
  isPaused = false;

  readonly board: Board;

  constructor() {
    document.title = 'Trell controls';
    document.body.style.cssText = 'margin: 0; overflow: hidden';
    document.body.append(this.display.domElement);

    // Set before the board is built, because `Board` creates the controls, dialogs included, in
    // its constructor.
    popupHost.current = this.host;
    closeOnEscape(this.host, this.host.popupLayer);
    this.host.resize(innerWidth, innerHeight);
    this.board = new Board(SECTIONS);
    this.host.view.addChild(this.board);
    // Needs the board, whose size sets the scale; the resize above had just the window's size to
    // go by.
    this.fitWindow();
    addEventListener('resize', () => this.fitWindow());

    this.display.initializeEvents();
    this.display.updateOnRequestAnimationFrame((dt) => {
      if (!this.isPaused) {
        timer.emit(dt);
      }
    });
  }

  get(name: string): Exhibit {
    const exhibit = this.board.exhibits.get(name);
    if (!exhibit) {
      throw new Error(`the page has no control "${name}"`);
    }
    return exhibit;
  }

  /**
   * Emits the time before the display update, so that what timer listeners change is drawn in the
   * same call. It works whether or not the page is paused.
   */
  step(seconds: number): void {
    timer.emit(seconds);
    this.display.updateDisplay();
  }

  fuzz(seed: number, events: number): FuzzReport {
    return fuzz(this.host, this.board, seed, events);
  }

  private fitWindow(): void {
    // The tighter side decides, and the board is not enlarged: a window 716 wide gives 716 / 1432
    // = 0.5 at most.
    const scale = Math.min(1, innerWidth / this.board.width, innerHeight / this.board.height);
    this.host.resize(innerWidth, innerHeight, scale);
  }
}

/**
 * Importing the module builds the page, and all importers share this one instance.
 */
export default new ControlsPage();
