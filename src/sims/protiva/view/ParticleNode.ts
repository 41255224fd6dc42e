// A shaded ball with the sign of its charge, centered on the origin.
import Vector2 from '#mox/Vector2';
import type { ParticleType } from '#nuklo/model/Particle';
import particleLooks from '#sims/protiva/view/particleLooks';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

class ParticleNode extends Node {
  constructor(type: ParticleType, options?: NodeOptions) {
    const { image, radius } = particleLooks[type];
    super({ children: [new Image(image, { scale: (2 * radius) / image.width, center: Vector2.ZERO })], ...options });
  }
}

export default ParticleNode;
