// One flashlight, white or of one wavelength, and a filter that can be put halfway between it and the eye.
import filterWavelengthString from 'string!IRISTO/filterWavelength';
import wavelengthString from 'string!IRISTO/wavelength';
import garrow from '#garrow/garrow';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Quantity from '#sims/common/Quantity';
import Beam, { type RandomSource } from '#sims/iristo/common/model/Beam';
import IristoModel from '#sims/iristo/common/model/IristoModel';
import Light from '#sims/iristo/common/model/Light';
import Filter from '#sims/iristo/singlebulb/model/Filter';

const DISTANCE = 360;
const SPECTRUM = { unit: 'nm', range: Light.WAVELENGTHS, step: 1 };

class SingleBulbModel extends IristoModel {
  readonly isOnProperty = new BooleanProperty(false);
  readonly isOneColorProperty = new BooleanProperty(false);
  readonly wavelengthProperty = new Quantity(580, { ...SPECTRUM, label: wavelengthString });
  readonly hasFilterProperty = new BooleanProperty(false);
  readonly filterWavelengthProperty = new Quantity(530, { ...SPECTRUM, label: filterWavelengthString });

  private readonly kindProperty = new DerivedProperty(
    [this.isOneColorProperty, this.wavelengthProperty],
    (isOneColor, wavelength) => (isOneColor ? wavelength : ('white' as const)),
  );
  private readonly filterProperty = new DerivedProperty(
    [this.hasFilterProperty, this.filterWavelengthProperty],
    (hasFilter, wavelength) => (hasFilter ? new Filter(wavelength) : null),
  );

  /** What the filter passes of the chosen light, from 0 to 1. Null without the filter. */
  readonly shareProperty = new DerivedProperty(
    [this.filterProperty, this.kindProperty],
    (filter, kind) => filter?.getShare(kind) ?? null,
  );

  readonly beam: Beam;

  private readonly random: RandomSource;

  constructor(random: RandomSource = garrow.random) {
    super();
    const sourceProperty = new DerivedProperty([this.isOnProperty, this.kindProperty], (isOn, kind) =>
      isOn ? new Light(kind) : Light.DARK,
    );
    this.random = random;
    this.beam = new Beam(sourceProperty, DISTANCE, 0, random);
    this.addBeam(this.beam);
  }

  override reset(): void {
    this.isOnProperty.reset();
    this.isOneColorProperty.reset();
    this.wavelengthProperty.reset();
    this.hasFilterProperty.reset();
    this.filterWavelengthProperty.reset();
    super.reset();
  }

  protected override advance(): void {
    super.advance();
    const { slices } = this.beam;
    this.filterProperty.value?.actOn(slices[slices.length / 2], this.random);
  }
}

export default SingleBulbModel;
