// Asks the browser to let an audio context run.
import tonsk from '#tonsk/tonsk';

/** A refusal is no error: the user's next gesture asks again. */
function resumeAudio(context: AudioContext): void {
  if (context.state !== 'running') {
    context.resume().catch(() => {});
  }
}

tonsk.register('resumeAudio', resumeAudio);
export default resumeAudio;
