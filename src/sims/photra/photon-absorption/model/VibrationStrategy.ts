// The molecule vibrates while it has the photon.
import PhotonHoldStrategy from '#sims/photra/photon-absorption/model/PhotonHoldStrategy';
import photra from '#sims/photra/photra';

class VibrationStrategy extends PhotonHoldStrategy {
  protected override photonAbsorbed(): void {
    this.molecule.vibratingProperty.value = true;
  }

  /**
   * The base class lets the photon go first. Then the flag is cleared and the vibration set back
   * to 0, so that the molecule does not stay at some chance point of its swing.
   */
  protected override reemitPhoton(): void {
    super.reemitPhoton();
    this.molecule.vibratingProperty.value = false;
    this.molecule.setVibration(0);
  }
}

photra.register('VibrationStrategy', VibrationStrategy);
export default VibrationStrategy;
