// A page names its busiest states in `bench/sims/<stem>.ts`. The benchmark times them, and `look` shows them.
import { existsSync } from 'node:fs';
import { rolldown } from 'rolldown';
import assets from '#brolt/build/assets';
import type SimDriver from '#tests/support/sims/SimDriver';

/** Keeps a state going, such as by `sim.hand.moveTo(point, 0)`. It is called before each frame, and passes no time. */
export type EachFrame = (seconds: number) => Promise<unknown>;

/** Leads a fresh page, which shows its first screen, into the state. */
export type BusyState = (sim: SimDriver) => Promise<EachFrame | undefined> | Promise<void>;

/** The file's default export, by name. The first is the guide's picture, unless the file exports a `guidePicture`. */
export type BusyStates = Record<string, BusyState>;

const AT_START: BusyStates = { 'at the start': (sim) => sim.pass(1) };

export default async function loadBusyStates(stem: string): Promise<{ states: BusyStates; guidePicture: BusyState }> {
  const file = `bench/sims/${stem}.ts`;
  const { default: states = AT_START, guidePicture } = existsSync(file) ? await importFile(file) : {};
  return { states, guidePicture: guidePicture ?? Object.values(states)[0] };
}

async function importFile(input: string): Promise<{ default?: BusyStates; guidePicture?: BusyState }> {
  const bundle = await rolldown({ input, platform: 'node', plugins: [assets()] });
  const { output } = await bundle.generate().finally(() => bundle.close());
  return import(`data:text/javascript,${encodeURIComponent(output[0].code)}`);
}
