// A flashlight with a short beam that fades away, for the screens' icons.
import FlashlightNode from '#sims/iristo/common/view/FlashlightNode';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';

const LENGTH = 190;
const SPREAD = 16;

export default function createIconFlashlight(rotation: number, color: string): Node {
  const lens = FlashlightNode.LENS_RADIUS;
  const beam = new Path(`M0 ${-lens}l${-LENGTH} ${-SPREAD}V${lens + SPREAD}L0 ${lens}z`, {
    fill: new LinearGradient(0, 0, -LENGTH, 0).addColorStop(0.3, color).addColorStop(1, new Color(color).withAlpha(0)),
  });
  const flashlight = new FlashlightNode(rotation, color);

  // The beam adds to the width only, so that in a column the beams of several flashlights meet.
  const icon = new Node({ children: [beam.setRotation(rotation), flashlight] });
  icon.localBounds = flashlight.bounds.withMinX(-LENGTH);
  return icon;
}
