// The frame-rate meter of the query parameter `profiler`. It times frames from start to start, and writes a line over
// the page: rate, mean time, how many frames took 0, 1, … 29 ms, and the times of the longer ones.
//
//   60 FPS — 17ms/frame — 0,0,…,58,…,0 — 45,33
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';

const FRAMES_PER_REPORT = 60;
const HISTOGRAM_LENGTH = 30;

class Profiler {
  private readonly element = document.createElement('div');

  /** Whole milliseconds, since the last report. */
  private allTimes: number[] = [];
  private frameStartTime = 0;
  private previousFrameStartTime: number | null = null;

  constructor() {
    this.element.id = 'qorvProfiler';
    this.element.style.cssText = 'position:absolute;left:0;top:0;z-index:99999999;color:red';
    document.body.append(this.element);
  }

  static start(sim: Sim): void {
    const profiler = new Profiler();
    sim.frameStartedEmitter.addListener(() => profiler.frameStarted());
    sim.frameEndedEmitter.addListener(() => profiler.frameEnded());
  }

  frameStarted(): void {
    this.frameStartTime = Math.round(performance.now());
  }

  frameEnded(): void {
    if (this.allTimes.length === FRAMES_PER_REPORT) {
      this.element.textContent = report(this.allTimes);
      this.allTimes = [];
    }
    if (this.previousFrameStartTime !== null) {
      this.allTimes.push(this.frameStartTime - this.previousFrameStartTime);
    }
    this.previousFrameStartTime = this.frameStartTime;
  }
}

function report(times: readonly number[]): string {
  const mean = times.reduce((sum, time) => sum + time) / times.length;
  const histogram = Array.from({ length: HISTOGRAM_LENGTH }, (_, ms) => times.filter((time) => time === ms).length);
  const longTimes = times.filter((time) => time >= HISTOGRAM_LENGTH).sort((a, b) => b - a);
  const parts = [`${Math.round(1000 / mean)} FPS`, `${Math.round(mean)}ms/frame`, histogram.join(), longTimes.join()];
  return parts.filter(Boolean).join(' — ');
}

garrow.register('Profiler', Profiler);
export default Profiler;
