// One frame of a simulation: layout if due, then time, the shown screen's model and view, and the display.
import garrow from '#garrow/garrow';
import type Sim from '#garrow/Sim';
import timer from '#qorv-core/timer';

/** `elapsed` is in seconds of the clock. */
export default function stepFrame(sim: Sim, elapsed: number): void {
  const query = qorv.brolt.queryParameters!;
  sim.frameStartedEmitter.emit();
  sim.frameCounter++;
  if (sim.resizePending) {
    sim.resizeToWindow();
  }
  fuzz(sim);

  // Read only now, since the random input may have changed it.
  const screen = sim.getSelectedScreen();
  const dt = Math.min(elapsed * query.speed, screen?.maxDT || Infinity);
  garrow.elapsedTime += 1000 * dt;
  timer.emit(dt);
  if (dt !== 0) {
    screen?.model.step?.(dt);
  }
  screen?.view.step?.(dt);
  sim.display.updateDisplay(dt);

  sim.frameEndedEmitter.emit();
  if (query.memoryLimit) {
    sim.memoryMonitor.measure();
  }
}

function fuzz({ inputFuzzer, keyboardFuzzer }: Sim): void {
  const query = qorv.brolt.queryParameters!;
  const withMouse = query.fuzz || query.fuzzMouse;
  const withTouch = query.fuzz || query.fuzzTouch;
  if (withMouse || withTouch) {
    inputFuzzer.fuzzEvents(query.fuzzRate, withMouse, withTouch, query.fuzzPointers);
  }
  if (query.fuzzBoard) {
    keyboardFuzzer.fuzzBoardEvents();
  }
}
