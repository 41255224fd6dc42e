// A picture that swells out of the origin and fades: a flash, or a puff of smoke. The view steps it by frame time, so it
// answers at once however slowly the model runs.
import Bounds2 from '#mox/Bounds2';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

class BurstNode extends Node {
  private readonly seconds: number = 0;
  private age = 0;

  constructor(picture: Node, seconds: number, options?: NodeOptions) {
    super({ ...options, children: [picture], pickable: false, visible: false });
    this.seconds = seconds;
    // The focus ring of what it bursts from leaves no room for it.
    this.localBounds = Bounds2.NOTHING;
  }

  start(): void {
    this.age = 0;
    this.visible = true;
    this.step(0);
  }

  step(dt: number): void {
    if (this.visible) {
      this.age += dt;
      const share = Math.min(1, this.age / this.seconds);
      this.setScaleMagnitude(0.25 + 0.75 * Math.sqrt(share));
      this.mutate({ opacity: 1 - share ** 2, visible: share < 1 });
    }
  }
}

export default BurstNode;
