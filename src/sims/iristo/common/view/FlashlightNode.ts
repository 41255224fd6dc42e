// A flashlight whose lens has the color of its light. The origin is the middle of the lens, and unturned it shines left.
import flashlightImage from 'image!IRISTO/flashlight-0-deg.svg';
import iristo from '#sims/iristo/iristo';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';

const SCALE = 0.85;
const LENS_RADIUS = 25;

class FlashlightNode extends Node {
  static readonly LENS_RADIUS = LENS_RADIUS;

  readonly picture: Image;

  constructor(rotation: number, color: PaintValue) {
    const picture = new Image(flashlightImage, { scale: SCALE, left: 0, centerY: 0 });
    const lens = new Path(`M1 ${-LENS_RADIUS}a7 ${LENS_RADIUS} 0 0 0 0 ${2 * LENS_RADIUS}z`, {
      fill: color,
      stroke: 'rgba(255, 255, 255, 0.45)',
    });
    super({ children: [lens, picture], rotation });
    this.picture = picture;
  }
}

iristo.register('FlashlightNode', FlashlightNode);
export default FlashlightNode;
