// The light on its way from a flashlight to the eye: a queue of slices, of which each step adds one at the lens and
// takes one away at the eye. So a change travels, and is seen only when it arrives.
//
// Photons ride in the slices, and only illustrate. The eye never counts them, or the color would flicker.
import type Random from '#mox/Random';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import IristoConstants from '#sims/iristo/common/IristoConstants';
import Light, { type LightKind } from '#sims/iristo/common/model/Light';

export type RandomSource = Pick<Random, 'nextDouble'>;

export interface Photon {
  /** Null for an empty place. */
  kind: LightKind | null;
  /** From −1 at one edge of the beam to 1 at the other. */
  across: number;
  /** From 0 at the back of its slice to 1 at the front. */
  along: number;
}

export interface Slice {
  light: Light;
  readonly photons: readonly Photon[];
}

const STEP_SECONDS = 1 / 120;

// At full strength.
const PHOTONS_PER_SLICE = 2;

class Beam {
  static readonly STEP_SECONDS = STEP_SECONDS;
  static readonly SLICE_LENGTH = -IristoConstants.X_VELOCITY * STEP_SECONDS;

  /** What the flashlight gives now. */
  readonly sourceProperty: ReadOnlyProperty<Light>;
  readonly arrivingProperty = new Property(Light.DARK);
  readonly length: number = 0;
  /** In which the flashlight stands, seen from the eye: radians, clockwise from the right. */
  readonly direction: number = 0;
  /** From the lens to the eye. */
  readonly slices: Slice[];

  private readonly random: RandomSource;

  constructor(sourceProperty: ReadOnlyProperty<Light>, length: number, direction: number, random: RandomSource) {
    this.sourceProperty = sourceProperty;
    this.length = length;
    this.direction = direction;
    this.random = random;
    this.slices = Array.from({ length: Math.round(length / Beam.SLICE_LENGTH) }, () => ({
      light: Light.DARK,
      photons: Array.from({ length: PHOTONS_PER_SLICE }, () => ({ kind: null, across: 0, along: 0 })),
    }));
  }

  advance(): void {
    const { slices } = this;
    slices.unshift(slices.pop()!);
    this.emitInto(slices[0]);
    this.arrivingProperty.value = slices[slices.length - 1].light;
  }

  /** As if the flashlight had always been as it is now. */
  fill(): void {
    for (const slice of this.slices) {
      this.emitInto(slice);
    }
    this.arrivingProperty.value = this.sourceProperty.value;
  }

  private emitInto(slice: Slice): void {
    const { random } = this;
    const light = this.sourceProperty.value;
    slice.light = light;
    for (const photon of slice.photons) {
      if (random.nextDouble() < light.strength) {
        photon.kind = light.kind === 'white' ? drawWavelength(random) : light.kind;
        photon.across = 2 * random.nextDouble() - 1;
        photon.along = random.nextDouble();
      } else {
        photon.kind = null;
      }
    }
  }
}

function drawWavelength(random: RandomSource): number {
  const [shortest, longest] = Light.WAVELENGTHS;
  return Math.round(shortest + random.nextDouble() * (longest - shortest));
}

export default Beam;
