// The rules for joining vertices. They keep a hand from building what cannot lie on a table or has no solution: two
// elements between the same vertices, and a loop of rigid elements.
import type Circuit from '#zappel-common/model/Circuit';
import type Vertex from '#zappel-common/model/Vertex';
import Wire from '#zappel-common/model/Wire';

// A dragged vertex snaps to one that is nearer than this.
const SNAP_RADIUS = 30;

/** The nearest vertex that the dragged one may be joined to; of equally near ones, the first in the circuit. */
export default function findDropTarget(circuit: Circuit, dragged: Vertex): Vertex | null {
  const point = dragged.unsnappedPositionProperty.value;
  let target: Vertex | null = null;
  let nearest = SNAP_RADIUS;
  for (const candidate of circuit.vertices.getArray()) {
    const distance = point.distance(candidate.positionProperty.value);
    if (distance < nearest && canJoin(circuit, dragged, candidate)) {
      target = candidate;
      nearest = distance;
    }
  }
  return target;
}

function canJoin(circuit: Circuit, dragged: Vertex, candidate: Vertex): boolean {
  if (candidate === dragged || candidate.isDragged || !candidate.attachableProperty.value) {
    return false;
  }
  const neighbors = circuit.getNeighboringVertices(dragged);
  return (
    !neighbors.some((neighbor) => coincide(neighbor, candidate)) &&
    !circuit.getNeighboringVertices(candidate).some((neighbor) => neighbors.includes(neighbor)) &&
    !circuit.findAllFixedVertices(dragged).includes(candidate) &&
    (candidate.blackBoxInterfaceProperty.value || !isOtherEndTaken(circuit, dragged, candidate))
  );
}

/** Whether the candidate ends a wire on whose other end some other dragged vertex has snapped. */
function isOtherEndTaken(circuit: Circuit, dragged: Vertex, candidate: Vertex): boolean {
  const wires = circuit.getNeighborCircuitElements(candidate).filter((element) => element instanceof Wire);
  return circuit
    .getNeighborVerticesInGroup(candidate, wires)
    .some((end) =>
      circuit.vertices.some(
        (vertex) => vertex.isDragged && vertex !== dragged && vertex !== end && coincide(vertex, end),
      ),
    );
}

function coincide(a: Vertex, b: Vertex): boolean {
  return a.positionProperty.value.equals(b.positionProperty.value);
}
