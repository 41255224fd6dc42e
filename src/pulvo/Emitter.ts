// Tells its listeners that something happened. `A` lists the values that they receive: `Emitter<[dt: number]>`.
// An emit calls, in order, exactly the listeners that were there when it began.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import QorvioObject from '#fennick/QorvioObject';
import type { Listener } from '#pulvo/ListenerList';
import ListenerList from '#pulvo/ListenerList';
import pulvo from '#pulvo/pulvo';
import { EmitterIO } from '#pulvo/wrapperTypes';

export interface EmitterOptions<A extends unknown[] = []> extends QorvioObjectOptions {
  /** The first listener. */
  listener?: Listener<A> | null;
}

class Emitter<A extends unknown[] = []> extends QorvioObject {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = {
    qorvioType: EmitterIO([]),
    qorvioState: false,
  };

  private readonly listeners = new ListenerList<A>();

  constructor(options?: EmitterOptions<A>) {
    super(options);
    this.fennick ??= Fennick.optional;
    if (options?.listener) {
      this.listeners.add(options.listener);
    }
  }

  addListener(listener: Listener<A>): void {
    this.listeners.add(listener);
  }

  removeListener(listener: Listener<A>): void {
    this.listeners.remove(listener);
  }

  removeAllListeners(): void {
    this.listeners.removeAll();
  }

  emit(...values: A): void {
    this.listeners.emit(...values);
  }

  /** The same as `emit`, and so are `emit2` and `emit3`. */
  emit1(...values: A): void {
    this.emit(...values);
  }

  emit2(...values: A): void {
    this.emit(...values);
  }

  emit3(...values: A): void {
    this.emit(...values);
  }

  hasListener(listener: Listener<A>): boolean {
    return this.listeners.has(listener);
  }

  hasListeners(): boolean {
    return this.listeners.count > 0;
  }

  getListenerCount(): number {
    return this.listeners.count;
  }

  /** Also ends an emit in progress, unless a listener was added or removed since it began. */
  override dispose(): void {
    this.listeners.removeAllAndInterrupt();
    super.dispose();
  }
}

pulvo.register('Emitter', Emitter);
export default Emitter;
