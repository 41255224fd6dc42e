// A simulation's start-up. Each model and each view is made in a timeout of its own, so that the browser can draw the
// progress bar between them. Then the scene is put together, the first frame drawn, and the splash taken away.
import Profiler from '#garrow/Profiler';
import type Sim from '#garrow/Sim';
import tellParent from '#garrow/tellParent';

// Milliseconds: the pauses before all steps together, and the one in which the full bar is seen.
const STEP_PAUSES = 30;
const LAST_PAUSE = 25;

const PROGRESS_BAR_WIDTH = 273;
const PROGRESS_AFTER_FIRST_STEP = 0.25;

export default function startSim(sim: Sim): void {
  const steps = sim.screens.flatMap((screen) => [
    () => screen.initializeModel(),
    () => screen.initializeView(sim.name, sim.screens.length),
  ]);
  const pause = STEP_PAUSES / steps.length;

  const run = (index: number) => {
    steps[index]();
    showProgress(index / (steps.length - 1));
    if (index + 1 < steps.length) {
      setTimeout(() => run(index + 1), pause);
    } else {
      setTimeout(() => beginFrames(sim), LAST_PAUSE);
    }
  };
  setTimeout(() => run(0), pause);
}

/** `fraction` is 0 after the first step, and 1 after the last. */
function showProgress(fraction: number): void {
  const width = PROGRESS_BAR_WIDTH * (PROGRESS_AFTER_FIRST_STEP + (1 - PROGRESS_AFTER_FIRST_STEP) * fraction);
  document.getElementById('progressBarForeground')?.setAttribute('width', `${width}`);
}

function beginFrames(sim: Sim): void {
  const query = qorv.brolt.queryParameters!;
  sim.finishInit();
  if (query.profiler) {
    Profiler.start(sim);
  }
  sim.runAnimationLoop();
  if (query.postMessageOnLoad) {
    tellParent(JSON.stringify({ type: 'load', url: location.href }));
  }
  globalThis.qorvSplashScreen?.dispose();
  sim.endedSimConstructionEmitter.emit();
}
