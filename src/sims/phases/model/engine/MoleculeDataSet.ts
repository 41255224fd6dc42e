// The state of all molecules, an array for each coordinate. Lengths are in σ, from the container's lower left corner.
import Vector2 from '#mox/Vector2';
import type { MoleculeKind } from '#sims/phases/model/engine/moleculeKinds';
import phases from '#sims/phases/phases';

class MoleculeDataSet {
  readonly kind: MoleculeKind;

  /** The arrays hold nothing of meaning from this index on. */
  count = 0;

  readonly x: Float64Array;
  readonly y: Float64Array;
  readonly vx: Float64Array;
  readonly vy: Float64Array;
  /** Of the axis, counterclockwise from the x axis. */
  readonly angle: Float64Array;
  readonly spin: Float64Array;

  constructor(kind: MoleculeKind, count: number) {
    this.kind = kind;
    this.count = count;
    this.x = new Float64Array(count);
    this.y = new Float64Array(count);
    this.vx = new Float64Array(count);
    this.vy = new Float64Array(count);
    this.angle = new Float64Array(count);
    this.spin = new Float64Array(count);
  }

  getNumberOfMolecules(): number {
    return this.count;
  }

  getAtomsPerMolecule(): number {
    return this.kind.atomCount;
  }

  /** New vectors: changing them moves nothing. */
  getMoleculeCenterOfMassPositions(): Vector2[] {
    return Array.from({ length: this.count }, (_, index) => new Vector2(this.x[index], this.y[index]));
  }

  /** The later ones move up. */
  removeMolecule(index: number): void {
    for (const values of [this.x, this.y, this.vx, this.vy, this.angle, this.spin]) {
      values.copyWithin(index, index + 1, this.count);
    }
    this.count--;
  }
}

phases.register('MoleculeDataSet', MoleculeDataSet);
export default MoleculeDataSet;
