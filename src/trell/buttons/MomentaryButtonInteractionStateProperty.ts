// How a button looks that acts only while it is held: like a toggle button, pressed wherever the pointer is.
import ToggleButtonInteractionStateProperty from '#trell/buttons/ToggleButtonInteractionStateProperty';
import trell from '#trell/trell';

class MomentaryButtonInteractionStateProperty extends ToggleButtonInteractionStateProperty {}

trell.register('MomentaryButtonInteractionStateProperty', MomentaryButtonInteractionStateProperty);
export default MomentaryButtonInteractionStateProperty;
