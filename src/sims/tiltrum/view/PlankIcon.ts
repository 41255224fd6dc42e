// A small plank on its fulcrum, 60 wide, for the faces of controls.
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import scene from '#sims/tiltrum/view/scene';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

export interface PlankIconOptions {
  /** 1 is the left end down, −1 the right. */
  tilt?: number;
  /** Stacks of bricks, each at its x from −30 to 30. */
  stacks?: readonly (readonly [x: number, bricks: number])[];
}

const FULL_TILT = 0.4;
const BRICK_HEIGHT = 4.4;

class PlankIcon extends Node {
  static readonly WIDTH = 60;

  constructor({ tilt = 0, stacks = [] }: PlankIconOptions = {}) {
    const bricks = stacks.flatMap(([x, count]) =>
      Array.from({ length: count }, (_, index) => {
        const top = -(index + 1) * BRICK_HEIGHT;
        return new Rectangle(x - 4.5, top, 9, BRICK_HEIGHT - 0.5, { fill: '#d9593d', cornerRadius: 0.8 });
      }),
    );
    const board = new Rectangle(-30, 0, PlankIcon.WIDTH, 4, { fill: scene.wood, cornerRadius: 1.5 });
    super({
      children: [
        new Path(new Shape('M0 2L8 17H-8Z'), { fill: scene.slate }),
        new Node({ children: [board, ...bricks], rotation: -tilt * FULL_TILT }),
      ],
    });
    // Icons in a row have their fulcrums at one height, however they tilt.
    this.localBounds = new Bounds2(-30, Math.min(this.top, -13), 30, 17);
  }
}

export default PlankIcon;
