// Two media with the laser above their boundary. The panel of each medium stands on its side of the boundary.
import meterImage from 'image!LUMBREL/intensityMeter.svg';
import anglesString from 'string!LUMBREL/angles';
import intensityString from 'string!LUMBREL/intensity';
import summaryString from 'string!LUMBREL/intro.summary';
import lightViewString from 'string!LUMBREL/lightView';
import lowerString from 'string!LUMBREL/lowerMedium';
import protractorString from 'string!LUMBREL/protractor';
import rayString from 'string!LUMBREL/ray';
import upperString from 'string!LUMBREL/upperMedium';
import waveString from 'string!LUMBREL/wave';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import ControlPanel from '#sims/common/ControlPanel';
import LazyNode from '#sims/common/LazyNode';
import palette from '#sims/common/palette';
import TimeControls from '#sims/common/TimeControls';
import verticalFade from '#sims/common/verticalFade';
import withBacking from '#sims/common/withBacking';
import lumbrel from '#sims/lumbrel/lumbrel';
import type IntroModel from '#sims/lumbrel/model/IntroModel';
import optics from '#sims/lumbrel/model/optics';
import AngleIcon from '#sims/lumbrel/view/AngleIcon';
import AnglesNode from '#sims/lumbrel/view/AnglesNode';
import IntensityMeterNode from '#sims/lumbrel/view/IntensityMeterNode';
import LaserNode from '#sims/lumbrel/view/LaserNode';
import LumbrelView, { type Tool } from '#sims/lumbrel/view/LumbrelView';
import MediumNode from '#sims/lumbrel/view/MediumNode';
import MediumPanel from '#sims/lumbrel/view/MediumPanel';
import PieceNode from '#sims/lumbrel/view/PieceNode';
import ProtractorNode from '#sims/lumbrel/view/ProtractorNode';
import type Stage from '#sims/lumbrel/view/Stage';
import SubstanceNode from '#sims/lumbrel/view/SubstanceNode';
import WaveCanvasNode from '#sims/lumbrel/view/WaveCanvasNode';
import WaveWebGLNode from '#sims/lumbrel/view/WaveWebGLNode';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

/**
 * Builds the screen from the back to the front: media, light, angles and laser in the play area,
 * then the control panels, then the tools. The model's light view decides which one layer stands
 * in the light layer, the rays or the wave, and the wave is built on first use. Tools come as
 * pairs of a node for the tool layer and an item for the toolbox, and both lists keep the same
 * order. A caller adapts the screen through the options: another summary, panels for the right
 * column, and tools made from this view's own stage.
 */
export interface IntroViewOptions {
  summary?: string;
  /** Stand under the lower medium's. */
  morePanels?: Node[];
  /** Makes tools for the toolbox, after the protractor and the intensity meter. */
  createMoreTools?: (stage: Stage) => Tool[];
}

/**
 * Where the boundary and the normal cross, in view units. Nodes that draw around their own (0, 0),
 * such as the angles and the sheen, are moved here.
 */
const ORIGIN = new Vector2(372, 302);

// Of the protractor, the intensity meter and the wave sensor.
const LANDING_POINTS = [ORIGIN, new Vector2(540, 110), new Vector2(222, 412)];

// How near to the point of incidence the protractor snaps. For keys it is less than a press moves, or it would stick.
const SNAP_DISTANCE = { pointer: 24, keys: 7.5 };

class IntroView extends LumbrelView<IntroModel> {
  /**
   * Field initializers run after the base constructor returns, so `addLightNodes`, which reads
   * this layer, must not run before then.
   */
  private readonly incidentWaveLayer = new Node();
  private readonly laserNode: LaserNode;

