// Where a scene is set, seen from above: a tank on a wooden bench, a box of air on a tiled floor, a dark room.
// The origin is the square's corner. The rim around the square is wide where it bears the scales.
import Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import verticalFade from '#sims/common/verticalFade';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

export interface Place {
  ground: string;
  /** The ground is laid of pieces of this size. With a `stagger`, each row is shifted by that share of a piece. */
  pieces: { width: number; height: number; stagger: number; joint: string };
  rim: { top: string; bottom: string; edge: string };
  /** Of the scales on the rim. */
  ink: string;
}

const SIDE = RipploConstants.WAVE_AREA_WIDTH;
const RIM = new Bounds2(-20, -12, SIDE + 58, SIDE + 32);

class PlaceNode extends Node {
  /** The ground fills `visibleBoundsProperty`, which is in this node's frame. */
  constructor({ ground, pieces, rim }: Place, visibleBoundsProperty: ReadOnlyProperty<Bounds2>) {
    const floor = new Rectangle({ fill: ground });
    const joints = new Path(null, { stroke: pieces.joint, lineWidth: 2, boundsMethod: 'none' });
    visibleBoundsProperty.link((bounds) => {
      floor.rectBounds = bounds;
      joints.shape = layJoints(pieces, bounds);
    });
    const fill = verticalFade(RIM.minY, RIM.maxY, rim.top, rim.bottom);
    super({
      pickable: false,
      children: [
        floor,
        joints,
        new Rectangle(RIM.shifted(4, 5), { fill: 'rgba(30, 20, 20, 0.25)', cornerRadius: 18 }),
        new Rectangle(RIM, { fill, stroke: rim.edge, lineWidth: 2, cornerRadius: 16 }),
        new Rectangle(-2, -2, SIDE + 4, SIDE + 4, { fill: rim.edge, cornerRadius: 3 }),
      ],
    });
  }
}

function layJoints({ width, height, stagger }: Place['pieces'], { minX, minY, maxX, maxY }: Bounds2): Shape {
  const shape = new Shape();
  for (let row = Math.floor(minY / height); row * height < maxY; row++) {
    shape.moveTo(minX, row * height).horizontalLineTo(maxX);
    const shift = row * stagger;
    for (let column = Math.ceil(minX / width - shift); (column + shift) * width < maxX; column++) {
      shape.moveTo((column + shift) * width, row * height).verticalLineToRelative(height);
    }
  }
  return shape;
}

export default PlaceNode;
