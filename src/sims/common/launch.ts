// Starts a page. This is all that its `main.ts` does:
//
//   launch(() => [new Screen(() => new VoltixModel(), (model) => new VoltixScreenView(model))]);
//
// Title and credits are those of its `page.json`. A page that has sounds starts through `launchWithSound`.
import type Screen from '#garrow/Screen';
import Sim, { type SimOptions } from '#garrow/Sim';
import SimLauncher from '#garrow/SimLauncher';
import KeyboardHelp from '#sims/common/KeyboardHelp';

/** Without a `keyboardHelpNode` the page gets a help for the kinds of controls that its screens have. */
export interface LaunchOptions extends SimOptions {
  /** Called when all models and views are there. */
  onStarted?(sim: Sim): void;
}

/** The screens are made when the page's pictures have loaded, so that their icons can be measured. */
export default function launch(
  createScreens: () => readonly Screen[],
  { onStarted, ...options }: LaunchOptions = {},
): void {
  SimLauncher.launch(() => {
    const { strings, titleKey } = qorv.brolt;
    const sim: Sim = new Sim(strings!.get!(titleKey!)!, createScreens(), {
      accessibility: true,
      keyboardHelpNode: () => new KeyboardHelp(sim.screens.flatMap(({ view }) => KeyboardHelp.topicsOf(view))),
      ...options,
    });
    sim.endedSimConstructionEmitter.addListener(() => onStarted?.(sim));
    sim.start();
  });
}
