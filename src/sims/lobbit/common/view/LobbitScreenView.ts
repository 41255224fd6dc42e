// What all screens show: the field with the cannon and its shots, the cannon's controls under the ground line, and at
// the upper right, where no shot comes, the screen's own panel, the readings, the tape and the time controls.
import airString from 'string!LOBBIT/air';
import fireString from 'string!LOBBIT/fire';
import greatestHeightString from 'string!LOBBIT/greatestHeight';
import rangeString from 'string!LOBBIT/range';
import tapeString from 'string!LOBBIT/tape';
import timeString from 'string!LOBBIT/time';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import addLandscape from '#sims/common/addLandscape';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import followItems from '#sims/common/followItems';
import Hint from '#sims/common/Hint';
import palette from '#sims/common/palette';
import QuantityControl from '#sims/common/QuantityControl';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import TimeControls from '#sims/common/TimeControls';
import Toolbox from '#sims/common/Toolbox';
import MeasuringTapeNode from '#sims/common/tools/MeasuringTapeNode';
import withBacking from '#sims/common/withBacking';
import type LobbitModel from '#sims/lobbit/common/model/LobbitModel';
import type Shot from '#sims/lobbit/common/model/Shot';
import CannonNode from '#sims/lobbit/common/view/CannonNode';
import FireButton from '#sims/lobbit/common/view/FireButton';
import field from '#sims/lobbit/common/view/field';
import ShotArrowsNode, { type ArrowChoices } from '#sims/lobbit/common/view/ShotArrowsNode';
import ShotNode from '#sims/lobbit/common/view/ShotNode';
import HBox from '#vellar/nodes/HBox';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import EraserButton from '#vellar-qorv/buttons/EraserButton';

export interface LobbitScreenViewOptions extends ArrowChoices {
  summary: string;
  /** Of the panel, under the check box for the air. */
  rows: readonly ControlRow[];
}

// In meters.
const SCALE_LENGTH = 55;
const LONG_TICK_SPACING = 5;
const NUMBER_SPACING = 10;
/**
 * The grid ends sooner than the ground scale, at 50 m instead of 55.
 */
const GRID_WIDTH = 50;
const GRID_HEIGHT = 30;
/**
 * The length of the tape when it comes out of the toolbox, in place of the single meter that it
 * has in a new model.
 */
const TAPE_LENGTH = 10;

const NUMBER_STYLE = { font: palette.font, fill: palette.light.text };

// What a shot loses of its opacity with each newer one.
const PALING = 0.17;

/**
 * The constructor builds in a fixed order, since later parts are placed by earlier ones: the hint
 * by the buttons, the tools and the readings by the panel. After that the view follows the model's
 * properties and its list of shots, and only the cannon needs stepping and resetting from here.
 */
class LobbitScreenView extends SimScreenView {
  private readonly cannon: CannonNode;

  constructor(model: LobbitModel, { summary, rows, ...arrowChoices }: LobbitScreenViewOptions) {
    super(model, { summary });
    const { margin } = palette;
    addLandscape(this, field.ORIGIN.y);
    this.addBackground('rgba(31, 138, 76, 0.16)', { top: field.ORIGIN.y });

    // Made before the cannon, which takes the layer of the shots among its own children, between
    // the tower and the barrel.
    const { shotLayer, arrowLayer } = createShotLayers(model, arrowChoices);
    this.cannon = new CannonNode(model, shotLayer);
    // Joins the tool layer before the tape does, which createToolbox adds further down.
    this.toolLayer.addChild(arrowLayer);

    const buttons = createButtons(model);
    this.addPanels('leftBottom', createAimPanel(model), buttons);
    // Needs the buttons in their final place, so it comes after addPanels. The first child is the
    // fire button, and the hint ends up 2 above the middle of its top edge.
    const fireHint = new Hint(fireString, {
      translation: buttons.localToParentPoint(buttons.children[0].centerTop).minusXY(0, 2),
    });
    // The flight time is null exactly while there is no shot. Firing makes it 0, which is not
    // null, and erasing or a reset brings the null back.
    showOnly(model.flightTimeProperty, null, fireHint);
    const air = { flag: model.hasAirProperty, label: airString, icon: new Line(0, 0, 40, 0, field.pathWithAir) };
    const panel = new ControlPanel([air, ...rows]);
    this.addPanels('rightTop', panel);
    const tools = new HBox({ spacing: margin, children: [new TimeControls(model.clock), this.createToolbox(model)] });
    // The panel must have its place by now, for the tools go to its left, one margin away.
    this.controlArea.addChild(tools.setRightTop(panel.leftTop.minusXY(margin, 0)));

    // The last two are no controls: a tape that measures along the ground may lie on them.
    const readings = createReadings(model).setRightTop(panel.rightBottom.plusXY(0, margin));
    // From back to front: the grid and the scale come first, so that the cannon and its shots
    // cover them.
    this.playArea.children = [createGrid(), createGroundScale(), this.cannon, fireHint, readings];
  }

