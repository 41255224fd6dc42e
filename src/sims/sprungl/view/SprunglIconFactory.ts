// The icons of the screens, the scenes and the check boxes, made of the parts that the screens show.
import gripperImage from 'image!SPRUNGL/gripper.svg';
import ScreenIcon from '#garrow/ScreenIcon';
import Dimension2 from '#mox/Dimension2';
import CoilSpringNode, { type CoilSpringNodeOptions } from '#sims/common/CoilSpringNode';
import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';
import NibNode from '#sims/sprungl/view/NibNode';
import WallNode from '#sims/sprungl/view/WallNode';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import ArrowNode from '#vellar-qorv/ArrowNode';

const { SINGLE_SPRING, FIRST_SPRING, SECOND_SPRING, APPLIED_FORCE, ENERGY, WALL_FILL, BOARD } = SprunglColors;

/**
 * At 12.5 to each side of the middle, two coils of radius 9 lie 25 apart and leave 7 between them.
 */
const SMALL_COIL = { radius: 9, thickness: 2.6, turns: 4 };
const SMALL_SPREAD = 12.5;
/**
 * The length is also the x at which `createScreenIcon` puts the nib and the gripper, so the coil
 * always ends there.
 */
const LARGE_COIL = { radius: 32, thickness: 7, turns: 5, length: 170 };

/**
 * Each entry is a function, so every call builds a new node.
 */
const SprunglIconFactory = {
  // The arrows start 3 to each side of the coil's end at 170: the spring's runs left from 167 to
  // 107, the applied force's runs right from 173 to 233.
  createIntroScreenIcon: (): Node =>
    createScreenIcon(110, [
      new CoilSpringNode(LARGE_COIL),
      createArrow(SINGLE_SPRING, LARGE_COIL.length - 3, -62, -60),
      createArrow(APPLIED_FORCE, LARGE_COIL.length + 3, -62, 60),
    ]),

  // The coils lie 45 above and below the axis. The upright bar, from 163.5 to 173.5, joins their
  // right ends.
  createSystemsScreenIcon: (): Node =>
    createScreenIcon(170, [
      new CoilSpringNode({ ...LARGE_COIL, color: FIRST_SPRING, y: -45 }),
      new CoilSpringNode({ ...LARGE_COIL, color: SECOND_SPRING, y: 45 }),
      new WallNode(new Dimension2(10, 118), { cornerRadius: 4, right: LARGE_COIL.length + 3.5, centerY: 0 }),
    ]),

  // The bars are 42 wide with gaps of 10, at x = 20, 72, 124 and 176. `112 - height` stands them
  // all on y = 112, where the base line covers their lower edge.
  createEnergyScreenIcon: (): Node =>
    createScreenIcon(90, [
      new CoilSpringNode(LARGE_COIL),
      ...[6, 16, 34, 60].map(
        (height, index) => new Rectangle(20 + 52 * index, 112 - height, 42, height, 3, 3, { fill: ENERGY }),
      ),
      new Line(8, 113, 230, 113, { stroke: WALL_FILL, lineWidth: 4, lineCap: 'round' }),
    ]),

  createSingleSpringIcon: (): Node => createSmallCoil(SINGLE_SPRING, 52),

  createTwoSpringsIcon: (): Node =>
    new Node({ children: [-SMALL_SPREAD, SMALL_SPREAD].map((y) => createSmallCoil(SINGLE_SPRING, 52, { y })) }),

  createParallelSystemIcon: (): Node =>
    createBetweenBars(56, [
      createSmallCoil(FIRST_SPRING, 56, { y: -SMALL_SPREAD }),
      createSmallCoil(SECOND_SPRING, 56, { y: SMALL_SPREAD }),
    ]),

  // The second coil starts at 40, where the first ends, and both fill the 80 between the bars.
  // They are shorter than the parallel ones and have one turn fewer.
  createSeriesSystemIcon: (): Node =>
    createBetweenBars(80, [
      createSmallCoil(FIRST_SPRING, 40, { turns: 3 }),
      createSmallCoil(SECOND_SPRING, 40, { turns: 3, x: 40 }),
    ]),

  // Scaled as a whole, so head and tail shrink with the length: 44 becomes 28.6.
  createArrowIcon: (fill: string): Node => createArrow(fill, 0, 0, 44).setScaleMagnitude(0.65),
};

/** The parts stand between a wall and a gripper. */
function createScreenIcon(wallHeight: number, parts: Node[]): Node {
  const wall = new WallNode(new Dimension2(26, wallHeight), { right: 0, centerY: 0 });
  const nib = new NibNode({ x: LARGE_COIL.length, centerY: 0 });
  const gripper = new Image(gripperImage, { x: LARGE_COIL.length, centerY: 0 });
  // Wall, nib and gripper come after the parts and so cover the ends of the coils.
  return new ScreenIcon(new Node({ children: [...parts, wall, nib, gripper] }), { fill: BOARD.top });
}

function createSmallCoil(color: string, length: number, options?: CoilSpringNodeOptions): Node {
  // The options come last, so a caller can replace the number of turns.
  return new CoilSpringNode({ ...SMALL_COIL, color, length, ...options });
}

function createBetweenBars(length: number, coils: Node[]): Node {
  // The bars stand just outside the span from 0 to `length`, so the coils must fill exactly that
  // span to touch both.
  const bars = [-4, length].map((x) => new Rectangle(x, -23, 4, 46, 2, 2, { fill: WALL_FILL }));
  return new Node({ children: [...coils, ...bars] });
}

/**
 * A negative length makes the arrow point left.
 */
function createArrow(fill: string, x: number, y: number, length: number): Node {
  return new ArrowNode(x, y, x + length, y, { tailWidth: 10, headWidth: 24, headHeight: 18, fill, stroke: null });
}

sprungl.register('SprunglIconFactory', SprunglIconFactory);
export default SprunglIconFactory;
