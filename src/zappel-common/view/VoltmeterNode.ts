// The voltmeter: it reads the voltage between the places that the metal tips of its two probes touch. A tip makes
// contact at a vertex, on bare metal, and on either side of a switch.
import probeBlackImage from 'image!ZAPPEL_COMMON/probe-black.png';
import probeRedImage from 'image!ZAPPEL_COMMON/probe-red.png';
import voltmeterBodyMipmap from 'mipmap!ZAPPEL_COMMON/voltmeter-body.png';
import questionMarkString from 'string!ZAPPEL_COMMON/questionMark';
import voltageString from 'string!ZAPPEL_COMMON/voltage';
import { lineSegmentIntersection } from '#mox/geometry';
import { clamp, linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import Switch from '#zappel-common/model/Switch';
import type Vertex from '#zappel-common/model/Vertex';
import type Voltmeter from '#zappel-common/model/Voltmeter';
import type ZappelModel from '#zappel-common/model/ZappelModel';
import type CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import MeterNode, { type MeterNodeOptions, type Probe } from '#zappel-common/view/MeterNode';
import ProbeTextNode from '#zappel-common/view/ProbeTextNode';
import ProbeWireNode from '#zappel-common/view/ProbeWireNode';
import SolderNode from '#zappel-common/view/SolderNode';
import SwitchNode from '#zappel-common/view/SwitchNode';
import ZAPKCQueryParameters from '#zappel-common/ZAPKCQueryParameters';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

export interface VoltageConnection {
  /** Through it the probe is joined to the circuit. */
  vertex: Vertex;
  /** At the place that is touched, which on a wire is not the vertex's. */
  voltage: number;
}

interface VoltmeterProbe extends Probe {
  cable: ProbeWireNode;
  /** 1 for the red probe, whose tip leans to the right, and -1 for the black one. */
  lean: number;
}

/**
 * For the body's picture. Those of the probes are scaled by 0.67 of it, which is 0.335.
 */
const SCALE = 0.5;
const PROBE_ANGLE = (22 * Math.PI) / 180;

// The shifts put the point of each slanted picture on its probe's origin.
const PROBE_LOOKS = {
  red: { lean: 1, image: probeRedImage, shift: new Vector2(-9.5, -5) },
  black: { lean: -1, image: probeBlackImage, shift: new Vector2(-11, 4) },
};

// The bare metal of a probe is tried at so many points, from the very tip down the shaft.
const TIP_LENGTH = 20;
/**
 * Ratios run from 0 to 0.9, so the points lie 2 apart, from 0 to 18 along the 20 of metal. The far
 * end itself is not tried.
 */
const TIP_SAMPLES = 10;

/**
 * A reading starts in takeReading. Each probe is sampled by findConnection, which asks
 * getVoltageConnection what lies at a point, and the two answers are compared in
 * getVoltageBetweenTips.
 */
class VoltmeterNode extends MeterNode {
  static readonly PROBE_ANGLE = PROBE_ANGLE;

  readonly voltmeter: Voltmeter;
  /** The origin of each is its tip. */
  readonly redProbeNode: Node;
  readonly blackProbeNode: Node;

  private readonly model: ZappelModel | null;
  private readonly red: VoltmeterProbe;
  private readonly black: VoltmeterProbe;

  /**
   * Model and layer may be null for a meter that is only shown. Taking a reading needs both.
   */
  constructor(
    voltmeter: Voltmeter,
    model: ZappelModel | null,
    circuitLayerNode: CircuitLayerNode | null,
    options: MeterNodeOptions = {},
  ) {
    super(voltmeter, circuitLayerNode);
    const { showResultsProperty = new Property(true) } = options;
    this.voltmeter = voltmeter;
    this.model = model;
    this.red = createProbe('red', voltmeter.redProbePositionProperty);
    this.black = createProbe('black', voltmeter.blackProbePositionProperty);
    this.redProbeNode = this.red.node;
    this.blackProbeNode = this.black.node;
    const probes = [this.red, this.black];

    const textProperty = new DerivedProperty([voltmeter.voltageProperty], (voltage) =>
      voltage === null ? questionMarkString : ZAPKCUtil.createVoltageReadout(voltage),
    );
    const body = new Image(voltmeterBodyMipmap, { scale: SCALE });
    // In the picture's own unscaled frame, because the text becomes a child of the scaled body.
    const { center } = body.selfBounds;
    body.addChild(new ProbeTextNode(textProperty, showResultsProperty, voltageString, { center }));
    this.children = [body, ...probes.flatMap(({ cable, node }) => [cable, node])];

    // The body is moved first, since the cables' ends and the probes' height are derived from its
    // new bounds. For a body 200 high at (400, 300) the probes go to (322, 170) for red and (478,
    // 170) for black. Setting their positions moves their nodes and cable ends through the link in
    // createProbe.
    voltmeter.bodyPositionProperty.link((position) => {
      body.center = position;
      for (const { cable, lean, positionProperty } of probes) {
        cable.setBodyPosition(body.centerBottom.plusXY(-8 * lean, -18));
        if (voltmeter.draggingProbesWithBodyProperty.value) {
          positionProperty.value = position.plusXY(-78 * lean, -30 - body.height / 2);
        }
      }
    });
    this.makeLive(body, probes, options);
  }

  /** What a tip touches at this point of the circuit, if anything. */
  getVoltageConnection(point: Vector2): VoltageConnection | null {
    // Vertices go before metal, so a tip near a junction reads the vertex's own voltage and not
    // one interpolated along a wire. Concealed vertices are not skipped here but refused in
    // getVoltageBetweenTips.
    const soldered = this.model!.circuit.vertices.find(
      (vertex) => vertex.positionProperty.value.distance(point) <= SolderNode.SOLDER_RADIUS,
    );
    if (soldered) {
      return connectionAt(soldered);
    }
    const metalNode = this.hitCircuitElementNode(point, (element) => element.isMetallic);
    if (metalNode) {
      return connectionAlong(metalNode.circuitElement, point);
    }
    const switchNode = this.hitCircuitElementNode(point, (element) => element instanceof Switch);
    if (switchNode instanceof SwitchNode) {
      const { startVertexProperty: start, endVertexProperty: end } = switchNode.circuitElement;
      // The point is known to be on the switch, so what is not on the start side is on the end
      // side. The blade belongs to the start, also while it is open.
      return connectionAt(switchNode.startSideContainsSensorPoint(point) ? start.value : end.value);
    }
    return null;
  }

  /** Of the elements at the point that the predicate accepts, the one that was added last. */
  hitCircuitElementNode(point: Vector2, predicate: (element: CircuitElement) => boolean): CircuitElementNode | null {
    const elements = this.model!.circuit.circuitElements.getArray();
    for (let index = elements.length - 1; index >= 0; index--) {
      const element = elements[index];
      // Tested before the outline, so that only nodes that could count are asked. A concealed
      // element is passed over, and the search goes on to those added earlier.
      if (predicate(element) && !this.isConcealed(element)) {
        const node = this.circuitLayerNode!.getCircuitElementNode(element);
        if (node.containsSensorPoint(point)) {
          return node;
        }
      }
    }
    return null;
  }

  protected takeReading(): void {
    // Crossed tips touch each other and read 0, whatever the circuit holds. Otherwise null means
    // that there is no reading, and the display shows the question mark.
    this.voltmeter.voltageProperty.value = this.areTipsCrossed() ? 0 : this.getVoltageBetweenTips();
  }

  private areTipsCrossed(): boolean {
    // a and b are the ends of the red tip, c and d those of the black one.
    const [a, b, c, d] = [this.red, this.black].flatMap((probe) => [pointOnTip(probe, 0), pointOnTip(probe, 1)]);
    return lineSegmentIntersection(a.x, a.y, b.x, b.y, c.x, c.y, d.x, d.y) !== null;
  }

  private getVoltageBetweenTips(): number | null {
    const [red, black] = [this.findConnection(this.red), this.findConnection(this.black)];
    // Both tips need a contact, the contacts must be joined through the circuit, and neither
    // vertex may be concealed.
    const isMeasurable =
      red &&
      black &&
      this.model!.circuit.areVerticesElectricallyConnected(red.vertex, black.vertex) &&
      !this.isConcealed(red.vertex) &&
      !this.isConcealed(black.vertex);
    // Red minus black: 9 and 0 give 9, and with the probes swapped -9.
    return isMeasurable ? red.voltage - black.voltage : null;
  }

  private findConnection(probe: VoltmeterProbe): VoltageConnection | null {
    // The first point that touches something wins, so the very tip takes precedence over the
    // shaft.
    for (let sample = 0; sample < TIP_SAMPLES; sample++) {
      const point = pointOnTip(probe, sample / TIP_SAMPLES);
      if (ZAPKCQueryParameters.showVoltmeterSamplePoints) {
        this.circuitLayerNode!.addChild(new Rectangle(-1, -1, 2, 2, { fill: 'black', translation: point }));
      }
      const connection = this.getVoltageConnection(point);
      if (connection) {
        return connection;
      }
    }
    return null;
  }

  private isConcealed({ insideTrueBlackBoxProperty }: Vertex | CircuitElement): boolean {
    // What is inside the black box counts again as soon as the model reveals it.
    return insideTrueBlackBoxProperty.value && !this.model!.revealingProperty.value;
  }
}

function createProbe(color: keyof typeof PROBE_LOOKS, positionProperty: Property<Vector2>): VoltmeterProbe {
  const { lean, image, shift } = PROBE_LOOKS[color];
  // A small square around the origin, which is the probe's position. It is filled only when sample
  // points are shown.
  const node = new Rectangle(-2, -2, 4, 4, {
    fill: ZAPKCQueryParameters.showVoltmeterSamplePoints ? color : null,
    children: [new Image(image, { scale: 0.67 * SCALE, rotation: lean * PROBE_ANGLE, translation: shift })],
  });
  const cable = new ProbeWireNode(color, new Vector2(-45 * lean, 15), new Vector2(-20 * lean, 60));
  positionProperty.link((position) => {
    // The node moves first, because the cable's end is taken from its new bounds.
    node.translation = position;
    cable.setProbePosition(node.centerBottom.plusXY(-32 * lean, -4));
  });
  return { node, positionProperty, cable, lean };
}

/** From 0 at the very tip to 1 where the metal ends. */
function pointOnTip({ positionProperty, lean }: VoltmeterProbe, ratio: number): Vector2 {
  // With y pointing down, the red tip's angle of 112 degrees leads down and to the left: ratio 1
  // lies at about (-7.5, 18.5) from the tip. Black mirrors that to the right.
  return positionProperty.value.plus(Vector2.createPolar(ratio * TIP_LENGTH, lean * PROBE_ANGLE + Math.PI / 2));
}

function connectionAt(vertex: Vertex): VoltageConnection {
  return { vertex, voltage: vertex.voltageProperty.value };
}

/** The voltage falls evenly along a piece of metal. */
function connectionAlong(element: CircuitElement, point: Vector2): VoltageConnection {
  const [start, end] = [element.startVertexProperty.value, element.endVertexProperty.value];
  const origin = start.positionProperty.value;
  const axis = end.positionProperty.value.minus(origin);
  const lengthSquared = axis.magnitudeSquared();
  // Projects the point onto the line between the vertices. From 9 V at (0, 0) to 8 V at (100, 0),
  // a touch at (25, 3) gives 2500 / 10000 = 0.25 and so 8.75 V. Touches beyond an end take that
  // end's voltage, and an element without length takes the start's instead of dividing by zero.
  const ratio = lengthSquared === 0 ? 0 : clamp(point.minus(origin).dot(axis) / lengthSquared, 0, 1);
  // The start vertex stands for the whole piece when connection and concealment are checked.
  return { vertex: start, voltage: linear(0, 1, start.voltageProperty.value, end.voltageProperty.value, ratio) };
}

zappelCommon.register('VoltmeterNode', VoltmeterNode);
export default VoltmeterNode;
