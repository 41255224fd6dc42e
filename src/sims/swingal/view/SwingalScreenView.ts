// The dial in the middle, the settings at the right, and at the left what measures, over the time controls.

import footImage from 'image!SWINGAL/foot.svg';
import rulerImage from 'image!SWINGAL/ruler.svg';
import stopwatchImage from 'image!SWINGAL/stopwatch.svg';
import twoPendulumsImage from 'image!SWINGAL/twoPendulums.svg';
import pendulumPattern from 'string!SWINGAL/pendulumPattern';
import rulerString from 'string!SWINGAL/ruler';
import stopwatchString from 'string!SWINGAL/stopwatch';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import FlagControl from '#sims/common/FlagControl';
import LazyNode from '#sims/common/LazyNode';
import palette from '#sims/common/palette';
import QuantityControl from '#sims/common/QuantityControl';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import MovableRulerNode from '#sims/common/tools/MovableRulerNode';
import StopwatchNode from '#sims/common/tools/StopwatchNode';
import verticalFade from '#sims/common/verticalFade';
import Body from '#sims/swingal/model/Body';
import type Pendulum from '#sims/swingal/model/Pendulum';
import type SwingalModel from '#sims/swingal/model/SwingalModel';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import DialNode from '#sims/swingal/view/DialNode';
import EnergyPanel from '#sims/swingal/view/EnergyPanel';
import GlobalControlPanel from '#sims/swingal/view/GlobalControlPanel';
import PendulumNode from '#sims/swingal/view/PendulumNode';
import PeriodTimerNode from '#sims/swingal/view/PeriodTimerNode';
import StopButton from '#sims/swingal/view/StopButton';
import Circle from '#vellar/nodes/Circle';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import VBox from '#vellar/nodes/VBox';
import LinearGradient from '#vellar/util/LinearGradient';

export interface SwingalScreenViewOptions {
  summary: string;
  /**
   * Adds the energy panel, and reduces the cards of the check boxes to one compact panel to make
   * room.
   */
  hasEnergy?: boolean;
  /** Adds the period timer, and numbers on the gravity slider. */
  isLab?: boolean;
}

const { PIVOT, LOOK, TRANSFORM, PENDULUM_COLORS, PANEL_OPTIONS, SIDE_PANEL_OPTIONS, SIDE_ROW_WIDTH } = SwingalConstants;

/**
 * Lengths are in meters and shown in centimeters: a tick each 0.25 m reads 25, 50 and so on up to
 * 125.
 */
const RULER = {
  transform: TRANSFORM,
  length: 1.25,
  tickSpacing: 0.25,
  format: { unit: 'cm', scale: 100 },
  isUpright: true,
};

// The ruler's zero is level with the pivot.
const RULER_LOCATION = PIVOT.plusXY(-106, -18);

// Beside the check boxes.
const STOPWATCH_LOCATION = new Vector2(180, 12);

const BENCH_TOP = 544;
const FLAG_ROW = { rowWidth: SIDE_ROW_WIDTH, look: LOOK };

/**
 * Arranges one screen from the shared model; the options decide which panels the left side gets.
 * The pendulums, the tools and the angle labels lie in separate layers, because a label must stay
 * in front even when its pendulum is behind the other.
 */
class SwingalScreenView extends SimScreenView {
  /**
   * Holds the nodes made so far. The second pendulum's node joins only when it is first built.
   */
  private readonly pendulumNodes: PendulumNode[] = [];
  private readonly angleLabels = new Node();

  constructor(model: SwingalModel, { summary, hasEnergy = false, isLab = false }: SwingalScreenViewOptions) {
    // The two fields above get their values only when this call returns, so nothing that runs
    // inside it may use them.
    super(model, { summary });
    const { height } = this.layoutBounds;
    this.addBackground(verticalFade(0, height, '#7440bd', '#45217f'));
    this.addBackground(verticalFade(BENCH_TOP, height, '#1f0f47', '#321a68'), { top: BENCH_TOP });

    const [first, second] = model.pendulums;
    const pendulums = [
      this.createPendulumNode(first),
      new LazyNode(model.hasSecondProperty, true, () => this.createPendulumNode(second)),
    ];
    // The accessible order is given separately, because moveToFront below changes the order of the
    // children. The first pendulum thus stays first for keyboard and speech.
    const pendulumLayer = new Node({ children: pendulums, accessibleOrder: pendulums });
    // From back to front. The hub comes last, to cover the upper ends of the rods.
    this.playArea.children = [
      new Image(footImage, { centerX: PIVOT.x, bottom: height - 8 }),
      new DialNode({ translation: PIVOT }),
      pendulumLayer,
      createHub(),
    ];
    this.playArea.preventFit = true;

    // The shorter one is in front, so that no rod hides its bob. Of two that are equally long, the smaller bob is.
    Property.multilink(
      [first.lengthProperty, second.lengthProperty, first.massProperty, second.massProperty],
      (length1, length2, mass1, mass2) => {
        // With equal lengths and masses of 0.5 and 1 kg, the first pendulum is in front. If the
        // masses are equal too, the second is.
        const isFirstInFront = length1 === length2 ? mass1 < mass2 : length1 < length2;
        // Moves the entry of the layer, which for the second pendulum is the LazyNode around it,
        // so this also works before its node exists.
        pendulums[isFirstInFront ? 0 : 1].moveToFront();
      },
    );

    const { ruler, stopwatch } = model;
    const area = this.visibleBoundsProperty;
    // The view supplies the starting places because they are in view coordinates, and the ruler's
    // depends on the pivot.
    ruler.setInitialLocationValue(RULER_LOCATION);
    stopwatch.setInitialLocationValue(STOPWATCH_LOCATION);
    // The angle labels come last, so that neither ruler nor stopwatch covers them.
    this.toolLayer.children = [
      new LazyNode(ruler.isVisibleProperty, true, () => new MovableRulerNode(ruler, { ...RULER, area })),
      new LazyNode(stopwatch.isVisibleProperty, true, () => new StopwatchNode(stopwatch, { area })),
      this.angleLabels,
    ];

    const pendulumPanel = createPendulumPanel(model);
    const globalPanel = new GlobalControlPanel(model, Body.BODIES, isLab);
    this.addPanels('rightTop', pendulumPanel, globalPanel);
    // The global panel hangs below the pendulum panel, whose height depends on this same property.
    // createPendulumPanel has linked its listener earlier, so with listeners called in the order
    // of linking, the rows are already changed when the bottom is read here.
    model.hasSecondProperty.link(() => {
      globalPanel.top = pendulumPanel.bottom + palette.margin;
      this.toolLayer.clearControls();
    });
    // The panels are spread in from arrays, so one that is not wanted leaves no empty entry.
    this.addPanels(
      'leftTop',
      ...(hasEnergy ? [createFlagPanel(model), new EnergyPanel(model)] : createFlagCards(model)),
      ...(isLab ? [new PeriodTimerNode(model.periodTimer)] : []),
    );

    // Goes through the model, which stops both pendulums, also the one that is not chosen.
    const stopButton = new StopButton({ listener: () => model.stop(), scale: 1.35 });
    this.addPanels(
      'leftBottom',
      new HBox({ spacing: 8, children: [new TimeControls(model.clock, { look: LOOK }), stopButton] }),
    );
  }

