// A small faucet, speaker and laser, for the choice of the scene.

import speakerImage from 'image!RIPPLO/speakerMiddle.svg';
import Property from '#pulvo/Property';
import FaucetsNode from '#sims/ripplo/common/view/FaucetsNode';
import LightWaveGeneratorNode from '#sims/ripplo/common/view/LightWaveGeneratorNode';
import ripplo from '#sims/ripplo/ripplo';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';

/**
 * Makes the three pictures and brings each to a fixed width or height. The field initializers run
 * before the constructor's body, so the icons exist by the time it measures and scales them.
 */
class RipploSceneIcons {
  readonly waterIcon: Node = FaucetsNode.createFaucet().rasterized();
  readonly soundIcon: Node = new Image(speakerImage);
  /**
   * This property belongs to no scene, so the icon stays off when the real laser is switched on.
   */
  readonly lightIcon: Node = new LaserPointerNode(new Property(false), LightWaveGeneratorNode.DEFAULT_OPTIONS);

  constructor() {
    // The wanted width over the present one is the factor: 40.6 would give 0.5.
    this.waterIcon.scale(20.3 / this.waterIcon.width);
    this.soundIcon.scale(29 / this.soundIcon.height);
    this.lightIcon.scale(29 / this.lightIcon.width);

    // The laser's button is only a picture here.
    this.lightIcon.mutate({ pickable: false, accessibleVisible: false });
  }
}

ripplo.register('RipploSceneIcons', RipploSceneIcons);
export default RipploSceneIcons;
