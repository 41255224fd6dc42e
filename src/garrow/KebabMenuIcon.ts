// Three dots in a column, the sign for a menu. They have no fill until they are given one.
import garrow from '#garrow/garrow';
import Shape from '#quask/Shape';
import Path, { type PathOptions } from '#vellar/nodes/Path';

const RADIUS = 2.5;
const PITCH = 3.5 * RADIUS;

class KebabMenuIcon extends Path {
  constructor(options?: PathOptions) {
    const dots = new Shape();
    for (const y of [0, PITCH, 2 * PITCH]) {
      dots.moveTo(RADIUS, y).circle(0, y, RADIUS);
    }
    super(dots, options);
  }
}

garrow.register('KebabMenuIcon', KebabMenuIcon);
export default KebabMenuIcon;
