// A shaded ball around its origin, with a radius of one unit of the bench.
import layout from '#sims/quadrix/view/layout';
import type { ColorValue } from '#vellar/util/PaintDef';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';

export type BallColors = Record<'highlightColor' | 'mainColor' | 'shadowColor', ColorValue>;

class BallNode extends ShadedSphereNode {
  /** Also that of its slider. */
  readonly color: ColorValue;

  constructor(colors: BallColors) {
    super(2 * layout.unitWidth, { ...colors, highlightDiameter: 0.7 * layout.unitWidth, highlightXOffset: -0.3 });
    this.color = colors.mainColor;
  }
}

export default BallNode;
