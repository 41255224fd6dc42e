// The molecule turns one way or the other while it has the photon, and then stops where it is.
import PhotonHoldStrategy from '#sims/photra/photon-absorption/model/PhotonHoldStrategy';
import photra from '#sims/photra/photra';

class RotationStrategy extends PhotonHoldStrategy {
  protected override photonAbsorbed(): void {
    this.molecule.rotationDirectionClockwiseProperty.value = this.molecule.random.nextBoolean();
    this.molecule.rotatingProperty.value = true;
  }

  protected override reemitPhoton(): void {
    super.reemitPhoton();
    this.molecule.rotatingProperty.value = false;
  }
}

photra.register('RotationStrategy', RotationStrategy);
export default RotationStrategy;
