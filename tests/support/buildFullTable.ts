// The busiest circuit that the toolboxes allow: all 85 elements, joined, with charges flowing. Ten rows run from a
// rail of wires at the left to two junctions of five wires at the right. It fits the screen at zoom 1.
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import type ElementKind from '#zappel-common/model/ElementKind';
import kinds from '#zappel-common/model/kinds';
import type Vertex from '#zappel-common/model/Vertex';
import type ZappelModel from '#zappel-common/model/ZappelModel';

const { wire, battery, lightBulb, resistor, seriesAmmeter, coin, paperClip, pencil, eraser, hand, dog, dollarBill } =
  kinds;

// The high-voltage rows drive some 5 A each through the others: nothing burns, and the charges are not slowed.
const BASE = [battery, lightBulb, resistor];
const HIGH = [...BASE, kinds.highVoltageBattery, kinds.highResistanceBulb, kinds.highResistanceResistor, seriesAmmeter];
const LOW = [wire, ...BASE, kinds.switch];
const ROWS_BY_JUNCTION: ElementKind[][][] = [
  [[...LOW, seriesAmmeter, wire], HIGH, [...LOW, coin], HIGH, [...LOW, paperClip]],
  [HIGH, [...LOW, pencil], HIGH, [...LOW, seriesAmmeter], [...BASE, eraser, hand, dog, dollarBill]],
];

const LEFT = -460;
const RIGHT = 400;
const TOP = -240;
const ROW_SPACING = 58;

/** Fills the model's empty circuit, and returns the two junctions of five wires. */
export default function buildFullTable({ circuit, viewTypeProperty }: ZappelModel): Vertex[] {
  const add = (kind: ElementKind, start: Vertex, end: Vertex) => {
    const site = { start, end, circuit, viewTypeProperty, fennick: Fennick.fennickOptional() };
    circuit.circuitElements.add(kind.create(site, { closed: true }));
  };
  const extend = (start: Vertex, kind: ElementKind): Vertex => {
    const [from, to] = kind.getEndsAt(Vector2.ZERO);
    const end = circuit.createVertex(start.positionProperty.value.plus(to).minus(from));
    add(kind, start, end);
    return end;
  };

  const rail: Vertex[] = [];
  const junctions = ROWS_BY_JUNCTION.map((rows) => {
    const junction = circuit.createVertex(new Vector2(RIGHT, TOP + (rail.length + 1.5) * ROW_SPACING));
    for (const row of rows) {
      const first = circuit.createVertex(new Vector2(LEFT, TOP + rail.length * ROW_SPACING));
      if (rail.length > 0) {
        add(wire, rail[rail.length - 1], first);
      }
      rail.push(first);
      add(wire, row.reduce(extend, first), junction);
    }
    return junction;
  });
  circuit.layoutChargesInDirtyCircuitElements();
  return junctions;
}
