// The slider of a burner, from ice to flame. It springs back when a pointer lets go of it, or when the focus leaves it.

import flameImage from 'image!MORPHEN/flame.png';
import iceImage from 'image!MORPHEN/ice.png';
import coolString from 'string!MORPHEN/cool';
import heatString from 'string!MORPHEN/heat';
import Bounds2 from '#mox/Bounds2';
import createSharpImage from '#sims/common/createSharpImage';
import QuantitySlider from '#sims/common/QuantitySlider';
import Readout from '#sims/common/Readout';
import SimPanel from '#sims/common/SimPanel';
import MRPHQueryParameters from '#sims/morphen/common/MRPHQueryParameters';
import colors from '#sims/morphen/common/view/colors';
import type Burner from '#sims/morphen/intro/model/Burner';
import introLayout from '#sims/morphen/intro/view/introLayout';
import Node from '#vellar/nodes/Node';
import LinearGradient from '#vellar/util/LinearGradient';

/**
 * Ties the power of one burner to a slider in a panel, with a readout and two icons above the
 * track. A drag writes to powerProperty, and the readout is bound to that same property. When a
 * pointer lets go or the focus leaves, springBack resets the property. The flag isHeldByPointer
 * carries the kind of input from startDrag to endDrag.
 */
const { look } = colors;

const WIDTH = 152;
const HEIGHT = 96;
const TRACK_LENGTH = 120;
const ICON_SCALE = 0.27;

class BurnerControl extends SimPanel {
  constructor({ id, powerProperty }: Burner) {
    const { min, max } = powerProperty.range;
    // With stickyBurners set, the expression ends before the reset, and the power stays where it
    // was left.
    const springBack = () => MRPHQueryParameters.stickyBurners || powerProperty.reset();
    let isHeldByPointer = false;

    const slider = new QuantitySlider(powerProperty, {
      spokenLabel: introLayout.names[id],
      look,
      length: TRACK_LENGTH,
      keyboardStep: 500,
      marks: [{ value: min, label: coolString }, { value: 0 }, { value: max, label: heatString }],
      trackFill: new LinearGradient(0, 0, TRACK_LENGTH, 0)
        .addColorStop(0, '#2f9df0')
        .addColorStop(0.5, '#d3dce8')
        .addColorStop(1, '#f5541f'),
      startDrag: (event) => {
        // A key press does not count as a pointer's hold, so the end of a keyboard step leaves the
        // power alone until blur. Without this, a burner could not be kept on from the keyboard.
        isHeldByPointer = event !== undefined && event.type !== 'keydown';
      },
      blur: springBack,
      endDrag: () => isHeldByPointer && springBack(),
      x: (WIDTH - TRACK_LENGTH) / 2,
      y: 56,
    });

    const children = [
      createSharpImage(iceImage, { scale: ICON_SCALE, left: -3, y: 8 }),
      createSharpImage(flameImage, { scale: ICON_SCALE, right: WIDTH + 3, y: 8 }),
      new Readout(powerProperty, { look, align: 'center', x: WIDTH / 2, y: 27 }),
      slider,
    ];
    // The fixed bounds keep the panel's size independent of the icons, which stick out by 3 on
    // either side, and of the changing readout.
    super(new Node({ children, localBounds: new Bounds2(0, 0, WIDTH, HEIGHT) }), { look });
  }
}

export default BurnerControl;
