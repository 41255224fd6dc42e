/*
 * Drives the model through its leg and arm alone, as a user would, and checks the electrons
 * counted and the sparks emitted. Each case builds a fresh model, so no charge carries over.
 */
import { expect, it } from 'vitest';
import ZapfootModel from '#sims/zapfoot/model/ZapfootModel';

function setUp(armPosition: number) {
  const model = new ZapfootModel();
  const sparks: number[] = [];
  model.sparkEmitter.addListener((electrons) => sparks.push(electrons));
  model.arm.moveToPosition(armPosition);
  const swing = (times: number) => {
    for (let count = 0; count < times; count++) {
      // The leg starts at -4, so the first swing goes to 6 and later ones from end to end. Each
      // crosses the whole rug, from -15° to 15°, and gives 30 / 6 = 5 electrons.
      model.leg.moveToPosition(model.leg.position < 0 ? 6 : -6);
    }
  };
  return { model, sparks, swing };
}

it('gives five electrons a swing, in however many moves', () => {
  for (let moves = 1; moves <= 100; moves++) {
    const { model } = setUp(10);
    for (let move = 1; move <= moves; move++) {
      model.leg.turnTo(-30 + (71 * move) / moves);
    }
    expect(model.electronCountProperty.value, `${moves} moves`).toBe(5);
  }
});

// At position 0 the gap is 236 - 210 - 15 = 11, which 6 electrons bridge, since 2 · 6 = 12. Of 45
// electrons, 7 sparks take 42 and 3 stay.
it.each([
  [0, 6],
  [1, 10],
  [-2, 20],
  [3, 30],
  [4, 41],
])('sparks at arm position %d with %d electrons, and keeps the rest of the swing', (position, electrons) => {
  const { model, sparks, swing } = setUp(position);
  swing(9);
  expect(sparks).toEqual(Array(Math.floor(45 / electrons)).fill(electrons));
  expect(model.electronCountProperty.value).toBe(45 % electrons);
});

it('holds 50 electrons out of reach, until the finger comes nearer', () => {
  const { model, sparks, swing } = setUp(5);
  // This rubs off 75, but the count stops at 50, which reaches 100; the gap here is about 103.
  swing(15);
  expect(sparks).toEqual([]);
  model.arm.moveToPosition(4);
  expect([sparks, model.electronCountProperty.value]).toEqual([[50], 0]);
});

it('resets without a spark, and forgets a part of a rub', () => {
  const { model, sparks, swing } = setUp(10);
  swing(8);
  model.leg.turnTo(-10);
  model.reset();
  // Both turns to -10 rub 5° of the 6° needed. Had the reset kept the first 5°, the second would
  // complete an electron.
  model.leg.turnTo(-10);
  expect([sparks, model.electronCountProperty.value]).toEqual([[], 0]);
});
