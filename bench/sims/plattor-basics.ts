/*
 * Both states start with 12 V and the same plate area. The default one then keeps the separation
 * moving, while the picture's state taps the bulb.
 */
import type { BusyState, BusyStates } from '#tests/support/sims/busyStates';

export default {
  async 'the largest plates at 12 V, pulled apart and together'(sim) {
    await sim.setSlider('Battery voltage', 12);
    await sim.hand.drag(/^Plate area/, [150, 400]);
    // Asked for after the area has changed, so that the press uses the current place.
    const [x, y] = await sim.placeOf(/^Separation/);
    await sim.hand.press([x, y]);
    // Goes from y + 40 at time 0 to y and back.
    return (seconds) => sim.hand.moveTo([x, y + 20 + 20 * Math.cos(6 * seconds)], 0);
  },
} satisfies BusyStates;

export const guidePicture: BusyState = async (sim) => {
  await sim.setSlider('Battery voltage', 12);
  await sim.hand.drag(/^Plate area/, [150, 400]);
  await sim.hand.tap('Bulb');
  await sim.pass(0.3);
};
