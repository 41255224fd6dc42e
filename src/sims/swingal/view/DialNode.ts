// The round board behind the pendulums, with degrees counted both ways from straight down. Its rings are a quarter
// of a meter apart. The origin is its middle.

import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import verticalFade from '#sims/common/verticalFade';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import RadialGradient from '#vellar/util/RadialGradient';

const RADIUS = 268;
/**
 * The rim is 7 wide and half of it lies inside the radius, so the ticks start just clear of it.
 */
const TICKS_RADIUS = RADIUS - 5;
const NUMBERS_RADIUS = RADIUS - 28;
const BAND_WIDTH = 55;
const RING_LENGTHS = [0.25, 0.5, 0.75, 1];
const SCALE_INK = '#35186e';
const WEB = { stroke: 'rgba(228, 214, 251, 0.17)', lineWidth: 1.2 };

class DialNode extends Node {
  constructor(options: NodeOptions) {
    const [fine, bold, web] = [new Shape(), new Shape(), new Shape()];
    const numbers: Node[] = [];
    // Starts at −179 because −180 is the same place as 180, whose tick and number would otherwise
    // be drawn twice.
    for (let degrees = -179; degrees <= 180; degrees++) {
      // With y pointing down, a polar angle of 90° is straight down. Positive degrees go to the
      // right: 90 gives a polar angle of 0. PendulumNode places its bob by the same rule.
      const at = (radius: number) => Vector2.createPolar(radius, toRadians(90 - degrees));
      // Ticks are 12 long at tens, 9 at the fives between and 6 elsewhere. Negative tens leave a
      // remainder of −0, which still equals 0.
      const length = degrees % 10 === 0 ? 12 : degrees % 5 === 0 ? 9 : 6;
      (degrees % 10 === 0 ? bold : fine).moveToPoint(at(TICKS_RADIUS)).lineToPoint(at(TICKS_RADIUS - length));
      if (degrees % 30 === 0) {
        web.moveTo(0, 0).lineToPoint(at(RADIUS - BAND_WIDTH));
        // At the top and bottom the numbers stand 240 from the middle, elsewhere 234, as the width
        // of the text then reaches toward the rim.
        const center = at(NUMBERS_RADIUS - (degrees % 180 === 0 ? 0 : 6));
        numbers.push(new Text(`${Math.abs(degrees)}°`, { font: palette.tickFont, fill: SCALE_INK, center }));
      }
    }

    // The lengths are in meters and go through the same transform as the rods, so the bob of a 0.5
    // m pendulum moves along the second ring.
    const rings = RING_LENGTHS.map((length) => new Circle(SwingalConstants.TRANSFORM.modelToViewDeltaX(length), WEB));
    const band = verticalFade(-RADIUS, RADIUS, '#faf5ff', '#cdb8f0');
    const face = new RadialGradient(-70, -110, 0, 0, 0, RADIUS).addColorStop(0, '#4f2a97').addColorStop(1, '#2c1460');
    const rim = verticalFade(-RADIUS, RADIUS, '#ffe680', '#d98a1c');
    // Painted in this order. The face covers the middle of the band and leaves a border 55 wide
    // for ticks and numbers, so the web, the rings and the dashed line must follow it.
    const children = [
      new Circle(RADIUS + 5, { fill: 'rgba(20, 6, 50, 0.25)', y: 6 }),
      new Circle(RADIUS, { fill: band, stroke: rim, lineWidth: 7 }),
      new Circle(RADIUS - BAND_WIDTH, { fill: face, stroke: '#8a5cd0', lineWidth: 2 }),
      new Path(web, { ...WEB, boundsMethod: 'none' }),
      ...rings,
      new Line(0, 0, 0, RADIUS - BAND_WIDTH, { stroke: 'rgba(228, 214, 251, 0.45)', lineWidth: 1.5, lineDash: [5, 6] }),
      new Path(fine, { stroke: 'rgba(53, 24, 110, 0.55)', boundsMethod: 'none' }),
      new Path(bold, { stroke: SCALE_INK, lineWidth: 2, boundsMethod: 'none' }),
      ...numbers,
    ];
    // In a layer of its own, it is not painted again behind a swinging pendulum.
    super({ pickable: false, layerSplit: true, ...options, children });
  }
}

export default DialNode;
