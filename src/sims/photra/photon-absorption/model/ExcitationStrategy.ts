// One of the molecule's electrons is in a higher state while it has the photon.
import PhotonHoldStrategy from '#sims/photra/photon-absorption/model/PhotonHoldStrategy';
import photra from '#sims/photra/photra';

class ExcitationStrategy extends PhotonHoldStrategy {
  protected override photonAbsorbed(): void {
    this.molecule.highElectronicEnergyStateProperty.value = true;
  }

  protected override reemitPhoton(): void {
    super.reemitPhoton();
    this.molecule.highElectronicEnergyStateProperty.value = false;
  }
}

photra.register('ExcitationStrategy', ExcitationStrategy);
export default ExcitationStrategy;