  /**
   * Moves only the puff of smoke at the muzzle. The flights run on the model's clock, so pausing
   * or slowing that does not reach the puff.
   */
  override step(dt: number): void {
    this.cannon.step(dt);
  }

  protected override resetView(): void {
    this.cannon.reset();
  }

  private createToolbox({ measuringTape: tape }: LobbitModel): Node {
    const tapeNode = new MeasuringTapeNode(tape, {
      transform: field.transform,
      area: this.visibleBoundsProperty,
      format: { unit: 'm', decimals: 2 },
    });
    this.toolLayer.addChild(tapeNode);
    const item = {
      name: tapeString,
      icon: MeasuringTapeNode.createIcon(),
      isOutProperty: tape.isActiveProperty,
      parts: [tapeNode.draggable],
      // Lays the tape out level, to the right of wherever its base is: a base at (3, 2) puts the
      // tip at (13, 2).
      prepare: () => tape.tipPositionProperty.set(tape.basePositionProperty.value.plusXY(TAPE_LENGTH, 0)),
    };
    return new Toolbox([item], { cellHeight: 52, landingPoint: new Vector2(0, 120) });
  }
}

/** The objects come out from behind the cannon. The arrows stand in front of all, or a panel would cut them short. */
function createShotLayers({ shots }: LobbitModel, arrowChoices: ArrowChoices) {
  const shotLayer = createLayer(shots, (shot) => new ShotNode(shot));
  // Asks whether the screen has such a property at all, not whether it is true. A screen whose
  // check boxes start empty still needs the arrows, since they can be switched on later.
  const hasArrows = arrowChoices.showVelocityProperty ?? arrowChoices.showForcesProperty;
  const createArrows = (shot: Shot, previous?: ShotArrowsNode) => {
    // The first shot, or the first after erasing, has no predecessor to take the symbols from.
    previous?.dropSymbols();
    return new ShotArrowsNode(shot, arrowChoices);
  };
  return { shotLayer, arrowLayer: hasArrows ? createLayer(shots, createArrows) : new Node() };
}

/** A node for each shot, the older ones paler. */
function createLayer<N extends Node>(shots: LobbitModel['shots'], create: (shot: Shot, previous?: N) => N): Node {
  // Not pickable, so that the shots and arrows do not catch a press meant for the cannon or a tool
  // beneath them.
  const layer = new Node({ pickable: false });
  let newest: N | undefined;
  followItems(shots, layer, (shot) => {
    // Runs before the new node is in the layer, so that one keeps its full opacity. With five
    // shots the opacities are 1, 0.83, 0.66, 0.49 and 0.32, which leaves even the oldest visible.
    // A higher limit on the shots needs a smaller loss.
    for (const older of layer.children) {
      older.opacity -= PALING;
    }
    // After the layer has been emptied, the variable still holds a node that is gone, so it counts
    // only while the layer has children.
    newest = create(shot, layer.hasChildren() ? newest : undefined);
    return newest;
  });
  return layer;
}

