// The two dashed shells of an atom in a faint glow, centered on the origin.
import atomLayout from '#nuklo/model/atomLayout';
import colors from '#sims/protiva/view/colors';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import RadialGradient from '#vellar/util/RadialGradient';

/**
 * Draws a still background for an atom: a round glow with a dashed circle over it for each shell
 * radius of the atom layout. Taking the radii from the layout keeps the circles where it puts the
 * shells.
 */
const GLOW_RADIUS = 222;
const DASH = { stroke: colors.shell, lineWidth: 2, lineDash: [7, 7], opacity: 0.7 };

class ShellsNode extends Node {
  constructor() {
    // The last stop is fully transparent at the circle's own radius, so the glow fades out with no
    // visible edge.
    const fill = new RadialGradient(0, 0, 0, 0, 0, GLOW_RADIUS)
      .addColorStop(0, 'rgba(82, 150, 250, 0.36)')
      .addColorStop(0.6, 'rgba(82, 130, 250, 0.16)')
      .addColorStop(1, 'rgba(82, 130, 250, 0)');
    const shells = atomLayout.SHELL_RADII.map((radius) => new Circle(radius, DASH));
    super({ children: [new Circle(GLOW_RADIUS, { fill }), ...shells] });
  }
}

export default ShellsNode;
