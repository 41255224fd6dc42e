// The drag handler of the earliest sliders, which differs from the scene graph's in nothing but its name.
import fennick from '#fennick/fennickNamespace';
import trell from '#trell/trell';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';

class FennickDragHandler extends SimpleDragHandler {}

fennick.register('FennickDragHandler', FennickDragHandler);
trell.register('FennickDragHandler', FennickDragHandler);
export default FennickDragHandler;
