// For each thing that a problem can ask, the controls that set its entries. Each is centered on the origin.
import chargeString from 'string!PROTIVA/charge';
import massNumberString from 'string!PROTIVA/massNumber';
import protonsString from 'string!PROTIVA/protons';
import tapElementString from 'string!PROTIVA/tapElement';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Particle from '#nuklo/model/Particle';
import type NumberProperty from '#pulvo/NumberProperty';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import type { Asked, default as PRVGameProblem } from '#sims/protiva/game/model/PRVGameProblem';
import UpDownButtons from '#sims/protiva/game/view/UpDownButtons';
import elements from '#sims/protiva/model/elements';
import colors from '#sims/protiva/view/colors';
import FollowingText from '#sims/protiva/view/FollowingText';
import ParticleCountsNode from '#sims/protiva/view/ParticleCountsNode';
import PeriodicTableNode from '#sims/protiva/view/PeriodicTableNode';
import particleLooks from '#sims/protiva/view/particleLooks';
import SymbolNode, { type SymbolNumber } from '#sims/protiva/view/SymbolNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

/**
 * Maps what is asked to a function that builds the input nodes for one problem. The functions
 * write to the problem's entries through buttons or the periodic table, and the texts beside them
 * listen to the same entries, so no value is kept here. The mass number and the charge share one
 * builder when asked alone, while the symbol and the counts place a pair of buttons beside each
 * number of a larger picture. Positions are worked out by hand, so a change of scale or size in
 * one part has to be carried over to its neighbors.
 */
const { look } = colors;
/**
 * The keys match those of SymbolNode.PLACES, so one name picks the entry, the place and the label.
 */
const NAMES = { protonCount: protonsString, massNumber: massNumberString, charge: chargeString };

/**
 * The field spans -150 to 40. Buttons 64 × 1.5 = 96 wide around x = 104 span 56 to 152, so field
 * and buttons together are centered on about x = 0.
 */
const FIELD = new Bounds2(-150, -75, 40, 75);
/**
 * The row height is in the counts node's own units, before scaling: 88 × 1.4 = 123.2 outside it.
 * That leaves room for a pair of buttons of 48 + 4 + 48 = 100.
 */
const COUNTS = { scale: 1.4, rowHeight: 88 };

const answerControls: Record<Asked, (problem: PRVGameProblem) => Node> = {
  element({ entries: { protonCountProperty } }) {
    // The table must stay the first child: ToElementProblemView takes the first child of its
    // controls as the periodic table.
    const table = PeriodicTableNode.createChoice(protonCountProperty).setScaleMagnitude(1.38).setCenter(Vector2.ZERO);
    // With no protons there is no element, so the prompt to tap one shows instead. The text sits
    // in the upper row, in the empty space between hydrogen and helium.
    const getName = () => elements.of(protonCountProperty.value)?.name ?? tapElementString;
    const name = new FollowingText([protonCountProperty], getName, { size: 32, fill: look.text, y: -28 });
    return new Node({ children: [table, name] });
  },

  massNumber: ({ entries }) => createNumberEntry(entries.massNumberProperty, massNumberString, false),
  charge: ({ entries }) => createNumberEntry(entries.chargeProperty, chargeString, true),

  symbol({ entries, askedNumbers }) {
    const buttons = (askedNumbers as SymbolNumber[]).map((name) => {
      const { x, y } = SymbolNode.PLACES[name];
      // The sign of x puts the buttons on the side where their number stands: the mass number at x
      // = -76 gets buttons at -172, the charge at 76 gets them at 172. At 64 wide they start at
      // 140, clear of the card's edge at 130.
      return new UpDownButtons(entries[`${name}Property`], NAMES[name]).setTranslation(Math.sign(x) * 172, y);
    });
    return new Node({ children: [new SymbolNode(entries, askedNumbers), ...buttons], scale: 1.12 });
  },

  counts({ entries }) {
    // The node is 220 × 1.4 = 308 wide, so it spans -200 to 108. Buttons 64 wide around 168 end at
    // 200, which keeps the whole centered.
    const counts = new ParticleCountsNode(entries, look, COUNTS).mutate({ scale: COUNTS.scale, left: -200 });
    // The buttons are outside the scaled node, so its row offset is multiplied by the scale here:
    // -123.2, 0 and 123.2.
    const buttons = Particle.TYPES.map((type, index) =>
      new UpDownButtons(entries[`${type}CountProperty`], particleLooks[type].plural).setTranslation(
        168,
        (index - 1) * COUNTS.rowHeight * COUNTS.scale,
      ),
    );
    return new Node({ children: [counts, ...buttons] });
  },
};

function createNumberEntry(property: NumberProperty, name: string, signed: boolean): Node {
  // Reads the property at each call, since FollowingText calls it again whenever the property
  // changes.
  const getText = () => format.number(property.value, { signed });
  return new Node({
    scale: 1.42,
    y: 30,
    children: [
      new Text(name, {
        font: palette.largeFont.copy({ size: 28 }),
        fill: look.text,
        maxWidth: 300,
        centerX: FIELD.centerX,
        y: -96,
      }),
      new Rectangle(FIELD, { fill: colors.entry, stroke: look.accent, lineWidth: 2, cornerRadius: 16 }),
      new FollowingText([property], getText, { size: 92, fill: colors.onLit, x: FIELD.centerX, y: 33 }),
      new UpDownButtons(property, name).mutate({ scale: 1.5, x: 104 }),
    ],
  });
}

export default answerControls;
