// The ball over its ground, with the kit's controls, charts and tools around it.
import ballString from 'string!SAMPLE/ball';
import ballPlacePattern from 'string!SAMPLE/ballPlace';
import laserString from 'string!SAMPLE/laser';
import rulerString from 'string!SAMPLE/ruler';
import stopwatchString from 'string!SAMPLE/stopwatch';
import summaryString from 'string!SAMPLE/summary';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import ControlPanel from '#sims/common/ControlPanel';
import DragCue from '#sims/common/DragCue';
import type { AnyDraggable } from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import type { Look } from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import StopButton from '#sims/common/StopButton';
import TimeControls from '#sims/common/TimeControls';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';
import addTools from './addTools.ts';
import BallModel from './BallModel.ts';
import { type Chart, createEnergyBars, createEnergyChart } from './energyCharts.ts';

export interface BallScreenViewOptions {
  ground: string;
  look: Look;
  /** What stands in the sky. */
  chart: Chart;
}

const GROUND_Y = 510;
const UNITS_PER_METER = 100;
const LASER_PIVOT = new Vector2(0.4, 0.4);

/**
 * Model y points up and view y down, so the mapping flips it: the model's origin lands on (0,
 * 510), and a ball at (3, 4) is drawn at (300, 110). On the ground its center is at y = 0.4, drawn
 * at 470, and its radius of 40 reaches exactly to 510.
 */
const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(
  Vector2.ZERO,
  new Vector2(0, GROUND_Y),
  UNITS_PER_METER,
);

export default class BallScreenView extends SimScreenView {
  private readonly laser: AnyDraggable;

  constructor(model: BallModel, { ground, look, chart }: BallScreenViewOptions) {
    super(model, { summary: summaryString });
    this.addBackground(ground, { top: GROUND_Y });
    const { laser, draggable } = createLaser(model, this);
    this.laser = draggable;
    this.playArea.children = [createEnergyChart(model, chart, look), laser, createBall(model)];

    // Gravity brings its label, unit and range from the model; the two flags belong to the tools
    // and get their labels here.
    const rows = [
      model.gravityProperty,
      { flag: model.stopwatch.isVisibleProperty, label: stopwatchString },
      { flag: model.ruler.isVisibleProperty, label: rulerString },
      'separator' as const,
      createEnergyBars(model, look),
    ];
    this.addPanels('rightTop', new ControlPanel(rows, { look }));
    this.addPanels('leftTop', addTools(this, model, transform, look));

    const timeControls = new TimeControls(model.clock, { look, centerX: 400, centerY: 570 });
    // Measured from the finished time controls, so these must be built first; the button then
    // starts 24 units to their right.
    const leftCenter = timeControls.rightCenter.plusXY(24, 0);
    this.controlArea.addChild(timeControls);
    // `stop` leaves the ball with no energy at all, and `advance` then skips it, so it lies still
    // until it is moved up, even while the time runs on.
    this.controlArea.addChild(new StopButton({ listener: () => model.stop(), leftCenter }));
  }

  /**
   * The angle and the switch are the model's and go back in its `reset`; only the draggable is
   * reset here.
   */
  protected override resetView(): void {
    this.laser.reset();
  }
}

function createBall({ positionProperty, isHeldProperty }: BallModel): Node {
  const ball = new ShadedSphereNode(2 * BallModel.RADIUS * UNITS_PER_METER, { mainColor: 'tomato' });
  positionProperty.link((position) => ball.setTranslation(transform.modelToViewPosition(position)));
  makeDraggable(ball, {
    name: ballString,
    transform,
    positionProperty,
    bounds: BallModel.BOUNDS,
    isHeldProperty,
    keepHeld: true,
    // Told from the ball's underside, not its center: at the start that is 4 - 0.4 = 3.6 m, and on
    // the ground 0.
    spokenPlace: () => {
      const height = format.spoken(positionProperty.value.y - BallModel.RADIUS, { unit: 'm', decimals: 1 });
      return StringUtils.fillIn(ballPlacePattern, { height });
    },
  });
  return ball;
}

/**
 * Everything is laid out along the x axis with the pivot at the node's origin, so turning the node
 * swings pointer, beam and cue together about (40, 470) in the view.
 */
function createLaser({ isLaserOnProperty, laserAngleProperty }: BallModel, frame: Node) {
  const nozzleX = 128;
  // Not pickable, or the beam would catch presses meant for what lies under it.
  const beam = new Line(nozzleX, 0, 2000, 0, { stroke: '#ff2a2a', lineWidth: 3, pickable: false });
  const cue = new DragCue({ along: 'y', gap: 64, x: nozzleX - 24 });
  const pointer = new LaserPointerNode(isLaserOnProperty, { x: nozzleX });
  const laser = new Node({ children: [beam, pointer, cue], translation: transform.modelToViewPosition(LASER_PIVOT) });
  isLaserOnProperty.linkAttribute(beam, 'visible');
  // A positive rotation turns clockwise where y is down, so the sign is flipped: 20° must tilt the
  // beam upward.
  laserAngleProperty.link((angle) => laser.setRotation(-toRadians(angle)));
  const draggable = makeDraggable(pointer, {
    name: laserString,
    transform,
    frame,
    around: LASER_PIVOT,
    degrees: true,
    positionProperty: laserAngleProperty,
    keyStep: 5,
    shiftKeyStep: 1,
    cue,
  });
  return { laser, draggable };
}
