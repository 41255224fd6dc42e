// The water between the faucet and the trough.

import type Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type FallingWater from '#sims/morphen/systems/model/FallingWater';
import scene from '#sims/morphen/systems/model/scene';
import CanvasNode from '#vellar/nodes/CanvasNode';

class WaterDropsNode extends CanvasNode {
  private readonly water: FallingWater;
  /**
   * Tells whether the last paint drew drops, which may still be on the canvas after the set has
   * become empty.
   */
  private hasPaintedDrops = false;

  constructor(water: FallingWater, timeProperty: ReadOnlyProperty<number>, canvasBounds: Bounds2) {
    super({ canvasBounds, pickable: false });
    this.water = water;
    // The flag earns one more paint after the last drop is gone. That paint draws none and clears
    // the flag, so later time steps ask for no paint until there are drops again.
    timeProperty.lazyLink(() => (water.drops.size > 0 || this.hasPaintedDrops) && this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const { faucetSpout, unitsPerMeter: scale } = scene;
    const { drops } = this.water;
    this.hasPaintedDrops = drops.size > 0;
    context.beginPath();
    for (const { position, size } of drops) {
      const radiusX = (scale * size.width) / 2;
      const radiusY = (scale * size.height) / 2;
      const x = faucetSpout.x + scale * position.x;
      // No drop reaches up over the spout.
      const y = faucetSpout.y + Math.max(radiusY / 2, scale * position.y);
      // An ellipse is joined by a line to the point before it, so each drop needs a fresh start at
      // its own rightmost point, where angle 0 lies.
      context.moveTo(x + radiusX, y);
      context.ellipse(x, y, radiusX, radiusY, 0, 0, 2 * Math.PI);
    }
    context.fillStyle = 'rgba(108, 198, 251, 0.85)';
    // One fill for the whole path keeps the color even where drops overlap. Separate fills would
    // darken there, as the color is not opaque.
    context.fill();
  }
}

export default WaterDropsNode;
