// The voltage of every node of a solved circuit, and the currents that follow from them.
import type Branch from '#zappel-common/model/ModifiedNodalAnalysisCircuitElement';
import zappelCommon from '#zappel-common/zappelCommon';

// In volts and in amperes.
const TOLERANCE = 1e-6;

class ModifiedNodalAnalysisSolution {
  readonly nodeVoltages: Readonly<Record<number, number>>;
  /** The branches that have a `currentSolution`. */
  readonly elements: readonly Branch[];

  constructor(nodeVoltages: Readonly<Record<number, number>>, elements: readonly Branch[]) {
    this.nodeVoltages = nodeVoltages;
    this.elements = elements;
  }

  /** Undefined for a node that is in no branch. */
  getNodeVoltage(nodeId: number): number {
    return this.nodeVoltages[nodeId];
  }

  /** The rise from `nodeId0` to `nodeId1`. */
  getVoltage(branch: Branch): number {
    return this.nodeVoltages[branch.nodeId1] - this.nodeVoltages[branch.nodeId0];
  }

  /** Positive from `nodeId0` to `nodeId1`. */
  getCurrentForResistor({ nodeId0, nodeId1, value, currentSolution }: Branch): number {
    return currentSolution ?? (this.nodeVoltages[nodeId0] - this.nodeVoltages[nodeId1]) / value;
  }

  /** For checking solutions. A reporter hears of each comparison of two voltages. */
  approxEquals(
    other: ModifiedNodalAnalysisSolution,
    reporter?: { ok(isTrue: boolean, message: string): void },
  ): boolean {
    const voltageMatches = Object.entries(this.nodeVoltages).map(([nodeId, voltage]) => {
      const otherVoltage = other.getNodeVoltage(Number(nodeId));
      const isMatch = isClose(voltage, otherVoltage);
      reporter?.ok(isMatch, `node voltages[${nodeId}] should match. ${voltage}!==${otherVoltage}`);
      return isMatch;
    });
    return voltageMatches.every(Boolean) && this.hasAllCurrents(other) && other.hasAllCurrents(this);
  }

  hasAllCurrents(other: ModifiedNodalAnalysisSolution): boolean {
    return other.elements.every((branch) => this.hasMatchingElement(branch));
  }

  hasMatchingElement({ nodeId0, nodeId1, currentSolution }: Branch): boolean {
    return this.elements.some(
      (own) => own.nodeId0 === nodeId0 && own.nodeId1 === nodeId1 && isClose(own.currentSolution!, currentSolution!),
    );
  }
}

function isClose(a: number, b: number): boolean {
  return Math.abs(a - b) < TOLERANCE;
}

zappelCommon.register('ModifiedNodalAnalysisSolution', ModifiedNodalAnalysisSolution);
export default ModifiedNodalAnalysisSolution;
