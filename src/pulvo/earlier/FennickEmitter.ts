// An emitter that tells two others when its listeners start and end. It should be given an instance id, and takes a
// numbered placeholder when it is not. It belongs to the namespace `fennick`, but that library lies below `Emitter`.
import Fennick from '#fennick/Fennick';
import fennick from '#fennick/fennickNamespace';
import type { WrapperType } from '#fennick/qorvioInherit';
import Emitter from '#pulvo/Emitter';
import { TFennickEmitter } from '#pulvo/wrapperTypes';

export interface FennickEmitterOptions {
  fennick?: Fennick;
  qorvioArgumentTypes?: readonly WrapperType[];
  /** Whether the emitted values are of interest to instrumentation tools. */
  qorvioEmitData?: boolean;
}

class FennickEmitter<A extends unknown[] = []> extends Emitter<A> {
  readonly qorvioEmitData: boolean;
  readonly callbacksStartedEmitter = new Emitter<A>();
  readonly callbacksEndedEmitter = new Emitter();

  constructor(options?: FennickEmitterOptions) {
    const placeholder = Fennick.fennickRequired();
    super({ fennick: options?.fennick ?? placeholder, qorvioType: TFennickEmitter(options?.qorvioArgumentTypes) });
    this.qorvioEmitData = options?.qorvioEmitData ?? true;
  }

  override emit(...values: A): void {
    this.callbacksStartedEmitter.emit(...values);
    super.emit(...values);
    this.callbacksEndedEmitter.emit();
  }

  /** Unlike `emit`, `emit1` and `emit2`, it tells only the listeners. */
  override emit3(...values: A): void {
    super.emit(...values);
  }
}

fennick.register('FennickEmitter', FennickEmitter);
export default FennickEmitter;
