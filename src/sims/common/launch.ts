// Starts a page. This is all that its `main.ts` does:
//
//   launch(() => [new Screen(() => new VoltixModel(), (model) => new VoltixScreenView(model))]);
//
// Title and credits are those of its `page.json`. A page that has sounds starts through `launchWithSound`.
import type Screen from '#garrow/Screen';
import Sim, { type SimOptions } from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import KeyboardHelp from '#sims/common/KeyboardHelp';
import type Node from '#vellar/nodes/Node';

/** Without a `keyboardHelpNode` the page gets a help for the kinds of controls that its screens have. */
export interface LaunchOptions extends Omit<SimOptions, 'optionsNode'> {
  /** Makes the content of the Options dialog. */
  optionsNode?(): Node;
  /** Called when all models and views are there. */
  onStarted?(sim: Sim): void;
}

/** Everything is made when the page's pictures and fonts have loaded, so that icons and texts can be measured. */
export default function launch(
  createScreens: () => readonly Screen[],
  { onStarted, optionsNode: createOptionsNode, ...options }: LaunchOptions = {},
): void {
  SimLauncher.launch(() => {
    const { strings, titleKey } = qorv.brolt;
    // Before the screens, whose colors it may choose.
    const optionsNode = createOptionsNode?.();
    const sim: Sim = new Sim(strings!.get!(titleKey!)!, createScreens(), {
      accessibility: true,
      keyboardHelpNode: () => new KeyboardHelp(sim.screens.flatMap(({ view }) => KeyboardHelp.topicsOf(view))),
      optionsNode,
      ...options,
    });
    sim.endedSimConstructionEmitter.addListener(() => onStarted?.(sim));
    sim.start();
  });
}
