// Draws a mass as it looks now, at the scene's scale, with its position at the origin.
import brickImage from 'image!TILTRUM/brick.svg';
import palette from '#sims/common/palette';
import BrickStack from '#sims/tiltrum/model/BrickStack';
import ImageMass from '#sims/tiltrum/model/ImageMass';
import type Mass from '#sims/tiltrum/model/Mass';
import MysteryMass from '#sims/tiltrum/model/MysteryMass';
import RasterizedTextNode from '#sims/tiltrum/view/RasterizedTextNode';
import scene from '#sims/tiltrum/view/scene';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

const { SCALE } = scene;

export default function createMassPicture(mass: Mass): Node {
  const picture = new Node();
  if (mass instanceof BrickStack) {
    const height = BrickStack.BRICK_HEIGHT * SCALE;
    // Each brick is centered on x = 0. As y grows downward, three bricks have their bottoms at 0,
    // -height and -2 · height, so the stack rises from the origin.
    for (let index = 0; index < mass.count; index++) {
      picture.addChild(fit(new Image(brickImage), height).mutate({ centerX: 0, bottom: -index * height }));
    }
  }
  if (mass instanceof ImageMass) {
    const image = fit(new Image(mass.image), mass.height * SCALE, mass.reverseImage);
    // Moves the image against the offset of its center of mass: with an offset of 0.1 m its middle
    // lies 18 units left of the origin.
    picture.addChild(image.mutate({ centerX: -mass.centerOfMassXOffset * SCALE, bottom: 0 }));
  }
  if (mass instanceof MysteryMass) {
    const style = { font: palette.largeFont, fill: scene.ink };
    // The letter is centered on what has been drawn so far, so this step has to follow the others.
    picture.addChild(new RasterizedTextNode(mass.letter, style, { center: picture.center }));
  }
  return picture;
}

/**
 * Uses one factor for both axes, which keeps the proportions; a negative one in x mirrors. An
 * image 200 high gets 0.45 for a height of 90.
 */
function fit(image: Image, height: number, isMirrored = false): Image {
  const scale = height / image.height;
  return image.setScaleMagnitude(isMirrored ? -scale : scale, scale);
}
