// The pictures of the two screens, put together from their own drawings.
import beakerBackImage from 'image!MORPHEN/beakerBack.svg';
import beakerFrontImage from 'image!MORPHEN/beakerFront.svg';
import bowlImage from 'image!MORPHEN/bowl.png';
import brickImage from 'image!MORPHEN/brick.svg';
import flameImage from 'image!MORPHEN/flame.png';
import generatorImage from 'image!MORPHEN/generator.png';
import incandescentImage from 'image!MORPHEN/incandescent.png';
import incandescentLitImage from 'image!MORPHEN/incandescentLit.png';
import ironImage from 'image!MORPHEN/iron.svg';
import lampImage from 'image!MORPHEN/lamp.png';
import magnetImage from 'image!MORPHEN/magnet.png';
import paddleWheelImage from 'image!MORPHEN/paddleWheel.png';
import standImage from 'image!MORPHEN/stand.png';
import Screen from '#garrow/Screen';
import Bounds2 from '#mox/Bounds2';
import createGlow from '#sims/common/createGlow';
import createSharpImage from '#sims/common/createSharpImage';
import colors from '#sims/morphen/common/view/colors';
import createChunkIcon from '#sims/morphen/common/view/createChunkIcon';
import FluidNode from '#sims/morphen/intro/view/FluidNode';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Both icons are laid out in these units, with the origin at the top left.
 */
const { width, height } = Screen.MINIMUM_HOME_SCREEN_ICON_SIZE;
/**
 * Where the wall meets the ground.
 */
const GROUND_Y = 326;

const screenIcons = {
  createIntro(): Node {
    // Centers of the chunks, counted from the beaker's origin. Negative y is above it: [8, −14]
    // ends up at (282, 213) in the icon.
    const chunks = [
      [-34, -24],
      [8, -14],
      [38, -40],
      [-8, -52],
      [-38, -74],
      [26, -78],
    ];
    // Children are drawn in order, so water and chunks lie between the back and the front of the
    // glass. Both glass images need the same offset, or the two halves would not meet.
    const beaker = new Node({
      x: 274,
      y: 227,
      children: [
        new Image(beakerBackImage, { x: -80, y: -226 }),
        new FluidNode(colors.material.water, 134, 102),
        ...chunks.map(([x, y]) => createChunkIcon('THERMAL', 30).mutate({ centerX: x, centerY: y })),
        new Image(beakerFrontImage, { x: -80, y: -226 }),
      ],
    });
    // Listed from back to front. The glow comes first so that it stays behind the stand and the
    // flame, and the beaker covers what it overlaps of them.
    return createIcon([
      createGlow(110, colors.flameGlow).mutate({ x: 274, y: 260 }),
      createSharpImage(standImage, { x: 190, y: 204 }),
      createSharpImage(flameImage, { x: 224, y: 238 }),
      createSharpImage(bowlImage, { x: 224, y: 310 }),
      beaker,
      new Image(ironImage, { x: 44, y: 250 }),
      new Image(brickImage, { x: 400, y: 250 }),
    ]);
  },

  createSystems(): Node {
    // The unlit and the lit bulb share one position and have to be moved together. The lit one
    // comes later and so lies over the other, and the lamp is drawn over both.
    return createIcon([
      createGlow(115, colors.light).mutate({ x: 432, y: 172 }),
      createSharpImage(generatorImage, { x: 64, y: 148 }),
      createSharpImage(magnetImage, { x: 220, y: 281 }),
      createSharpImage(paddleWheelImage, { x: 28, y: 92 }),
      createSharpImage(incandescentImage, { x: 370, y: 110 }),
      createSharpImage(incandescentLitImage, { x: 370, y: 110 }),
      createSharpImage(lampImage, { x: 300, y: 110 }),
      createChunkIcon('MECHANICAL', 48).mutate({ centerX: 70, centerY: 60 }),
      createChunkIcon('ELECTRICAL', 48).mutate({ centerX: 340, centerY: 290 }),
      createChunkIcon('LIGHT', 48).mutate({ centerX: 480, centerY: 60 }),
    ]);
  },
};

/**
 * Adds the background that the icons share. As a function declaration it can stand below the
 * object whose methods call it.
 */
function createIcon(drawings: Node[]): Node {
  // Fills the whole icon. The ground then covers it from GROUND_Y down.
  const wall = new Rectangle(0, 0, width, height, { fill: colors.createWall(GROUND_Y) });
  const ground = new Rectangle(0, GROUND_Y, width, height - GROUND_Y, { fill: colors.tableTop });
  // The fixed local bounds keep the icon at its nominal size, even where a drawing or a glow
  // reaches past the edge. Without them the layout around it would depend on the drawings.
  return new Node({ children: [wall, ground, ...drawings], localBounds: new Bounds2(0, 0, width, height) });
}

export default screenIcons;
