// The square of waves, its devices at the left, and the controls and readouts at the right.

import boxImage from 'image!RIPPLO/box.png';
import tankImage from 'image!RIPPLO/tank.png';
import timeString from 'string!RIPPLO/time';
import wavelengthString from 'string!RIPPLO/wavelength';
import waveSpeedString from 'string!RIPPLO/waveSpeed';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import LazyNode from '#sims/common/LazyNode';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import type Scene from '#sims/ripplo/common/model/Scene';
import FaucetsNode from '#sims/ripplo/common/view/FaucetsNode';
import fieldColors from '#sims/ripplo/common/view/fieldColors';
import LatticeNode from '#sims/ripplo/common/view/LatticeNode';
import LightWaveGeneratorNode from '#sims/ripplo/common/view/LightWaveGeneratorNode';
import PlaceNode, { type Place } from '#sims/ripplo/common/view/PlaceNode';
import places from '#sims/ripplo/common/view/places';
import RipploControlPanel, { type RipploControlPanelOptions } from '#sims/ripplo/common/view/RipploControlPanel';
import RipploPanel from '#sims/ripplo/common/view/RipploPanel';
import SceneToggleNode from '#sims/ripplo/common/view/SceneToggleNode';
import SpeakersNode from '#sims/ripplo/common/view/SpeakersNode';
import TicksNode from '#sims/ripplo/common/view/TicksNode';
import WaveAreaNode from '#sims/ripplo/common/view/WaveAreaNode';
import ripplo from '#sims/ripplo/ripplo';
import type WavesModel from '#sims/ripplo/waves/WavesModel';
import Node from '#vellar/nodes/Node';

/**
 * Lets a subclass drop the choice of pulses and put one control of its own in the panel. Both may
 * be left out.
 */
export interface WavesScreenViewOptions {
  showPulseContinuousRadioButtons?: boolean;
  controlPanelOptions?: Pick<RipploControlPanelOptions, 'additionalControl'>;
}

/**
 * Every scene's node is moved by this, and groundProperty takes the same amount off again, so both
 * must use the one constant.
 */
const SQUARE_CORNER = new Vector2(125, 18);
const READOUT_HEIGHT = 32;
const READOUT_BASELINE = 23;

/**
 * Builds one node for each scene in the play area, then the panels at the right and the time
 * controls below them. Scene nodes, readouts and control panel all work from the same model, so a
 * change of its sceneProperty is what switches them.
 */
class WavesScreenView extends SimScreenView {
  constructor(model: WavesModel, summary: string, options: WavesScreenViewOptions = {}) {
    super(model, { summary });
    const { showPulseContinuousRadioButtons = true, controlPanelOptions } = options;
    const { waterScene, soundScene, lightScene } = model;

    // The visible bounds as seen from inside a scene's node. That node is moved by (125, 18), so a
    // visible left edge at 0 becomes −125 here, and the place can be drawn out to the edges of the
    // window.
    const groundProperty = new DerivedProperty([this.visibleBoundsProperty], (bounds) =>
      bounds.shifted(-SQUARE_CORNER.x, -SQUARE_CORNER.y),
    );
    // Only wraps the work in a function: LazyNode gets create, not a node, along with the scene
    // that it belongs to. The field and devices are passed as a function for the same reason, as
    // calling it here would build them for all three scenes at once.
    const addScene = (scene: Scene, place: Place, createFieldAndDevices: () => Node[]) => {
      const create = () => {
        const ground = [
          new PlaceNode(place, groundProperty),
          new TicksNode(scene.medium, place.ink),
          new WaveAreaNode(),
        ];
        // The ground comes first in the list and the devices last, so that the devices lie over
        // the field and the field over the place.
        return new Node({ children: [...ground, ...createFieldAndDevices()], translation: SQUARE_CORNER });
      };
      this.playArea.addChild(new LazyNode(model.sceneProperty, scene, create));
    };
    addScene(waterScene, places.water, () => [
      new LatticeNode(waterScene.lattice, fieldColors.water, tankImage),
      new FaucetsNode(waterScene),
    ]);
    addScene(soundScene, places.sound, () => [
      new LatticeNode(soundScene.lattice, fieldColors.sound, boxImage),
      new SpeakersNode(soundScene),
    ]);
    // Unlike water and sound, light has no box image, and its colors are made from the scene
    // instead of being a fixed entry.
    addScene(lightScene, places.light, () => [
      new LatticeNode(lightScene.lattice, fieldColors.light(lightScene)),
      new LightWaveGeneratorNode(lightScene),
    ]);

    // Without controlPanelOptions the spread adds nothing, and the panel has only its usual
    // controls.
    const controls = new RipploControlPanel(model, { showPulseContinuousRadioButtons, ...controlPanelOptions });
    const readouts = new RipploPanel(new SceneToggleNode(model, createReadouts), RipploControlPanel.GROUND);
    this.addPanels('rightTop', controls, readouts);
    // The left edge is read from the readouts panel once, here, so addPanels has to come before
    // this.
    this.controlArea.addChild(
      new TimeControls(model.clock, {
        orientation: 'vertical',
        left: readouts.left,
        bottom: this.resetButton.bottom,
      }),
    );
  }
}

/**
 * Builds the rows for one scene. The wave speed is a plain number of the medium, so it is wrapped
 * in a Property to suit Readout; the wavelength and the time are properties already, and their
 * rows follow them.
 */
function createReadouts({ medium, wavelengthProperty, runTimeProperty }: Scene): Node {
  const { rowWidth } = palette;
  const { speed, length, time } = medium.formats;
  const rows = [
    new Readout(new Property(medium.waveSpeed), { label: waveSpeedString, format: speed, rowWidth }),
    new Readout(wavelengthProperty, { label: wavelengthString, format: { ...length, digits: 3 }, rowWidth }),
    new Readout(runTimeProperty, { label: timeString, format: time, rowWidth }),
  ];
  // Three rows have their baselines at 23, 55 and 87, in bounds 96 high. A further row makes the
  // bounds grow with it.
  return new Node({
    children: rows.map((row, index) => row.setY(READOUT_BASELINE + index * READOUT_HEIGHT)),
    // Fixed, so that the running clock does not lay the panel out again.
    localBounds: new Bounds2(0, 0, rowWidth, rows.length * READOUT_HEIGHT),
  });
}

ripplo.register('WavesScreenView', WavesScreenView);
export default WavesScreenView;
