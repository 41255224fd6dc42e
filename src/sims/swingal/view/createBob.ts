// The ball of a pendulum with its number, around the origin.
import palette from '#sims/common/palette';
import type Pendulum from '#sims/swingal/model/Pendulum';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import RadialGradient from '#vellar/util/RadialGradient';

/**
 * In view units; the highlight and the gradient below scale with it.
 */
const RADIUS = 26;

/** Its size is that of a kilogram. */
export default function createBob({ number }: Pendulum): { node: Node; ball: Node } {
  // Pendulums are numbered from 1, so number 1 takes the first set of three colors. A number
  // beyond the list would make the destructuring throw.
  const [highlight, body, shade] = SwingalConstants.PENDULUM_COLORS[number - 1];
  // The highlight is at (−7.8, −10.4), which is 13 from the center, half the radius.
  const [x, y] = [-0.3 * RADIUS, -0.4 * RADIUS];
  // The gradient ends at 1.5 · 26 = 39 = 13 + 26, so the full shade is reached just at the rim
  // opposite the highlight.
  const fill = new RadialGradient(x, y, 0, x, y, 1.5 * RADIUS)
    .addColorStop(0, highlight)
    .addColorStop(0.4, body)
    .addColorStop(1, shade);
  const ball = new Circle(RADIUS, { fill });
  const label = new Text(`${number}`, { font: palette.boldFont, fill: palette.light.text, centerX: 0, centerY: 0 });
  return { node: new Node({ children: [ball, label] }), ball };
}
