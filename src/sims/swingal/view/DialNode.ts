// The round board behind the pendulums, with degrees counted both ways from straight down. The origin is its middle.

import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import verticalFade from '#sims/common/verticalFade';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import RadialGradient from '#vellar/util/RadialGradient';

const RADIUS = 278;
const TICKS_RADIUS = RADIUS - 5;
const NUMBERS_RADIUS = RADIUS - 36;
const INK = '#e4d6fb';

class DialNode extends Node {
  constructor(options: NodeOptions) {
    const [fine, bold] = [new Shape(), new Shape()];
    const numbers: Node[] = [];
    for (let degrees = -179; degrees <= 180; degrees++) {
      const at = (radius: number) => Vector2.createPolar(radius, toRadians(90 - degrees));
      const length = degrees % 10 === 0 ? 16 : degrees % 5 === 0 ? 11 : 6;
      (degrees % 10 === 0 ? bold : fine).moveToPoint(at(TICKS_RADIUS)).lineToPoint(at(TICKS_RADIUS - length));
      if (degrees % 30 === 0) {
        const center = at(NUMBERS_RADIUS - (degrees % 180 === 0 ? 0 : 4));
        numbers.push(new Text(`${Math.abs(degrees)}°`, { font: palette.tickFont, fill: INK, center }));
      }
    }

    const face = new RadialGradient(-70, -110, 0, 0, 0, RADIUS).addColorStop(0, '#4f2a97').addColorStop(1, '#2c1460');
    const rim = verticalFade(-RADIUS, RADIUS, '#d5b8f7', '#8a5cd0');
    const children = [
      new Circle(RADIUS + 5, { fill: 'rgba(20, 6, 50, 0.25)', y: 6 }),
      new Circle(RADIUS, { fill: face, stroke: rim, lineWidth: 5 }),
      new Line(0, 0, 0, NUMBERS_RADIUS - 14, { stroke: 'rgba(228, 214, 251, 0.45)', lineWidth: 1.5, lineDash: [5, 6] }),
      new Path(fine, { stroke: 'rgba(228, 214, 251, 0.55)', boundsMethod: 'none' }),
      new Path(bold, { stroke: INK, lineWidth: 2, boundsMethod: 'none' }),
      ...numbers,
    ];
    super({ pickable: false, ...options, children });
  }
}

export default DialNode;
