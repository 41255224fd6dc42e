// The emitter that carries what a button does, described to instrumentation tools as an event that the user caused.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import Emitter from '#pulvo/Emitter';
import trell from '#trell/trell';

/** Its id is the child `name` of the button's. */
function createUserEmitter(
  name: string,
  qorvioDocumentation: string,
  listener: (() => void) | null | undefined,
  { fennick = Fennick.required, qorvioReadOnly }: QorvioObjectOptions = {},
): Emitter {
  return new Emitter({
    listener,
    fennick: fennick.createFennick(name),
    qorvioDocumentation,
    qorvioEventType: 'user',
    qorvioReadOnly,
  });
}

trell.register('createUserEmitter', createUserEmitter);
export default createUserEmitter;
