/*
 * Loads a plank by dragging things to distances from its pivot, for a still picture and for a
 * plank that goes on swinging. Both states reach screen coordinates through one conversion from
 * meters.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

const PIVOT_X = 372;
const UNITS_PER_METER = 180;

/**
 * Negative distances lie left of the pivot: -0.75 gives x = 372 - 135 = 237, and 1.5 gives 642.
 */
const over = (distance: number): [number, number] => [PIVOT_X + distance * UNITS_PER_METER, 180];

async function turnPage(sim: SimDriver): Promise<void> {
  await sim.hand.tap('Next things');
  await sim.pass(0.5);
}

export const guidePicture: BusyState = async (sim) => {
  await sim.showScreen(1);
  await sim.hand.tap('Weights');
  await sim.hand.drag(/^Woman/, over(-0.75));
  await sim.hand.drag(/^Girl/, over(1.5));
  await sim.pass(12);
};

export default {
  async '14 masses on the swinging plank, with their weights'(sim) {
    await sim.showScreen(2);
    await sim.hand.tap('Weights');
    await sim.hand.tap('Support columns');
    // Each call adds two equal masses at equal distances, so their torques cancel. Six calls and
    // the two unlike crates make 14.
    const loadBothSides = async (name: RegExp, distance: number) => {
      await sim.hand.drag(name, over(-distance), 1);
      await sim.hand.drag(name, over(distance), 1);
    };
    await loadBothSides(/^Take out: 4 bricks/, 0.25);
    await loadBothSides(/^Take out: 3 bricks/, 0.5);
    await turnPage(sim);
    await loadBothSides(/^Take out: Boy/, 1);
    await loadBothSides(/^Take out: Woman/, 1.25);
    await loadBothSides(/^Take out: Man/, 1.75);
    await turnPage(sim);
    await loadBothSides(/^Take out: Crate C/, 1.5);
    // Nearly balanced, the heavy load swings for many seconds.
    await sim.hand.drag(/^Take out: Crate A/, over(-0.75), 1);
    await sim.hand.drag(/^Take out: Crate B/, over(0.75), 1);
    await sim.hand.tap('Support columns');
  },
} satisfies BusyStates;
