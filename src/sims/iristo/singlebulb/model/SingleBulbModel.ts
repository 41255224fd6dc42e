// One flashlight, white or of one wavelength, and a filter that can be put halfway between it and the eye.
import filterWavelengthString from 'string!IRISTO/filterWavelength';
import wavelengthString from 'string!IRISTO/wavelength';
import garrow from '#garrow/garrow';
import BooleanProperty from '#pulvo/BooleanProperty';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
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

  /**
   * While white is chosen the wavelength has no effect, but it is kept for the return to one
   * color.
   */
  private readonly kindProperty = new DerivedProperty(
    [this.isOneColorProperty, this.wavelengthProperty],
    (isOneColor, wavelength) => (isOneColor ? wavelength : ('white' as const)),
  );
  /**
   * A filter's wavelength is fixed and it remembers the lights it has passed, so another
   * wavelength needs a new filter with an empty memory.
   */
  private readonly filterProperty = new DerivedProperty(
    [this.hasFilterProperty, this.filterWavelengthProperty],
    (hasFilter, wavelength) => (hasFilter ? new Filter(wavelength) : null),
  );

  /** As it comes from the flashlight, which by now may give another. */
  private readonly lightAtFilterProperty = new Property(Light.DARK);
  /** What the filter passes of it, from 0 to 1. Null without the filter, and in the dark. */
  readonly shareProperty = new DerivedProperty(
    [this.filterProperty, this.lightAtFilterProperty],
    (filter, { kind, strength }) => (filter && strength > 0 ? filter.getShare(kind) : null),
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
    // Otherwise a filter put in before the next advance() would show its share of the old light.
    this.lightAtFilterProperty.reset();
    super.reset();
  }

  protected override advance(): void {
    super.advance();
    const { slices } = this.beam;
    // The middle is where the view draws the filter. The number of slices must be even, since half
    // of an odd number is no index.
    const slice = slices[slices.length / 2];
    // Recorded before the filter acts, because actOn() replaces the slice's light. Read
    // afterwards, white behind a 530 nm filter would count as 530 nm light, with a share of 1.
    this.lightAtFilterProperty.value = slice.light;
    // With the filter at 530 nm, light of 550 nm keeps cos²(45°), half its strength, and each
    // photon has an even chance to pass. At 580 nm, 50 nm away, nothing is left.
    this.filterProperty.value?.actOn(slice, this.random);
  }
}

export default SingleBulbModel;
