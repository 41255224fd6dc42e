// The voltmeter, with a red lead to the right edge of the top plate and a dark one to that of the bottom plate.
import caseImage from 'image!PLATTOR_BASICS/voltmeter.svg';
import voltageString from 'string!PLATTOR_BASICS/voltage';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type Capacitor from '#sims/plattor-basics/common/model/Capacitor';
import circuitLayout from '#sims/plattor-basics/common/view/circuitLayout';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const { voltmeter, plateTransform, bottomPlate, getTopPlate, PLATE_THICKNESS } = circuitLayout;

// From the middle of the case to its sockets.
const RED_SOCKET = new Vector2(-28, 48);
const DARK_SOCKET = new Vector2(28, 48);

const CLIP_LENGTH = 24;

// A lead leaves its socket downward, by about so much at least, also to a plate that is higher.
const LEAST_SAG = 40;

class VoltmeterNode extends Node {
  constructor({ voltageProperty, plateSeparationProperty, plateSizeProperty }: Capacitor) {
    // The leads are not children of the meter, so the sockets are shifted by its translation: the
    // red one is at (714, 264).
    const topLead = new LeadNode('#d62c4c', voltmeter.plus(RED_SOCKET));
    const bottomLead = new LeadNode('#2a3550', voltmeter.plus(DARK_SOCKET));
    const meter = new Node({
      children: [
        new Image(caseImage, { center: Vector2.ZERO }),
        new Text(voltageString, {
          font: palette.boldFont,
          fill: palette.light.text,
          maxWidth: 100,
          centerX: 0,
          y: -17,
        }),
        new Readout(voltageProperty, {
          format: { unit: 'V', decimals: 2 },
          spokenLabel: voltageString,
          font: palette.boldFont.copy({ size: 21 }),
          look: palette.dark,
          align: 'right',
          x: 49,
          y: 20,
        }),
      ],
      translation: voltmeter,
    });
    // The meter comes last and is drawn over the leads where they start.
    super({ children: [topLead, bottomLead, meter], pickable: false });

    // A new separation moves only the top clip, but a new plate size moves both. The leads have no
    // cable shape until this has run.
    Property.multilink([plateSeparationProperty, plateSizeProperty], (separation, { width }) => {
      // Counted from the middle of a plate's upper face, and so good for both plates: half the
      // width to the right, at middle depth, and half the thickness down. A width of 0.02 m gives
      // (10, 4).
      const edge = plateTransform.modelToViewXZ(width / 2, 0).plusXY(0, PLATE_THICKNESS / 2);
      topLead.clipTo(getTopPlate(separation).plus(edge));
      bottomLead.clipTo(bottomPlate.plus(edge));
    });
  }
}

class LeadNode extends Node {
  private readonly socket: Vector2;
  private readonly cable: Path;
  private readonly clip: Node;

  constructor(color: string, socket: Vector2) {
    super();
    this.socket = socket;
    this.cable = new Path(null, { stroke: color, lineWidth: 3.5 });
    // One unit longer than CLIP_LENGTH at each end, so that it overlaps both the plate's edge and
    // the end of the cable.
    this.clip = new Rectangle(-1, -5.5, CLIP_LENGTH + 2, 11, { fill: color, stroke: 'white', cornerRadius: 4 });
    this.children = [this.cable, this.clip];
  }

  /**
   * Takes the plate's edge, in the parent's frame. The clip reaches right from there, and the
   * cable ends at its far end.
   */
  clipTo(point: Vector2): void {
    const { socket } = this;
    const end = point.plusXY(CLIP_LENGTH, 0);
    this.clip.translation = point;
    // The first control point is straight below the socket and the second level with the end, so
    // the cable leaves downward and meets the clip horizontally. With the dark socket at (770,
    // 264) and an end at (510, 416), they are (770, 340) and (640, 416). For an end above the
    // socket the half height is negative, and LEAST_SAG takes over.
    this.cable.shape = new Shape()
      .moveToPoint(socket)
      .cubicCurveToPoint(
        socket.plusXY(0, Math.max(LEAST_SAG, (end.y - socket.y) / 2)),
        end.plusXY((socket.x - end.x) * 0.5, 0),
        end,
      );
  }
}

export default VoltmeterNode;
