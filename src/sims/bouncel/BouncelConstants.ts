// What model and view share. Lengths are in meters, and heights count from the floor.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import bouncel from '#sims/bouncel/bouncel';
import palette from '#sims/common/palette';

const BouncelConstants = {
  BEAM_HEIGHT: 2,
  /** The top of a hanging mass's hook is so far above the end of its spring. */
  HOOK_CENTER: 0.01,
  /** The displacement at which the coils touch. */
  CLOSED_DISPLACEMENT: 0.35,

  TRANSFORM: ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, new Vector2(0, 550), 260),
  PANEL_FILL: palette.light.panel,
} as const;

bouncel.register('BouncelConstants', BouncelConstants);
export default BouncelConstants;
