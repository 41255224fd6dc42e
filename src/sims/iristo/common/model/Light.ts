// Light of one kind and strength. Strengths are amounts of light, so lights are scaled and added as such, and only then
// encoded as sRGB. Scaling the screen's bytes would make half the light look like a fifth.
import Color from '#vellar/util/Color';
import VisibleColor from '#vellar-qorv/VisibleColor';

/** White, one of the screen's pure primaries, or a wavelength in nanometers. */
export type LightKind = keyof typeof MIXTURES | number;

const MIXTURES = { white: [1, 1, 1], red: [1, 0, 0], green: [0, 1, 0], blue: [0, 0, 1] };

class Light {
  static readonly DARK = new Light('white', 0);

  /** White holds all wavelengths between these, in equal shares. */
  static readonly WAVELENGTHS = [400, 700] as const;

  readonly kind: LightKind;
  /** From 0 to 1. */
  readonly strength: number = 0;
  /** How it looks alone. */
  readonly color: Color;

  /** Of red, green and blue light. */
  private readonly amounts: readonly number[];

  constructor(kind: LightKind, strength = 1) {
    this.kind = kind;
    this.strength = strength;
    const mixture = typeof kind === 'number' ? decode(VisibleColor.wavelengthToColor(kind)) : MIXTURES[kind];
    this.amounts = mixture.map((amount) => amount * strength);
    this.color = encode(this.amounts);
  }

  /** How they look together. */
  static mix(lights: readonly Light[]): Color {
    return encode([0, 1, 2].map((channel) => lights.reduce((sum, { amounts }) => sum + amounts[channel], 0)));
  }
}

function decode({ red, green, blue }: Color): number[] {
  return [red, green, blue]
    .map((byte) => byte / 255)
    .map((level) => (level <= 0.04045 ? level / 12.92 : ((level + 0.055) / 1.055) ** 2.4));
}

function encode(amounts: readonly number[]): Color {
  const [red, green, blue] = amounts
    .map((amount) => (amount <= 0.0031308 ? 12.92 * amount : 1.055 * amount ** (1 / 2.4) - 0.055))
    .map((level) => Math.round(255 * level));
  return new Color(red, green, blue);
}

export default Light;
