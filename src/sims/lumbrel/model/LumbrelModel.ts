// What all screens have: a source of light, the rays that come of it, and a protractor. Places are in view units with y
// upward, wavelengths in nanometers.
import wavelengthString from 'string!LUMBREL/wavelength';
import type Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Quantity from '#sims/common/Quantity';
import lumbrel from '#sims/lumbrel/lumbrel';
import optics from '#sims/lumbrel/model/optics';
import Piece from '#sims/lumbrel/model/Piece';
import Util from '#vellar/util/Util';

/** A straight stretch of light. */
export interface LightSegment {
  readonly tail: Vector2;
  readonly tip: Vector2;
  /** As a share of the source's. */
  readonly power: number;
  /** Null is white. */
  readonly wavelength: number | null;
}

abstract class LumbrelModel {
  readonly isLightOnProperty = new BooleanProperty(true);
  readonly wavelengthProperty: Quantity;
  readonly protractor = new Piece();

  abstract readonly raysProperty: ReadOnlyProperty<readonly LightSegment[]>;

  constructor(wavelength: number) {
    const range = [optics.MIN_WAVELENGTH, optics.MAX_WAVELENGTH] as const;
    this.wavelengthProperty = new Quantity(wavelength, { label: wavelengthString, unit: 'nm', range, step: 1 });
  }

  get allowWebGL(): boolean {
    return Boolean(qorv.brolt.queryParameters?.webgl) && Util.isWebGLSupported;
  }

  reset(): void {
    this.isLightOnProperty.reset();
    this.wavelengthProperty.reset();
    this.protractor.reset();
  }
}

lumbrel.register('LumbrelModel', LumbrelModel);
export default LumbrelModel;
