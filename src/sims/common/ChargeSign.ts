// One charge among many, centered on the origin: a small red ball with a plus, or a blue one with a minus.
import negativeImage from 'image!COMMON/negativeCharge.svg';
import positiveImage from 'image!COMMON/positiveCharge.svg';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

export interface ChargeSignOptions extends Omit<NodeOptions, 'children'> {
  radius?: number;
}

const PICTURE_RADIUS = 10;

class ChargeSign extends Node {
  constructor(sign: '+' | '-', { radius = 9, ...options }: ChargeSignOptions = {}) {
    const picture = sign === '+' ? positiveImage : negativeImage;
    const ball = new Image(picture, { scale: radius / PICTURE_RADIUS, x: -radius, y: -radius });
    super({ pickable: false, ...options, children: [ball] });
  }
}

export default ChargeSign;
