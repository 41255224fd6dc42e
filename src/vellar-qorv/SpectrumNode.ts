// A strip of the visible spectrum, with the shorter wavelengths (in nanometers) at the left. It is one gradient, so it
// is smooth at any scale and has no picture to wait for.

import { linear } from '#mox/scalars';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';
import VisibleColor from '#vellar-qorv/VisibleColor';
import vellarQorv from '#vellar-qorv/vellarQorv';

// Fewer: the narrow bands of cyan and yellow lose their color. More: nobody sees a difference.
const STEP_COUNT = 100;

class SpectrumNode extends Node {
  constructor(width: number, height: number, minWavelength: number, maxWavelength: number, opacity = 1) {
    const fill = SpectrumNode.createFill(width, minWavelength, maxWavelength, opacity);
    super({ children: [new Rectangle(0, 0, width, height, { fill })] });
  }

  /** The gradient alone, from x = 0 to the width. */
  static createFill(width: number, minWavelength: number, maxWavelength: number, opacity = 1): LinearGradient {
    const fill = new LinearGradient(0, 0, width, 0);
    for (let step = 0; step <= STEP_COUNT; step++) {
      const color = VisibleColor.wavelengthToColor(linear(0, STEP_COUNT, minWavelength, maxWavelength, step));
      fill.addColorStop(step / STEP_COUNT, color.setAlpha(opacity));
    }
    return fill;
  }
}

vellarQorv.register('SpectrumNode', SpectrumNode);
export default SpectrumNode;
