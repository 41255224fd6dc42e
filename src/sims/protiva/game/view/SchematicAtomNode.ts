// A still picture of an atom with its shells, centered on the origin.
import atomLayout from '#nuklo/model/atomLayout';
import type { AtomNumbers } from '#nuklo/model/NumberAtom';
import Particle from '#nuklo/model/Particle';
import ParticleNode from '#sims/protiva/view/ParticleNode';
import ShellsNode from '#sims/protiva/view/ShellsNode';
import Node from '#vellar/nodes/Node';

// Particles must be counted on a phone. Any larger, and the 13 nucleons of carbon reach the inner electrons.
const PARTICLE_SCALE = 1.8;

class SchematicAtomNode extends Node {
  constructor(atom: AtomNumbers) {
    const [protons, neutrons, electrons] = Particle.TYPES.map((type) =>
      Array.from(
        { length: atom[`${type}CountProperty`].value },
        () => new ParticleNode(type, { scale: PARTICLE_SCALE }),
      ),
    );
    const nucleons = atomLayout.interleave(protons, neutrons);
    const places = atomLayout.nucleonPlaces(nucleons.length);
    super({
      children: [
        new ShellsNode(),
        ...nucleons.map((node, index) => node.setTranslation(places[index].timesScalar(PARTICLE_SCALE))),
        ...electrons.map((node, index) => node.setTranslation(atomLayout.ELECTRON_PLACES[index])),
      ],
    });
  }
}

export default SchematicAtomNode;
