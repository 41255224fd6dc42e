// The pool, cut open: its lining, its tiled back wall, the fluid, and a scale of the height over the floor.
import levelString from 'string!DEPTHRA/level';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import verticalFade from '#sims/common/verticalFade';
import withBacking from '#sims/common/withBacking';
import type DepthraModel from '#sims/depthra/model/DepthraModel';
import Pool from '#sims/depthra/model/Pool';
import scene from '#sims/depthra/view/scene';
import Constants from '#sims/hydrel/common/Constants';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { SCALE, LINING } = scene;
const WIDTH = Pool.WIDTH * SCALE;
/**
 * In this node y points down from the rim, so 0 is the rim and DEPTH the floor.
 */
const DEPTH = Constants.MAX_POOL_HEIGHT * SCALE;

/**
 * Half a meter, so the joints also serve as a rough measure.
 */
const TILE = SCALE / 2;
const SHEEN_HEIGHT = 4;
const TICKS_PER_METER = 10;

/**
 * The parts are built once, for the full size of the pool. Later changes only swap the outline,
 * shift the fluid or color it anew.
 */
class PoolNode extends Node {
  constructor({ poolProperty, levelProperty, densityProperty }: DepthraModel) {
    // Half of this stroke falls inside the walls, where the hollow covers it. That leaves one
    // LINING of concrete to be seen outside.
    const lining = new Path(null, { stroke: scene.concrete, lineWidth: 2 * LINING, lineJoin: 'round' });
    const fluid = new Rectangle(0, 0, WIDTH, DEPTH, { opacity: 0.85 });
    const sheen = new Rectangle(0, 0, WIDTH, SHEEN_HEIGHT, { fill: 'rgba(255, 255, 255, 0.3)' });

    // It hangs from the surface, so that it darkens with the depth. The walls cut it to shape.
    const body = new Node({ children: [fluid, sheen] });
    // One clip serves the back wall and the fluid, so both can stay plain rectangles whatever the
    // shape of the pool.
    const hollow = new Node({ children: [createBackWall(), body] });

    const level = () => `${levelString}: ${format.spoken(levelProperty.value, { unit: 'm', decimals: 2 })}`;
    super({
      children: [lining, hollow, createScale(), new SpokenText([levelProperty], level)],
      translation: scene.ORIGIN,
      pickable: false,
    });

    // The lining stays open at the rim, while the clip has to be a closed area. The fluid needs no
    // change, as another pool keeps the level.
    poolProperty.link((pool) => {
      lining.shape = PoolNode.wallsOf(pool);
      hollow.clipArea = PoolNode.wallsOf(pool).close();
    });
    // At 2 m of 3 the surface lies one SCALE under the rim. At 0 the fluid hangs wholly under the
    // floor, where the clip hides it with its sheen.
    levelProperty.link((height) => body.setY(DEPTH - height * SCALE));
    densityProperty.link((density) => {
      const color = scene.fluidColor(density);
      fluid.fill = verticalFade(0, DEPTH, color, color.colorUtilsDarker(0.3));
    });
  }

  /**
   * Drawn in the same units as the real pool, filled to the rim, and then scaled down as a whole.
   */
  static createIcon(pool: Pool): Node {
    const rock = new Rectangle(-50, 0, WIDTH + 100, DEPTH + 40, { fill: '#8a6244', cornerRadius: 30 });
    const water = new Path(PoolNode.wallsOf(pool).close(), { fill: scene.fluidColor(Constants.WATER_DENSITY) });
    return new Node({ children: [rock, water], scale: 0.12 });
  }

  /** From the rim down, round the floor and up again. */
  private static wallsOf({ shaft }: Pool): Shape {
    // The minus turns the model's upward y into the view's downward one. The cave's shaft ends at
    // y = −2, so its roof lies at 2 · SCALE. In the open pool the shaft is as wide as the chamber,
    // and the roof shrinks to a point on a straight wall.
    const [right, roof] = [shaft.maxX * SCALE, -shaft.minY * SCALE];
    const walls = new Shape().moveTo(0, 0).lineTo(0, DEPTH).lineTo(WIDTH, DEPTH).lineTo(WIDTH, roof);
    return walls.lineTo(right, roof).lineTo(right, 0);
  }
}

function createBackWall(): Node {
  const joints = new Shape();
  // Starts one tile in and stops before the far edge, so no joint runs along a wall.
  for (let x = TILE; x < WIDTH; x += TILE) {
    joints.moveTo(x, 0).lineTo(x, DEPTH);
  }
  for (let y = TILE; y < DEPTH; y += TILE) {
    joints.moveTo(0, y).lineTo(WIDTH, y);
  }
  const wall = new Rectangle(0, 0, WIDTH, DEPTH, { fill: verticalFade(0, DEPTH, '#f7fafd', '#e2e9f2') });
  return new Node({ children: [wall, new Path(joints, { stroke: '#c3cedd' })] });
}

/** The ticks stand on the left wall, and the numbers beside it on the rock. */
function createScale(): Node {
  const ticks = new Shape();
  const numbers: Node[] = [];
  // Counts whole ticks instead of adding 0.1, whose rounding errors would make the tests for whole
  // and half meters fail.
  for (let tick = 0; tick <= Constants.MAX_POOL_HEIGHT * TICKS_PER_METER; tick++) {
    const meters = tick / TICKS_PER_METER;
    const y = DEPTH - meters * SCALE;
    const isWhole = Number.isInteger(meters);
    // Three lengths: whole meters reach out across the lining, halves such as 1.5 go in to 11, and
    // the rest to 6.
    ticks.moveTo(isWhole ? -LINING : 0, y).lineTo(isWhole ? 16 : Number.isInteger(2 * meters) ? 11 : 6, y);
    if (isWhole) {
      const text = new Text(format.text(meters, { unit: 'm' }), { font: palette.font, fill: palette.light.text });
      numbers.push(withBacking(text, 'rgba(255, 255, 255, 0.88)').mutate({ right: -LINING - 4, centerY: y }));
    }
  }
  return new Node({ children: [new Path(ticks, { stroke: palette.light.text, lineWidth: 1.2 }), ...numbers] });
}

export default PoolNode;
