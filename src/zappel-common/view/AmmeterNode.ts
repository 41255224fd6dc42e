// The ammeter that needs no contact: it reads the current of the element under the crosshairs of its probe.
import ammeterBodyImage from 'image!ZAPPEL_COMMON/ammeter-body.png';
import currentString from 'string!ZAPPEL_COMMON/current';
import questionMarkString from 'string!ZAPPEL_COMMON/questionMark';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import ProbeNode from '#vellar-qorv/ProbeNode';
import type Ammeter from '#zappel-common/model/Ammeter';
import CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import MeterNode, { type MeterNodeOptions } from '#zappel-common/view/MeterNode';
import ProbeTextNode from '#zappel-common/view/ProbeTextNode';
import ProbeWireNode from '#zappel-common/view/ProbeWireNode';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

export interface AmmeterNodeOptions extends MeterNodeOptions {
  /** Ends the readout's range at 10^3 A in place of 10^10 A. */
  blackBoxStudy?: boolean;
}

/**
 * Applies to the body and the probe alike, so sizes inside either of them appear halved.
 */
const SCALE = 0.5;
const HANDLE_WIDTH = 50;

// From the top of the body to the top of the probe, while the two are carried together.
const CARRIED_PROBE_OFFSET = new Vector2(40, -80);

/**
 * Positions flow from the model to the picture, and the reading flows back: `takeReading` looks
 * under the probe and stores the current in the model, from which the text is derived. The layer
 * may be null, but then `getCurrent` must not be called.
 */
class AmmeterNode extends MeterNode {
  readonly ammeter: Ammeter;
  /** Its origin is the point that it measures. */
  readonly probeNode = createProbe();

  constructor(ammeter: Ammeter, circuitLayerNode: CircuitLayerNode | null, options: AmmeterNodeOptions = {}) {
    super(ammeter, circuitLayerNode);
    const { showResultsProperty = new Property(true), blackBoxStudy = false } = options;
    const { probeNode } = this;
    this.ammeter = ammeter;

    const textProperty = new DerivedProperty([ammeter.currentProperty], (current) =>
      formatCurrent(current, blackBoxStudy ? 3 : 10),
    );
    const body = new Image(ammeterBodyImage, { scale: SCALE });
    // In the image's own unscaled coordinates, since the text becomes its child: 7 down here is
    // 3.5 outside.
    const center = body.selfBounds.center.plusXY(0, 7);
    body.addChild(new ProbeTextNode(textProperty, showResultsProperty, currentString, { center }));
    const cable = new ProbeWireNode('black', new Vector2(0, -30), new Vector2(0, 15));
    this.children = [body, cable, probeNode];

    ammeter.bodyPositionProperty.link((position) => {
      body.centerTop = position;
      cable.setBodyPosition(position.plusXY(0, 8));
      // While the two are carried together, a body at (100, 200) puts the probe at (140, 120).
      // Otherwise the probe stays where it is and the cable stretches.
      if (ammeter.draggingProbesWithBodyProperty.value) {
        ammeter.probePositionProperty.value = position.plus(CARRIED_PROBE_OFFSET);
      }
    });
    ammeter.probePositionProperty.link((position) => {
      probeNode.centerTop = position;
      // Must come after the probe has moved, or the cable would end where the probe was before.
      cable.setProbePosition(probeNode.centerBottom);
    });
    this.makeLive(body, [{ node: probeNode, positionProperty: ammeter.probePositionProperty }], options);
  }

  /** Null over nothing. A wire counts only where no other element lies on it. */
  getCurrent(probeNode: Node): number | null {
    const { fixedCircuitElementLayer, wireLayer } = this.circuitLayerNode!;
    // `??` passes on for null alone, so an element that carries 0 A still hides the wire beneath
    // it.
    return this.getCurrentInLayer(probeNode, fixedCircuitElementLayer) ?? this.getCurrentInLayer(probeNode, wireLayer);
  }

  getCurrentInLayer({ translation }: Node, layer: Node): number | null {
    // The first hit in the order of the children decides. A disposed element may still have its
    // node in the layer and is passed over.
    for (const node of layer.children) {
      if (
        node instanceof CircuitElementNode &&
        !node.circuitElement.circuitElementDisposed &&
        node.containsSensorPoint(translation)
      ) {
        return node.circuitElement.currentProperty.value;
      }
    }
    return null;
  }

  /**
   * Over nothing this stores null, which the text shows as a question mark and not as 0 A.
   */
  protected takeReading(): void {
    this.ammeter.currentProperty.value = this.getCurrent(this.probeNode);
  }
}

function createProbe(): ProbeNode {
  // 0.72 of 50 is 36 wide, centered on the handle.
  const grip = new Rectangle(0, 52, 0.72 * HANDLE_WIDTH, 19, { cornerRadius: 6, centerX: 0, fill: '#e79547' });
  return new ProbeNode({
    sensorTypeFunction: ProbeNode.crosshairs(),
    color: '#2c2c2b',
    innerRadius: 43,
    handleWidth: HANDLE_WIDTH,
    scale: SCALE,
    children: [grip],
  });
}

function formatCurrent(current: number | null, highestExponent: number): string {
  if (current === null) {
    return questionMarkString;
  }
  // The limit itself still counts as readable: with an exponent of 3, 1000 A is shown as a number
  // and 1000.1 A as "> 10^3". The sign is dropped there, so -2000 A reads the same as 2000 A.
  return Math.abs(current) > 10 ** highestExponent
    ? `> 10^${highestExponent}`
    : ZAPKCUtil.createCurrentReadout(current);
}

zappelCommon.register('AmmeterNode', AmmeterNode);
export default AmmeterNode;
