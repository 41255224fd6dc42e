// The dial in the middle, the settings at the right, and at the left what measures, over the time controls.

import pendulumPattern from 'string!SWINGAL/pendulumPattern';
import rulerString from 'string!SWINGAL/ruler';
import stopwatchString from 'string!SWINGAL/stopwatch';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import ControlPanel from '#sims/common/ControlPanel';
import FlagControl from '#sims/common/FlagControl';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import showOnly from '#sims/common/showOnly';
import TimeControls from '#sims/common/TimeControls';
import MovableRulerNode from '#sims/common/tools/MovableRulerNode';
import StopwatchNode from '#sims/common/tools/StopwatchNode';
import verticalFade from '#sims/common/verticalFade';
import Body from '#sims/swingal/model/Body';
import type SwingalModel from '#sims/swingal/model/SwingalModel';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import DialNode from '#sims/swingal/view/DialNode';
import EnergyPanel from '#sims/swingal/view/EnergyPanel';
import GlobalControlPanel from '#sims/swingal/view/GlobalControlPanel';
import PendulumNode from '#sims/swingal/view/PendulumNode';
import PeriodTimerNode from '#sims/swingal/view/PeriodTimerNode';
import StopButton from '#sims/swingal/view/StopButton';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import LinearGradient from '#vellar/util/LinearGradient';

export interface SwingalScreenViewOptions {
  summary: string;
  hasEnergy?: boolean;
  /** Adds the period timer, and numbers on the gravity slider. */
  isLab?: boolean;
}

const { PIVOT, LOOK, TRANSFORM, PENDULUM_COLORS, SIDE_PANEL_OPTIONS, SIDE_ROW_WIDTH } = SwingalConstants;

// The ruler's zero is level with the pivot.
const RULER_LOCATION = PIVOT.plusXY(-110, -18);

// Under the check boxes, or beside them where the bars stand there.
const STOPWATCH_UNDER = new Vector2(18, 166);
const STOPWATCH_BESIDE = new Vector2(180, 12);

// In the corner that the dial leaves at its lower right.
const STOP_X = 690;

class SwingalScreenView extends SimScreenView {
  private readonly pendulumNodes: PendulumNode[];

  constructor(model: SwingalModel, { summary, hasEnergy = false, isLab = false }: SwingalScreenViewOptions) {
    super(model, { summary });
    const { height } = this.layoutBounds;
    this.addBackground(verticalFade(0, height, '#7440bd', '#45217f'));

    this.pendulumNodes = model.pendulums.map((pendulum) => new PendulumNode(pendulum));
    showOnly(model.hasSecondProperty, true, this.pendulumNodes[1]);
    const pendulumLayer = new Node({ children: this.pendulumNodes, accessibleOrder: this.pendulumNodes });
    this.playArea.children = [new DialNode({ translation: PIVOT }), pendulumLayer, createHub()];
    this.playArea.preventFit = true;

    // The shorter one is in front, so that no rod hides its bob. Of two that are equally long, the smaller bob is.
    const [first, second] = model.pendulums;
    Property.multilink(
      [first.lengthProperty, second.lengthProperty, first.massProperty, second.massProperty],
      (length1, length2, mass1, mass2) => {
        const isFirstInFront = length1 === length2 ? mass1 < mass2 : length1 < length2;
        this.pendulumNodes[isFirstInFront ? 0 : 1].moveToFront();
      },
    );

    const area = this.visibleBoundsProperty;
    this.toolLayer.children = [
      new MovableRulerNode(model.ruler, {
        transform: TRANSFORM,
        length: 1.25,
        tickSpacing: 0.25,
        format: { unit: 'cm', scale: 100 },
        isUpright: true,
        area,
        location: RULER_LOCATION,
      }),
      new StopwatchNode(model.stopwatch, { area, location: hasEnergy ? STOPWATCH_BESIDE : STOPWATCH_UNDER }),
    ];

    this.addPanels('rightTop', createPendulumPanel(model), new GlobalControlPanel(model, Body.BODIES, isLab));
    this.addPanels(
      'leftTop',
      createFlagPanel(model),
      ...(hasEnergy ? [new EnergyPanel(model)] : []),
      ...(isLab ? [new PeriodTimerNode(model.periodTimer)] : []),
    );

    this.addPanels('leftBottom', new TimeControls(model, { look: LOOK }));
    const stopButton = new StopButton({
      listener: () => model.stop(),
      scale: 1.35,
      centerX: STOP_X,
      centerY: this.resetButton.centerY,
    });
    this.controlArea.addChild(stopButton);
  }

  protected override resetView(): void {
    for (const { draggable } of this.pendulumNodes) {
      draggable.reset();
    }
  }
}

function createHub(): Node {
  const steel = new LinearGradient(-8, -12, 8, 12).addColorStop(0, '#ffffff').addColorStop(1, '#7683ad');
  return new Node({
    translation: PIVOT,
    pickable: false,
    children: [new Circle(12, { fill: steel }), new Circle(4.5, { fill: '#272d5c' })],
  });
}

function createPendulumPanel({ pendulums, hasSecondProperty }: SwingalModel): Node {
  const rows = pendulums.flatMap(({ lengthProperty, massProperty }, index) =>
    [lengthProperty, massProperty].map((quantity) => ({
      quantity,
      color: PENDULUM_COLORS[index][1],
      enabledProperty: index > 0 ? hasSecondProperty : undefined,
    })),
  );
  return new ControlPanel(rows, { yMargin: 4, look: LOOK });
}

function createFlagPanel({ pendulums, hasSecondProperty, ruler, stopwatch }: SwingalModel): Node {
  const row = { rowWidth: SIDE_ROW_WIDTH, look: LOOK };
  const children = [
    new FlagControl(hasSecondProperty, { label: pendulums[1].name(pendulumPattern), ...row }),
    new FlagControl(ruler.isVisibleProperty, { label: rulerString, ...row }),
    new FlagControl(stopwatch.isVisibleProperty, { label: stopwatchString, ...row }),
  ];
  return new SimPanel(new VBox({ children }), { ...SIDE_PANEL_OPTIONS, yMargin: 2 });
}

export default SwingalScreenView;
