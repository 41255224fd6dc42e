// A stop sign around the origin, 64 across.

import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LinearGradient from '#vellar/util/LinearGradient';
import type { PaintValue } from '#vellar/util/PaintDef';
import vellarQorv from '#vellar-qorv/vellarQorv';

const WIDTH = 64;

// The word is drawn, so that it fits the sign in every font.
const LETTERS =
  'M-12.8-3.8c-.4-4.3-7-4.3-7 0c0 4.3 7.2 2.8 7.2 7.4c0 4.6-7 4.6-7.4.2' +
  'M-9.4-7h8M-5.4-7V7' +
  'M1.8-3.2a3.8 3.8 0 0 1 7.6 0v6.4a3.8 3.8 0 0 1-7.6 0z' +
  'M13.8 7V-7h2.8a3.9 3.9 0 0 1 0 7.8h-2.8';

class StopSignNode extends Node {
  constructor(options?: Omit<NodeOptions, 'children'>) {
    // The gradient spans the full 64, but the red octagon only reaches from -28 to 28, so its top
    // edge is already 4/64 of the way along.
    const red = new LinearGradient(0, -WIDTH / 2, 0, WIDTH / 2).addColorStop(0, '#f4505a').addColorStop(1, '#b81c36');
    // Each octagon covers the middle of the one before it, so the order matters. Widths of 64, 62
    // and 56 leave a gray rim of 1 and a white rim of 3.
    const children = [
      createOctagon(WIDTH, '#8e9ac2'),
      createOctagon(WIDTH - 2, 'white'),
      createOctagon(WIDTH - 8, red),
      new Path(LETTERS, { stroke: 'white', lineWidth: 2.8, lineCap: 'round', lineJoin: 'round' }),
    ];
    super({ ...options, children });
  }
}

/** It stands on a side. */
function createOctagon(width: number, fill: PaintValue): Path {
  const halfSideAngle = Math.PI / 8;
  // The polygon is sized by the distance to its corners, while `width` is measured between
  // opposite sides. For 64 that gives 32 / cos(22.5°), about 34.6.
  const shape = Shape.regularPolygon(8, width / 2 / Math.cos(halfSideAngle));
  return new Path(shape.transformed(Matrix3.rotation2(halfSideAngle)), { fill });
}

vellarQorv.register('StopSignNode', StopSignNode);
export default StopSignNode;
