// The photon is used up in breaking a bond.
import PhotonAbsorptionStrategy from '#sims/photra/photon-absorption/model/PhotonAbsorptionStrategy';
import photra from '#sims/photra/photra';

class BreakApartStrategy extends PhotonAbsorptionStrategy {
  step(): void {
    this.molecule.breakApart();
    this.molecule.becomeIdle();
  }
}

photra.register('BreakApartStrategy', BreakApartStrategy);
export default BreakApartStrategy;
