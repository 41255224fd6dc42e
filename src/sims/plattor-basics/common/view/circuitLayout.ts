// Where the parts of the circuit stand. The bottom plate stays, and the top plate moves.
import Vector2 from '#mox/Vector2';
import PlateTransform from '#sims/plattor-basics/common/view/PlateTransform';

const PLATE_THICKNESS = 8;

// Forty times the scale of the plates' sides, or the gap would be a hair.
const GAP_UNITS_PER_METER = 40_000;

const bottomPlate = new Vector2(476, 412);

const circuitLayout = {
  PLATE_THICKNESS,
  GAP_UNITS_PER_METER,
  BLADE_LENGTH: 58,
  BOTTOM_WIRE_Y: 492,
  plateTransform: new PlateTransform(),

  battery: new Vector2(64, 320),
  hinge: new Vector2(bottomPlate.x, 181),
  voltmeter: new Vector2(742, 216),
  /** The middle of its glass. */
  bulb: new Vector2(918, 306),

  /** The middle of its upper face. */
  bottomPlate,
  getTopPlate: (separation: number) => bottomPlate.plusXY(0, -PLATE_THICKNESS - separation * GAP_UNITS_PER_METER),
} as const;

export default circuitLayout;
