// A circuit model that a test wires up by numbers: `table.add(kinds.battery, 0, 1)` joins the vertices 0 and 1.
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type { IntrinsicState } from '#zappel-common/model/CircuitElement';
import type ElementKind from '#zappel-common/model/ElementKind';
import type Vertex from '#zappel-common/model/Vertex';
import ZappelModel from '#zappel-common/model/ZappelModel';

export default class TestCircuit {
  readonly model = new ZappelModel(new Fennick('model'));
  readonly circuit = this.model.circuit;
  readonly vertices: Vertex[];

  /** Puts a vertex at each point. They enter the circuit with their first element. */
  constructor(...points: [x: number, y: number][]) {
    this.vertices = points.map(([x, y]) => this.circuit.createVertex(new Vector2(x, y)));
  }

  add<E extends CircuitElement>(kind: ElementKind<E>, from: number, to: number, values?: Partial<IntrinsicState>): E {
    const { circuit, vertices } = this;
    const { viewTypeProperty } = this.model;
    const fennick = Fennick.fennickOptional();
    const element = kind.create(
      { start: vertices[from], end: vertices[to], circuit, viewTypeProperty, fennick },
      values,
    );
    circuit.circuitElements.add(element);
    return element;
  }

  /** As from a toolbox, joined to nothing. */
  take<E extends CircuitElement>(kind: ElementKind<E>, x = 0, y = 0): E {
    const element = kind.createAt(new Vector2(x, y), this.circuit, this.model.viewTypeProperty);
    this.circuit.circuitElements.add(element);
    return element;
  }

  step(count = 1): void {
    for (let i = 0; i < count; i++) {
      this.model.step(1 / 60);
    }
  }
}
