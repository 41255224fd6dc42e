import Battery from '#zappel-common/model/Battery';
import type Circuit from '#zappel-common/model/Circuit';
import ModifiedNodalAnalysisCircuit from '#zappel-common/model/ModifiedNodalAnalysisCircuit';
import Branch from '#zappel-common/model/ModifiedNodalAnalysisCircuitElement';
import type Vertex from '#zappel-common/model/Vertex';

/**
 * The circuit as the solver sees it. A vertex's node is its place in `vertices`, and every element is one resistor
 * branch. Before that of a battery comes its source, with a node of their own between the two.
 */
export default function toNodalCircuit({ vertices, circuitElements }: Circuit): ModifiedNodalAnalysisCircuit {
  const nodes = new Map<Vertex, number>();
  for (const vertex of vertices.getArray()) {
    nodes.set(vertex, nodes.size);
  }

  const sources: Branch[] = [];
  const resistors: Branch[] = [];
  const internalResistors: Branch[] = [];
  for (const element of circuitElements.getArray()) {
    const start = nodes.get(element.startVertexProperty.value)!;
    const end = nodes.get(element.endVertexProperty.value)!;
    if (element instanceof Battery) {
      const inner = vertices.length + sources.length;
      sources.push(new Branch(start, inner, element, element.voltageProperty.value));
      internalResistors.push(new Branch(inner, end, element, element.getResistance()));
    } else {
      resistors.push(new Branch(start, end, element, element.getResistance()));
    }
  }
  return new ModifiedNodalAnalysisCircuit(sources, resistors.concat(internalResistors), []);
}
