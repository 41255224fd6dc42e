// The source at the left of the window, the lights under it, and the molecules at the right.
import carbonDioxideString from 'string!PHOTRA/carbonDioxide';
import carbonMonoxideString from 'string!PHOTRA/carbonMonoxide';
import glowsString from 'string!PHOTRA/glows';
import lightString from 'string!PHOTRA/light';
import lightPattern from 'string!PHOTRA/lightPattern';
import moleculeString from 'string!PHOTRA/molecule';
import newMoleculeString from 'string!PHOTRA/newMolecule';
import nitrogenString from 'string!PHOTRA/nitrogen';
import nitrogenDioxideString from 'string!PHOTRA/nitrogenDioxide';
import oxygenString from 'string!PHOTRA/oxygen';
import ozoneString from 'string!PHOTRA/ozone';
import passesString from 'string!PHOTRA/passes';
import splitsPattern from 'string!PHOTRA/splitsPattern';
import summaryString from 'string!PHOTRA/summary';
import turnsString from 'string!PHOTRA/turns';
import vibratesString from 'string!PHOTRA/vibrates';
import waterString from 'string!PHOTRA/water';
import Bounds2 from '#mox/Bounds2';
import Random from '#mox/Random';
import Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import type { ChoiceItem } from '#sims/common/ChoiceControl';
import ControlPanel from '#sims/common/ControlPanel';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import SimButton from '#sims/common/SimButton';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import ChainMolecule from '#sims/photra/photon-absorption/model/ChainMolecule';
import lights, { type Light } from '#sims/photra/photon-absorption/model/lights';
import moleculeKinds, { type MoleculeKind } from '#sims/photra/photon-absorption/model/moleculeKinds';
import PhotonTarget from '#sims/photra/photon-absorption/model/PhotonTarget';
import PhotraModel, { type Outcome } from '#sims/photra/photon-absorption/model/PhotraModel';
import EmitterNode from '#sims/photra/photon-absorption/view/EmitterNode';
import lightLooks from '#sims/photra/photon-absorption/view/lightLooks';
import MoleculeNode from '#sims/photra/photon-absorption/view/MoleculeNode';
import WavePacketNode from '#sims/photra/photon-absorption/view/WavePacketNode';
import WindowNode from '#sims/photra/photon-absorption/view/WindowNode';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import utteranceQueue from '#vellar-qorv/accessibility/utteranceQueue';

const look = palette.dark;
/**
 * The model's window moved into the view without scaling, so a picometer is a unit here too. It
 * runs from 176 to 736 across and from 12 to 480 down, with the molecule at (456, 246).
 */
const WINDOW = PhotraModel.WINDOW.shifted(456, 246);

/**
 * The Record type makes a new target fail to compile until it has a name here; the same holds for
 * the outcomes below.
 */
const TARGET_NAMES: Record<PhotonTarget, string> = {
  SINGLE_CO_MOLECULE: carbonMonoxideString,
  SINGLE_N2_MOLECULE: nitrogenString,
  SINGLE_O2_MOLECULE: oxygenString,
  SINGLE_CO2_MOLECULE: carbonDioxideString,
  SINGLE_H2O_MOLECULE: waterString,
  SINGLE_NO2_MOLECULE: nitrogenDioxideString,
  SINGLE_O3_MOLECULE: ozoneString,
};

const OUTCOME_PATTERNS: Record<Outcome, string> = {
  passes: passesString,
  turns: turnsString,
  vibrates: vibratesString,
  glows: glowsString,
  splits: splitsPattern,
};

class PhotraScreenView extends SimScreenView {
  constructor(model: PhotraModel) {
    super(model, { summary: summaryString });

    // The mouth is at x = 196, while photons start at 456 - 300 = 156. They begin behind the
    // source and seem to come out of it.
    const emitter = new EmitterNode(model, { translation: WINDOW.leftCenter.plusXY(20, 0) });
    // Light, because it is the way on when the window is empty.
    const renewButton = new SimButton(newMoleculeString, {
      centerTop: WINDOW.centerTop.plusXY(0, 24),
      listener: () => {
        // The button is about to go, and would take the keyboard's place with it.
        if (renewButton.focused) {
          emitter.button.focus();
        }
        // Sets isSplitProperty to false, which hides this button through showOnly. The focus
        // therefore has to be moved before this call, not after it.
        model.renewMolecule();
      },
    });
    showOnly(model.isSplitProperty, true, renewButton);
    // Later children lie on top: the source has to cover the window, where photons start, and the
    // text and button must stay visible over both.
    this.playArea.children = [
      new WindowNode(model, { translation: WINDOW.center }),
      emitter,
      createOutcomeLine(model),
      renewButton,
    ];

    const lightChoice = { choice: model.lightProperty, label: lightString, items: lights.all.map(createLightItem) };
    // A panel that starts one margin from the left edge ends level with the window's right edge,
    // at 736.
    this.addPanels('leftBottom', new ControlPanel([lightChoice], { look, panelWidth: WINDOW.maxX - palette.margin }));

    // The rows follow the order of the PhotonTarget values, not that of TARGET_NAMES.
    const items = Object.values(PhotonTarget).map(createTargetItem);
    const targetChoice = { choice: model.targetProperty, label: moleculeString, items, columns: 1 };
    this.addPanels('rightTop', new ControlPanel([targetChoice], { look }));
  }
}

