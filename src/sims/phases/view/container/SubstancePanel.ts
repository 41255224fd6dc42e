// The choice of the substance. With the adjustable atom among them, it also shows how strongly the molecules attract.
import adjustableString from 'string!PHASES/adjustable';
import argonString from 'string!PHASES/argon';
import attractionString from 'string!PHASES/attractionDepth';
import chooseAdjustableString from 'string!PHASES/chooseAdjustable';
import neonString from 'string!PHASES/neon';
import oxygenString from 'string!PHASES/oxygen';
import substanceString from 'string!PHASES/substance';
import waterString from 'string!PHASES/water';
import Bounds2 from '#mox/Bounds2';
import { numberOfDecimalPlaces } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import NumberProperty from '#pulvo/NumberProperty';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import QuantitySlider from '#sims/common/QuantitySlider';
import HydrogenAtom from '#sims/phases/model/atoms/HydrogenAtom';
import type MultipleParticleModel from '#sims/phases/model/MultipleParticleModel';
import SubstanceType from '#sims/phases/model/SubstanceType';
import substances from '#sims/phases/model/substances';
import atomLook from '#sims/phases/view/atomLook';
import look from '#sims/phases/view/look';
import LayoutBox from '#vellar/nodes/LayoutBox';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/**
 * Builds a panel from a two-column choice of substances, each shown as a small drawn molecule with
 * its name, and writes the pick straight to the model's substance. When the adjustable atom is
 * offered, two more rows follow: a reading of the attraction, and a place shared by a slider and a
 * hint. Those rows listen to the model, so they also follow changes made elsewhere.
 */
const LABELS: Record<SubstanceType['name'], string> = {
  NEON: neonString,
  ARGON: argonString,
  DIATOMIC_OXYGEN: oxygenString,
  WATER: waterString,
  ADJUSTABLE_ATOM: adjustableString,
};

// With the adjustable atom's rows the buttons have to be flatter.
const ROOMY = { iconScale: 0.1, orientation: 'vertical' } as const;
const FLAT = { iconScale: 0.05, orientation: 'horizontal' } as const;

class SubstancePanel extends ControlPanel {
  constructor(model: MultipleParticleModel, hasAdjustableAtom: boolean) {
    const { iconScale, orientation } = hasAdjustableAtom ? FLAT : ROOMY;
    // Without its rows the adjustable atom isn't offered either, since there would be no slider to
    // set it.
    const offered = SubstanceType.VALUES.filter((type) => hasAdjustableAtom || type !== SubstanceType.ADJUSTABLE_ATOM);
    const items = offered.map((value) => {
      const label = LABELS[value.name];
      const children = [createMolecule(value, iconScale), new Text(label, { font: palette.font, fill: look.text })];
      return { value, label, picture: new LayoutBox({ orientation, spacing: 4, children }) };
    });
    const choice = { choice: model.substanceProperty, label: substanceString, items, columns: 2 };
    super([choice, ...(hasAdjustableAtom ? createAttractionRows(model) : [])], { look });
  }
}

/** All are as high as the largest, so that their labels line up. */
function createMolecule({ name }: SubstanceType, scale: number): Node {
  // The atoms are created only to read their radius and color. For hydrogen the two offsets change
  // places: along 3 and across 7 become x 7 and y 3, before scaling.
  const balls = substances[name].atoms.map(({ create, along, across }) => {
    const atom = create();
    const [x, y] = atom instanceof HydrogenAtom ? [across, along] : [along, across];
    return atomLook.createNode(atom.radius * scale, atom.color).setTranslation(x * scale, y * scale);
  });
  // Reversed so that the first atom in the list is drawn last, on top of the others.
  const molecule = new Node({ children: balls.reverse() });
  // Taken from argon whichever molecule is drawn, so only the width differs from one picture to
  // the next.
  const halfHeight = (substances.ARGON.sigma / 2) * scale;
  return molecule.setLocalBounds(new Bounds2(molecule.left, -halfHeight, molecule.right, halfHeight));
}

function createAttractionRows(model: MultipleParticleModel): ControlRow[] {
  // The model gives epsilon as a plain number, so this property holds a copy that is renewed
  // whenever the particles change.
  const epsilonProperty = new NumberProperty(model.getEpsilon());
  model.particlesChangedEmitter.addListener(() => epsilonProperty.set(model.getEpsilon()));
  // Shows as many decimals as the substance's own epsilon has: 12.5 would get one. A substance
  // without a fixed epsilon is shown in whole kelvins.
  const epsilonFormat = new DerivedProperty([model.substanceProperty], ({ name }) => ({
    unit: 'K',
    decimals: numberOfDecimalPlaces(substances[name].epsilon ?? 0),
  }));

  const { rowWidth, touchSize } = palette;
  // The track is shortened by a thumb's radius at each end, so that the thumb stays within the row
  // at both extremes.
  const inset = QuantitySlider.THUMB_RADIUS;
  const slider = new QuantitySlider(model.adjustableEpsilonProperty, {
    look,
    length: rowWidth - 2 * inset,
    spokenLabel: format.plain(attractionString),
    x: inset,
    y: touchSize / 2,
  });
  const hint = new Text(chooseAdjustableString, {
    font: palette.tickFont,
    fill: look.mutedText,
    maxWidth: rowWidth,
    y: 20,
  });
  model.substanceProperty.link((substance) => {
    // Ends a drag that is still under way before the slider can disappear beneath the pointer.
    slider.interruptSubtreeInput();
    slider.visible = substance === SubstanceType.ADJUSTABLE_ATOM;
    hint.visible = !slider.visible;
  });
  // The fixed bounds keep the row's height the same whether the slider or the hint is showing, so
  // the panel doesn't jump.
  return [
    { readout: epsilonProperty, label: attractionString, format: epsilonFormat },
    new Node({ children: [slider, hint], localBounds: new Bounds2(0, 0, rowWidth, touchSize) }),
  ];
}

export default SubstancePanel;
