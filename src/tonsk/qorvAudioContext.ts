// The page's one audio context. It is made at the first call, so a page without sound has none.
import platform from '#qorv-core/platform';
import audioContextStateChangeMonitor from '#tonsk/audioContextStateChangeMonitor';
import createStubAudioContext from '#tonsk/createStubAudioContext';
import resumeAudio from '#tonsk/resumeAudio';
import tonsk from '#tonsk/tonsk';
import pageInput from '#vellar/input/pageInput';

/** Only the stub that stands in for missing web audio has `isStubbed`. */
export type QorvAudioContext = AudioContext & { readonly isStubbed?: true };

let sharedContext: QorvAudioContext | undefined;

function qorvAudioContext(): QorvAudioContext {
  sharedContext ??= createContext();
  return sharedContext;
}

function createContext(): AudioContext {
  const Context: typeof AudioContext | undefined =
    globalThis.AudioContext ?? Reflect.get(globalThis, 'webkitAudioContext');
  if (!Context || qorv.brolt.queryParameters?.forceStubbedAudioContext) {
    console.warn('warning: no support for Web Audio detected, using stubbed audio context');
    return createStubAudioContext();
  }
  const context = new Context();

  // A browser lets sound start only inside a gesture, not inside every kind, and may stop it again for a phone call.
  pageInput.userGestureEmitter.addListener(() => resumeAudio(context));

  if (platform.safari && !platform.mobileSafari) {
    audioContextStateChangeMonitor.addStateChangeListener(context, (state) => {
      if (state === 'interrupted') {
        console.warn('the audio context was interrupted, calling resume()');
        resumeAudio(context);
      }
    });
  }
  return context;
}

tonsk.register('qorvAudioContext', qorvAudioContext);
export default qorvAudioContext;
