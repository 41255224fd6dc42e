// The bench with two charges, in the colors of the profile, and a legend that tells how long a step of the grid is.
import Shape from '#quask/Shape';
import followProfile from '#sims/common/followProfile';
import palette from '#sims/common/palette';
import type PellixModel from '#sims/pellix/model/PellixModel';
import byProfile from '#sims/pellix/view/byProfile';
import ChargeNode from '#sims/pellix/view/ChargeNode';
import createBackdrop from '#sims/pellix/view/createBackdrop';
import createGlow from '#sims/pellix/view/createGlow';
import profile from '#sims/pellix/view/PellixColorProfile';
import QDRXConstants from '#sims/quadrix/QDRXConstants';
import BenchScreenView, { type BenchScreenViewOptions } from '#sims/quadrix/view/BenchScreenView';
import layout from '#sims/quadrix/view/layout';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import RichText from '#vellar/nodes/RichText';

export interface PellixScreenViewOptions extends Pick<BenchScreenViewOptions, 'summary' | 'arrowScale' | 'hasTable'> {
  /** Rich text. */
  legend: string;
}

const look = followProfile(profile);

/**
 * Pairs made by byProfile, dark color first, so the table changes along with the profile. They are
 * passed on both screens, whether or not there is a table.
 */
const TABLE_COLORS = {
  top: [byProfile('#6b4a78', '#cbb6dd'), byProfile('#8a64a0', '#e2d3ef')],
  edge: byProfile('#b08cc6', '#f7f0fc'),
  face: [byProfile('#33204a', '#9a80b4'), byProfile('#4a3168', '#b39bcb')],
} as const;

class PellixScreenView extends BenchScreenView {
  constructor(model: PellixModel, { legend, ...options }: PellixScreenViewOptions) {
    // Left comes before right here, in the balls and in the loop over the spheres below, which
    // finds a ball by its sphere's index.
    const [left, right] = model.spheres;
    // Made before the parent's constructor runs because it needs them in its options. They are
    // kept for the glows, which follow the color of the ball.
    const balls = [new ChargeNode(left.quantity), new ChargeNode(right.quantity)] as const;
    super(model, {
      ...options,
      balls,
      colors: {
        arrowFill: profile.forceArrowFillProperty,
        arrowStroke: profile.forceArrowStrokeProperty,
        text: profile.forceArrowLabelFillProperty,
        backing: profile.labelShadowFillProperty,
      },
      tableColors: TABLE_COLORS,
      backdrop: createBackdrop(options.hasTable ? 'macro' : 'atomic'),
      look,
    });
    // The play area belongs to the parent, so it can be reached only after the call to super.
    this.playArea.addChild(createLegend(legend));

    // Behind everything, so that one charge's glow does not tint the other.
    model.spheres.forEach((sphere, side) => {
      // Index 0 pushes earlier children forward, so both glows end up beneath the balls, the
      // arrows and the legend. Added at the end, they would lie over them.
      this.playArea.insertChild(0, createGlow(sphere, balls[side].colorProperty));
    });
  }
}

/** Its bar stands over the first step of the grid. */
function createLegend(text: string): Node {
  const { unitWidth, transform } = layout;
  const fill = profile.legendNodeFillProperty;
  // Traces one outline: a bar 3 thick with an upright 14 high at either end. The uprights are
  // centered on 0 and on the unit width, so their middles are exactly one step apart. With a width
  // of 60 they would cover −1.5 to 1.5 and 58.5 to 61.5.
  const shape = new Shape(`M-1.5 -7h3V-1.5H${unitWidth - 1.5}V-7h3V7h-3V1.5H1.5V7h-3Z`);
  return new Node({
    children: [
      new Path(shape, { fill, stroke: profile.legendNodeStrokeProperty }),
      new RichText(text, { font: palette.font.copy({ size: 22 }), fill, x: unitWidth + palette.margin, y: 7 }),
    ],
    x: transform.modelToViewX(QDRXConstants.LEFT_OBJECT_BOUNDARY),
    y: 30,
  });
}

export default PellixScreenView;
