/*
 * Builds three groups of radio buttons that select among the same radii. They share one property,
 * so a choice in one group, or a change from outside, shows in the others and in each picture.
 */
import Property from '#pulvo/Property';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import Circle from '#vellar/nodes/Circle';
import Text from '#vellar/nodes/Text';
import { INK, VIOLET } from '../palette.ts';
import type { Scene } from '../Scene.ts';

const RADII = [5, 9, 13];
const radius = new Property(RADII[0]);

/**
 * The value is also the radius of the circle, so a button shows what it selects. A new circle is
 * made on each call, which gives each group its own nodes.
 */
const ball = (value: number) => ({ value, node: new Circle(value, { fill: VIOLET }) });
const labelledBall = (value: number) => ({
  ...ball(value),
  label: new Text(`${value} cm`, { fontSize: 13, fill: INK }),
});

export default {
  title: 'Radio button groups',
  description: 'Three groups on one property: a column with labels, a row, and a disabled row.',
  renderers: ['svg', 'canvas'],
  create: () => [
    new RadioButtonGroup(radius, RADII.map(labelledBall), {
      labelAlign: 'right',
      labelSpacing: 6,
      align: 'left',
      left: 12,
      centerY: 80,
    }),
    ...[true, false].map(
      (enabled) =>
        new RadioButtonGroup(radius, RADII.map(ball), {
          orientation: 'horizontal',
          spacing: 4,
          baseColor: 'white',
          enabledProperty: new Property(enabled),
          right: 230,
          centerY: enabled ? 56 : 104,
        }),
    ),
  ],
  change() {
    // Goes 5, 9, 13 and back to 5 by the remainder.
    radius.value = RADII[(RADII.indexOf(radius.value) + 1) % RADII.length];
  },
} satisfies Scene;
