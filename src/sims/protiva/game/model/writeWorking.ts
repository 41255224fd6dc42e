// How a problem's answer follows from what it shows: "8 protons − 10 electrons = −2".
import Particle from '#nuklo/model/Particle';
import format from '#sims/common/format';
import type PRVGameProblem from '#sims/protiva/game/model/PRVGameProblem';
import describe from '#sims/protiva/model/describe';
import elements from '#sims/protiva/model/elements';

export default function writeWorking({ answerAtom: atom, asked, askedNumbers }: PRVGameProblem): string {
  // Relies on the order of the particle types: protons, neutrons, electrons.
  const [protons, neutrons, electrons] = Particle.TYPES.map((type) => describe.count(atom, type));
  const protonCount = atom.protonCountProperty.value;
  const massNumber = atom.massNumberProperty.value;
  const charge = format.number(atom.chargeProperty.value, { signed: true });
  // All five sums are built, though only the asked ones are used. A signed charge gets
  // parentheses, as in 8 − (−2) = 10, but 0 stands bare. The element's name is looked up only
  // outside counts problems, and needs at least one proton.
  const sums = {
    protonCount: asked === 'counts' ? protons : `${protons}: ${elements.of(protonCount)!.name}`,
    neutronCount: `${massNumber} − ${protonCount} = ${neutrons}`,
    electronCount: `${protonCount} − ${charge === '0' ? charge : `(${charge})`} = ${electrons}`,
    massNumber: `${protons} + ${neutrons} = ${massNumber}`,
    charge: `${protons} − ${electrons} = ${charge}`,
  };
  return askedNumbers.map((name) => sums[name]).join(';\u2003');
}
