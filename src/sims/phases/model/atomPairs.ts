// The pairs of atoms that can be pulled apart. The depths of their wells are in `PairPotentialTable`.
import ArgonAtom from '#sims/phases/model/atoms/ArgonAtom';
import type CNDAtom from '#sims/phases/model/atoms/CNDAtom';
import ConfigurableCondraAtom from '#sims/phases/model/atoms/ConfigurableCondraAtom';
import NeonAtom from '#sims/phases/model/atoms/NeonAtom';
import OxygenAtom from '#sims/phases/model/atoms/OxygenAtom';

type AtomKind = (new (x: number, y: number) => CNDAtom) & { RADIUS: number };

export interface AtomPair {
  readonly Fixed: AtomKind;
  readonly Movable: AtomKind;
  /** Picometers. */
  readonly sigma: number;
  /** The atoms' seconds in one second on the screen. */
  readonly timeScale: number;
}

/** Atoms that form no bond are σ apart when their van der Waals spheres touch. */
function touching(Fixed: AtomKind, Movable: AtomKind): AtomPair {
  return { Fixed, Movable, sigma: Fixed.RADIUS + Movable.RADIUS, timeScale: 1e-12 };
}

const atomPairs = {
  argon: touching(ArgonAtom, ArgonAtom),
  neon: touching(NeonAtom, NeonAtom),
  neonArgon: touching(NeonAtom, ArgonAtom),
  oxygen: { Fixed: OxygenAtom, Movable: OxygenAtom, sigma: 108, timeScale: 1e-14 },
  adjustable: touching(ConfigurableCondraAtom, ConfigurableCondraAtom),
} satisfies Record<string, AtomPair>;

export default atomPairs;
