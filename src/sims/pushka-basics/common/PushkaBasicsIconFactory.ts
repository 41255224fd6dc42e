// Small pictures for controls.
import speedString from 'string!PUSHKA_BASICS/speed';
import Fennick from '#fennick/Fennick';
import NumberProperty from '#pulvo/NumberProperty';
import MotionConstants from '#sims/pushka-basics/motion/MotionConstants';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import GaugeNode from '#vellar-qorv/GaugeNode';

/**
 * Makes a small speedometer from the same kind of gauge that shows a real speed, but with a number
 * of its own that stays at 0, so the needle rests at the start of the scale.
 */
const PushkaBasicsIconFactory = {
  speedometerIcon(fennick: Fennick = Fennick.optional): GaugeNode {
    // Ends at the greatest speed of the motion constants, so the scale follows a change there.
    const range = { min: 0, max: MotionConstants.MAX_SPEED };
    return new GaugeNode(new NumberProperty(0), speedString, range, {
      scale: 0.2,
      fennick: fennick.createFennick('speedometerIcon'),
    });
  },
};

pushkaBasics.register('PushkaBasicsIconFactory', PushkaBasicsIconFactory);
export default PushkaBasicsIconFactory;
