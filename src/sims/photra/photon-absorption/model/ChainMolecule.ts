// A molecule of two or three atoms, built from its kind. Neither its vibration nor its split moves the center of mass.
import Vector2 from '#mox/Vector2';
import Atom from '#sims/photra/photon-absorption/model/Atom';
import AtomicBond from '#sims/photra/photon-absorption/model/AtomicBond';
import BreakApartStrategy from '#sims/photra/photon-absorption/model/BreakApartStrategy';
import ExcitationStrategy from '#sims/photra/photon-absorption/model/ExcitationStrategy';
import lights from '#sims/photra/photon-absorption/model/lights';
import Molecule, { type MoleculeOptions } from '#sims/photra/photon-absorption/model/Molecule';
import type { MoleculeKind } from '#sims/photra/photon-absorption/model/moleculeKinds';
import O from '#sims/photra/photon-absorption/model/O';
import RotationStrategy from '#sims/photra/photon-absorption/model/RotationStrategy';
import VibrationStrategy from '#sims/photra/photon-absorption/model/VibrationStrategy';
import photra from '#sims/photra/photra';

// Picometers: the most by which a bond stretches, and by which the outer atoms move in a bend.
const STRETCH = 20;
const BEND = 15;

// Of the lone atom after a split, in picometers a second.
const PARTING_SPEED = 300;

const STRATEGIES = {
  turns: RotationStrategy,
  vibrates: VibrationStrategy,
  glows: ExcitationStrategy,
  splits: BreakApartStrategy,
};

class ChainMolecule extends Molecule {
  readonly kind: MoleculeKind;

  constructor(kind: MoleculeKind, options?: MoleculeOptions) {
    super(options);
    this.kind = kind;

    const atoms = kind.elements.map((element) => new Atom(element));
    const places = placesOf(kind);
    const center = centerOfMass(atoms, places);
    const amplitudes = amplitudesOf(atoms);
    for (const [index, atom] of atoms.entries()) {
      this.addAtom(atom);
      this.addInitialAtomCogOffset(atom, places[index].minus(center));
      this.vibrationAmplitudes.set(atom.uniqueID, amplitudes[index]);
    }
    this.updateAtomPositions();

    // Of two unlike bonds, either may be the one at the left.
    for (const [index, bondCount] of this.random.shuffle(kind.bondCounts).entries()) {
      this.atomicBonds.push(new AtomicBond(atoms[index], atoms[index + 1], { bondCount }));
    }

    for (const light of lights.all) {
      const reaction = kind.reactions?.[light];
      if (reaction) {
        this.mapWavelengthToAbsorptionStrategy.set(lights.wavelengthOf(light), new STRATEGIES[reaction](this));
      }
    }
  }

  /** What it falls into when its single bond breaks. They part along that bond, with opposite momenta. */
  createPieces(): [rest: Molecule, oxygen: Molecule] {
    const { random } = this;
    const [lone, middle, kept] = this.atomicBonds[0].bondCount === 1 ? this.atoms : [...this.atoms].reverse();
    const [loneAt, middleAt, keptAt] = [lone, middle, kept].map((atom) => atom.positionProperty.value);

    const oxygen = new O({ initialPosition: loneAt, random });
    oxygen.velocity.set(loneAt.minus(middleAt).withMagnitude(PARTING_SPEED));

    const initialPosition = centerOfMass([middle, kept], [middleAt, keptAt]);
    const rest = new ChainMolecule(this.kind.rest!, { initialPosition, random });
    rest.setRotation(keptAt.minus(middleAt).angle());
    rest.velocity.set(oxygen.velocity.times(-lone.mass / (middle.mass + kept.mass)));
    return [rest, oxygen];
  }
}

/** Two atoms lie level. Of three, the outer ones hang from the middle one. */
function placesOf({ elements, bondLength, angle = 180 }: MoleculeKind): Vector2[] {
  if (elements.length === 2) {
    return [new Vector2(), new Vector2(bondLength, 0)];
  }
  const right = Vector2.createPolar(bondLength, ((angle - 180) * Math.PI) / 360);
  return [new Vector2(-right.x, right.y), new Vector2(), right];
}

function amplitudesOf(atoms: readonly Atom[]): Vector2[] {
  const [first, second] = atoms.map(({ mass }) => mass);
  if (atoms.length === 2) {
    return [-second, first].map((share) => new Vector2((STRETCH * share) / (first + second), 0));
  }
  return [1, (-2 * first) / second, 1].map((share) => new Vector2(0, BEND * share));
}

function centerOfMass(atoms: readonly Atom[], places: readonly Vector2[]): Vector2 {
  const totalMass = atoms.reduce((sum, { mass }) => sum + mass, 0);
  return atoms.reduce((sum, { mass }, index) => sum.add(places[index].times(mass / totalMass)), new Vector2());
}

photra.register('ChainMolecule', ChainMolecule);
export default ChainMolecule;
