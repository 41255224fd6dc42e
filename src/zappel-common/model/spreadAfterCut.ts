import Vector2 from '#mox/Vector2';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import pageRandom from '#zappel-common/model/pageRandom';
import type Vertex from '#zappel-common/model/Vertex';

// How far each loose end moves from the cut. More than five ends get a wider circle, or their rings would overlap.
const RADIUS = 30;
const ENDS_AT_RADIUS = 5;

/** How the ends of the elements move apart when their vertex is cut: evenly around it, each toward its own side. */
export default function spreadAfterCut(
  vertex: Vertex,
  elements: readonly CircuitElement[],
): { element: CircuitElement; offset: Vector2 }[] {
  const ends = elements.map((element) => ({ element, angle: directionOf(element, vertex) }));

  if (ends.length === 2) {
    const mean = (ends[0].angle + ends[1].angle) / 2;
    const turn = ends[0].angle < mean ? -Math.PI / 2 : Math.PI / 2;
    return [
      { element: ends[0].element, offset: Vector2.createPolar(RADIUS, mean + turn) },
      { element: ends[1].element, offset: Vector2.createPolar(RADIUS, mean - turn) },
    ];
  }

  ends.sort((a, b) => a.angle - b.angle);
  const radius = RADIUS * Math.max(1, ends.length / ENDS_AT_RADIUS);
  return ends.map(({ element }, index) => ({
    element,
    offset: Vector2.createPolar(radius, ends[0].angle + (2 * Math.PI * index) / ends.length),
  }));
}

/** The angle at which the element leaves the vertex; any, for a wire without length. */
function directionOf(element: CircuitElement, vertex: Vertex): number {
  const away = element.getOppositeVertex(vertex).positionProperty.value.minus(vertex.positionProperty.value);
  return (away.magnitude() > 0 ? away : Vector2.createPolar(1, pageRandom().nextDouble() * 2 * Math.PI)).angle();
}
