// Alpha particles fired at an atom whose positive charge is spread through all of it.
import type Random from '#mox/Random';
import DFXConstants from '#sims/deflexa/common/DFXConstants';
import DFXBaseModel from '#sims/deflexa/common/model/DFXBaseModel';
import deflexa from '#sims/deflexa/deflexa';
import PlumPuddingAtomSpace from '#sims/deflexa/plumpuddingatom/model/PlumPuddingAtomSpace';

class PlumPuddingAtomModel extends DFXBaseModel {
  readonly plumPuddingSpace = new PlumPuddingAtomSpace(this.protonCountProperty, this.bounds);
  readonly atomSpaces = [this.plumPuddingSpace] as const;

  constructor(random?: Random) {
    super(DFXConstants.ATOM_WINDOW_WIDTH, random);
  }
}

deflexa.register('PlumPuddingAtomModel', PlumPuddingAtomModel);
export default PlumPuddingAtomModel;
