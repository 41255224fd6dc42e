/*
 * Builds atoms on the first screen by dragging particles out of their buckets one by one, and
 * plays a level of five problems on the second. The game's answers come from its model, not from
 * the hand.
 */
import type AtomGameModel from '#sims/protiva/game/model/AtomGameModel';
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

async function build(sim: SimDriver, counts: Record<string, number>): Promise<void> {
  await sim.showScreen(1);
  for (const [bucket, count] of Object.entries(counts)) {
    // Looked up once for each bucket, so all its drags start from the same point.
    const from = await sim.placeOf(bucket);
    for (let index = 0; index < count; index++) {
      await sim.hand.drag(from, [328, 300], 1);
    }
  }
  await sim.pass(1);
}

/**
 * Makes 20 drags in all, bucket by bucket in the order written here.
 */
export const guidePicture: BusyState = (sim) => build(sim, { Protons: 6, Neutrons: 8, Electrons: 6 });

export default {
  'a large nucleus that trembles': (sim) => build(sim, { Protons: 9, Neutrons: 12, Electrons: 10 }),

  async 'the rain after a perfect level'(sim) {
    await sim.showScreen(2);
    await sim.hand.tap(/^Level 4/);
    for (let problem = 0; problem < 5; problem++) {
      // Needs a problem on display, so the level has to be open. The answer is revealed before
      // Check is tapped, and Next then brings the following problem.
      await sim.probe.evaluate(({ screen }) => (screen.model as AtomGameModel).problemProperty.value!.reveal());
      for (const button of ['Check', 'Next']) {
        await sim.hand.tap(button);
        await sim.pass(0.5);
      }
    }
    await sim.pass(1.2);
  },
} satisfies BusyStates;
