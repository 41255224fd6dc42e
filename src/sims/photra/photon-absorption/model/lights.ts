// The four kinds of light, in the order of their photons' energy. Wavelengths are in meters.
const WAVELENGTHS = { microwave: 1e-2, infrared: 5e-6, visible: 450e-9, ultraviolet: 300e-9 };

// hc, in eV·m.
const PLANCK_TIMES_LIGHT_SPEED = 1.239842e-6;

export type Light = keyof typeof WAVELENGTHS;

const all = Object.keys(WAVELENGTHS) as readonly Light[];

export default {
  all,
  wavelengthOf: (light: Light) => WAVELENGTHS[light],
  /** Of one photon, in eV. */
  energyOf: (light: Light) => PLANCK_TIMES_LIGHT_SPEED / WAVELENGTHS[light],
};
