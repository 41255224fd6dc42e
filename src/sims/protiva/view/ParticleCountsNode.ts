// The three counts of an atom, a row for each: the particle, its name and the number. The rows are centered on y = 0.
import Bounds2 from '#mox/Bounds2';
import type { AtomNumbers } from '#nuklo/model/NumberAtom';
import Particle from '#nuklo/model/Particle';
import palette, { type Look } from '#sims/common/palette';
import protiva from '#sims/protiva/protiva';
import FollowingText from '#sims/protiva/view/FollowingText';
import ParticleNode from '#sims/protiva/view/ParticleNode';
import particleLooks from '#sims/protiva/view/particleLooks';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/**
 * Builds one row for each kind of particle and links its number to the matching count of the atom,
 * so the rows update themselves. The names and pictures come from the shared looks, and the caller
 * chooses the text color, the width and the row spacing.
 */
class ParticleCountsNode extends Node {
  /**
   * Width and row height are in the node's own units, before any scale the caller sets. The
   * numbers end at width - 4, which is 216 by default.
   */
  constructor(atom: AtomNumbers, look: Look, { width = 220, rowHeight = 44 } = {}) {
    const fill = look.text;
    const rows = Particle.TYPES.map((type, index) => {
      const countProperty = atom[`${type}CountProperty`];
      const children = [
        new ParticleNode(type, { x: 16, scale: 1.2 }),
        new Text(particleLooks[type].plural, {
          font: palette.font.copy({ size: 24 }),
          fill,
          x: 44,
          y: 8,
          maxWidth: 125,
        }),
        new FollowingText([countProperty], () => `${countProperty.value}`, {
          size: 30,
          fill,
          x: width - 4,
          y: 10,
          anchor: 'right',
        }),
      ];
      // The middle row is at 0, so the default rows are at -44, 0 and 44. This relies on there
      // being three kinds.
      return new Node({ children, y: (index - 1) * rowHeight });
    });
    // The bounds are fixed, by default 0 to 220 and -66 to 66, so a number that grows from 9 to 10
    // does not move a node that was placed by its edges.
    super({ children: rows, localBounds: new Bounds2(0, -1.5 * rowHeight, width, 1.5 * rowHeight) });
  }
}

protiva.register('ParticleCountsNode', ParticleCountsNode);
export default ParticleCountsNode;
