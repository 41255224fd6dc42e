/*
 * Arranges tools taken from their storage places. The wave runs by itself, while the other state
 * has to move its slab in each frame.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'the wave with both meters'(sim) {
    await sim.showScreen(3);
    await sim.hand.tap('Angles');
    await sim.hand.drag('Take out: Wave sensor', [222, 412]);
    // The sensor must be out before its probes are placed, and so must the intensity meter below.
    await sim.hand.drag('Probe 1 of the wave sensor', [285, 215]);
    await sim.hand.drag('Probe 2 of the wave sensor', [446, 452]);
    await sim.hand.drag('Take out: Intensity', [470, 56]);
    await sim.hand.drag('Probe of the intensity meter', [590, 88]);
    await sim.pass(3);
  },

  async 'white light through three bodies, one dragged'(sim) {
    await sim.showScreen(2);
    await sim.hand.drag('Take out: Slab', [655, 350]);
    await sim.hand.drag('Take out: 90° prism', [800, 520]);
    // Pressed anew and not released, because the returned function moves whatever the hand holds.
    await sim.hand.press('Slab');
    return (seconds) => sim.hand.moveTo([655 + 30 * Math.sin(4 * seconds), 350], 0);
  },
} satisfies BusyStates;
