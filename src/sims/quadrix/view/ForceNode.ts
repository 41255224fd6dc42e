// The force on one sphere: its arrow, and above the arrow's tail its value.
import awayFromPattern from 'string!QUADRIX/awayFromPattern';
import forceOnPattern from 'string!QUADRIX/forceOnPattern';
import towardPattern from 'string!QUADRIX/towardPattern';
import { clamp } from '#mox/scalars';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import type BenchModel from '#sims/quadrix/model/BenchModel';
import ForceArrowNode, { type ForceArrowColors } from '#sims/quadrix/view/ForceArrowNode';
import layout from '#sims/quadrix/view/layout';
import measureArrows from '#sims/quadrix/view/measureArrows';
import Node from '#vellar/nodes/Node';
import type { ColorValue } from '#vellar/util/PaintDef';

/**
 * Draws the force on the sphere at `side` from the bench's attraction and both positions. One link
 * scales the force to view units, has `measureArrows` choose how to draw it, and then places and
 * turns the arrow at its sphere. The text gets only the magnitude; the direction is told by the
 * arrow and by the spoken suffix, which names the other sphere.
 */
export interface ForceColors extends ForceArrowColors {
  text: ColorValue;
}

const LABEL_FONT = palette.boldFont.copy({ size: 26 });
const LABEL_RISE = 28;

class ForceNode extends Node {
  /** `arrowScale` is in view units a newton. */
  constructor({ attractionProperty, spheres }: BenchModel, side: 0 | 1, arrowScale: number, colors: ForceColors) {
    const y = layout.arrowYs[side];
    const arrow = new ForceArrowNode(colors).setY(y);
    const label = new Readout(new DerivedProperty([attractionProperty], Math.abs), {
      label: StringUtils.fillIn(forceOnPattern, { number: side + 1 }),
      format: { unit: 'N', digits: 3, powerOfTen: true },
      spokenSuffix: new DerivedProperty([attractionProperty], (attraction) =>
        attraction === 0
          ? ''
          : StringUtils.fillIn(attraction > 0 ? towardPattern : awayFromPattern, { number: 2 - side }),
      ),
      align: 'center',
      font: LABEL_FONT,
      fill: colors.text,
      backing: colors.backing,
      y: y - LABEL_RISE,
    });
    super({ children: [label, arrow], pickable: false });

    // Both positions count for either arrow, since its room is taken from both tails. So the two
    // nodes arrive at the same kind and length.
    Property.multilink(
      [attractionProperty, spheres[0].positionProperty, spheres[1].positionProperty],
      (attraction, left, right) => {
        const tails = [layout.transform.modelToViewX(left), layout.transform.modelToViewX(right)] as const;
        // At zero this is false for both sides, which does not show, as the kind is then "none".
        const pointsRight = side === 0 ? attraction > 0 : attraction < 0;
        arrow.show(measureArrows(attraction * arrowScale, tails));
        arrow.setX(tails[side]).setRotation(pointsRight ? 0 : Math.PI);

        // `x` is the label's middle, so half its width is kept free too: with a width of 300 and a
        // margin of 12, a tail at 112 puts it at 162.
        const inset = palette.margin + label.width / 2;
        label.x = clamp(tails[side], inset, layout.width - inset);
      },
    );
  }
}

export default ForceNode;
