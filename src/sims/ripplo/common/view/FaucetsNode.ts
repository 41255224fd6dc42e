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

// From the spout to the water. Two faucets that are close together stand lower, or the drops of the upper one would fall
// onto the lower one, which needs this height.
const MOST_FALL = 64;
const FAUCET_HEIGHT = 41;

// A drop ends as soon as its tip is in the water.
const TIP = 7;

// Drops are drawn in front. So that one does not cover its spout, it swells over this much of its fall: half the height of
// its picture.
const SWELLING = 12;

// The pipe is long enough to come from outside the widest window.
const FAUCET = { scale: 0.22, horizontalPipeLength: 3000, verticalPipeLength: 10 };

class FaucetsNode extends DevicesNode {
  private readonly scene: WaterScene;
  private readonly dropImages: WaterDropImage[] = [];

  constructor(scene: WaterScene) {
    super(scene, {
      name: faucetString,
      createPicture: () => FaucetsNode.createFaucet(FAUCET),
      buttonPlace: { x: -70, y: -25.5 },
      heightAt: (separation) => fallAt(scene, separation),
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
        const fall = fallAt(scene, drop.sourceSeparation);
        const height = TIP + ((fall - TIP) * drop.y) / WaterDrop.START_HEIGHT;
        image.setScaleMagnitude(Math.min(Math.sqrt(drop.amplitude), (fall - height) / SWELLING));
        image.centerX = 0;
        image.centerY = sourceY(scene, drop.sign, drop.sourceSeparation) - height;
      }
    }
  }
}

function fallAt(scene: WaterScene, separation: number): number {
  const distance = sourceY(scene, 1, separation) - sourceY(scene, -1, separation);
  return Math.min(MOST_FALL, distance - FAUCET_HEIGHT);
}

export default FaucetsNode;
