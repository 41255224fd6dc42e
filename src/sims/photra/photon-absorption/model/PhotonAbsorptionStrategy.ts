// What a molecule does with light of one wavelength. The strategy that takes a photon is in charge of the molecule, and
// is stepped, until it hands over to a null strategy.
import type Molecule from '#sims/photra/photon-absorption/model/Molecule';
import type Photon from '#sims/photra/photon-absorption/model/Photon';
import photra from '#sims/photra/photra';

const ABSORPTION_PROBABILITY = 0.5;

abstract class PhotonAbsorptionStrategy {
  protected readonly molecule: Molecule;
  protected photon: Photon | null = null;

  constructor(molecule: Molecule) {
    this.molecule = molecule;
  }

  get hasPhoton(): boolean {
    return this.photon !== null;
  }

  /** Whether it takes the photon. One that has a photon already answers false, and changes nothing. */
  queryAndAbsorbPhoton(photon: Photon): boolean {
    if (this.hasPhoton || this.molecule.random.nextDouble() >= ABSORPTION_PROBABILITY) {
      return false;
    }
    this.photon = photon;
    this.photonAbsorbed();
    return true;
  }

  abstract step(dt: number): void;

  reset(): void {
    this.photon = null;
  }

  protected photonAbsorbed(): void {}
}

photra.register('PhotonAbsorptionStrategy', PhotonAbsorptionStrategy);
export default PhotonAbsorptionStrategy;
