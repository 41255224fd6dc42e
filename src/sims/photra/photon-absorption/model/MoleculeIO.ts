// The wrapper type of a molecule.
import { row } from '#fennick/wrapperTypes';
import type Molecule from '#sims/photra/photon-absorption/model/Molecule';
import type { MoleculeState } from '#sims/photra/photon-absorption/model/Molecule';
import photra from '#sims/photra/photra';

export default row('photra', 'MoleculeIO', {
  documentation: 'IO type for a molecule.',
  toStateObject: (molecule: Molecule) => molecule.toStateObject(),
  // The class is reached through the namespace, because `Molecule` imports this wrapper and a
  // value import back would make a circle. It must be registered before a record is restored.
  fromStateObject: (state: MoleculeState) => photra.Molecule.fromStateObject(state),
});
