// A photon as a short train of waves along the x axis, centered on the origin.
import Shape from '#quask/Shape';
import type { Light } from '#sims/photra/photon-absorption/model/lights';
import lightLooks from '#sims/photra/photon-absorption/view/lightLooks';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const HALF_LENGTH = 48;

// The night of the window. It sets the wave off from a glow, an atom or a bond of the wave's own color.
const EDGE_COLOR = '#080b20';

class WavePacketNode extends Node {
  constructor(light: Light, amplitude = 20) {
    const { color, drawnWavelength } = lightLooks[light];
    const shape = new Shape();
    for (let x = -HALF_LENGTH; x <= HALF_LENGTH; x += drawnWavelength / 16) {
      const envelope = Math.cos((Math.PI * x) / (2 * HALF_LENGTH));
      shape.lineTo(x, amplitude * envelope * Math.sin((2 * Math.PI * x) / drawnWavelength));
    }
    const style = { stroke: color, lineCap: 'round', lineJoin: 'round', boundsMethod: 'safePadding' } as const;
    super({
      children: [
        new Path(shape, { ...style, stroke: EDGE_COLOR, lineWidth: 8, opacity: 0.7 }),
        new Path(shape, { ...style, lineWidth: 3.5 }),
      ],
    });
  }
}

export default WavePacketNode;
