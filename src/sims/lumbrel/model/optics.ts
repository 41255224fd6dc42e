// What light does at a boundary. Wavelengths are in nanometers, and are those in vacuum unless said otherwise. All light
// is polarized at right angles to the screen, and nothing absorbs it.
//
//   n₁ sin θ₁ = n₂ sin θ₂        r = (n₁ cos θ₁ − n₂ cos θ₂) / (n₁ cos θ₁ + n₂ cos θ₂)
//
// The share r² of the power is reflected, and the rest passes. From sin θ₂ = 1 on, cos θ₂ is i·√(sin²θ₂ − 1): all is
// reflected, and r only shifts the phase.

export interface Crossing {
  /** The size of r, and its angle in the complex plane. */
  reflectedAmplitude: number;
  reflectedPhase: number;
  /** Of the angle of refraction; null in total reflection. */
  cosRefracted: number | null;
}

const optics = {
  /** In meters a second, which is also nanometers times gigahertz. */
  SPEED_OF_LIGHT: 299792458,

  /** The yellow line of sodium, for which tables give the index of refraction. */
  STANDARD_WAVELENGTH: 589,
  MIN_WAVELENGTH: 400,
  MAX_WAVELENGTH: 700,

  /** How far a ray that meets nothing is followed, in view units: out of the widest window. */
  FAR: 3000,

  /** How far two wavelengths part, as a share of how far all of them do. It is the same for every substance. */
  dispersionShare(shorter: number, longer: number): number {
    const { MIN_WAVELENGTH, MAX_WAVELENGTH } = optics;
    return (shorter ** -2 - longer ** -2) / (MIN_WAVELENGTH ** -2 - MAX_WAVELENGTH ** -2);
  },

  cross(n1: number, n2: number, cosIncident: number): Crossing {
    const cosSquared = 1 - (n1 / n2) ** 2 * (1 - cosIncident ** 2);
    const cos = Math.sqrt(Math.abs(cosSquared));
    const before = n1 * cosIncident;
    const behind = n2 * cos;
    if (cosSquared <= 0) {
      return { reflectedAmplitude: 1, reflectedPhase: -2 * Math.atan2(behind, before), cosRefracted: null };
    }
    const r = (before - behind) / (before + behind);
    return { reflectedAmplitude: Math.abs(r), reflectedPhase: r < 0 ? Math.PI : 0, cosRefracted: cos };
  },
} as const;

export default optics;
