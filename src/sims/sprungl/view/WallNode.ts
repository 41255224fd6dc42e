// The block to which springs are fixed.
import Bounds2 from '#mox/Bounds2';
import type Dimension2 from '#mox/Dimension2';
import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import ShadedRectangle, { type ShadedRectangleOptions } from '#vellar-qorv/ShadedRectangle';

/**
 * A shaded block with a thin outline, used as the wall and, smaller, as the bar that joins
 * parallel springs. The outline is a child with the same bounds and corners, so it moves with the
 * block.
 */
export interface WallNodeOptions extends ShadedRectangleOptions, Pick<RectangleOptions, 'stroke' | 'lineWidth'> {}

class WallNode extends ShadedRectangle {
  constructor(size: Dimension2, options: WallNodeOptions = {}) {
    const { stroke = SprunglColors.WALL_STROKE, lineWidth = 0.5, cornerRadius = 6 } = options;
    const bounds = new Bounds2(0, 0, size.width, size.height);
    // `cornerRadius` comes after the options, so that the default of 6 also holds when they carry
    // an undefined one.
    super(bounds, { baseColor: SprunglColors.WALL_FILL, lightFactor: 0.3, darkFactor: 0.3, ...options, cornerRadius });
    this.addChild(new Rectangle(bounds, { stroke, lineWidth, cornerRadius }));
  }
}

sprungl.register('WallNode', WallNode);
export default WallNode;