  constructor(model: IntroModel, { summary = summaryString, morePanels = [], createMoreTools }: IntroViewOptions = {}) {
    super(model, ORIGIN, summary);
    const { stage } = this;
    this.laserNode = new LaserNode(model, stage.transform);
    // Later children cover earlier ones: the light lies over the media and the names of their
    // substances, and the laser over the light.
    this.playArea.children = [
      new MediumNode(stage.transform, model.topMediumProperty),
      new MediumNode(stage.transform, model.bottomMediumProperty),
      createSheenAndNormal(),
      new SubstanceNode(model.topSubstanceProperty, 'above').setTranslation(ORIGIN),
      new SubstanceNode(model.bottomSubstanceProperty, 'below').setTranslation(ORIGIN),
      this.lightLayer,
      new LazyNode(model.showAnglesProperty, true, () => new AnglesNode(model.raysProperty, { translation: ORIGIN })),
      this.laserNode,
    ];
    this.addLightNodes();

    this.addControlPanels(morePanels);
    // Read once, as plain numbers: the time controls do not follow if the button moves later.
    const { left, centerY } = this.resetButton;
    const timeOptions = { look: palette.dark, right: left - palette.margin, centerY };
    this.controlArea.addChild(
      new LazyNode(model.lightViewProperty, 'wave', () => new TimeControls(model.clock, timeOptions)),
    );

    // The order pairs each tool with its landing point: the protractor with the origin, the
    // intensity meter with (540, 110), and the first additional tool with (222, 412). A fourth
    // tool would find no point in the list.
    const tools = [
      createProtractor(model, stage),
      createIntensityMeter(model, stage),
      ...(createMoreTools?.(stage) ?? []),
    ];
    this.toolLayer.children = tools.map(({ node }) => node);
    this.addToolbox(
      tools.map(({ item }) => item),
      LANDING_POINTS,
    );

    this.toolLayer.keepClear(this.laserNode.switch);
    // Runs at the grab and again at the release, so tools are also cleared from where the laser
    // comes to rest.
    this.laserNode.draggable.isHeldProperty.lazyLink(() => this.toolLayer.clearControls());
    // `link` also runs at once, which gives the starting view its layer. The tools must be in
    // their layer by then, since the callback clears them from the controls.
    model.lightViewProperty.link((view) => {
      // The wave node stays in its layer when the rays return, so this check keeps a second one
      // from being made.
      if (view === 'wave' && !this.incidentWaveLayer.hasChildren()) {
        this.addWaveNode();
      }
      this.lightLayer.children = [view === 'ray' ? this.rayLayer : this.incidentWaveLayer];
      // A tool may lie where the time controls now show.
      this.toolLayer.clearControls();
    });
  }

  /**
   * Puts the wave layer beside what the base class adds. The link on the light view then leaves
   * just one layer in place.
   */
  override addLightNodes(): void {
    super.addLightNodes();
    this.lightLayer.addChild(this.incidentWaveLayer);
  }

  /**
   * The cue's visibility is set directly on the node, not through a property of the model.
   */
  protected override resetView(): void {
    this.laserNode.cue.visible = true;
  }

  /** Made when the wave first shows: only to ask for WebGL, a browser has to start a context. */
  private addWaveNode(): void {
    const { raysProperty, timeProperty, allowWebGL } = this.lumbrelModel;
    const { transform } = this.stage;
    // The two constructors take the transform and the rays in opposite order.
    const waveNode = allowWebGL
      ? new WaveWebGLNode(transform, raysProperty, timeProperty)
      : new WaveCanvasNode(raysProperty, transform, timeProperty, { canvasBounds: new Bounds2(0, 0, 1000, 1000) });
    this.incidentWaveLayer.addChild(this.fillWindow(waveNode));
  }