  protected override resetView(): void {
    // Covers just the nodes that have been built; a second pendulum that was never shown has no
    // drag state to reset.
    for (const { draggable } of this.pendulumNodes) {
      draggable.reset();
    }
  }

  /**
   * Makes the node and enters it in both places that need it: the list for resetView and the layer
   * of labels. Call it once for each pendulum, or its label would be there twice.
   */
  private createPendulumNode(pendulum: Pendulum): Node {
    const node = new PendulumNode(pendulum);
    this.pendulumNodes.push(node);
    this.angleLabels.addChild(node.angleLabel);
    return node;
  }
}

/**
 * The disk of radius 16 is wider than the rods, which are 9 wide and start at the pivot, so it
 * hides their ends at any angle.
 */
function createHub(): Node {
  const steel = new LinearGradient(-8, -12, 8, 12).addColorStop(0, '#ffffff').addColorStop(1, '#7683ad');
  return new Node({
    translation: PIVOT,
    pickable: false,
    children: [new Circle(16, { fill: steel }), new Circle(6, { fill: '#272d5c' })],
  });
}

/** It grows by the second pendulum's rows while that is there. */
function createPendulumPanel({ pendulums, hasSecondProperty }: SwingalModel): Node {
  const firstRows = createPendulumRows(pendulums[0]);
  // Built when the second pendulum first appears and then kept, so switching it off and on brings
  // back the same controls.
  let secondRows: Node | undefined;
  const column = new VBox();
  hasSecondProperty.link((hasSecond) => {
    if (hasSecond) {
      secondRows ??= createPendulumRows(pendulums[1]);
      column.children = [firstRows, secondRows];
    } else {
      // The rows are taken out, not just hidden, so the panel shrinks.
      column.children = [firstRows];
    }
  });
  return new SimPanel(column, PANEL_OPTIONS);
}

function createPendulumRows({ number, lengthProperty, massProperty }: Pendulum): Node {
  // The same shade as the shaded angle in PendulumNode, which ties the sliders to their pendulum.
  const options = { color: PENDULUM_COLORS[number - 1][1], look: LOOK };
  return new VBox({
    children: [lengthProperty, massProperty].map((quantity) => new QuantityControl(quantity, options)),
  });
}

/**
 * The one list behind both layouts, so a check box added here appears on each screen. The panel
 * leaves the image unused, while the cards show it.
 */
function listFlags({ pendulums, hasSecondProperty, ruler, stopwatch }: SwingalModel) {
  return [
    { property: hasSecondProperty, label: pendulums[1].name(pendulumPattern), image: twoPendulumsImage },
    { property: ruler.isVisibleProperty, label: rulerString, image: rulerImage },
    { property: stopwatch.isVisibleProperty, label: stopwatchString, image: stopwatchImage },
  ];
}

function createFlagPanel(model: SwingalModel): Node {
  const children = listFlags(model).map(({ property, label }) => new FlagControl(property, { label, ...FLAG_ROW }));
  return new SimPanel(new VBox({ children }), { ...SIDE_PANEL_OPTIONS, yMargin: 2 });
}

/** Where there is room, each check box has a card with a picture. */
function createFlagCards(model: SwingalModel): Node[] {
  // Returns one panel for each check box, and the constructor spreads them into the left column as
  // separate entries.
  return listFlags(model).map(({ property, label, image }) => {
    const control = new FlagControl(property, { label, picture: new Image(image), ...FLAG_ROW });
    return new SimPanel(control, { ...SIDE_PANEL_OPTIONS, yMargin: 12 });
  });
}

export default SwingalScreenView;
