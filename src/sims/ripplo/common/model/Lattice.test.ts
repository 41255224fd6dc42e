/*
 * Sends the same point source through a lattice of the visible size and through a far larger one,
 * whose wave serves as the one without an echo. What the two differ by at a probe is the echo.
 */
import { expect, it } from 'vitest';
import { rangeInclusive } from '#mox/scalars';
import Lattice from '#sims/ripplo/common/model/Lattice';

const SIZE = 161;
const STEPS = 400;

// So far around the square that no echo could be back in it within those steps.
const MARGIN = 130;

it.each([16, 40])('sends back under a thousandth of a wave %i cells long', (wavelength) => {
  const square = new Lattice(SIZE);
  const open = new Lattice(SIZE + 2 * MARGIN);
  // In steps: 24 for 16 cells, 60 for 40.
  const period = wavelength / Lattice.CELLS_PER_STEP;
  const places = rangeInclusive(0, 8).map((index) => 20 * index);
  const probes = places.flatMap((x) => places.map((y) => ({ x, y, wave: 0, echo: 0 })));

  for (let step = 0; step < STEPS; step++) {
    square.step();
    open.step();
    const amount = Math.sin((2 * Math.PI * step) / period);
    square.addAtPoint(0, 30, amount);
    open.addAtPoint(MARGIN, MARGIN + 30, amount);
    for (const probe of probes) {
      const wave = open.getValue(MARGIN + probe.x, MARGIN + probe.y);
      // The peaks are kept apart, since a ratio in a single step would blow up where the wave
      // crosses zero.
      probe.wave = Math.max(probe.wave, Math.abs(wave));
      probe.echo = Math.max(probe.echo, Math.abs(square.getValue(probe.x, probe.y) - wave));
    }
  }
  for (const { wave, echo } of probes) {
    expect(echo / wave).toBeLessThan(0.001);
  }
});
