// Solves a network of sources and resistors by modified nodal analysis. The unknowns are the voltage of each node, and
// the current of each branch where Ohm's law cannot give it from those. The equations are, in this order:
//
//   V = 0                 for one reference node in each connected part
//   Σ currents out = 0    for every other node (Kirchhoff), or what the current sources there total
//   V1 − V0 = E           for each battery
//   V0 − V1 − R·I = 0     for each resistor whose current is an unknown
import Matrix from '#mox/Matrix';
import SparseSystem from '#mox/SparseSystem';
import type Branch from '#zappel-common/model/ModifiedNodalAnalysisCircuitElement';
import ModifiedNodalAnalysisSolution from '#zappel-common/model/ModifiedNodalAnalysisSolution';
import zappelCommon from '#zappel-common/zappelCommon';

// A resistor of fewer ohms gets an unknown current. As a conductance, a wire's 1e5 or more would be added to an
// eraser's 1e-9, which is then lost in rounding. Larger: more unknowns, and nothing is gained.
const SMALL_RESISTANCE = 1;

class CurrentUnknown {
  readonly element: Branch;
  readonly column: number = 0;

  constructor(element: Branch, column: number) {
    this.element = element;
    this.column = column;
  }

  toString(): string {
    return `I${this.element.nodeId0}_${this.element.nodeId1}`;
  }
}

class VoltageUnknown {
  readonly node: number = 0;
  readonly column: number = 0;
  /** The branches that begin or end at the node, so that no equation has to search for them. */
  readonly currents: CurrentUnknown[] = [];
  readonly conductances: Branch[] = [];
  readonly neighbors: number[] = [];

  constructor(node: number, column: number) {
    this.node = node;
    this.column = column;
  }

  toString(): string {
    return `V${this.node}`;
  }
}

class EquationTerm {
  readonly coefficient: number = 0;
  readonly variable: CurrentUnknown | VoltageUnknown;

  constructor(coefficient: number, variable: CurrentUnknown | VoltageUnknown) {
    this.coefficient = coefficient;
    this.variable = variable;
  }

  toString(): string {
    const { coefficient, variable } = this;
    return `${coefficient === 1 ? '' : coefficient === -1 ? '-' : `${coefficient}*`}${variable}`;
  }
}

class NodalEquation {
  /** What the terms add up to. */
  readonly value: number = 0;
  readonly terms: EquationTerm[];

  constructor(value: number, terms: EquationTerm[]) {
    this.value = value;
    this.terms = terms;
  }

  toString(): string {
    return `${this.terms.join('+')}=${this.value}`;
  }
}

// A drag solves several times a frame, and all solves share this one's storage.
const system = new SparseSystem();

class ModifiedNodalAnalysisCircuit {
  readonly batteries: readonly Branch[];
  readonly resistors: readonly Branch[];
  readonly currentSources: readonly Branch[];
  readonly elements: readonly Branch[];
  /** The ids, ascending. */
  readonly nodes: readonly number[];
  readonly nodeCount: number = 0;

  /** The first columns: batteries, resistors of 0 ohms, small resistors. */
  private readonly currents: CurrentUnknown[];
  /** The other columns, by node id. */
  private readonly voltages: Record<number, VoltageUnknown> = {};

  constructor(batteries: readonly Branch[], resistors: readonly Branch[], currentSources: readonly Branch[]) {
    this.batteries = batteries;
    this.resistors = resistors;
    this.currentSources = currentSources;
    this.elements = batteries.concat(resistors, currentSources);
    this.nodes = nodesOf(this.elements);
    this.nodeCount = this.nodes.length;

    this.currents = batteries
      .concat(resistors.filter(isIdeal), resistors.filter(isSmall))
      .map((branch, column) => new CurrentUnknown(branch, column));
    this.nodes.forEach((node, index) => {
      this.voltages[node] = new VoltageUnknown(node, this.currents.length + index);
    });
    this.noteBranchesAtNodes();
  }

  getCurrentCount(): number {
    return this.currents.length;
  }

  getNumVars(): number {
    return this.nodeCount + this.getCurrentCount();
  }

  getUnknownCurrents(): readonly CurrentUnknown[] {
    return this.currents;
  }

  /** The lowest id of each connected part. */
  getReferenceNodeIds(): number[] {
    const reached = new Set<number>();
    return this.nodes.filter((node) => {
      const isFirst = !reached.has(node);
      if (isFirst) {
        for (const connected of this.getConnectedNodeIds(node)) {
          reached.add(connected);
        }
      }
      return isFirst;
    });
  }

  /** Breadth first: the walk over a set also visits what is added on the way. */
  getConnectedNodeIds(node: number): number[] {
    const reached = new Set([node]);
    for (const next of reached) {
      for (const neighbor of this.voltages[next]?.neighbors ?? []) {
        reached.add(neighbor);
      }
    }
    return [...reached];
  }

  getCurrentSourceTotal(node: number): number {
    let total = 0;
    for (const { nodeId0, nodeId1, value } of this.currentSources) {
      total += (nodeId0 === node ? value : 0) - (nodeId1 === node ? value : 0);
    }
    return total;
  }

