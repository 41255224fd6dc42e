// A lamp and three transparent bodies on a table. White light has equal power at all wavelengths, of which 31 are traced.
import Ray2 from '#mox/Ray2';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Property from '#pulvo/Property';
import lumbrel from '#sims/lumbrel/lumbrel';
import LumbrelModel, { type LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import optics from '#sims/lumbrel/model/optics';
import Piece from '#sims/lumbrel/model/Piece';
import Prism from '#sims/lumbrel/model/Prism';
import separateWhite from '#sims/lumbrel/model/separateWhite';
import substances from '#sims/lumbrel/model/substances';
import traceLight, { type Beam, type TraceLimits } from '#sims/lumbrel/model/traceLight';

const ONE_COLOR_LIMITS: TraceLimits = { minPower: 0.01, maxSegments: 60 };
// Fainter beams are black on the screen, and would be half of the work.
const WHITE_LIMITS: TraceLimits = { minPower: 0.03, maxSegments: 930 };

const WHITE_WAVELENGTHS = Array.from({ length: 31 }, (_, index) => optics.MIN_WAVELENGTH + 10 * index);

const SIDE = 160;
const HEIGHT = (SIDE * Math.sqrt(3)) / 2;

// At the start the lamp points at the middle of the upright prism's left face, 60° from its normal.
const LAMP_ANGLE = 30;
const LAMP_POSITION = new Vector2(-SIDE / 4, HEIGHT / 6).minus(Vector2.createPolar(185, toRadians(LAMP_ANGLE)));

class PrismsModel extends LumbrelModel {
  /** From the lamp's middle to its mouth. */
  static readonly LAMP_REACH = 56;

  readonly lamp = new Piece({ position: LAMP_POSITION, angle: LAMP_ANGLE });
  readonly isWhiteProperty = new BooleanProperty(true);
  readonly substanceProperty = new Property(substances.flint);
  readonly equilateral = Prism.triangle(SIDE, HEIGHT, { position: Vector2.ZERO });
  readonly rightAngled = Prism.triangle(200, 100);
  readonly slab = Prism.slab(200, 100);

  /** Light of one color, or white light whose colors run together. */
  readonly raysProperty = new Property<readonly LightSegment[]>([]);
  /** White light whose colors have parted. */
  readonly spectrumProperty = new Property<readonly Beam[]>([]);

  private readonly prisms = [this.equilateral, this.rightAngled, this.slab];

  constructor() {
    super(600);
    const places = [this.lamp, ...this.prisms].flatMap((piece) => [
      piece.isOutProperty,
      piece.positionProperty,
      piece.angleProperty,
    ]);
    const settings = [this.isLightOnProperty, this.isWhiteProperty, this.wavelengthProperty, this.substanceProperty];
    Property.multilink([...places, ...settings], () => this.trace());
  }

  override reset(): void {
    super.reset();
    this.isWhiteProperty.reset();
    this.substanceProperty.reset();
    for (const piece of [this.lamp, ...this.prisms]) {
      piece.reset();
    }
  }

  private trace(): void {
    const { lamp } = this;
    const direction = Vector2.createPolar(1, toRadians(lamp.angleProperty.value));
    const source = new Ray2(lamp.place(new Vector2(PrismsModel.LAMP_REACH, 0)), direction);
    const bodies = this.prisms.filter((prism) => prism.isOutProperty.value).map((prism) => prism.toBody());
    const trace = (wavelengths: readonly number[], limits: TraceLimits) =>
      this.isLightOnProperty.value ? traceLight(source, wavelengths, bodies, this.substanceProperty.value, limits) : [];

    if (this.isWhiteProperty.value) {
      const { white, spectrum } = separateWhite(trace(WHITE_WAVELENGTHS, WHITE_LIMITS));
      this.raysProperty.value = white;
      this.spectrumProperty.value = spectrum;
    } else {
      this.raysProperty.value = trace([this.wavelengthProperty.value], ONE_COLOR_LIMITS).flatMap(({ rays }) => rays);
      this.spectrumProperty.value = [];
    }
  }
}

lumbrel.register('PrismsModel', PrismsModel);
export default PrismsModel;
