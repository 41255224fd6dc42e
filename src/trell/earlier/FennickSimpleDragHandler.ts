// A drag handler that takes a numbered placeholder when it is given no instance id.
import Fennick from '#fennick/Fennick';
import fennick from '#fennick/fennickNamespace';
import FennickDragHandler from '#trell/earlier/FennickDragHandler';
import type { SimpleDragHandlerOptions } from '#vellar/input/SimpleDragHandler';

class FennickSimpleDragHandler extends FennickDragHandler {
  constructor(options?: SimpleDragHandlerOptions) {
    super({ fennick: Fennick.fennickRequired(), ...options });
  }
}

fennick.register('FennickSimpleDragHandler', FennickSimpleDragHandler);
export default FennickSimpleDragHandler;
