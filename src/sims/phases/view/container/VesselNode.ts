// The empty glass container on its steel foot.
import footImage from 'image!PHASES/foot.svg';
import type Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import verticalFade from '#sims/common/verticalFade';
import CNDColorProfile from '#sims/phases/view/CNDColorProfile';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

/**
 * Draws a container around the given inner bounds: a vertical fade for the room, a faint
 * horizontal sheen that makes it look round, two side walls, and a foot whose top is at the inner
 * bottom. The walls lie wholly outside those bounds, so the contents can use their full width.
 */
const WALL = 8;

// How far the walls rise above the lid's highest place.
const RIM = 20;

class VesselNode extends Node {
  constructor(inside: Bounds2) {
    const { left, right, bottom } = inside;
    const top = inside.top - RIM;
    // The same bounds with only the top raised by the rim, so that the glass goes on behind the
    // lid's highest place.
    const back = inside.withMinY(top);
    const sheen = (alpha: number) => `rgba(150, 190, 255, ${alpha})`;
    const light = verticalFade(top, bottom, CNDColorProfile.insideTopProperty, CNDColorProfile.insideBottomProperty);
    const roundness = new LinearGradient(left, 0, right, 0)
      .addColorStop(0, sheen(0.2))
      .addColorStop(0.05, sheen(0.05))
      .addColorStop(0.11, sheen(0.13))
      .addColorStop(0.24, sheen(0))
      .addColorStop(0.85, sheen(0))
      .addColorStop(1, sheen(0.16));
    // Two separate lines, open above and below. An offset of half the wall puts the stroke's inner
    // edge on the bounds: with left at 0 the line is at -4 and covers -8 to 0.
    const walls = (offset: number) =>
      new Shape()
        .moveTo(left - offset, top)
        .lineTo(left - offset, bottom)
        .moveTo(right + offset, top)
        .lineTo(right + offset, bottom);
    super({
      pickable: false,
      children: [
        new Rectangle(back, { fill: light }),
        new Rectangle(back, { fill: roundness }),
        new Path(walls(WALL / 2), { stroke: CNDColorProfile.wallProperty, lineWidth: WALL, lineCap: 'round' }),
        new Path(walls(WALL / 2), { stroke: 'rgba(255, 255, 255, 0.6)', lineWidth: 2, lineCap: 'round', x: -1 }),
        new Image(footImage, { centerX: inside.centerX, top: bottom }),
      ],
    });
  }
}

export default VesselNode;
