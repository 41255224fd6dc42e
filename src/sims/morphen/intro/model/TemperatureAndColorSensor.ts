// A thermometer. Its position is that of its tip, which takes the color of what it touches.

import { toFixedNumber } from '#mox/scalars';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import type { Material } from '#sims/morphen/common/model/HeatTransferConstants';
import type RectangularThermalMovableModelElement from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import morphen from '#sims/morphen/morphen';

const { ROOM_TEMPERATURE, ZERO_CELSIUS } = MRPHConstants;

/** What a tip can be in: a body that exchanges heat, or what a burner holds. */
export interface Touchable {
  readonly id: Material | 'flame' | 'ice';
  readonly temperature: number;
}

class TemperatureAndColorSensor {
  readonly positionProperty: Property<Vector2>;
  readonly userControlledProperty = new BooleanProperty(false);
  /** False in the rack. */
  readonly activeProperty = new BooleanProperty(false);

  /** In °C, to a tenth. */
  readonly readingProperty = new NumberProperty(toReading(ROOM_TEMPERATURE));
  readonly materialProperty = new Property<Touchable['id']>('air');

  /** The thing that has the tip in it, and takes it along. */
  carrier: RectangularThermalMovableModelElement | null = null;

  constructor(position: Vector2) {
    this.positionProperty = new Property(position);
  }

  read({ id, temperature }: Touchable): void {
    this.materialProperty.value = id;
    this.readingProperty.value = toReading(temperature);
  }

  reset(): void {
    this.userControlledProperty.reset();
    this.activeProperty.reset();
    this.positionProperty.reset();
    this.readingProperty.reset();
    this.materialProperty.reset();
    this.carrier = null;
  }
}

function toReading(temperature: number): number {
  return toFixedNumber(temperature - ZERO_CELSIUS, 1);
}

morphen.register('TemperatureAndColorSensor', TemperatureAndColorSensor);
export default TemperatureAndColorSensor;
