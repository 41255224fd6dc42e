// The faucets over the water, and their falling drops.
import faucetString from 'string!RIPPLO/faucet';
import Property from '#pulvo/Property';
import WaterDrop from '#sims/ripplo/common/model/WaterDrop';
import type WaterScene from '#sims/ripplo/common/model/WaterScene';
import DevicesNode from '#sims/ripplo/common/view/DevicesNode';
import sourceY from '#sims/ripplo/common/view/sourceY';
import WaterDropImage from '#sims/ripplo/common/view/WaterDropImage';
import type Node from '#vellar/nodes/Node';
import FaucetNode, { type FaucetNodeOptions } from '#vellar-qorv/FaucetNode';

// From the spout to the water, where a drop ends as soon as its tip is in. With higher faucets, or larger ones, the drops
// of the upper one fall onto the lower one when the two are at their closest.
const FALL = 29;
const TIP = 7;

// Drops are drawn in front. So that one does not cover its spout, it swells over this much of its fall: half the height of
// its picture.
const SWELLING = 12;

// The pipe is long enough to come from outside the widest window.
const FAUCET = { scale: 0.22, horizontalPipeLength: 3000, verticalPipeLength: 10, y: -FALL };

class FaucetsNode extends DevicesNode {
  private readonly scene: WaterScene;
  private readonly dropImages: WaterDropImage[] = [];

  constructor(scene: WaterScene) {
    super(scene, {
      name: faucetString,
      createPicture: () => FaucetsNode.createFaucet(FAUCET),
      buttonPlace: { x: -70, y: -FALL - 25.5 },
    });
    this.scene = scene;
    scene.dropsChangedEmitter.addListener(() => this.updateDrops());
  }

  /** A mere picture, without a knob. */
  static createFaucet(options?: FaucetNodeOptions): Node {
    const faucet = new FaucetNode(1, new Property(0), new Property(true), {
      interactiveProperty: new Property(false),
      ...options,
    });
    return faucet.mutate({ pickable: false, accessibleVisible: false });
  }

  private updateDrops(): void {
    const { scene, dropImages } = this;
    while (dropImages.length < scene.waterDrops.length) {
      const image = new WaterDropImage();
      dropImages.push(image);
      this.addChild(image);
    }
    for (const [index, image] of dropImages.entries()) {
      const drop = scene.waterDrops[index] ?? null;
      image.waterDrop = drop;
      image.visible = drop !== null && drop.amplitude > 0 && drop.y < WaterDrop.START_HEIGHT;
      if (image.visible) {
        const height = TIP + ((FALL - TIP) * drop.y) / WaterDrop.START_HEIGHT;
        image.setScaleMagnitude(Math.min(Math.sqrt(drop.amplitude), (FALL - height) / SWELLING));
        image.centerX = 0;
        image.centerY = sourceY(scene, drop.sign, drop.sourceSeparation) - height;
      }
    }
  }
}

export default FaucetsNode;
