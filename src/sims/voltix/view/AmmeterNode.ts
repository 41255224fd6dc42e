// A dial from 0 to 1 A around its origin, with its reading to its left.
import currentString from 'string!VOLTIX/current';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import VoltixModel from '#sims/voltix/model/VoltixModel';
import colors from '#sims/voltix/view/colors';
import Circle from '#vellar/nodes/Circle';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import GaugeNode from '#vellar-qorv/GaugeNode';

/**
 * Radius of the dial's face. The rim lies outside it, so the whole meter reaches 63 from the
 * origin.
 */
const RADIUS = 56;
const RIM_WIDTH = 7;

/**
 * The scale can end at 1 A because the model's strongest current is 9 V / 10 Ω = 0.9 A.
 */
class AmmeterNode extends Node {
  constructor(currentProperty: ReadOnlyProperty<number>, options?: NodeOptions) {
    const { text, mutedText } = palette.light;
    // Makes the number under one end of the scale. It is centered on the given x, so that -34 and
    // 34 lie evenly about the middle.
    const scaleEnd = (label: string, centerX: number) =>
      new Text(label, { font: palette.tickFont, fill: mutedText, centerX, y: 31 });
    // Children are painted in order: the shadow, lowered by 4, then the rim's disk, then the
    // gauge, which leaves a ring of 7 uncovered. The reading is aligned to the right beside the
    // rim, so a longer number grows away from the dial. The children come after the options and
    // cannot be replaced by them.
    super({
      ...options,
      children: [
        new Circle(RADIUS + RIM_WIDTH, { fill: palette.shadow, y: 4 }),
        new Circle(RADIUS + RIM_WIDTH, { fill: colors.current }),
        new GaugeNode(currentProperty, '', { min: 0, max: 1 }, { radius: RADIUS, backgroundStroke: null }),
        new Circle(5, { fill: text }),
        scaleEnd('0', -34),
        scaleEnd('1', 34),
        new Text('A', { font: palette.largeFont, fill: colors.current, centerX: 0, y: 42 }),
        new Readout(currentProperty, {
          format: VoltixModel.CURRENT_FORMAT,
          spokenLabel: currentString,
          align: 'right',
          font: palette.largeFont,
          fill: colors.current,
          x: -RADIUS - RIM_WIDTH - palette.margin,
          y: 8,
        }),
      ],
    });
  }
}

export default AmmeterNode;
