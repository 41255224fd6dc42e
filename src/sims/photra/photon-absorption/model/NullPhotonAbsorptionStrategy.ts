// In charge of a molecule that has no photon.
import type Photon from '#sims/photra/photon-absorption/model/Photon';
import PhotonAbsorptionStrategy from '#sims/photra/photon-absorption/model/PhotonAbsorptionStrategy';
import photra from '#sims/photra/photra';

class NullPhotonAbsorptionStrategy extends PhotonAbsorptionStrategy {
  /**
   * The base method is not called, so no dice are rolled and no photon is kept. `hasPhoton` stays
   * false, which leaves the molecule free to take one.
   */
  override queryAndAbsorbPhoton(_photon: Photon): boolean {
    return false;
  }

  step(): void {}
}

photra.register('NullPhotonAbsorptionStrategy', NullPhotonAbsorptionStrategy);
export default NullPhotonAbsorptionStrategy;
