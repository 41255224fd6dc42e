// Something with one temperature throughout. Its energy is E = C·T, with T in kelvins.

import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import type { Material } from '#sims/morphen/common/model/HeatTransferConstants';
import morphen from '#sims/morphen/morphen';

class ThermalBody {
  readonly id: Material;
  /** C, in J/K. */
  readonly heatCapacity: number = 0;
  energy = 0;

  constructor(id: Material, heatCapacity: number) {
    this.id = id;
    this.heatCapacity = heatCapacity;
    this.energy = this.energyAt(MRPHConstants.ROOM_TEMPERATURE);
  }

  get temperature(): number {
    return this.energy / this.heatCapacity;
  }

  energyAt(temperature: number): number {
    return this.heatCapacity * temperature;
  }

  /** Lets heat flow through a conductance in W/K, by the exact solution. Returns the joules that the other has got. */
  exchangeWith(other: ThermalBody, conductance: number, dt: number): number {
    const capacity = 1 / (1 / this.heatCapacity + 1 / other.heatCapacity);
    const heat = (other.temperature - this.temperature) * capacity * Math.expm1((-conductance * dt) / capacity);
    this.energy -= heat;
    other.energy += heat;
    return heat;
  }

  reset(): void {
    this.energy = this.energyAt(MRPHConstants.ROOM_TEMPERATURE);
  }
}

morphen.register('ThermalBody', ThermalBody);
export default ThermalBody;
