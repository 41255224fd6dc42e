// The square of waves, its devices at the left, and the controls and readouts at the right.

import timeString from 'string!RIPPLO/time';
import wavelengthString from 'string!RIPPLO/wavelength';
import waveSpeedString from 'string!RIPPLO/waveSpeed';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import type Scene from '#sims/ripplo/common/model/Scene';
import FaucetsNode from '#sims/ripplo/common/view/FaucetsNode';
import fieldColors from '#sims/ripplo/common/view/fieldColors';
import LatticeNode from '#sims/ripplo/common/view/LatticeNode';
import LightWaveGeneratorNode from '#sims/ripplo/common/view/LightWaveGeneratorNode';
import RipploControlPanel, { type RipploControlPanelOptions } from '#sims/ripplo/common/view/RipploControlPanel';
import RipploPanel from '#sims/ripplo/common/view/RipploPanel';
import SceneToggleNode from '#sims/ripplo/common/view/SceneToggleNode';
import SpeakersNode from '#sims/ripplo/common/view/SpeakersNode';
import TicksNode from '#sims/ripplo/common/view/TicksNode';
import WaveAreaNode from '#sims/ripplo/common/view/WaveAreaNode';
import ripplo from '#sims/ripplo/ripplo';
import type WavesModel from '#sims/ripplo/waves/WavesModel';
import Node from '#vellar/nodes/Node';

export interface WavesScreenViewOptions {
  showPulseContinuousRadioButtons?: boolean;
  controlPanelOptions?: Pick<RipploControlPanelOptions, 'additionalControl'>;
}

const SQUARE_CORNER = { x: 128, y: 20 };
const READOUT_HEIGHT = 32;
const READOUT_BASELINE = 23;

class WavesScreenView extends SimScreenView {
  constructor(model: WavesModel, summary: string, options: WavesScreenViewOptions = {}) {
    super(model, { summary });
    const { showPulseContinuousRadioButtons = true, controlPanelOptions } = options;
    const { waterScene, soundScene, lightScene } = model;

    const layersOf = new Map<Scene, Node[]>([
      [waterScene, [new LatticeNode(waterScene.lattice, fieldColors.water), new FaucetsNode(waterScene)]],
      [soundScene, [new LatticeNode(soundScene.lattice, fieldColors.sound), new SpeakersNode(soundScene)]],
      [
        lightScene,
        [new LatticeNode(lightScene.lattice, fieldColors.light(lightScene)), new LightWaveGeneratorNode(lightScene)],
      ],
    ]);
    const createScene = (scene: Scene) =>
      new Node({ children: [new TicksNode(scene.medium), ...layersOf.get(scene)!] });
    const scenes = new SceneToggleNode(model, createScene, { alignChildren: SceneToggleNode.NONE });
    this.playArea.addChild(new Node({ ...SQUARE_CORNER, children: [new WaveAreaNode(), scenes] }));

    const controls = new RipploControlPanel(model, { showPulseContinuousRadioButtons, ...controlPanelOptions });
    const readouts = new RipploPanel(new SceneToggleNode(model, createReadouts));
    this.addPanels('rightTop', controls, readouts);
    this.controlArea.addChild(
      new TimeControls(model, {
        orientation: 'vertical',
        centerX: (readouts.left + this.resetButton.left) / 2,
        bottom: this.resetButton.bottom,
      }),
    );
  }
}

function createReadouts({ medium, wavelengthProperty, runTimeProperty }: Scene): Node {
  const { rowWidth } = palette;
  const { speed, length, time } = medium.formats;
  const rows = [
    new Readout(new Property(medium.waveSpeed), { label: waveSpeedString, format: speed, rowWidth }),
    new Readout(wavelengthProperty, { label: wavelengthString, format: { ...length, digits: 3 }, rowWidth }),
    new Readout(runTimeProperty, { label: timeString, format: time, rowWidth }),
  ];
  return new Node({
    children: rows.map((row, index) => row.setY(READOUT_BASELINE + index * READOUT_HEIGHT)),
    // Fixed, so that the running clock does not lay the panel out again.
    localBounds: new Bounds2(0, 0, rowWidth, rows.length * READOUT_HEIGHT),
  });
}

ripplo.register('WavesScreenView', WavesScreenView);
export default WavesScreenView;
