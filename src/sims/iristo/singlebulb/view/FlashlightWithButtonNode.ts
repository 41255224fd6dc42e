// The flashlight with its red switch. The origin is the middle of the lens.
import flashlightString from 'string!IRISTO/flashlight';
import type Fennick from '#fennick/Fennick';
import type Property from '#pulvo/Property';
import FlashlightNode from '#sims/iristo/common/view/FlashlightNode';
import iristo from '#sims/iristo/iristo';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface FlashlightWithButtonNodeOptions extends NodeOptions {
  lensColor?: PaintValue;
}

const BUTTON_RADIUS = 15;
/**
 * To the right of the picture's middle, away from the lens.
 */
const BUTTON_OFFSET = 15;

class FlashlightWithButtonNode extends Node {
  constructor(
    onProperty: Property<boolean>,
    fennick: Fennick,
    { lensColor = 'black', ...options }: FlashlightWithButtonNodeOptions = {},
  ) {
    const flashlight = new FlashlightNode(0, lensColor);
    const { picture } = flashlight;
    // Placed by the picture and not by the whole flashlight, whose bounds include the lens. The
    // picture's bounds can serve here as they are, because the flashlight is neither moved nor
    // turned within this node. The button needs its position before the touch area is converted
    // into its own frame.
    const button = new BooleanRoundStickyToggleButton(onProperty, {
      baseColor: 'red',
      radius: BUTTON_RADIUS,
      centerX: picture.centerX + BUTTON_OFFSET,
      centerY: picture.centerY,
      accessibleName: flashlightString,
      fennick: fennick.createFennick('button'),
    });

    // A finger anywhere on the flashlight means its switch.
    button.touchArea = button.parentToLocalBounds(picture.bounds);
    // The button comes second, to be drawn over the flashlight. The caller's options, without
    // lensColor, go to this node, so that x moves both together.
    super({ children: [flashlight, button], ...options });
  }
}

iristo.register('FlashlightWithButtonNode', FlashlightWithButtonNode);
export default FlashlightWithButtonNode;
