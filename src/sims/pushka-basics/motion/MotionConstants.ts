// What the model and the view of the pushed stack agree on.
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';

const MotionConstants = {
  /** In m/s. Here the pusher can no longer keep up. */
  MAX_SPEED: 20,
  MAX_FORCE: 400,
  MAX_FRICTION: 0.5,

  /** View units a meter. */
  POSITION_SCALE: 80,
  /** In the view: the ground, and the deck of the skateboard. */
  GROUND_Y: 360,
  DECK_Y: 334,
  /** Of the items, which are drawn at twice their size to stay sharp. */
  PICTURE_SCALE: 1 / 2,
} as const;

pushkaBasics.register('MotionConstants', MotionConstants);
export default MotionConstants;
