// The constants of nature and the measures of the bench. Lengths are in the bench's unit, which each screen chooses.
import Range from '#mox/Range';
import quadrix from '#sims/quadrix/quadrix';

const QDRXConstants = {
  /** N·m²/kg² */
  G: 6.67384e-11,
  /** N·m²/C² */
  k: 8.987551e9,
  coulombsPerAtomicUnit: 1.6021766208e-19,

  /** Of a sphere's center. */
  LEFT_OBJECT_BOUNDARY: -5,
  RIGHT_OBJECT_BOUNDARY: 5,
  /** Between the surfaces. */
  MIN_SEPARATION_BETWEEN_OBJECTS: 0.1,
  CONSTANT_RADIUS: 0.5,

  /** kg/m³ */
  MASS_DENSITY: 150,
  /** kg */
  MASS_RANGE: new Range(1, 1000),
} as const;

quadrix.register('QDRXConstants', QDRXConstants);
export default QDRXConstants;
