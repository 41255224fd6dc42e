// An element that cannot stretch, which is every one but the wire. Vertices that are joined by such elements form a
// fixed group, and move as one.
import type Fennick from '#fennick/Fennick';
import Range from '#mox/Range';
import type { CircuitElementOptions } from '#zappel-common/model/CircuitElement';
import CircuitElement from '#zappel-common/model/CircuitElement';
import type Vertex from '#zappel-common/model/Vertex';
import zappelCommon from '#zappel-common/zappelCommon';

export interface FixedCircuitElementOptions extends CircuitElementOptions {
  /** The values that its editor offers, and the step between them. */
  editableRange?: Range;
  editorDelta?: number;
}

abstract class FixedCircuitElement extends CircuitElement {
  static readonly DEFAULT_EDITING = { editableRange: new Range(0, 120), editorDelta: 0.5 };

  readonly isFixedCircuitElement = true;
  readonly distanceBetweenVertices: number = 0;
  readonly editableRange: Range;
  readonly editorDelta: number = 0;

  constructor(
    startVertex: Vertex,
    endVertex: Vertex,
    chargePathLength: number,
    fennick: Fennick,
    options?: FixedCircuitElementOptions,
  ) {
    super(startVertex, endVertex, chargePathLength, fennick, options);
    const { editableRange, editorDelta } = { ...FixedCircuitElement.DEFAULT_EDITING, ...options };
    this.editableRange = editableRange;
    this.editorDelta = editorDelta;
    this.distanceBetweenVertices = startVertex.positionProperty.value.distance(endVertex.positionProperty.value);
  }
}

zappelCommon.register('FixedCircuitElement', FixedCircuitElement);
export default FixedCircuitElement;
