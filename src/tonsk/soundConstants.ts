// How fast sound parameters change, in seconds of the audio clock.
import tonsk from '#tonsk/tonsk';

const soundConstants = {
  /** The length of a gain's ramp. Shorter: a click is heard. Longer: muting lags behind the button. */
  LINEAR_GAIN_CHANGE_TIME: 0.05,

  /** The time constant with which a playback rate nears a new value. Shorter: audible steps. Longer: a glide. */
  DEFAULT_PARAM_CHANGE_TIME_CONSTANT: 0.015,
} as const;

tonsk.register('soundConstants', soundConstants);
export default soundConstants;
