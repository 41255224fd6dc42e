// An emitter that should be given an instance id, and takes a numbered placeholder when it is not. It belongs to the
// namespace `fennick`, but stands here because that library lies below `Emitter`.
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

  constructor(options?: FennickEmitterOptions) {
    const placeholder = Fennick.fennickRequired();
    super({ fennick: options?.fennick ?? placeholder, qorvioType: TFennickEmitter(options?.qorvioArgumentTypes) });
    this.qorvioEmitData = options?.qorvioEmitData ?? true;
  }
}

fennick.register('FennickEmitter', FennickEmitter);
export default FennickEmitter;