/** Carries the numbered ticks up into the sky, faintly, so that a path's height can be read as its range is. */
function createGrid(): Node {
  const { SCALE, ORIGIN } = field;
  const right = GRID_WIDTH * SCALE;
  const lines = new Shape();
  const numbers: Node[] = [];
  // Stops short of the grid's right edge: the upright lines stand at 10, 20, 30 and 40 m.
  for (let meters = NUMBER_SPACING; meters < GRID_WIDTH; meters += NUMBER_SPACING) {
    lines.moveTo(meters * SCALE, 0).lineTo(meters * SCALE, -GRID_HEIGHT * SCALE);
  }
  // Includes the top line, at 30 m. Heights are negated because y grows downward in the view.
  for (let meters = NUMBER_SPACING; meters <= GRID_HEIGHT; meters += NUMBER_SPACING) {
    const y = -meters * SCALE;
    lines.moveTo(0, y).lineTo(right, y);
    // Hangs just below its line, at the right end of the grid.
    const number = new Text(`${meters} m`, { ...NUMBER_STYLE, right: right - 14, top: y + 8 });
    numbers.push(withBacking(number, 'rgba(255, 255, 255, 0.75)'));
  }
  const grid = new Path(lines, { stroke: 'rgba(28, 43, 63, 0.16)', boundsMethod: 'unstroked' });
  return new Node({ children: [grid, ...numbers], translation: ORIGIN, pickable: false });
}

function createGroundScale(): Node {
  const { SCALE, ORIGIN } = field;
  const lines = Shape.lineSegment(0, 0, SCALE_LENGTH * SCALE, 0);
  const numbers: Node[] = [];
  // One tick a meter, from 1 to 55, drawn upward from the ground line. Every fifth is long, and
  // each number, from 10 to 50, stands below a long one, because the spacing of the numbers is a
  // multiple of that of the long ticks.
  for (let meters = 1; meters <= SCALE_LENGTH; meters++) {
    const x = meters * SCALE;
    lines.moveTo(x, 0).lineTo(x, meters % LONG_TICK_SPACING === 0 ? -11 : -5);
    if (meters % NUMBER_SPACING === 0) {
      numbers.push(new Text(`${meters} m`, { ...NUMBER_STYLE, centerX: x, y: 21 }));
    }
  }
  const ticks = new Path(lines, { stroke: 'white', lineWidth: 2, lineCap: 'round', boundsMethod: 'unstroked' });
  return new Node({ children: [ticks, ...numbers], translation: ORIGIN, pickable: false });
}

/**
 * Only the settings that count for every object are here. Those of an adjustable object have to
 * come in through the screen's rows.
 */
function createAimPanel({ heightProperty, angleProperty, launchSpeedProperty }: LobbitModel): Node {
  const controls = [heightProperty, angleProperty, launchSpeedProperty].map(
    (quantity) => new QuantityControl(quantity, { rowWidth: 220 }),
  );
  return new SimPanel(new HBox({ spacing: 26, children: controls }));
}

function createButtons(model: LobbitModel): Node {
  const { cornerRadius, light } = palette;
  const fire = new FireButton({
    cornerRadius,
    iconWidth: 66,
    minWidth: 96,
    minHeight: 72,
    listener: () => model.fire(),
  });
  const eraser = new EraserButton({
    buttonAppearanceStrategy: EraserButton.FlatAppearanceStrategy,
    baseColor: light.button,
    stroke: light.accent,
    lineWidth: 1.5,
    cornerRadius,
    iconWidth: 34,
    minWidth: 56,
    minHeight: 52,
    // Takes away the shots and their readings but leaves the settings and the tape, unlike a
    // reset.
    listener: () => model.erase(),
  });
  // The fire button has to stay first: the view finds it by that place to put the hint over it.
  return new HBox({ spacing: palette.margin, align: 'bottom', children: [fire, eraser] });
}

/**
 * These properties hold null until a shot is fired, and then change during its flight, so the
 * greatest height climbs until the apex and stays.
 */
function createReadings(model: LobbitModel): Node {
  const length = { unit: 'm', decimals: 2 };
  return new ControlPanel([
    { readout: model.rangeProperty, label: rangeString, format: length },
    { readout: model.flightTimeProperty, label: timeString, format: { unit: 's', decimals: 2 } },
    { readout: model.greatestHeightProperty, label: greatestHeightString, format: length },
  ]);
}

export default LobbitScreenView;
