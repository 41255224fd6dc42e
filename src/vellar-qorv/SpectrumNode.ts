// A strip of the visible spectrum, with the shorter wavelengths (in nanometres) at the left.
import Bounds2 from '#mox/Bounds2';
import { linear } from '#mox/scalars';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import VisibleColor from '#vellar-qorv/VisibleColor';
import vellarQorv from '#vellar-qorv/vellarQorv';

class SpectrumNode extends Node {
  constructor(width: number, height: number, minWavelength: number, maxWavelength: number, opacity = 1) {
    super();
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    const context = canvas.getContext('2d')!;
    for (let x = 0; x < width; x++) {
      const color = VisibleColor.wavelengthToColor(linear(0, width, minWavelength, maxWavelength, x));
      context.fillStyle = color.setAlpha(opacity).toCSS();
      context.fillRect(x, 0, 1, height);
    }
    this.addChild(new Image(canvas));
    this.localBounds = new Bounds2(0, 0, width, height);
  }
}

vellarQorv.register('SpectrumNode', SpectrumNode);
export default SpectrumNode;
