// The wires: the coils in series with the bulb, and the voltmeter across it.
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type Aligner from '#sims/induxa/view/Aligner';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

// From the middle of the bulb's base to each of its contacts, over which the meter has its terminals.
const CONTACT_X = 22;

const BEND = 14;

// How far a wire runs on from a coil's end before it turns.
const LEAD = 22;

// How far a wire runs on under the picture of its coil, to where that bends away. Shorter: a hairline parts the two.
const OVERLAP = 11;

// Where the wire to the upper coil rises.
const RISER_X = 320;

class WiresNode extends Node {
  constructor(aligner: Aligner, showTopCoilProperty: ReadOnlyProperty<boolean>) {
    super({ pickable: false });
    const { bulbPosition, voltmeterPosition, bottomCoilEndPositions: lower, topCoilEndPositions: upper } = aligner;
    const side = bulbPosition.plusXY(-CONTACT_X, 0);
    const tip = bulbPosition.plusXY(CONTACT_X, 0);
    const always = [
      [side, voltmeterPosition.plusXY(-CONTACT_X, 0)],
      [tip, voltmeterPosition.plusXY(CONTACT_X, 0)],
      [lower.bottomEnd, lower.bottomEnd.plusXY(0, LEAD), new Vector2(side.x, lower.bottomEnd.y + LEAD), side],
    ];
    const [lowerStart, upperStart] = [lower, upper].map(({ topEnd }) => topEnd.plusXY(OVERLAP, 0));
    const toOneCoil = [[tip, lowerStart]];
    const toTwoCoils = [
      [tip, new Vector2(RISER_X, tip.y), new Vector2(RISER_X, upperStart.y), upperStart],
      [
        upper.bottomEnd,
        upper.bottomEnd.plusXY(0, LEAD),
        new Vector2(lower.topEnd.x - LEAD, upper.bottomEnd.y + LEAD),
        lower.topEnd.plusXY(-LEAD, 0),
        lowerStart,
      ],
    ];

    const strands = [
      new Path(null, { stroke: palette.shadow, lineWidth: 7, lineCap: 'round', y: 3 }),
      new Path(null, { stroke: '#a8501e', lineWidth: 7, lineCap: 'round' }),
      new Path(null, { stroke: '#f0a062', lineWidth: 3.5, lineCap: 'round' }),
    ];
    this.children = strands;
    showTopCoilProperty.link((isShown) => {
      const shape = bend([...always, ...(isShown ? toTwoCoils : toOneCoil)]);
      for (const strand of strands) {
        strand.shape = shape;
      }
    });
  }
}

/** Each list of corners is one wire. */
function bend(wires: Vector2[][]): Shape {
  const shape = new Shape();
  for (const corners of wires) {
    shape.moveToPoint(corners[0]);
    for (let index = 1; index < corners.length - 1; index++) {
      const corner = corners[index];
      const toward = (other: Vector2) => corner.blend(other, BEND / corner.distance(other));
      shape.lineToPoint(toward(corners[index - 1])).quadraticCurveToPoint(corner, toward(corners[index + 1]));
    }
    shape.lineToPoint(corners[corners.length - 1]);
  }
  return shape;
}

export default WiresNode;