  /** The currents, times `sign`, of the branches that have the node on that side. They are added to `terms`. */
  getCurrentTerms(node: number, side: 'nodeId0' | 'nodeId1', sign: number, terms: EquationTerm[] = []): EquationTerm[] {
    const { voltages } = this;
    const isAtNode = (branch: Branch) => (side === 'nodeId0' ? branch.nodeId0 : branch.nodeId1) === node;
    for (const current of voltages[node].currents) {
      if (isAtNode(current.element)) {
        terms.push(new EquationTerm(sign, current));
      }
    }
    for (const branch of voltages[node].conductances) {
      if (isAtNode(branch)) {
        terms.push(
          new EquationTerm(-sign / branch.value, voltages[branch.nodeId1]),
          new EquationTerm(sign / branch.value, voltages[branch.nodeId0]),
        );
      }
    }
    return terms;
  }

  getEquations(): NodalEquation[] {
    const references = this.getReferenceNodeIds();
    return [
      ...references.map((node) => new NodalEquation(0, [new EquationTerm(1, this.voltages[node])])),
      ...this.nodes.filter((node) => !references.includes(node)).map((node) => this.getNodeEquation(node)),
      ...this.currents.map((current) => this.getBranchEquation(current)),
    ];
  }

  /** The equations as A·x = z, for looking at them. */
  getMatrices(): { A: Matrix; z: Matrix } {
    const A = new Matrix(this.getNumVars(), this.getNumVars());
    const z = new Matrix(this.getNumVars(), 1);
    for (const [row, { value, terms }] of this.getEquations().entries()) {
      z.set(row, 0, value);
      for (const { coefficient, variable } of terms) {
        A.set(row, variable.column, A.get(row, variable.column) + coefficient);
      }
    }
    return { A, z };
  }

  /** Where there is no single solution, as with a loop of 0 ohms, every voltage and current is 0. */
  solve(): ModifiedNodalAnalysisSolution {
    system.clear(this.getNumVars());
    this.getEquations().forEach(({ value, terms }, row) => {
      system.setRightSide(row, value);
      for (const { coefficient, variable } of terms) {
        system.addCoefficient(row, variable.column, coefficient);
      }
    });
    const x = system.solve() ?? new Float64Array(this.getNumVars());
    if (qorv.log) {
      for (const line of this.describe(x)) {
        qorv.log(line);
      }
    }

    const nodeVoltages: Record<number, number> = {};
    for (const node of this.nodes) {
      nodeVoltages[node] = x[this.voltages[node].column];
    }
    for (const { element, column } of this.currents) {
      element.currentSolution = x[column];
    }
    return new ModifiedNodalAnalysisSolution(
      nodeVoltages,
      this.currents.map(({ element }) => element),
    );
  }

  private noteBranchesAtNodes(): void {
    const { voltages } = this;
    const atEnds = ({ nodeId0, nodeId1 }: Branch, note: (voltage: VoltageUnknown) => void) => {
      note(voltages[nodeId0]);
      if (nodeId1 !== nodeId0) {
        note(voltages[nodeId1]);
      }
    };
    for (const branch of this.elements) {
      atEnds(branch, ({ node, neighbors }) => neighbors.push(branch.getOppositeNode(node)));
    }
    for (const current of this.currents) {
      atEnds(current.element, ({ currents }) => currents.push(current));
    }
    for (const branch of this.resistors.filter((branch) => !isIdeal(branch) && !isSmall(branch))) {
      atEnds(branch, ({ conductances }) => conductances.push(branch));
    }
  }

  private getNodeEquation(node: number): NodalEquation {
    const arriving = this.getCurrentTerms(node, 'nodeId1', -1);
    return new NodalEquation(this.getCurrentSourceTotal(node), this.getCurrentTerms(node, 'nodeId0', 1, arriving));
  }

  private getBranchEquation(current: CurrentUnknown): NodalEquation {
    const { nodeId0, nodeId1, value } = current.element;
    const v0 = this.voltages[nodeId0];
    const v1 = this.voltages[nodeId1];
    if (current.column < this.batteries.length) {
      return new NodalEquation(value, [new EquationTerm(-1, v0), new EquationTerm(1, v1)]);
    }
    const terms = [new EquationTerm(1, v0), new EquationTerm(-1, v1)];
    if (value !== 0) {
      terms.push(new EquationTerm(-value, current));
    }
    return new NodalEquation(0, terms);
  }

  private describe(x: Float64Array): string[] {
    const { A, z } = this.getMatrices();
    const unknowns = [...this.currents, ...this.nodes.map((node) => this.voltages[node])];
    return [
      `${A.m} rows, ${A.n} columns`,
      'Debugging circuit: ',
      this.getEquations().join('\n'),
      `A=\n${A}`,
      `z=\n${z}`,
      `unknowns=\n${unknowns.join('\n')}`,
      `x=\n${new Matrix(x.length, 1, x)}`,
    ];
  }
}

function isIdeal(resistor: Branch): boolean {
  return resistor.value === 0;
}

function isSmall(resistor: Branch): boolean {
  return resistor.value > 0 && resistor.value < SMALL_RESISTANCE;
}

function nodesOf(branches: readonly Branch[]): number[] {
  const nodes = new Set<number>();
  for (const { nodeId0, nodeId1 } of branches) {
    nodes.add(nodeId0).add(nodeId1);
  }
  return [...nodes].sort((a, b) => a - b);
}

zappelCommon.register('ModifiedNodalAnalysisCircuit', ModifiedNodalAnalysisCircuit);
export default ModifiedNodalAnalysisCircuit;
