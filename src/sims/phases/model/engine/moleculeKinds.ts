// The three kinds of molecules as the engine sees them: plane and rigid, of mass 1, with lengths in σ. These numbers
// and those of the forces and the bath hang together: after any change, run the tests of `MultipleParticleModel`.

export interface MoleculeKind {
  readonly atomCount: number;
  /** The points that attract and repel those of other molecules, as distances along the axis from the center. */
  readonly sites: readonly number[];
  /** Of the well between two sites. */
  readonly depth: number;
  /** 0 for what does not spin. */
  readonly inertia: number;
  /** The directions from the axis in which it can hold on to another molecule, as a hydrogen bond does. */
  readonly arms: readonly number[];
  /** Two centers that are farther apart cannot come within the range of the force in one step. */
  readonly reach: number;
  /** Between neighbors in a row and between rows. Null for a solid that its arms build. */
  readonly solidSpacing: readonly [number, number] | null;
  readonly liquidSpacing: number;
}

const moleculeKinds = {
  atom: {
    atomCount: 1,
    sites: [0],
    depth: 1,
    inertia: 0,
    arms: [],
    reach: 3.8,
    solidSpacing: [1.13, 0.98],
    liquidSpacing: 1.25,
  },
  oxygen: {
    atomCount: 2,
    sites: [-0.2, 0.2],
    depth: 0.45,
    inertia: 0.1,
    arms: [],
    reach: 4.2,
    solidSpacing: [1.17, 1.32],
    liquidSpacing: 1.5,
  },
  water: {
    atomCount: 3,
    sites: [0],
    depth: 0.62,
    inertia: 0.2,
    arms: [-Math.PI / 3, Math.PI / 3, Math.PI],
    reach: 3.8,
    solidSpacing: null,
    liquidSpacing: 1.2,
  },
} satisfies Record<string, MoleculeKind>;

export default moleculeKinds;
