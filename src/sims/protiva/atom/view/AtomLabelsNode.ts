// What is written on the atom: its name, whether it is an ion, whether it is stable. An empty one says what to do.
import hintString from 'string!PROTIVA/dragHint';
import type ParticleAtom from '#nuklo/model/ParticleAtom';
import Shape from '#quask/Shape';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import describe from '#sims/protiva/model/describe';
import colors from '#sims/protiva/view/colors';
import FollowingText from '#sims/protiva/view/FollowingText';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

/**
 * The dark palette's text color serves the name and the ion label; the stability label takes the
 * warning color instead.
 */
const { text } = palette.dark;

class AtomLabelsNode extends Node {
  constructor(atom: ParticleAtom) {
    // Any added or removed particle changes at least one of these: a proton the first, a neutron
    // the mass number, an electron the charge. That is why the three texts can share one list.
    const numbers = [atom.protonCountProperty, atom.massNumberProperty, atom.chargeProperty];
    const cross = new Path(new Shape('M-9 -9L9 9M9 -9L-9 9'), { stroke: colors.lit, lineWidth: 4, lineCap: 'round' });
    const hint = new Hint(hintString, { side: 'below', textWidth: 200, y: 18 });
    super({
      pickable: false,
      children: [
        cross,
        hint,
        new FollowingText(numbers, () => describe.name(atom), { size: 28, fill: text, y: -150 }),
        new FollowingText(numbers, () => describe.ion(atom), { size: 24, fill: text, y: 172 }),
        new FollowingText(numbers, () => describe.stability(atom), { size: 20, fill: colors.warning, y: 106 }),
      ],
    });
    // The cross goes by mass number, the hint by particle count. Electrons alone leave the mass
    // number at 0, so the cross still marks the empty middle after the hint has gone.
    atom.massNumberProperty.link((count) => cross.setVisible(count === 0));
    atom.particleCountProperty.link((count) => hint.setVisible(count === 0));
  }
}

export default AtomLabelsNode;
