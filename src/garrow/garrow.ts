// The namespace of the simulation frame: start-up, screens, navigation bar, menu and dialogs. Beside the registry it
// holds what a running simulation shares with everything on its page.
import type ScreenshotGenerator from '#garrow/ScreenshotGenerator';
import type Sim from '#garrow/Sim';
import type Random from '#mox/Random';
import type BooleanProperty from '#pulvo/BooleanProperty';
import Namespace from '#qorv-core/Namespace';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';

interface PageState {
  // Set by `SimLauncher`.
  launchCalled?: boolean;
  /** There once the pictures have loaded. In the playback mode, whoever drives the page calls it. */
  launchSimulation?(): void;
  /** Seeded by the query parameter `randomSeed`. It is there before any model is made. */
  random: Random;

  // Set by `Sim`.
  /** Simulated milliseconds: the sum of all time steps. */
  elapsedTime: number;
  /** While true, only calls from outside launch, step and resize the simulation. Fixed once the `Sim` is made. */
  playbackModeEnabledProperty: BooleanProperty;
  sim: Sim;
  rootNode: Node;
  display: Display;

  /** For the capture script of a page that embeds the simulation. */
  ScreenshotGenerator: typeof ScreenshotGenerator;
}

const garrow = new Namespace('garrow') as Namespace & PageState;

declare global {
  interface Qorv {
    garrow: typeof garrow;
  }
}

export default garrow;
