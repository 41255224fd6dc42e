// A flash that swells and fades where a body was.
import burstImage from 'image!ASTRUNE/burst.svg';
import Vector2 from '#mox/Vector2';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

/**
 * Plays a burst from start() until step() has added up SECONDS, then hides itself; while hidden,
 * step() does nothing.
 */
const SECONDS = 0.9;

class ExplosionNode extends Node {
  private age = 0;

  constructor() {
    super({ children: [new Image(burstImage, { center: Vector2.ZERO })], pickable: false, visible: false });
  }

  start(point: Vector2): void {
    this.age = 0;
    this.mutate({ translation: point, visible: true });
    // Sets the first size and opacity at once, instead of leaving those of the last burst.
    this.step(0);
  }

  step(dt: number): void {
    if (this.visible) {
      this.age += dt;
      const share = Math.min(1, this.age / SECONDS);
      // Growth slows while fading quickens: at a share of 0.25 the scale is 0.625 and the opacity
      // still 0.9375.
      this.setScaleMagnitude(0.25 + 0.75 * Math.sqrt(share));
      this.mutate({ opacity: 1 - share ** 2, visible: share < 1 });
    }
  }
}

export default ExplosionNode;
