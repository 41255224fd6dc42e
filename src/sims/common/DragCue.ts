// The arrows that say "this can be dragged", centered on the origin. Without a gap they are one small sign to stand on
// the thing; with a gap they stand on both sides of it. Given to `makeDraggable` as its `cue`, they go at the first move.
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import ArrowShape from '#vellar-qorv/ArrowShape';

export interface DragCueOptions extends NodeOptions {
  /** Both ways along x by default. For a thing that turns, rotate the cue to lie along its way. */
  along?: 'x' | 'y' | 'both';
  /** Between the tails of two opposite arrows. */
  gap?: number;
  /** Of each arrow. */
  length?: number;
}

const QUARTER_TURNS = { x: [0, 2], y: [1, 3], both: [0, 1, 2, 3] };
const ARROW = { tailWidth: 5, headWidth: 14, headHeight: 10 };

class DragCue extends Node {
  constructor({ along = 'x', gap = 0, length = 20, ...options }: DragCueOptions = {}) {
    const arrow = new ArrowShape(gap / 2, 0, gap / 2 + length, 0, ARROW);
    const shape = new Shape(
      QUARTER_TURNS[along].flatMap((turns) => arrow.transformed(Matrix3.rotation2((turns * Math.PI) / 2)).subpaths),
    );

    // The white rim sets it off from any thing and any ground.
    const rim = new Path(shape, { stroke: 'white', lineWidth: 3.5, lineJoin: 'round' });
    super({ pickable: false, ...options, children: [rim, new Path(shape, { fill: palette.light.accent })] });
  }
}

export default DragCue;
