// The picture of an arrow key.
import Shape from '#quask/Shape';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';
import KeyNode, { type KeyNodeOptions } from '#vellar-qorv/keyboard/KeyNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

const ROTATIONS = { up: 0, down: Math.PI, left: -Math.PI / 2, right: Math.PI / 2 };

export type ArrowDirection = keyof typeof ROTATIONS;

/** The arrow's sizes are those before it is shrunk to fit the cap. */
export interface ArrowKeyNodeOptions extends KeyNodeOptions {
  arrowFill?: PaintValue;
  arrowStroke?: PaintValue;
  arrowLineJoin?: PathOptions['lineJoin'];
  arrowLineWidth?: number;
  /** The length of the triangle's base, which is its height on the left and the right key. */
  arrowHeight?: number;
  /** From the base to the tip. */
  arrowWidth?: number;
}

class ArrowKeyNode extends KeyNode {
  constructor(direction: ArrowDirection, options: ArrowKeyNodeOptions = {}) {
    const { arrowFill = 'black', arrowStroke = 'black', arrowLineJoin = 'round', arrowLineWidth = 3 } = options;
    const { arrowHeight: base = 10, arrowWidth: length = 6 * Math.sqrt(3) } = options;
    const arrow = new Path(
      new Shape()
        .moveTo(base / 2, 0)
        .lineTo(base, length)
        .lineTo(0, length)
        .close(),
      {
        fill: arrowFill,
        stroke: arrowStroke,
        lineJoin: arrowLineJoin,
        lineWidth: arrowLineWidth,
        rotation: ROTATIONS[direction],
      },
    );
    super(arrow, { yPadding: 10, forceSquareKey: true, ...options });
  }
}

vellarQorv.register('ArrowKeyNode', ArrowKeyNode);
export default ArrowKeyNode;
