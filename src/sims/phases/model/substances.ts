// What is particular to each substance. Lengths are in picometers, temperatures in kelvins.
import { toRadians } from '#mox/scalars';
import CNDConstants from '#sims/phases/CNDConstants';
import ArgonAtom from '#sims/phases/model/atoms/ArgonAtom';
import AtomType from '#sims/phases/model/atoms/AtomType';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import ConfigurableCondraAtom from '#sims/phases/model/atoms/ConfigurableCondraAtom';
import HydrogenAtom from '#sims/phases/model/atoms/HydrogenAtom';
import NeonAtom from '#sims/phases/model/atoms/NeonAtom';
import OxygenAtom from '#sims/phases/model/atoms/OxygenAtom';
import moleculeKinds, { type MoleculeKind } from '#sims/phases/model/engine/moleculeKinds';
import PairPotentialTable from '#sims/phases/model/PairPotentialTable';
import type SubstanceType from '#sims/phases/model/SubstanceType';

export interface Transitions {
  /** That of the triple point. */
  readonly melting: number;
  readonly critical: number;
}

/** An atom of a molecule, with its offsets from the center: along the axis, and to the left of it. */
interface Part {
  create(): CNDAtom;
  readonly along: number;
  readonly across: number;
}

export interface Substance {
  readonly kind: MoleculeKind;
  readonly atoms: readonly Part[];
  /** Molecules in a full container. */
  readonly count: number;
  readonly sigma: number;
  /** ε/k. Both are null where a slider sets them. */
  readonly epsilon: number | null;
  readonly transitions: Transitions | null;
  readonly maxTemperature: number;
}

const { SIGMA_FOR_DIATOMIC_OXYGEN, SIGMA_FOR_WATER } = CNDConstants;

// The hydrogens are only drawn. The engine's arms, which do their work, are longer and wider apart.
const HYDROGEN_DISTANCE = 96;
const HYDROGEN_ANGLE = toRadians(52);

function part(create: () => CNDAtom, distance = 0, angle = 0): Part {
  return { create, along: distance * Math.cos(angle), across: distance * Math.sin(angle) };
}

const substances: Readonly<Record<SubstanceType['name'], Substance>> = {
  NEON: {
    kind: moleculeKinds.atom,
    atoms: [part(() => new NeonAtom(0, 0))],
    count: 120,
    sigma: 2 * NeonAtom.RADIUS,
    epsilon: PairPotentialTable.getInteractionPotential(AtomType.NEON, AtomType.NEON),
    transitions: { melting: 24.56, critical: 44.49 },
    maxTemperature: 90,
  },
  ARGON: {
    kind: moleculeKinds.atom,
    atoms: [part(() => new ArgonAtom(0, 0))],
    count: 80,
    sigma: 2 * ArgonAtom.RADIUS,
    epsilon: PairPotentialTable.getInteractionPotential(AtomType.ARGON, AtomType.ARGON),
    transitions: { melting: 83.81, critical: 150.7 },
    maxTemperature: 300,
  },
  DIATOMIC_OXYGEN: {
    kind: moleculeKinds.oxygen,
    atoms: moleculeKinds.oxygen.sites.map((site) => part(() => new OxygenAtom(0, 0), site * SIGMA_FOR_DIATOMIC_OXYGEN)),
    count: 90,
    sigma: SIGMA_FOR_DIATOMIC_OXYGEN,
    epsilon: CNDConstants.EPSILON_FOR_DIATOMIC_OXYGEN,
    transitions: { melting: 54.36, critical: 154.6 },
    maxTemperature: 310,
  },
  WATER: {
    kind: moleculeKinds.water,
    atoms: [
      part(() => new OxygenAtom(0, 0)),
      part(() => new HydrogenAtom(0, 0, true), HYDROGEN_DISTANCE, HYDROGEN_ANGLE),
      part(() => new HydrogenAtom(0, 0, true), HYDROGEN_DISTANCE, -HYDROGEN_ANGLE),
    ],
    count: 98,
    sigma: SIGMA_FOR_WATER,
    epsilon: CNDConstants.EPSILON_FOR_WATER,
    transitions: { melting: 273.16, critical: 647.1 },
    maxTemperature: 1300,
  },
  ADJUSTABLE_ATOM: {
    kind: moleculeKinds.atom,
    atoms: [part(() => new ConfigurableCondraAtom(0, 0))],
    count: 90,
    sigma: 2 * ConfigurableCondraAtom.DEFAULT_RADIUS,
    epsilon: null,
    transitions: null,
    maxTemperature: 460,
  },
};

export default substances;
