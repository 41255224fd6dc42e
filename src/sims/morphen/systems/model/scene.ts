// Where the machines stand, in the units of the screen's layout, with y down. The pictures are drawn to fit.
import Vector2 from '#mox/Vector2';

const scene = {
  floorY: 396,
  /** For the fall of the water. */
  unitsPerMeter: 120,

  /** The floor under the bicycle's crank. */
  bicycle: new Vector2(200, 396),
  rearHub: new Vector2(285, 326),
  rearPulleyRadius: 22,

  /** The floor under the kettle. */
  stove: new Vector2(190, 396),
  kettleSpout: new Vector2(306, 180),
  /** Where the steam meets the paddles. */
  jetEnd: new Vector2(480, 158),

  faucetSpout: new Vector2(416, 116),

  hub: new Vector2(490, 236),
  pulleyRadius: 30,
  /** In the generator's window. */
  rotor: new Vector2(612, 342),
  /** Where the generator's cable meets the lamp's. */
  plug: new Vector2(730, 378),

  /** The floor under the lamp. */
  lamp: new Vector2(860, 396),
  bulbBase: new Vector2(860, 306),
  bulbCenter: new Vector2(860, 228),
} as const;

export default scene;
