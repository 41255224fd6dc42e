// The ground cut open at the pool, with the two faucets, the two gauges, and a panel for fluid, planet and pool.
import groundImage from 'image!DEPTHRA/ground.svg';
import airNoteString from 'string!DEPTHRA/airNote';
import caveString from 'string!DEPTHRA/cave';
import drainString from 'string!DEPTHRA/drain';
import fillString from 'string!DEPTHRA/fill';
import gasolineString from 'string!DEPTHRA/gasoline';
import gaugePattern from 'string!DEPTHRA/gaugePattern';
import honeyString from 'string!DEPTHRA/honey';
import openString from 'string!DEPTHRA/open';
import poolString from 'string!DEPTHRA/pool';
import summaryString from 'string!DEPTHRA/summary';
import waterString from 'string!DEPTHRA/water';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import addLandscape from '#sims/common/addLandscape';
import ControlPanel from '#sims/common/ControlPanel';
import format from '#sims/common/format';
import GravityControlNode from '#sims/common/gravity/GravityControlNode';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import DepthraModel from '#sims/depthra/model/DepthraModel';
import Pool from '#sims/depthra/model/Pool';
import PoolNode from '#sims/depthra/view/PoolNode';
import PressureGaugeNode from '#sims/depthra/view/PressureGaugeNode';
import scene from '#sims/depthra/view/scene';
import TapNode from '#sims/depthra/view/TapNode';
import Constants from '#sims/hydrel/common/Constants';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import VStrut from '#vellar/nodes/VStrut';

// The sky is low, and at their full size the clouds would pass over it. The inlet's pipe takes the place of the trees.
const LANDSCAPE = { scale: 0.5, cloudScale: 0.4, hasTrees: false };

// In view units. It comes from beyond the edge of the widest window.
const INLET_PIPE_LENGTH = 900;

/**
 * In view units, half the length of the dashed line under the drain.
 */
const GRATE_RADIUS = 32;

/**
 * Nothing here is redrawn by hand: the panel, the taps and the gauges write to the model's
 * properties, and the nodes follow these through links. What is built from constants, such as the
 * cellar, is drawn once.
 */
class DepthraScreenView extends SimScreenView {
  /**
   * The nodes with state that the model does not know of, such as the arrow that a tap hides once
   * its fluid flows.
   */
  private readonly parts: { reset(): void }[];

  constructor(model: DepthraModel) {
    super(model, { ...Constants.SCREEN_VIEW_OPTIONS, summary: summaryString });
    const { densityProperty } = model;
    const { centerX, maxY } = this.layoutBounds;
    const rim = scene.ORIGIN.y;
    addLandscape(this, rim, LANDSCAPE);
    // The fade ends at the bottom of the layout, and both it and the rock begin at the rim, the
    // line on which the landscape stands.
    const rock = this.addBackground(verticalFade(rim, maxY, '#8d6646', '#6b4a35'), { top: rim });
    rock.addChild(new Image(groundImage, { centerX, top: rim }));

    // The stream ends at the surface, so it shortens as the pool fills: at a level of 2 m it ends
    // at y = −1. Even at a full pool 0.35 m of it is left, as the inlet stands that far over the
    // rim.
    const inlet = new TapNode(model.inlet, {
      name: fillString,
      pipeLength: INLET_PIPE_LENGTH,
      densityProperty,
      streamEndProperty: new DerivedProperty([model.levelProperty], (level) => Pool.FLOOR + level),
    });
    // The pipe reaches from the spout back to the pool's right wall, 6.05 − 5 = 1.05 m in the
    // model. The end of this stream never moves, as the cellar does not fill.
    const drain = new TapNode(model.drain, {
      name: drainString,
      pipeLength: (model.drain.location.x - Pool.WIDTH) * scene.SCALE,
      densityProperty,
      streamEndProperty: new Property(DepthraModel.CELLAR.minY),
    });
    // The numbers in the names count from 1, in the order of the model's gauges.
    const gauges = model.gauges.map((gauge, index) => {
      const name = StringUtils.fillIn(gaugePattern, { number: index + 1 });
      return new PressureGaugeNode(gauge, name, this.visibleBoundsProperty);
    });
    // Later children cover earlier ones. The drain has to come after the cellar, or the room's
    // fill would hide its pipe and its stream.
    this.playArea.children = [new PoolNode(model), createCellar(model), inlet, drain];
    // A gauge moves to the front when it is dragged, which changes the order of the children. The
    // order for keyboard and screen reader is therefore given on its own.
    this.toolLayer.mutate({ children: gauges, accessibleOrder: gauges });
    // The knobs lie in the play area, under this layer, so a gauge left on one would take its
    // presses.
    this.toolLayer.keepClear(inlet.knobArea, drain.knobArea);
    this.addPanels('rightTop', createPanel(model));
    this.parts = [inlet, drain, ...gauges];
  }

  /**
   * The positions of the gauges and the flow rates are not set here. They go back with the model's
   * own reset, and the nodes follow.
   */
  protected override resetView(): void {
    for (const part of this.parts) {
      part.reset();
    }
  }
}

/**
 * Takes no presses, so the whole room is mere scenery behind the drain.
 */
function createCellar({ drain }: DepthraModel): Node {
  const room = scene.transform.modelToViewBounds(DepthraModel.CELLAR);
  const x = scene.transform.modelToViewX(drain.location.x);
  // A line is stroked half to each side of its path. Half a lining under the floor, it fills the
  // concrete exactly from the floor to the lower edge.
  const y = room.maxY + scene.LINING / 2;
  return new Node({
    pickable: false,
    children: [
      new Rectangle(room.dilated(scene.LINING), { fill: scene.concrete, cornerRadius: 8 }),
      new Rectangle(room, { fill: verticalFade(room.minY, room.maxY, '#dde4ee', '#f4f7fb') }),
      new Line(x - GRATE_RADIUS, y, x + GRATE_RADIUS, y, {
        stroke: '#39455c',
        lineWidth: scene.LINING,
        lineDash: [6.5, 3],
      }),
    ],
  });
}

/**
 * The controls get the model's own properties, so a choice made here reaches the gauges without
 * any code in between.
 */
function createPanel({ densityProperty, gravity, bodies, poolProperty }: DepthraModel): Node {
  const { gravityProperty, bodyProperty } = gravity;
  // The first and the last mark are the ends of the range that the model gives the density.
  const marks = [
    { value: Constants.GASOLINE_DENSITY, label: gasolineString },
    { value: Constants.WATER_DENSITY, label: waterString },
    { value: Constants.HONEY_DENSITY, label: honeyString },
  ];
  // The values are the two shared Pool objects themselves, the same ones the model holds. A new
  // object of equal shape would not be the same choice.
  const pools = [
    { value: Pool.OPEN, label: openString, picture: PoolNode.createIcon(Pool.OPEN) },
    { value: Pool.CAVE, label: caveString, picture: PoolNode.createIcon(Pool.CAVE) },
  ];
  // The note on the air is passed twice: as rich text to be drawn, and through format.plain as the
  // content of its paragraph in the page.
  return new ControlPanel([
    { quantity: densityProperty, marks },
    'separator',
    new GravityControlNode(gravityProperty, gravityProperty.range, bodyProperty, bodies),
    new VStrut(4),
    new RichText(airNoteString, {
      font: palette.font,
      fill: palette.light.mutedText,
      maxWidth: palette.rowWidth,
      tagName: 'p',
      innerContent: format.plain(airNoteString),
    }),
    new VStrut(4),
    'separator',
    { choice: poolProperty, label: poolString, items: pools, captions: true },
  ]);
}

export default DepthraScreenView;