  private addControlPanels(morePanels: Node[]): void {
    const model = this.lumbrelModel;
    const views = [
      { value: 'ray', label: rayString },
      { value: 'wave', label: waveString },
    ];
    const viewPanel = new ControlPanel(
      [
        { choice: model.lightViewProperty, label: lightViewString, items: views, columns: 2 },
        { flag: model.showAnglesProperty, label: anglesString, icon: createAngleBadge() },
      ],
      { panelWidth: LumbrelView.PANEL_WIDTH, look: palette.dark },
    );
    // Both panels get the same wavelength property, but each has its own substance and medium.
    const upper = new MediumPanel(
      upperString,
      model.topSubstanceProperty,
      model.topMediumProperty,
      model.wavelengthProperty,
    );
    const lower = new MediumPanel(
      lowerString,
      model.bottomSubstanceProperty,
      model.bottomMediumProperty,
      model.wavelengthProperty,
    );

    const column = [upper, lower, ...morePanels];
    this.addPanels('rightTop', viewPanel, ...column);
    // Moves the column so that the gap under the upper panel is centered on the boundary. With a
    // margin of 10 and a bottom at 280, the shift is 302 − 5 − 280 = 17, and the panel ends at
    // 297. It needs the places that `addPanels` gives, and is computed before the loop because the
    // loop moves `upper` too. The view panel stays where it is.
    const shift = ORIGIN.y - palette.margin / 2 - upper.bottom;
    for (const panel of column) {
      panel.y += shift;
    }
  }
}

/** A glow over the boundary and a brighter one under it make it a surface. */
function createSheenAndNormal(): Node {
  // Here y = 0 is the boundary, and negative y is above it. Both fills are strongest at the
  // boundary and fade out 240 units from it.
  const { FAR } = optics;
  const depth = 240;
  const fill = new LinearGradient(0, 0, 0, depth)
    .addColorStop(0, 'rgba(110, 215, 255, 0.4)')
    .addColorStop(0.12, 'rgba(90, 200, 255, 0.24)')
    .addColorStop(1, 'rgba(90, 200, 255, 0)');
  const glow = verticalFade(-depth, 0, 'rgba(120, 120, 255, 0)', 'rgba(120, 120, 255, 0.17)');
  const normal = { stroke: 'rgba(255, 255, 255, 0.7)', lineWidth: 1.5, lineDash: [7, 7] };
  return new Node({
    children: [
      new Rectangle(-FAR, -depth, 2 * FAR, depth, { fill: glow }),
      new Rectangle(-FAR, 0, 2 * FAR, depth, { fill }),
      new Line(-FAR, 0, FAR, 0, { stroke: '#c8eeff', lineWidth: 2 }),
      new Line(0, -255, 0, 255, normal),
    ],
    translation: ORIGIN,
    pickable: false,
  });
}

/** The icon is black, and needs a light ground. */
function createAngleBadge(): Node {
  return withBacking(new AngleIcon().setScaleMagnitude(1.4), palette.dark.mutedText, { xMargin: 6, yMargin: 3 });
}

function createProtractor({ protractor }: IntroModel, stage: Stage): Tool {
  // Shared by the two callbacks: `start` sets it for each drag, and `moveTo` reads it. While it is
  // 0, nothing snaps, as no magnitude is below 0.
  let snapDistance = 0;
  const node = new PieceNode(protractor, new ProtractorNode(), stage, {
    name: protractorString,
    start({ byKey }) {
      snapDistance = byKey ? SNAP_DISTANCE.keys : SNAP_DISTANCE.pointer;
    },
    // Positions are relative to the point of incidence. One at (15, −12) is 19.2 away: a pointer
    // snaps it to zero, but keys leave it there.
    moveTo: (position) =>
      protractor.positionProperty.set(position.magnitude() < snapDistance ? Vector2.ZERO : position),
  });
  // The icon is a second node, because the first one stands in the tool layer.
  return { node, item: node.toToolboxItem(new ProtractorNode({ isIcon: true })) };
}

function createIntensityMeter({ intensityMeter }: IntroModel, stage: Stage): Tool {
  const node = new IntensityMeterNode(intensityMeter, stage);
  // `name` comes after the spread, so it replaces any name that the item brings along.
  return { node, item: { ...node.toToolboxItem(new Image(meterImage)), name: intensityString } };
}

lumbrel.register('IntroView', IntroView);
export default IntroView;
