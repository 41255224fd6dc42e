// Changes a gain without a click.
import soundConstants from '#tonsk/soundConstants';
import tonsk from '#tonsk/tonsk';

/** Goes straight from the present gain to the target, in place of whatever was scheduled. */
function rampTo(node: GainNode, target: number, seconds: number = soundConstants.LINEAR_GAIN_CHANGE_TIME): void {
  const { gain } = node;
  const now = node.context.currentTime;
  const present = gain.value;
  gain.cancelScheduledValues(now);

  // A ramp starts at the event before it, however long ago that was: without this one, the gain would jump.
  gain.setValueAtTime(present, now);
  gain.linearRampToValueAtTime(target, now + seconds);
}

tonsk.register('rampTo', rampTo);
export default rampTo;
