// What the thermometer, the gauge and the ruler show.

import { describe, expect, test } from 'vitest';
import { toDegrees } from '#mox/scalars';
import Property from '#pulvo/Property';
import useTenUnitLetters from '#tests/support/tenUnitLetters';
import type Node from '#vellar/nodes/Node';
import type Path from '#vellar/nodes/Path';
import type Rectangle from '#vellar/nodes/Rectangle';
import type Text from '#vellar/nodes/Text';
import GaugeNode from '#vellar-qorv/GaugeNode';
import RulerNode from '#vellar-qorv/RulerNode';
import ThermometerNode from '#vellar-qorv/ThermometerNode';

// The expected positions of the ruler's labels and units count on letters that are 10 wide.
useTenUnitLetters();

// Both zero levels draw the same column and differ only in where height 0 lies. From 10 to 30 the
// height grows by 104.56, and the bulb's top is 18.44 above its center, so either way 30 ends at
// -123. At -10 the height is 18.44 - 2 * 52.28 = -86.12, and the column is hidden.
describe('a thermometer', () => {
  test.each([
    { zeroLevel: 'bulbCenter', temperature: 10, height: 0, top: null },
    { zeroLevel: 'bulbCenter', temperature: 30, height: 104.56, top: -123 },
    { zeroLevel: 'bulbTop', temperature: 10, height: 18.44, top: -18.44 },
    { zeroLevel: 'bulbTop', temperature: 30, height: 123, top: -123 },
    { zeroLevel: 'bulbTop', temperature: -10, height: -86.12, top: null },
  ] as const)('from 10 to 30 with zero at $zeroLevel shows $temperature', ({ zeroLevel, temperature, height, top }) => {
    // Starts at neither of the tested values, so the column has to follow a change and not just be
    // built right.
    const property = new Property(20);
    const thermometer = new ThermometerNode(10, 30, property, { zeroLevel });
    // A copy, as bounds that were updated in place would equal themselves. They are compared after
    // a temperature far above the range.
    const before = thermometer.bounds.copy();
    property.value = temperature;

    const column = thermometer.children[0] as Rectangle;
    expect(thermometer.temperatureToHeight(temperature)).toBeCloseTo(height);
    expect(column.visible ? column.rectY : null).toEqual(top && expect.closeTo(top));
    property.value = 1000;
    expect(thermometer.bounds).toEqual(before);
  });

  test('refuses an unknown zero level', () => {
    // The cast gets the bad value past the type check, to reach the check at run time.
    const zeroLevel = 'middle' as 'bulbTop';
    expect(() => new ThermometerNode(0, 1, new Property(0), { zeroLevel })).toThrow('Invalid zeroLevel: middle');
  });
});

test('a needle shows the size of a finite value, and stands still while updates are off', () => {
  const valueProperty = new Property<number | null>(0);
  const updateEnabledProperty = new Property(true);
  const gauge = new GaugeNode(valueProperty, 'Speed', { min: 0, max: 10 }, { updateEnabledProperty });
  const needle = gauge.children[1].children[0];
  const angleAt = (value: number | null) => {
    valueProperty.value = value;
    return needle.visible ? Number(toDegrees(needle.rotation).toFixed(1)) : 'hidden';
  };
  // The scale covers 225 degrees, 22.5 for each unit. Zero lies at -202.5, which reads as 157.5;
  // -5 points where 5 does; 12 goes on past the maximum to 67.5.
  expect([0, 5, -5, 10, 12].map(angleAt)).toEqual([157.5, -90, -90, 22.5, 67.5]);
  // The final 5 brings the needle back, and leaves it at -90 for the steps below.
  expect([null, NaN, Infinity, 5].map(angleAt)).toEqual(['hidden', 'hidden', 'hidden', -90]);

  updateEnabledProperty.value = false;
  expect(angleAt(10)).toBe(-90);
  // Turning updates on is enough: the needle catches up with the 10 that it missed.
  updateEnabledProperty.value = true;
  expect(toDegrees(needle.rotation)).toBeCloseTo(22.5);
});

describe('a ruler', () => {
  const tickXs = (path: Node) => (path as Path).shape!.subpaths.map(({ points }) => points[0].x);
  // The ruler's children are taken by position: the units are second, the tick labels start third,
  // and the paths of the major and the minor ticks come last.
  const labelsOf = (ruler: Node) =>
    (ruler.children.slice(2, -2) as Text[]).map(({ text, centerX }) => `${text}@${centerX}`);

  // Without insets, the ticks at 0 and 100 fall on the ruler's ends and are left out, along with
  // the label '0'.
  test.each([
    { insetsWidth: 14, major: [14, 64, 114], minor: [39, 89], labels: ['0@14', '1@64'] },
    { insetsWidth: 0, major: [50], minor: [25, 75], labels: ['1@50'] },
  ])('with insets of $insetsWidth has its ticks and labels', ({ insetsWidth, major, minor, labels }) => {
    const options = { insetsWidth, minorTicksPerMajorTick: 1, tickMarksOnBottom: false };
    const ruler = new RulerNode(100, 40, 50, ['0', '1'], 'm', options);
    expect(ruler.children.slice(-2).map(tickXs)).toEqual([major, minor]);
    expect(labelsOf(ruler)).toEqual(labels);
  });

  test('keeps its last tick though the steps do not add up exactly', () => {
    // In floating point, 3 * 0.7 / 0.7 is 2.9999999999999996, so rounding down would lose the
    // third step and its label. Empty labels make no text, hence the length of 1.
    expect(labelsOf(new RulerNode(3 * 0.7, 40, 0.7, ['', '', '', 'end'], ''))).toHaveLength(1);
  });

  // The units keep 3 clear of the labels. '0' is centered at 14 and ends at 19, so 'cm' spans 22
  // to 42; 'meters', 60 wide by itself, has to end at 56, as '1' begins at 59. The five-letter
  // labels meet at 39 and leave no room.
  test.each([
    { where: 'after their label', labels: ['0', '1'], units: 'cm', index: 0, span: [22, 42] },
    { where: 'shrunk before the next label', labels: ['0', '1'], units: 'meters', index: 0, span: [22, 56] },
    { where: 'shrunk before the end', labels: ['0', '1'], units: 'meters', index: 1, span: [72, 125.5] },
    { where: 'after a tick without a label', labels: ['', '1'], units: 'cm', index: 0, span: [17, 37] },
    { where: 'nowhere without room', labels: ['00000', '11111'], units: 'cm', index: 0, span: null },
  ])('shows its units $where', ({ labels, units, index, span }) => {
    const label = new RulerNode(100, 40, 50, labels, units, { unitsMajorTickIndex: index }).children[1] as Text;
    expect(label.text ? [label.left, label.right] : null).toEqual(span?.map((x) => expect.closeTo(x)) ?? null);
  });
});
