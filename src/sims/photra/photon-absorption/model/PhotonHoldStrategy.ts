// Keeps a photon for a while, then emits one of the same wavelength in a random direction.
import Photon from '#sims/photra/photon-absorption/model/Photon';
import PhotonAbsorptionStrategy from '#sims/photra/photon-absorption/model/PhotonAbsorptionStrategy';
import photra from '#sims/photra/photra';

// Seconds. It is six whole vibrations, so that the atoms end where they rest.
const HOLD_TIME = 1.2;

// Seconds. With less, the molecule could swallow the photon that it has just emitted.
const HYSTERESIS_TIME = 0.2;

abstract class PhotonHoldStrategy extends PhotonAbsorptionStrategy {
  private heldTime = 0;

  step(dt: number): void {
    this.heldTime += dt;
    // The step nearest to the end, however the sum is rounded.
    if (this.heldTime + dt / 2 > HOLD_TIME) {
      this.reemitPhoton();
    }
  }

  override reset(): void {
    super.reset();
    this.heldTime = 0;
  }

  protected reemitPhoton(): void {
    const { molecule } = this;
    const direction = 2 * Math.PI * molecule.random.nextDouble();
    const photon = new Photon(this.photon!.wavelength, molecule.getCenterOfGravityPos(), direction);
    molecule.becomeIdle();
    molecule.absorptionHysteresisCountdownTime = HYSTERESIS_TIME;
    molecule.photonEmittedEmitter.emit(photon);
  }
}

photra.register('PhotonHoldStrategy', PhotonHoldStrategy);
export default PhotonHoldStrategy;
