// The choice of the pair, and under it the pair's σ and ε: as numbers, or as sliders for the adjustable one.
import adjustableString from 'string!PHASES/adjustable';
import argonString from 'string!PHASES/argon';
import neonString from 'string!PHASES/neon';
import neonArgonString from 'string!PHASES/neonArgon';
import oxygenString from 'string!PHASES/oxygen';
import pairString from 'string!PHASES/pair';
import Bounds2 from '#mox/Bounds2';
import { numberOfDecimalPlaces } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import ControlPanel from '#sims/common/ControlPanel';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import palette from '#sims/common/palette';
import QuantityControl from '#sims/common/QuantityControl';
import Readout from '#sims/common/Readout';
import atomPairs, { type AtomPair } from '#sims/phases/model/atomPairs';
import type DualAtomModel from '#sims/phases/model/DualAtomModel';
import atomLook from '#sims/phases/view/atomLook';
import look from '#sims/phases/view/look';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';

/**
 * Builds the panel in which a pair is chosen and its two parameters are shown or set. The choice
 * writes to the model's pair property, and a link on that property reads σ and ε back from the
 * calculator and swaps the lower part between plain numbers and sliders. The sliders act directly
 * on the model's adjustable properties, so nothing here passes their values on. The order of the
 * keys in this table is the order of the choices.
 */
const LABELS: Record<keyof typeof atomPairs, string> = {
  argon: argonString,
  neon: neonString,
  neonArgon: neonArgonString,
  oxygen: oxygenString,
  adjustable: adjustableString,
};

// Narrower than usual, to leave the diagram its width.
const PANEL_WIDTH = 214;
/**
 * View units per picometer: an atom with a radius of 150 becomes a ball with a radius of 9.
 */
const ICON_SCALE = 0.06;

class PairPanel extends ControlPanel {
  constructor(model: DualAtomModel) {
    // Object.keys is typed as plain strings, hence the cast. The names must match those in
    // atomPairs.
    const items = (Object.keys(LABELS) as (keyof typeof LABELS)[]).map((name) => ({
      value: atomPairs[name],
      label: LABELS[name],
      picture: createIcon(atomPairs[name]),
    }));
    super(
      [{ choice: model.pairProperty, label: pairString, items, columns: 2, captions: true }, createParameters(model)],
      {
        look,
        panelWidth: PANEL_WIDTH,
      },
    );
  }
}

/**
 * The two atoms are made only to read their radius and color. At 1.12σ the balls stand about where
 * a Lennard-Jones potential is lowest: a σ of 300 puts the second one 20.16 to the right.
 */
function createIcon({ Fixed, Movable, sigma }: AtomPair): Node {
  const ball = ({ radius, color }: { radius: number; color: string }) =>
    atomLook.createNode(radius * ICON_SCALE, color);
  return new Node({ children: [ball(new Fixed(0, 0)), ball(new Movable(0, 0)).setX(1.12 * sigma * ICON_SCALE)] });
}

/**
 * Both versions are built once and kept; a change of pair only decides which of them is the child.
 */
function createParameters(model: DualAtomModel): Node {
  const { adjustableSigmaProperty: size, adjustableEpsilonProperty: depth, ljPotentialCalculator: calculator } = model;
  const row = { look, rowWidth: PANEL_WIDTH - 2 * palette.panelPadding };
  const sliders = new VBox({ children: [size, depth].map((quantity) => new QuantityControl(quantity, row)) });

  // The zeros are never seen, as the link below runs at once and fills in the present pair's
  // values.
  const sigmaProperty = new NumberProperty(0);
  const epsilonProperty = new NumberProperty(0);
  // Shows as many decimals as the value has, so 111.84 gets two and 120 none.
  const epsilonFormat = new DerivedProperty([epsilonProperty], (epsilon) => ({
    unit: 'K',
    decimals: numberOfDecimalPlaces(epsilon),
  }));
  // The bounds are fixed, so the panel's layout does not depend on how wide the numbers are.
  const numbers = new Node({
    localBounds: new Bounds2(0, 0, row.rowWidth, 64),
    children: [
      new Readout(sigmaProperty, { ...row, label: size.label, format: size.format, y: 23 }),
      new Readout(epsilonProperty, { ...row, label: depth.label, format: epsilonFormat, y: 55 }),
    ],
  });

  // The keyboard help tells of the sliders before they are there.
  const parameters = Object.assign(new Node(), { helpTopics: ['sliders'] } satisfies HasHelpTopics);
  // Relies on the calculator holding the new pair's values by the time this is called.
  model.pairProperty.link(() => {
    sigmaProperty.value = calculator.getSigma();
    epsilonProperty.value = calculator.getEpsilon();
    // Done before the swap, so that a slider still held is let go and does not stay active off
    // screen.
    sliders.interruptSubtreeInput();
    parameters.children = [model.isAdjustable ? sliders : numbers];
  });
  return parameters;
}

export default PairPanel;
