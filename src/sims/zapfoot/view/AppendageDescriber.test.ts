/*
 * Walks a describer through a list of positions and compares what it says after each move. One
 * describer serves the whole row, because its text depends on the direction of the move before:
 * from 2 to -2 the distance is unchanged, which clears the direction, so "closer" is said again at
 * -1.
 */
import { expect, it } from 'vitest';
import AppendageDescriber from '#sims/zapfoot/view/AppendageDescriber';
import AppendageRangeMap from '#sims/zapfoot/view/AppendageRangeMap';

it.each<['arm' | 'leg', number[], string[]]>([
  ['arm', [3, 2, 1], ['closer, close to the knob', 'close to the knob']],
  ['arm', [3, 2, -2, -1], ['closer, close to the knob', 'close to the knob', 'closer, close to the knob']],
  ['arm', [4, 5, 6], ['farther away, too far for a spark', 'farther away, too far for a spark']],
  ['arm', [1, 2, 0], ['farther, close to the knob', 'pointing at the knob']],
  ['arm', [-5, -4], ["closer, now at the end of a spark's reach"]],
  ['arm', [9, 10], ['farther away, too far for a spark, farthest from the knob']],
  ['leg', [-1, 0, 1, 3], ['closer, now foot in the middle of the rug', 'farther, foot on the rug', 'foot in the air']],
])('tells the %s going through %j', (appendage, positions, texts) => {
  const describer = new AppendageDescriber(AppendageRangeMap[appendage]);
  // The first position is only the start and has no text. As slice shifts the list by one,
  // positions[index] is the position before the current one.
  expect(positions.slice(1).map((position, index) => describer.getValueText(position, positions[index]))).toEqual(
    texts,
  );
});