function createOutcomeLine(model: PhotraModel): Node {
  const line = new RichText('', {
    font: palette.largeFont,
    fill: look.text,
    maxWidth: WINDOW.width - 40,
    tagName: 'p',
  });
  // Lazy, because the outcome starts as null and the line is already empty. When light or target
  // changes, the model sets null again, and the line is cleared.
  model.outcomeProperty.lazyLink((outcome) => {
    // Read at the time of the outcome, since the target may have changed since the line was made.
    // NO2 has NO as its rest and O3 has O2; for a target that cannot split, an empty string is
    // filled in.
    const { rest } = model.targetKind;
    const text = outcome ? StringUtils.fillIn(OUTCOME_PATTERNS[outcome], { rest: rest ? formulaOf(rest) : '' }) : '';
    line.text = text;
    // The visible text can hold markup for lowered digits, so the page and the spoken message get
    // the plain form.
    line.innerContent = format.plain(text);
    if (outcome) {
      // Each text has its own width, so the line is centered anew after the text is set. An empty
      // line is left where it is and nothing is spoken.
      line.mutate({ centerX: WINDOW.centerX, y: WINDOW.maxY - 36 });
      utteranceQueue.addToBack(format.plain(text));
    }
  });
  return line;
}

function createLightItem(light: Light): ChoiceItem<Light> {
  const { name, wavelengthFormat, energyFormat } = lightLooks[light];
  // Value and format are kept as a pair and spread into both format.text and format.spoken, so
  // that the seen and the spoken number cannot differ. For infrared the energy is 1.239842e-6 /
  // 5e-6, about 0.248 eV.
  const wavelength = [lights.wavelengthOf(light), wavelengthFormat] as const;
  const energy = [lights.energyOf(light), energyFormat] as const;
  const numbers = `${format.text(...wavelength)} · ${format.text(...energy)}`;
  const placed = { maxWidth: 156, centerX: 0 };
  // Fixed bounds, 156 by 88, make the four choices equally large whatever the length of the name
  // or the shape of the wave. The texts are held to the same 156.
  const picture = new Node({
    localBounds: new Bounds2(-78, -44, 78, 44),
    children: [
      new Text(name, { font: palette.boldFont, fill: look.text, ...placed, y: -24 }),
      new WavePacketNode(light, 13),
      new Text(numbers, { font: palette.font, fill: look.text, ...placed, y: 37 }),
    ],
  });
  const spoken = { name, wavelength: format.spoken(...wavelength), energy: format.spoken(...energy) };
  return { value: light, label: StringUtils.fillIn(lightPattern, spoken), picture };
}

function createTargetItem(target: PhotonTarget): ChoiceItem<PhotonTarget> {
  const kind = moleculeKinds[target];
  const label = TARGET_NAMES[target];
  // A molecule of its own, apart from the one in the model. Nothing here steps it, so it stands
  // still, and its own seeded Random keeps it from drawing on the model's random numbers.
  const molecule = new MoleculeNode(new ChainMolecule(kind, { random: new Random({ seed: 0 }) }));
  const picture = new Node({
    localBounds: new Bounds2(0, 0, 224, 62),
    children: [
      new RichText(formulaOf(kind), { font: palette.largeFont, fill: look.text, x: 4, y: 26 }),
      new Text(label, { font: palette.font, fill: look.mutedText, maxWidth: 150, x: 4, y: 55 }),
      molecule.mutate({ scale: 0.25, center: new Vector2(183, 24) }),
    ],
  });
  return { value: target, label, picture };
}

/**
 * Lowers each digit for RichText, where $& is the digit found: CO2 gets a lowered 2, while CO
 * comes back unchanged.
 */
function formulaOf({ formula }: MoleculeKind): string {
  return formula.replace(/\d/g, '<sub>$&</sub>');
}

export default PhotraScreenView;
