// Listeners by event name, for an object that announces several kinds of change. `M` maps each name to its values:
// `Events<{ change: []; moved: [x: number] }>`.
//
// A trigger calls the normal listeners, then the static ones, and none that was added after it began. The kinds differ
// in what a removal during the trigger does: a normal listener is still called, a static one is not.
import type { Listener } from '#pulvo/ListenerList';
import ListenerList from '#pulvo/ListenerList';
import pulvo from '#pulvo/pulvo';

class Channel<A extends unknown[]> {
  readonly normal = new ListenerList<A>();
  readonly static = new ListenerList<A>();
  readonly name: PropertyKey;
  readonly next: Channel<[]> | undefined;

  constructor(name: PropertyKey, next: Channel<[]> | undefined) {
    this.name = name;
    this.next = next;
  }
}

class Events<M extends { [K in keyof M]: unknown[] }> {
  /** One for each name that has had a listener. A chain: every segment has one name, and a map would weigh on it. */
  private _firstChannel: Channel<[]> | undefined = undefined;

  on<K extends keyof M>(name: K, listener: Listener<M[K]>): void {
    this.openChannel(name).normal.add(listener);
  }

  onStatic<K extends keyof M>(name: K, listener: Listener<M[K]>): void {
    this.openChannel(name).static.add(listener);
  }

  /** Returns the index that the listener had, or -1. */
  off<K extends keyof M>(name: K, listener: Listener<M[K]>): number {
    return this.findChannel(name)?.normal.remove(listener) ?? -1;
  }

  /** Returns the index that the listener had, or -1. */
  offStatic<K extends keyof M>(name: K, listener: Listener<M[K]>): number {
    return this.findChannel(name)?.static.remove(listener) ?? -1;
  }

  hasListener<K extends keyof M>(name: K, listener: Listener<M[K]>): boolean {
    return this.findChannel(name)?.normal.has(listener) ?? false;
  }

  hasStaticListener<K extends keyof M>(name: K, listener: Listener<M[K]>): boolean {
    return this.findChannel(name)?.static.has(listener) ?? false;
  }

  trigger<K extends keyof M>(name: K, ...values: M[K]): void {
    const channel = this.findChannel(name);
    if (channel === undefined) {
      return;
    }
    const staticListeners = channel.static.snapshot();
    channel.normal.emit(...values);
    for (let i = 0; i < staticListeners.length; i++) {
      if (channel.static.retains(staticListeners, i)) {
        const listener = staticListeners[i];
        listener(...values);
      }
    }
  }

  /** The same as `trigger`, and so are `trigger1` and `trigger2`. */
  trigger0<K extends keyof M>(name: K, ...values: M[K]): void {
    this.trigger(name, ...values);
  }

  trigger1<K extends keyof M>(name: K, ...values: M[K]): void {
    this.trigger(name, ...values);
  }

  trigger2<K extends keyof M>(name: K, ...values: M[K]): void {
    this.trigger(name, ...values);
  }

  removeAllEventListeners(): void {
    for (let channel = this._firstChannel; channel !== undefined; channel = channel.next) {
      channel.normal.removeAll();
      channel.static.removeAll();
    }
  }

  /** Removes all listeners. The object stays usable. */
  dispose(): void {
    this.removeAllEventListeners();
  }

  private findChannel<K extends keyof M>(name: K): Channel<M[K]> | undefined {
    let channel = this._firstChannel;
    while (channel !== undefined && channel.name !== name) {
      channel = channel.next;
    }
    return channel as Channel<M[K]> | undefined;
  }

  private openChannel<K extends keyof M>(name: K): Channel<M[K]> {
    if (this.findChannel(name) === undefined) {
      this._firstChannel = new Channel(name, this._firstChannel);
    }
    return this.findChannel(name)!;
  }
}

pulvo.register('Events', Events);
export default Events;
