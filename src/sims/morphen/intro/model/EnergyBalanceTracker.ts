// Keeps a record for each pair of things that exchange heat, and says when a chunk is due to cross between them.

import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import EnergyBalanceRecord, { type PartyID } from '#sims/morphen/intro/model/EnergyBalanceRecord';
import morphen from '#sims/morphen/morphen';

const { ENERGY_PER_CHUNK } = MRPHConstants;

// Over a half, or a chunk that has just crossed would be due to go back.
const THRESHOLD = 0.6 * ENERGY_PER_CHUNK;

class EnergyBalanceTracker {
  private readonly records = new Set<EnergyBalanceRecord>();

  /** To be called in each tick for each pair that touches, also if nothing flows. */
  logEnergyExchange(fromID: PartyID, toID: PartyID, energy: number): void {
    this.add(fromID, toID, energy).recentlyUpdated = true;
  }

  /** Ends a tick. `moveChunk` returns whether it could. */
  settle(moveChunk: (fromID: PartyID, toID: PartyID) => boolean): void {
    for (const record of this.records) {
      const { fromID, toID, energyBalance, recentlyUpdated } = record;
      record.recentlyUpdated = false;
      if (recentlyUpdated && Math.abs(energyBalance) > THRESHOLD) {
        const giverID = energyBalance > 0 ? fromID : toID;
        if (moveChunk(giverID, record.getOtherID(giverID))) {
          record.energyBalance -= Math.sign(energyBalance) * ENERGY_PER_CHUNK;
        }
      } else if (!recentlyUpdated && fromID !== 'air' && toID !== 'air') {
        // The two have parted. Were the rest dropped, the counts of chunks would drift away from the energies.
        this.records.delete(record);
        this.add(fromID, 'air', energyBalance);
        this.add('air', toID, energyBalance);
      }
    }
  }

  clearAllBalances(): void {
    this.records.clear();
  }

  private add(fromID: PartyID, toID: PartyID, energy: number): EnergyBalanceRecord {
    for (const record of this.records) {
      const isForward = record.fromID === fromID && record.toID === toID;
      if (isForward || (record.fromID === toID && record.toID === fromID)) {
        record.energyBalance += isForward ? energy : -energy;
        return record;
      }
    }
    const record = new EnergyBalanceRecord(fromID, toID, energy);
    this.records.add(record);
    return record;
  }
}

morphen.register('EnergyBalanceTracker', EnergyBalanceTracker);
export default EnergyBalanceTracker;
