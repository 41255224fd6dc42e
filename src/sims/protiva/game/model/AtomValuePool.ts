// The atoms that the game asks about: every stable one, neutral, and some ions that exist.
import garrow from '#garrow/garrow';
import type Random from '#mox/Random';
import NumberAtom from '#nuklo/model/NumberAtom';
import elements from '#sims/protiva/model/elements';
import protiva from '#sims/protiva/protiva';

// Proton count, mass number and charge.
const IONS = [
  [1, 1, 1],
  [1, 1, -1],
  [2, 4, 2],
  [3, 7, 1],
  [4, 9, 2],
  [5, 11, 3],
  [7, 14, -3],
  [8, 16, -2],
  [9, 19, -1],
];
const NEUTRAL_ATOMS = elements.ALL.flatMap(({ protonCount, stableMassNumbers }) =>
  stableMassNumbers.map((massNumber) => [protonCount, massNumber, 0]),
);

class AtomValuePool {
  remainingAtomValues: NumberAtom[] = [];
  usedAtomValues: NumberAtom[] = [];

  private readonly random: Random;

  constructor(random: Random = garrow.random) {
    this.random = random;
    this.refill();
  }

  refill(): void {
    this.remainingAtomValues = [...NEUTRAL_ATOMS, ...IONS].map(
      ([protons, massNumber, charge]) => new NumberAtom(protons, massNumber - protons, protons - charge),
    );
    this.usedAtomValues = [];
  }

  /** The maximum is excluded. A used value comes back only when no fresh one qualifies. Neither list changes. */
  getRandomAtomValue(minProtonCount: number, maxProtonCount: number, chargedOnly: boolean): NumberAtom {
    const qualifies = ({ protonCountProperty: { value: protons }, chargeProperty }: NumberAtom) =>
      protons >= minProtonCount && protons < maxProtonCount && !(chargedOnly && chargeProperty.value === 0);
    const fresh = this.remainingAtomValues.filter(qualifies);
    const candidates = fresh.length > 0 ? fresh : this.usedAtomValues.filter(qualifies);
    if (candidates.length === 0) {
      throw new Error('Error: No atoms found that match the specified criteria');
    }
    return candidates[Math.floor(this.random.nextDouble() * candidates.length)];
  }

  markAsUsed(atom: NumberAtom): void {
    const index = this.remainingAtomValues.indexOf(atom);
    if (index >= 0) {
      this.remainingAtomValues.splice(index, 1);
      this.usedAtomValues.push(atom);
    }
  }
}

protiva.register('AtomValuePool', AtomValuePool);
export default AtomValuePool;
