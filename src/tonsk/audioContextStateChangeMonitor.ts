// Tells any number of listeners when an audio context starts or stops running. It takes over the context's
// `onstatechange`.
import ListenerList from '#pulvo/ListenerList';
import tonsk from '#tonsk/tonsk';

export type StateChangeListener = (state: AudioContextState) => void;

/**
 * Weak keys let a context that is no longer used be collected together with its list.
 */
const listenersByContext = new WeakMap<AudioContext, ListenerList<[AudioContextState]>>();

const audioContextStateChangeMonitor = {
  addStateChangeListener(context: AudioContext, listener: StateChangeListener): void {
    // Only the first listener of a context starts the watch. A second `watch` would replace the
    // list, and the earlier listeners would hear nothing more.
    (listenersByContext.get(context) ?? watch(context)).add(listener);
  },

  removeStateChangeListener(context: AudioContext, listener: StateChangeListener): void {
    // A context that was never watched has no list, and none is made here.
    listenersByContext.get(context)?.remove(listener);
  },

  hasListener(context: AudioContext, listener: StateChangeListener): boolean {
    return listenersByContext.get(context)?.has(listener) ?? false;
  },
};

function watch(context: AudioContext): ListenerList<[AudioContextState]> {
  const listeners = new ListenerList<[AudioContextState]>();
  listenersByContext.set(context, listeners);
  // The state is read when the event fires, so listeners get the new one. Other code that sets
  // `onstatechange` later would silence them all.
  context.onstatechange = () => listeners.emit(context.state);
  return listeners;
}

tonsk.register('audioContextStateChangeMonitor', audioContextStateChangeMonitor);
export default audioContextStateChangeMonitor;
