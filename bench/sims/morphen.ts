/*
 * Sets up two heating scenes and lets them run well before any frame is timed, 56 for the burners
 * and 8 for the kettle.
 */
import type { BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'both flames, and iron in boiling water'(sim) {
    // Changes the height first, at the thing's own x, and moves sideways only then. The wait after
    // the release gives it time to come to rest.
    const carry = async (name: string, x: number, y: number) => {
      const [startX] = await sim.placeOf(name);
      await sim.hand.press(name);
      await sim.hand.moveTo([startX, y]);
      await sim.hand.moveTo([x, y]);
      await sim.hand.release();
      await sim.pass(1);
    };
    await sim.showScreen(1);
    await carry('Water', 580, 190);
    // Let go at the water's x but higher up, so the water has to stand there already.
    await carry('Iron', 580, 60);
    await carry('Brick', 393, 200);
    await sim.hand.drag('Thermometer 1', [660, 130]);
    await sim.hand.drag('Thermometer 2', [450, 200]);
    // Linked before the left burner is moved, so that one held slider serves both.
    await sim.hand.tap('Link the burners');
    // Held, since the slider springs back when it is let go.
    const [x, y] = await sim.placeOf('Left burner');
    await sim.hand.press([x, y]);
    await sim.hand.moveTo([x + 80, y]);
    await sim.pass(56);
  },

  async 'the kettle at full flame'(sim) {
    await sim.showScreen(2);
    await sim.hand.tap('Kettle');
    await sim.hand.tap('Fluorescent bulb');
    await sim.setSlider('Flame', 1000);
    await sim.pass(8);
  },
} satisfies BusyStates;
