// Plays a log of input and frames through a simulation, one frame of the log in each of the browser's, and then shows
// in the simulation's place how fast that went. A log is data from outside: no text of it is ever run.
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';
import Vector2 from '#mox/Vector2';
import { type DOMEventRecord, deserializeDomEvent } from '#vellar/input/domEventRecords';
import type Input from '#vellar/input/Input';

const MOUSE_NAMES = ['mouseDown', 'mouseUp', 'mouseMove', 'mouseOver', 'mouseOut'] as const;
const TOUCH_NAMES = ['touchStart', 'touchEnd', 'touchMove', 'touchCancel'] as const;
const PEN_NAMES = ['penStart', 'penEnd', 'penMove', 'penCancel'] as const;
const CONTACT_NAMES = [...TOUCH_NAMES, ...PEN_NAMES];

export interface FrameEntry {
  /** In seconds. */
  dt: number;
}

export interface InputEntry {
  /** The entry point of `Input`. */
  name: (typeof MOUSE_NAMES | typeof CONTACT_NAMES)[number] | 'wheel';
  /** Of a finger or pen. */
  id?: number;
  /** In the display's frame. The wheel has none. */
  point?: { x: number; y: number };
  event: DOMEventRecord;
}

export type LogEntry = FrameEntry | InputEntry;

class PlaybackSim {
  readonly sim: Sim;
  readonly dataLog: readonly LogEntry[];

  /** In milliseconds of `Date.now`; 0 until the first pass. */
  playbackStartTime = 0;
  playbackIndex = 0;
  playbackFrameCount = 0;

  constructor(sim: Sim, log: readonly LogEntry[]) {
    this.sim = sim;
    this.dataLog = log;
  }

  /** The simulation's loop hands over at its next frame, and never runs again. */
  start(): void {
    this.sim.boundRunAnimationLoop = () => this.playbackAnimationLoop();
  }

  /** Plays up to and including the next frame. The pass after the last entry shows the results. */
  playbackAnimationLoop(): void {
    const { sim, dataLog } = this;
    this.playbackStartTime ||= Date.now();
    if (this.playbackIndex >= dataLog.length) {
      this.showResults();
      return;
    }

    // First, so that an entry whose listener throws is not the last.
    requestAnimationFrame(sim.boundRunAnimationLoop);
    while (this.playbackIndex < dataLog.length) {
      const index = this.playbackIndex++;
      const entry: Partial<FrameEntry & InputEntry> = dataLog[index] ?? {};
      if (isNumber(entry.dt) && entry.dt >= 0) {
        this.playbackFrameCount++;
        sim.stepSimulation(entry.dt);
        return;
      }
      if (!playInput(sim.display._input!, entry)) {
        console.warn(`Entry ${index} of the log is neither a frame nor an input event, and is skipped`);
      }
    }
  }

  private showResults(): void {
    const elapsed = Date.now() - this.playbackStartTime;
    const frames = this.playbackFrameCount;
    const describeRate = (rate: number) => (frames > 0 && elapsed > 0 ? rate : 0).toFixed(1);
    const lines = [
      `Approximate frames per second: ${describeRate((1000 * frames) / elapsed)}`,
      `Average time per frame (ms/frame): ${describeRate(elapsed / frames)}`,
      `Elapsed time: ${elapsed}ms`,
      `Number of frames: ${frames}`,
    ];
    const create = (tagName: string, textContent: string) =>
      Object.assign(document.createElement(tagName), { textContent });

    // The display listens to the whole window, and would go on taking presses unseen.
    this.sim.activeProperty.value = false;
    document.body.replaceChildren(create('h1', 'Performance results:'), ...lines.map((line) => create('p', line)));
    Object.assign(document.body.style, { background: '#fff', font: '16px sans-serif', textAlign: 'center' });
  }
}

/** False, and nothing is played, if the entry lacks what its entry point takes. */
function playInput(input: Input, { name, id, point, event: record }: Partial<InputEntry>): boolean {
  if (typeof record !== 'object' || record === null) {
    return false;
  }
  const event = deserializeDomEvent(record);
  const place = point && isNumber(point.x) && isNumber(point.y) && new Vector2(point.x, point.y);
  const mouseName = MOUSE_NAMES.find((known) => known === name);
  const contactName = CONTACT_NAMES.find((known) => known === name);

  if (name === 'wheel') {
    input.wheel(event as WheelEvent);
  } else if (mouseName && place) {
    input[mouseName](place, event as MouseEvent);
  } else if (contactName && place && isNumber(id)) {
    input[contactName](id, place, event);
  } else {
    return false;
  }
  return true;
}

function isNumber(value: unknown): value is number {
  return Number.isFinite(value);
}

garrow.register('PlaybackSim', PlaybackSim);
export default PlaybackSim;
