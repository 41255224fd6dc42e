// The namespace of the simulation of light that shines on a molecule.
import Namespace from '#qorv-core/Namespace';
import type Molecule from '#sims/photra/photon-absorption/model/Molecule';

export default new Namespace('photra') as Namespace & { Molecule: typeof Molecule };
