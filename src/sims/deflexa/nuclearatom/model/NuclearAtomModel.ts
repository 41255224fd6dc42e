// Alpha particles fired at an atom whose positive charge sits in its nucleus, seen through a window of any width.
import DFXBaseModel from '#sims/deflexa/common/model/DFXBaseModel';
import deflexa from '#sims/deflexa/deflexa';
import NuclearAtomSpace from '#sims/deflexa/nuclearatom/model/NuclearAtomSpace';

const NUCLEON_RADIUS = 1.2;
const NUCLEONS_PER_PROTON = 2.5;

class NuclearAtomModel extends DFXBaseModel {
  readonly atomSpaces = [new NuclearAtomSpace(this.protonCountProperty, this.bounds)] as const;

  /** No particle comes that near, so it has no part in their ways. */
  get nucleusRadius(): number {
    return NUCLEON_RADIUS * Math.cbrt(NUCLEONS_PER_PROTON * this.protonCountProperty.value);
  }
}

deflexa.register('NuclearAtomModel', NuclearAtomModel);
export default NuclearAtomModel;
