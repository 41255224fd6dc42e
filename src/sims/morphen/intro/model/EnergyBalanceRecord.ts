// The energy that has passed between two things and that no chunk has shown yet.
import type { Material } from '#sims/morphen/common/model/HeatTransferConstants';
import type { BurnerID } from '#sims/morphen/intro/model/Burner';
import morphen from '#sims/morphen/morphen';

export type PartyID = Material | BurnerID;

class EnergyBalanceRecord {
  readonly fromID: PartyID;
  readonly toID: PartyID;
  /** In joules; negative if more went the other way. */
  energyBalance = 0;
  /** The two have touched in this tick. */
  recentlyUpdated = true;

  constructor(fromID: PartyID, toID: PartyID, energyBalance: number) {
    this.fromID = fromID;
    this.toID = toID;
    this.energyBalance = energyBalance;
  }

  getOtherID(id: PartyID): PartyID {
    return id === this.fromID ? this.toID : this.fromID;
  }
}

morphen.register('EnergyBalanceRecord', EnergyBalanceRecord);
export default EnergyBalanceRecord;
