// An electron around the origin: a small blue ball with a white minus sign.

import Dimension2 from '#mox/Dimension2';
import Vector2 from '#mox/Vector2';
import Circle from '#vellar/nodes/Circle';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import RadialGradient from '#vellar/util/RadialGradient';
import MinusNode from '#vellar-qorv/MinusNode';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ElectronChargeNodeOptions extends Omit<NodeOptions, 'children'> {
  sphereOpacity?: number;
  minusSignOpacity?: number;
}

const RADIUS = 10;
const SIGN_SIZE = new Dimension2(11, 2);

// A circuit shows hundreds of electrons, so they share one gradient.
const FILL = new RadialGradient(2, -3, 2, 2, -3, 7)
  .addColorStop(0, '#4fcfff')
  .addColorStop(0.5, '#2cbef5')
  .addColorStop(1, '#00a9e8');

class ElectronChargeNode extends Node {
  constructor({ sphereOpacity = 1, minusSignOpacity = 1, ...options }: ElectronChargeNodeOptions = {}) {
    const sphere = new Circle(RADIUS, { fill: FILL, opacity: sphereOpacity });
    const sign = new MinusNode({ size: SIGN_SIZE, fill: 'white', opacity: minusSignOpacity, center: Vector2.ZERO });
    super({ ...options, children: [sphere, sign] });
  }
}

vellarQorv.register('ElectronChargeNode', ElectronChargeNode);
export default ElectronChargeNode;
