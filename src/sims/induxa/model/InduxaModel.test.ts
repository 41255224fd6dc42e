/*
 * Runs the model frame by frame, without a view, and compares its flux, voltage and magnet
 * position with values from the physics and the layout. `create` gives a fresh model, with the
 * magnet at (750, 310), its north pole at the left and one coil in the circuit; `lead` then moves
 * the target and collects the voltage. As V = −dΦ/dt, the voltage summed over time must equal the
 * first flux minus the last, whatever the frame rate.
 */
import { describe, expect, it } from 'vitest';
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import computeFieldLine from '#sims/induxa/model/computeFieldLine';
import InduxaModel from '#sims/induxa/model/InduxaModel';

const create = () => new InduxaModel(834, 504, Fennick.optional);

/** Leads the target to a point in so many seconds, waits two more, and returns what the voltage did. */
function lead(model: InduxaModel, x: number, y: number, seconds = 0, rate = 60) {
  const from = model.targetProperty.value;
  const volts = Array.from({ length: (seconds + 2) * rate }, (_, frame) => {
    // Past the path's end the target is left alone, since the model itself may move it. With 0
    // seconds only frame 0 comes here: 1 / rate / 0 is Infinity, cut to 1, so the target jumps.
    if (frame <= seconds * rate) {
      model.targetProperty.value = from.blend(new Vector2(x, y), Math.min(1, (frame + 1) / rate / seconds));
    }
    model.step(1 / rate);
    return model.voltageProperty.value;
  });
  const area = volts.reduce((sum, each) => sum + each / rate, 0);
  return { volts, area, highest: Math.max(...volts), lowest: Math.min(...volts) };
}

describe('the flux', () => {
  it('of a centered magnet is that of two poles', () => {
    const { bottomCoil, topCoil } = create();
    expect(bottomCoil.getLinkedFlux(530, 310)).toBeCloseTo(0.2962, 4);
    expect(topCoil.getLinkedFlux(530, 110)).toBeCloseTo(0.1503, 4);
  });

  it('far beside the magnet is that of a dipole, and runs backward', () => {
    const dipole = (-500 * 1.2e-4 * Math.PI * 160 * 60 ** 2) / (4 * 3000 ** 3);
    expect(create().topCoil.getLinkedFlux(530, 3110) / dipole).toBeCloseTo(1, 2);
  });

  it('follows the field lines', () => {
    const points = computeFieldLine(0.7, 80);
    for (const index of [20, 60, 90]) {
      const [north, south] = [points[index].plusXY(80, 0), points[index].plusXY(-80, 0)];
      const field = north.times(north.magnitude() ** -3).minus(south.times(south.magnitude() ** -3));
      expect(field.angleBetween(points[index + 1].minus(points[index - 1]))).toBeLessThan(0.01);
    }
  });
});

describe('the voltage', () => {
  it.each([
    [0, 60],
    [0.5, 30],
    [5, 120],
  ])('sums to the change of flux, in %d s at %d frames a second, and ends at 0', (seconds, rate) => {
    const { area, volts } = lead(create(), 530, 310, seconds, rate);
    // With the north pole at the left the flux is negative: −0.0121 at the start less −0.2962 at
    // the end.
    expect(area).toBeCloseTo(0.2841, 4);
    // Exactly 0, because the followers land on their targets and a frame without motion reuses the
    // last flux.
    expect(volts.at(-1)).toBe(0);
  });

  it('peaks alike going in and coming out', () => {
    const { volts, highest, lowest } = lead(create(), 350, 310, 1);
    expect(highest).toBeCloseTo(1.058, 2);
    expect(lowest).toBeCloseTo(-1.058, 2);
    expect(volts.indexOf(highest)).toBeLessThan(volts.indexOf(lowest));
  });

  it('is one pulse of twice the flux at a flip', () => {
    const model = create();
    lead(model, 530, 310);
    model.magnet.flipped = true;
    const { area, volts } = lead(model, 530, 310);
    expect(area).toBeCloseTo(-0.5924, 3);
    expect(Math.min(...volts.slice(25))).toBeGreaterThan(-0.01);
  });

  it('tells the peaks of a pulse once it is over, and nothing of one that a reset cut short', () => {
    const model = create();
    const pulses: number[][] = [];
    model.pulseEndedEmitter.addListener((peaks) => pulses.push(peaks.map((peak) => Math.round(10 * peak) / 10)));
    lead(model, 350, 310, 1);
    lead(model, 530, 310, 1);
    model.magnet.flipped = true;
    lead(model, 530, 310);
    // The second pass is slower and ends in the coil, so it has one side, of 1.058 · 180 / 400 ≈
    // 0.48 V. The flip peaks near 2 · 0.2962 · 25 / e ≈ 5.4 V, 25 being the follower's rate.
    expect(pulses).toEqual([[1.1, -1.1], [0.5], [-5.4]]);

    // This step begins a pulse. If its peaks outlived the reset, the next frame at 0 V would
    // report them as a fourth.
    model.magnet.flipped = false;
    model.step(1 / 60);
    model.reset();
    lead(model, 750, 310);
    expect(pulses).toHaveLength(3);
  });

  it.each<[string, number, (model: InduxaModel) => void, number]>([
    ['a second coil', 310, (model) => model.showTopCoilProperty.set(true), 530],
    ['a second coil on the magnet', 50, (model) => model.showTopCoilProperty.set(true), 750],
    ['a reset', 310, (model) => model.reset(), 750],
  ])('stays 0 at %s', (_, y, change, xAfter) => {
    const model = create();
    model.magnet.flipped = true;
    lead(model, 750, y);
    lead(model, 530, y);
    // Taken as a change of flux within one frame, the reset's jump from 0.2962 to −0.0121 would
    // show as 18.5 V.
    change(model);
    model.step(1 / 60);
    expect([model.voltageProperty.value, model.magnet.position.x]).toEqual([0, xAfter]);
  });
});

describe('the wire', () => {
  // The stops come from the coil's sizes: 530 + (160 + 4 · 16) / 2 = 642, and 310 − 60 + (40 + 12)
  // / 2 = 276.
  it.each([
    ['from the side', [750, 250], [360, 250], [642, 250]],
    ['from inside, and lets it slide', [530, 310], [560, 20], [560, 276]],
  ])('stops the magnet %s', (_, [x0, y0], [x1, y1], [x, y]) => {
    const model = create();
    lead(model, x0, y0);
    model.isHeldProperty.value = true;
    lead(model, x1, y1);
    expect(model.magnet.position).toEqual(new Vector2(x, y));

    model.isHeldProperty.value = false;
    model.step(1 / 60);
    expect(model.targetProperty.value).toEqual(new Vector2(x, y));
  });
});
