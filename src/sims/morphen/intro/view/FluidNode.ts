// A round column of fluid, which stands on the origin and is seen a little from above.
import Shape from '#quask/Shape';
import cylinderFade from '#sims/common/cylinderFade';
import MRPHConstants from '#sims/morphen/common/MRPHConstants';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';

/**
 * Draws the column as two paths: a curved side, whose shape is rebuilt for each height, and an
 * elliptical surface that is only moved. The width is fixed at construction, while setFluidHeight
 * can change the level at any time.
 */
class FluidNode extends Node {
  private readonly radius: number = 0;
  private readonly side: Path;
  private readonly surface: Path;

  constructor(color: string, width: number, height: number) {
    super();
    const base = new Color(color);
    const radius = width / 2;
    const fill = cylinderFade(radius, base, base.colorUtilsBrighter(0.25), base.colorUtilsDarker(0.15));
    // Must be set before the surface is made: depthRadius reads it, and would still find the
    // initial 0.
    this.radius = radius;
    this.side = new Path(null, { fill });
    this.surface = new Path(Shape.ellipse(0, 0, radius, this.depthRadius, 0), { fill: base.colorUtilsBrighter(0.5) });
    this.children = [this.side, this.surface];
    this.setFluidHeight(height);
  }

  setFluidHeight(height: number): void {
    const { radius, depthRadius } = this;
    this.surface.y = -height;
    // View y grows downward, hence the negative height. The first arc follows the front of the
    // foot, the second goes back along the front rim of the surface, so the two paths meet without
    // overlapping. At height 0 the arcs coincide and only the surface is seen.
    this.side.shape = new Shape()
      .ellipticalArc(0, 0, radius, depthRadius, 0, 0, Math.PI, false)
      .ellipticalArc(0, -height, radius, depthRadius, 0, Math.PI, 0, true)
      .close();
  }

  private get depthRadius(): number {
    return this.radius * MRPHConstants.Z_TO_Y_OFFSET_MULTIPLIER;
  }
}

export default FluidNode;
