// The face of a mode's button: its bodies in a row, the central one largest.

import Bounds2 from '#mox/Bounds2';
import type Mode from '#sims/astrune/common/model/Mode';
import createBodyPicture from '#sims/astrune/common/view/createBodyPicture';
import Node from '#vellar/nodes/Node';

const RADII = [16, 11, 7];
const PITCH = 36;
const HALF_HEIGHT = 18;

export default function createModeIcon({ bodies }: Mode): Node {
  const children = bodies.map(({ kind }, index) =>
    createBodyPicture(kind, kind === 'station' ? 12 : RADII[index]).mutate({ centerX: index * PITCH }),
  );
  // Without the star's glow.
  const right = (bodies.length - 1) * PITCH + RADII[bodies.length - 1];
  return new Node({ children, localBounds: new Bounds2(-RADII[0], -HALF_HEIGHT, right, HALF_HEIGHT) });
}
