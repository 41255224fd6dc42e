// A faucet with its name, the sign that its knob can be pulled, and its stream.
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import scene from '#sims/depthra/view/scene';
import Constants from '#sims/hydrel/common/Constants';
import type FaucetModel from '#sims/hydrel/common/FaucetModel';
import DepthraFaucetNode from '#sims/hydrel/depthra/DepthraFaucetNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ArrowNode from '#vellar-qorv/ArrowNode';

export interface TapNodeOptions {
  name: string;
  /** In view units, from the spout to the left. */
  pipeLength: number;
  densityProperty: ReadOnlyProperty<number>;
  /** The y in the model at which the stream ends. */
  streamEndProperty: ReadOnlyProperty<number>;
}

// At the faucet's own scale the knob would be too small for a finger.
const KNOB_SCALE = 0.85;

// In the faucet's frame: its body and its knob, without the pipe.
const HIGHLIGHT = new Bounds2(-125, -260, 160, 10);

// The same of the upper half of its closed knob, where a finger still grips it over a gauge. Were all of it kept free, or
// the way of an open one too, no gauge could rest just under the surface there, or in the cave's narrow shaft.
const KNOB = new Bounds2(4, -260, 84, -206);

class TapNode extends Node {
  /** Unseen: where nothing may cover the closed knob. A disabled one may be covered. */
  readonly knobArea = new Rectangle(KNOB, { pickable: false });

  private readonly cue: Node;

  constructor(faucet: FaucetModel, { name, pipeLength, densityProperty, streamEndProperty }: TapNodeOptions) {
    super();
    const { transform, SCALE } = scene;
    const { x, y } = transform.modelToViewPosition(faucet.location);
    const faucetNode = new DepthraFaucetNode(faucet, pipeLength / faucet.scale, transform, {
      knobScale: KNOB_SCALE,
      accessibleName: name,
      keyboardStep: Constants.MIN_FLOW_RATE,
      createAriaValueText: (flowRate) => format.spoken(flowRate, { unit: 'L/s' }),
      focusHighlight: Shape.bounds(HIGHLIGHT),
    });
    faucetNode.addChild(this.knobArea);
    const label = new Text(name, { font: palette.boldFont, fill: palette.light.text, left: x + 30, y: y - 8 });
    const stream = new Rectangle({ opacity: 0.85, pickable: false });
    this.cue = new ArrowNode(x + 46, y - 73, x + 76, y - 73, {
      fill: palette.light.accent,
      stroke: 'white',
      tailWidth: 7,
      headWidth: 18,
      headHeight: 13,
      pickable: false,
    });
    this.children = [stream, faucetNode, label, this.cue];

    faucet.enabledProperty.link((enabled) => this.knobArea.setVisible(enabled));
    densityProperty.link((density) => stream.setFill(scene.fluidColor(density)));
    Property.multilink([faucet.flowRateProperty, streamEndProperty], (flowRate, end) => {
      const width = (SCALE * faucet.spoutWidth * flowRate) / faucet.maxFlowRate;
      stream.visible = flowRate > 0;
      if (stream.visible) {
        stream.setRect(x - width / 2, y - 1, width, transform.modelToViewY(end) - y + 1);
        this.cue.visible = false;
      }
    });
  }

  reset(): void {
    this.cue.visible = true;
  }
}

export default TapNode;
