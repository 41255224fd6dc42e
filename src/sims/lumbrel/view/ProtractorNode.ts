// A clear ring round the origin. It reads 0° at the top and the bottom, as angles are measured from the normal.
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

/**
 * Draws a ring with ticks and, at full size, labels, all centered on the node's origin so that it
 * turns about its middle. One loop walks once round the circle and sorts the ticks into two
 * shapes, which are then stroked with different widths. As an icon it takes other colors, a wider
 * ring and fewer, longer ticks.
 */
const RADIUS = 156;
const INNER_RADIUS = 112;
const LABEL_RADIUS = 126;
const CROSS_SIZE = 9;
const INK = '#f2f5fa';
const ICON = { innerRadius: 94, fill: '#cfe6ff', ink: '#27407a' };

class ProtractorNode extends Node {
  static readonly RADIUS = RADIUS;

  /** The icon is solid, with only the coarse ticks. */
  constructor({ isIcon = false } = {}) {
    const innerRadius = isIcon ? ICON.innerRadius : INNER_RADIUS;
    // The inner circle runs against the outer one, which leaves the middle unfilled.
    const ring = Shape.circle(RADIUS)
      .moveTo(innerRadius, 0)
      .arc(0, 0, innerRadius, 2 * Math.PI, 0, true)
      .close();
    const fine = new Shape();
    const coarse = new Shape()
      .moveTo(-CROSS_SIZE, 0)
      .lineTo(CROSS_SIZE, 0)
      .moveTo(0, -CROSS_SIZE)
      .lineTo(0, CROSS_SIZE);
    const labels: Node[] = [];
    for (let degrees = 0; degrees < 360; degrees += isIcon ? 10 : 1) {
      // Starts at the top and goes clockwise, as y points down: 0 becomes -90° and 90 becomes 0°,
      // at the right.
      const at = (radius: number) => Vector2.createPolar(radius, toRadians(degrees - 90));
      const length = isIcon ? (degrees % 90 === 0 ? 50 : 24) : degrees % 10 === 0 ? 18 : degrees % 5 === 0 ? 13 : 7;
      // The icon's steps of 10 all fall into the coarse shape, so its fine one stays empty.
      (degrees % 5 === 0 ? coarse : fine).moveToPoint(at(RADIUS)).lineToPoint(at(RADIUS - length));
      if (degrees % 30 === 0 && !isIcon) {
        // Rises to 90 at the sides and falls again: 120 gives 90 - 30 = 60, 180 gives 0 and 210
        // gives 30.
        const reading = 90 - Math.abs(90 - (degrees % 180));
        labels.push(new Text(`${reading}`, { font: palette.tickFont, fill: INK, center: at(LABEL_RADIUS) }));
      }
    }

    const ticks = { stroke: isIcon ? ICON.ink : INK, boundsMethod: 'none', pickable: false } as const;
    super({
      children: [
        new Path(ring, {
          fill: isIcon ? ICON.fill : 'rgba(190, 215, 255, 0.2)',
          stroke: 'rgba(220, 235, 255, 0.7)',
          lineWidth: isIcon ? 6 : 1,
        }),
        new Path(fine, { ...ticks, lineWidth: 0.7 }),
        new Path(coarse, { ...ticks, lineWidth: isIcon ? 7 : 1.3 }),
        ...labels,
      ],
    });
  }
}

export default ProtractorNode;
