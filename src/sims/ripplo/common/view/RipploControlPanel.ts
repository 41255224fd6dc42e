// The choice of the scene, and under it that scene's settings.

import continuousString from 'string!RIPPLO/continuous';
import lightString from 'string!RIPPLO/light';
import pulseString from 'string!RIPPLO/pulse';
import sceneString from 'string!RIPPLO/scene';
import soundString from 'string!RIPPLO/sound';
import waterString from 'string!RIPPLO/water';
import Bounds2 from '#mox/Bounds2';
import ChoiceControl from '#sims/common/ChoiceControl';
import palette from '#sims/common/palette';
import QuantityControl from '#sims/common/QuantityControl';
import SwitchedNode from '#sims/common/SwitchedNode';
import type Scene from '#sims/ripplo/common/model/Scene';
import RipploPanel from '#sims/ripplo/common/view/RipploPanel';
import RipploSceneIcons from '#sims/ripplo/common/view/RipploSceneIcons';
import RipploText from '#sims/ripplo/common/view/RipploText';
import RipploVerticalAquaRadioButtonGroup from '#sims/ripplo/common/view/RipploVerticalAquaRadioButtonGroup';
import SceneToggleNode from '#sims/ripplo/common/view/SceneToggleNode';
import ripplo from '#sims/ripplo/ripplo';
import type WavesModel from '#sims/ripplo/waves/WavesModel';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';

/**
 * Stacks the rows of the panel: the choice of the scene, the frequency, the amplitude, then two
 * rows that the options can add. The rows for the settings depend on model.sceneProperty, the same
 * property that the choice of the scene is given. Each scene has its own properties for its
 * settings, so a row must show the control made for the current scene and not one control shared
 * by all three.
 */
export interface RipploControlPanelOptions {
  showPulseContinuousRadioButtons: boolean;
  /** The last row. */
  additionalControl?: Node;
}

/**
 * Without "as const" the values would widen to string and no longer fit a property that takes only
 * these two words.
 */
const DISTURBANCES = [
  { value: 'continuous', label: continuousString },
  { value: 'pulse', label: pulseString },
] as const;

const LOOK = palette.light;

/**
 * Every picture gets this same box of 64 by 44 around the origin, so the three choices are equally
 * large whatever the shape of their icons.
 */
const ICON_BOUNDS = new Bounds2(-32, -22, 32, 22);
const RADIO_RADIUS = 11;

class RipploControlPanel extends RipploPanel {
  /** The ground that the panels of all other pages have. */
  static readonly GROUND = { fill: LOOK.panel, stroke: LOOK.border, cornerRadius: palette.cornerRadius };

  constructor(model: WavesModel, { showPulseContinuousRadioButtons, additionalControl }: RipploControlPanelOptions) {
    // An optional row is spread from an array of one or no element, so a row left out leaves no
    // gap or undefined entry among the children.
    const rows = [
      createSceneChoice(model),
      new SwitchedNode(model.sceneProperty, (scene) => new QuantityControl(scene.frequencyProperty)),
      new SwitchedNode(model.sceneProperty, (scene) => new QuantityControl(scene.amplitudeProperty)),
      ...(showPulseContinuousRadioButtons ? [new SceneToggleNode(model, createDisturbanceChoice)] : []),
      ...(additionalControl ? [additionalControl] : []),
    ];
    // GROUND replaces the stroke, fill and corner radius that RipploPanel sets by default. The
    // margins still come from there.
    super(new VBox({ align: 'left', spacing: 4, children: rows }), RipploControlPanel.GROUND);
  }
}

function createSceneChoice(model: WavesModel): Node {
  const { waterIcon, soundIcon, lightIcon } = new RipploSceneIcons();
  const enlarge = (icon: Node) => {
    // The smaller ratio makes the whole icon fit without distortion. An icon of 20 by 40 gets
    // min(3.2, 1.1) = 1.1 and becomes 22 by 44. The size that RipploSceneIcons gave it cancels out
    // here.
    const scale = Math.min(ICON_BOUNDS.width / icon.width, ICON_BOUNDS.height / icon.height);
    // The inner node is scaled and centered. The outer one reports the full box as its bounds,
    // even where the icon is narrower or lower.
    return new Node({
      children: [new Node({ children: [icon], scale, center: ICON_BOUNDS.center })],
      localBounds: ICON_BOUNDS,
    });
  };
  const items = [
    { value: model.waterScene, label: waterString, picture: enlarge(waterIcon) },
    { value: model.soundScene, label: soundString, picture: enlarge(soundIcon) },
    { value: model.lightScene, label: lightString, picture: enlarge(lightIcon) },
  ];
  return new ChoiceControl(model.sceneProperty, { label: sceneString, items, captions: true });
}

/**
 * SceneToggleNode calls this for each scene, so each group is tied to the disturbance of its own
 * scene.
 */
function createDisturbanceChoice({ disturbanceProperty: property }: Scene): Node {
  const items = DISTURBANCES.map(({ value, label }) => ({
    property,
    value,
    node: new RipploText(label, { fill: LOOK.text }),
    labelContent: label,
  }));
  // A button's diameter plus this gap makes one touch size from center to center. With a touch
  // size of 40, the gap would be 40 - 22 = 18.
  const spacing = palette.touchSize - 2 * RADIO_RADIUS;
  const group = new RipploVerticalAquaRadioButtonGroup(items, {
    spacing,
    radius: RADIO_RADIUS,
    radioButtonOptions: { selectedColor: LOOK.accent, centerColor: LOOK.panel, stroke: LOOK.accent },
  });
  // A quarter of the gap is added above and below, to keep the outer buttons away from the
  // neighboring rows.
  return new Node({ children: [group], localBounds: group.bounds.dilatedY(spacing / 4) });
}

ripplo.register('RipploControlPanel', RipploControlPanel);
export default RipploControlPanel;
