// The string over a bench, and on the bench's face the controls: of the wrench, of the far end, and of time.

import clampString from 'string!STRUMMO/clamp';
import damperString from 'string!STRUMMO/damper';
import farEndString from 'string!STRUMMO/farEnd';
import keepShakingString from 'string!STRUMMO/keepShaking';
import pulseString from 'string!STRUMMO/pulse';
import ringString from 'string!STRUMMO/ring';
import summaryString from 'string!STRUMMO/summary';
import timeString from 'string!STRUMMO/time';
import waveSpeedString from 'string!STRUMMO/waveSpeed';
import Bounds2 from '#mox/Bounds2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import addWorkbench from '#sims/common/addWorkbench';
import ControlPanel from '#sims/common/ControlPanel';
import FlagControl from '#sims/common/FlagControl';
import type { NumberFormat } from '#sims/common/format';
import palette from '#sims/common/palette';
import QuantityControl from '#sims/common/QuantityControl';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import SimPanel from '#sims/common/SimPanel';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import type STRMModel from '#sims/strummo/model/STRMModel';
import TautString from '#sims/strummo/model/TautString';
import strummo from '#sims/strummo/strummo';
import FarEndNode from '#sims/strummo/view/FarEndNode';
import RestartButton from '#sims/strummo/view/RestartButton';
import ScalesNode from '#sims/strummo/view/ScalesNode';
import StringNode from '#sims/strummo/view/StringNode';
import stage from '#sims/strummo/view/stage';
import WrenchNode from '#sims/strummo/view/WrenchNode';
import HBox from '#vellar/nodes/HBox';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';

/**
 * `as const` keeps each value a literal, so that `FarEndNode.createIcon` accepts it as a `FarEnd`;
 * as a plain string it would not compile.
 */
const FAR_ENDS = [
  { value: 'clamp', label: clampString },
  { value: 'ring', label: ringString },
  { value: 'damper', label: damperString },
] as const;

/**
 * The string's reach sets the height at the top of the stage, and that sets one transform, which
 * the scales, the far end, the wrench and the string all share. Because they read the same
 * property, a change of zoom keeps them lined up with each other.
 */
class STRMView extends SimScreenView {
  private readonly wrench: WrenchNode;

  constructor(model: STRMModel) {
    super(model, { summary: summaryString, layoutBounds: new Bounds2(0, 0, model.size.width, model.size.height) });
    // The stage shows at least 153 / 9 = 17 cm above the rest line. A reach of 10 cm leaves it at
    // 17, so a centimeter is 9 units high; a reach of 34 cm makes it 34, and a centimeter shrinks
    // to 4.5 units.
    const topHeightProperty = new DerivedProperty([model.reachProperty], stage.topHeight);
    const transformProperty = new DerivedProperty([topHeightProperty], stage.createTransform);

    addWorkbench(this, stage.benchY - 12, stage.benchY + 9);
    this.wrench = new WrenchNode(model, transformProperty);
    // From back to front: the board lies under everything, and the string comes last, so that its
    // ends and beads are drawn over the wrench and the far end's holder.
    this.playArea.children = [
      new ScalesNode(transformProperty),
      createReadout(model.timeProperty, timeString, { unit: 's', decimals: 2 }).setY(25),
      createReadout(new Property(TautString.SPEED), waveSpeedString, { unit: 'm/s', decimals: 1 }).setY(58),
      new FarEndNode(model, transformProperty),
      this.wrench,
      new StringNode(model, transformProperty),
    ];

    const timePanel = createTimePanel(model);
    // The panels go in before the restart button is made, because the button reads the top of the
    // time panel once, when it is built. Built earlier, it would take a top from before the
    // layout.
    this.addPanels('leftBottom', createWrenchPanel(model), createStringPanel(model), timePanel);
    this.controlArea.addChild(
      new RestartButton(model, { scale: 1.25, right: this.resetButton.right, top: timePanel.top }),
    );
  }

  /**
   * The wrench is kept in a field for this call: its drag state belongs to the view, out of the
   * model's reach.
   */
  protected override resetView(): void {
    this.wrench.draggable.reset();
  }
}

function createWrenchPanel(model: STRMModel): Node {
  // A hump 24 wide and 16 high. y grows downward, so −16 is its crest, at x = 12, and both feet
  // are at 0.
  const hump = new Shape().moveTo(0, 0).cubicCurveTo(10, 0, 7, -16, 12, -16).cubicCurveTo(17, -16, 14, 0, 24, 0);
  const shakingBox = new FlagControl(model.isShakingProperty, { label: keepShakingString });
  const pulseButton = new SimButton(pulseString, {
    icon: new Path(hump, { stroke: palette.light.accent, lineWidth: 3, lineCap: 'round' }),
    xMargin: 10,
    listener: () => model.sendPulse(),
  });
  // A link also runs at once, so the button has the right state before the first change.
  model.canPulseProperty.link((canPulse) => pulseButton.setEnabled(canPulse));

  const sliders = [model.amplitudeProperty, model.frequencyProperty].map((quantity) => new QuantityControl(quantity));
  const columns = [new VBox({ spacing: 24, children: [pulseButton, shakingBox] }), new VBox({ children: sliders })];
  return new SimPanel(new HBox({ spacing: 16, children: columns }));
}

function createStringPanel(model: STRMModel): Node {
  // Each picture is a new node with the same parts as the real far end, so a change in `PICTURES`
  // shows in both places.
  const items = FAR_ENDS.map((item) => ({ ...item, picture: FarEndNode.createIcon(item.value) }));
  return new ControlPanel(
    [{ choice: model.farEndProperty, label: farEndString, titled: true, captions: true, items }],
    { panelWidth: 222 },
  );
}

function createTimePanel(model: STRMModel): Node {
  return new SimPanel(new TimeControls(model.clock, { orientation: 'vertical', spacing: 16 }));
}

/** A value under its name, in the board's left margin, where the string never comes. */
function createReadout(property: ReadOnlyProperty<number>, label: string, format: NumberFormat): Node {
  // Sizes here are before the scale of 0.75: a label of the full 100 takes 75 on the screen, from
  // x = 19 to 94, and so ends short of the string, which starts at 100. The value, 19 below its
  // label, comes out about 14 below it.
  const children = [
    new Text(label, { font: palette.font, fill: palette.light.mutedText, maxWidth: 100 }),
    new Readout(property, { spokenLabel: label, format, y: 19 }),
  ];
  // The scale is about the node's own origin, so the y that the caller sets afterward is in full
  // screen units.
  return new Node({ children, scale: 0.75, x: 19 });
}

strummo.register('STRMView', STRMView);
export default STRMView;
