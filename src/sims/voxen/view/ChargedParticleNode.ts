// A charge: a red ball with a plus, or a blue one with a minus.
import negativeImage from 'image!VOXEN/negative.svg';
import positiveImage from 'image!VOXEN/positive.svg';
import negativeString from 'string!VOXEN/negativeCharge';
import positiveString from 'string!VOXEN/positiveCharge';
import Vector2 from '#mox/Vector2';
import type Draggable from '#sims/common/drag/Draggable';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';
import type Stage from '#sims/voxen/view/Stage';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

class ChargedParticleNode extends Node {
  readonly draggable: Draggable<Vector2>;

  constructor({ charge, positionProperty }: ChargedParticle, stage: Stage) {
    super({ children: [ChargedParticleNode.createIcon(charge)] });
    // The stage gets the property itself, not its present value, so later changes such as those by
    // the model's `keepWithin` can reach the node.
    this.draggable = stage.place(this, charge > 0 ? positiveString : negativeString, positionProperty);
  }

  /**
   * Needs only the number, so a picture can be had without a particle in the model. Its middle
   * lies on the origin, which makes the node's translation the place of the point charge. Only the
   * sign counts: 1 and 5 look alike, and 0 would get the minus.
   */
  static createIcon(charge: number): Node {
    return new Image(charge > 0 ? positiveImage : negativeImage, { center: Vector2.ZERO });
  }
}

export default ChargedParticleNode;
