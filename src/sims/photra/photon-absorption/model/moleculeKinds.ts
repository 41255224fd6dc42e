// What each molecule is made of, and what each light does to it.
import Element from '#elemra/Element';
import type { Light } from '#sims/photra/photon-absorption/model/lights';
import type PhotonTarget from '#sims/photra/photon-absorption/model/PhotonTarget';

export type Reaction = 'turns' | 'vibrates' | 'glows' | 'splits';

export interface MoleculeKind {
  readonly formula: string;
  /** A chain, with a bond between neighbors. Two atoms vibrate by stretching, three by bending. */
  readonly elements: readonly Element[];
  readonly bondCounts: readonly number[];
  /** In picometers. */
  readonly bondLength: number;
  /** Between two bonds, in degrees. Straight by default. */
  readonly angle?: number;
  readonly reactions?: Readonly<Partial<Record<Light, Reaction>>>;
  /** What is left when a split has taken an oxygen atom. Its first atom was the middle one. */
  readonly rest?: MoleculeKind;
}

const { C, H, N, O } = Element;

const NO: MoleculeKind = { formula: 'NO', elements: [N, O], bondCounts: [2], bondLength: 115 };
const O2: MoleculeKind = { formula: 'O2', elements: [O, O], bondCounts: [2], bondLength: 121 };

const moleculeKinds: Readonly<Record<PhotonTarget, MoleculeKind>> = {
  SINGLE_CO_MOLECULE: {
    formula: 'CO',
    elements: [C, O],
    bondCounts: [3],
    bondLength: 113,
    reactions: { microwave: 'turns', infrared: 'vibrates' },
  },
  SINGLE_N2_MOLECULE: { formula: 'N2', elements: [N, N], bondCounts: [3], bondLength: 110 },
  SINGLE_O2_MOLECULE: O2,
  SINGLE_CO2_MOLECULE: {
    formula: 'CO2',
    elements: [O, C, O],
    bondCounts: [2, 2],
    bondLength: 116,
    reactions: { infrared: 'vibrates' },
  },
  SINGLE_H2O_MOLECULE: {
    formula: 'H2O',
    elements: [H, O, H],
    bondCounts: [1, 1],
    bondLength: 96,
    angle: 104.5,
    reactions: { microwave: 'turns', infrared: 'vibrates' },
  },
  SINGLE_NO2_MOLECULE: {
    formula: 'NO2',
    elements: [O, N, O],
    bondCounts: [2, 1],
    bondLength: 120,
    angle: 134,
    reactions: { microwave: 'turns', infrared: 'vibrates', visible: 'glows', ultraviolet: 'splits' },
    rest: NO,
  },
  SINGLE_O3_MOLECULE: {
    formula: 'O3',
    elements: [O, O, O],
    bondCounts: [2, 1],
    bondLength: 128,
    angle: 117,
    reactions: { microwave: 'turns', infrared: 'vibrates', ultraviolet: 'splits' },
    rest: O2,
  },
};

export default moleculeKinds;
