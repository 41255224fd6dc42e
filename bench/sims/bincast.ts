/*
 * Every state pours on the second screen by the same steps and differs in rows and display. The
 * picture's state pours paths first and switches to balls afterwards.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';
import type SimDriver from '#tests/support/sims/SimDriver';

async function pourInLab(sim: SimDriver, rows: number, display: string): Promise<void> {
  await sim.showScreen(2);
  await sim.setSlider('Rows', rows);
  // Pour comes last, so that both display choices are made before it starts.
  for (const name of [display, 'Expected', 'Pour']) {
    await sim.hand.tap(name);
  }
  await sim.pass(5);
}

export const guidePicture: BusyState = async (sim) => {
  await pourInLab(sim, 12, 'Paths (fast)');
  await sim.hand.tap('Balls');
  await sim.pass(4);
};

export default {
  '16 rows, pouring balls': (sim) => pourInLab(sim, 16, 'Balls'),
  '16 rows, pouring paths': (sim) => pourInLab(sim, 16, 'Paths (fast)'),
} satisfies BusyStates;
