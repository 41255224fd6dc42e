// One branch between two numbered nodes, as the solver sees it: a voltage source, a resistor or a current source.
import type CircuitElement from '#zappel-common/model/CircuitElement';
import zappelCommon from '#zappel-common/zappelCommon';

class ModifiedNodalAnalysisCircuitElement {
  readonly nodeId0: number = 0;
  readonly nodeId1: number = 0;
  /** What it stands for. The solver only carries it along. */
  readonly circuitElement: CircuitElement | null;
  /** Volts, ohms or amperes. */
  readonly value: number = 0;

  /** Its current from `nodeId0` to `nodeId1`, once solved, if that was one of the unknowns. */
  currentSolution: number | null = null;

  constructor(nodeId0: number, nodeId1: number, circuitElement: CircuitElement | null, value: number) {
    this.nodeId0 = nodeId0;
    this.nodeId1 = nodeId1;
    this.circuitElement = circuitElement;
    this.value = value;
  }

  containsNodeId(nodeId: number): boolean {
    return this.nodeId0 === nodeId || this.nodeId1 === nodeId;
  }

  getOppositeNode(nodeId: number): number {
    return this.nodeId0 === nodeId ? this.nodeId1 : this.nodeId0;
  }
}

zappelCommon.register('ModifiedNodalAnalysisCircuitElement', ModifiedNodalAnalysisCircuitElement);
export default ModifiedNodalAnalysisCircuitElement;
