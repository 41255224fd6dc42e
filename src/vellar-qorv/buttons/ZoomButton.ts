// A push button with a magnifying glass, which holds a plus or a minus sign.

import Fennick from '#fennick/Fennick';
import Dimension2 from '#mox/Dimension2';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import type { PaintValue } from '#vellar/util/PaintDef';
import nameByDefault from '#vellar-qorv/buttons/nameByDefault';
import MinusNode from '#vellar-qorv/MinusNode';
import PlusNode from '#vellar-qorv/PlusNode';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ZoomButtonOptions extends Omit<RectangularPushButtonOptions, 'content'> {
  /** False zooms out. */
  in?: boolean;
  /** Of the lens. The button's size follows from it. */
  radius?: number;
  magnifyingGlassFill?: PaintValue;
  /**
   * Colors the handle as well as the rim.
   */
  magnifyingGlassStroke?: PaintValue;
}

const { zoomIn, zoomOut } = VellarQorvA11yStrings;

class ZoomButton extends RectangularPushButton {
  constructor(options: ZoomButtonOptions = {}) {
    const {
      in: isIn = true,
      radius = 15,
      magnifyingGlassFill: fill = 'white',
      magnifyingGlassStroke: stroke = 'black',
      fennick = Fennick.required,
    } = options;

    // The rim is stroked half inside and half outside the circle. With a radius of 15 it is 3.75
    // wide, and its outer edge lies 16.875 from the center.
    const rimWidth = 0.25 * radius;
    const lens = new Circle(radius, { fill, stroke, lineWidth: rimWidth, fennick: fennick.createFennick('glassNode') });
    // The handle runs along the diagonal, so one number serves as both x and y. It starts on the
    // rim's outer edge, at 16.875 * 0.707 = 11.93, and ends at 20.36. Its round cap reaches back
    // under the rim, which is why the lens is drawn after it.
    const start = (radius + rimWidth / 2) * Math.SQRT1_2;
    const end = (Math.SQRT1_2 + 0.65) * radius;
    const handle = new Line(start, start, end, end, { stroke, lineWidth: 0.4 * radius, lineCap: 'round' });
    // For a radius of 15 the sign is 19.5 wide and 5 thick, which fits inside the rim's inner
    // diameter of 26.25.
    const sign = new (isIn ? PlusNode : MinusNode)({
      size: new Dimension2(1.3 * radius, radius / 3),
      center: lens.center,
      fennick: fennick.createFennick('signNode'),
    });

    // The default name comes after the options, yet replaces no name, as it is empty when they
    // have one. Placed before them, it would be lost to an `innerContent` that is present but
    // undefined.
    super({
      baseColor: QorvColorScheme.BUTTON_YELLOW,
      ...options,
      ...nameByDefault((isIn ? zoomIn : zoomOut).value, options),
      content: new Node({ children: [handle, lens, sign] }),
    });
  }
}

vellarQorv.register('ZoomButton', ZoomButton);
export default ZoomButton;
