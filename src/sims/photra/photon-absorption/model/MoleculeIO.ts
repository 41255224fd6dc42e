// The wrapper type of a molecule.
import { row } from '#fennick/wrapperTypes';
import Molecule from '#sims/photra/photon-absorption/model/Molecule';

export default row('photra', 'MoleculeIO', {
  documentation: 'IO type for a molecule.',
  toStateObject: (molecule: Molecule) => molecule.toStateObject(),
  fromStateObject: Molecule.fromStateObject,
});
