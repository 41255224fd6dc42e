// A metal plate in oblique view, with the middle of its upper face at the origin. Its charge tints it, so that the
// sign shows also where there is too little for a single mark.
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import type Capacitor from '#sims/plattor-basics/common/model/Capacitor';
import PLTBConstants from '#sims/plattor-basics/common/PLTBConstants';
import circuitLayout from '#sims/plattor-basics/common/view/circuitLayout';
import type { PlateChargeOptions } from '#sims/plattor-basics/common/view/PlateChargeNode';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LinearGradient from '#vellar/util/LinearGradient';

const { plateTransform, PLATE_THICKNESS } = circuitLayout;

// The tint is half as strong as it gets at this many C/m². Stronger, and the signs no longer stand out from it.
const HALF_TINT_DENSITY = 2e-8;
const STRONGEST_TINT = 0.4;

// The signs of the bottom plate show through the top one. Clearer: they mingle with its own.
const TOP_OPACITY = 0.75;

class PlateNode extends Node {
  constructor(capacitor: Capacitor, { polarity }: PlateChargeOptions) {
    const steel = new LinearGradient(-110, -70, 110, 70).addColorStop(0, '#ffffff').addColorStop(1, '#c3cde2');
    const face = new Path(null, { fill: steel, stroke: '#93a0bf', lineJoin: 'round' });
    const front = new Path(null, { fill: '#8794b6' });
    const side = new Path(null, { fill: '#606d94' });
    face.opacity = polarity > 0 ? TOP_OPACITY : 1;
    const tint = new Path(null);
    super({ children: [front, side, face, tint], pickable: false });

    capacitor.plateSizeProperty.link(({ width }) => {
      const corners = plateTransform.getCorners(width);
      const [frontLeft, frontRight, backRight, backLeft] = corners;
      const [lowFrontLeft, lowFrontRight, lowBackRight] = corners.map((corner) => corner.plusXY(0, PLATE_THICKNESS));
      face.shape = Shape.polygon(corners);
      front.shape = Shape.polygon([frontLeft, frontRight, lowFrontRight, lowFrontLeft]);
      side.shape = Shape.polygon([frontRight, backRight, lowBackRight, lowFrontRight]);
      tint.shape = Shape.polygon([frontLeft, lowFrontLeft, lowFrontRight, lowBackRight, backRight, backLeft]);
    });
    Property.multilink([capacitor.plateChargeProperty, capacitor.plateAreaProperty], (charge, area) => {
      const density = Math.abs(charge) / area;
      tint.fill = polarity * charge < 0 ? PLTBConstants.NEGATIVE_CHARGE_COLOR : PLTBConstants.POSITIVE_CHARGE_COLOR;
      tint.opacity = (STRONGEST_TINT * density) / (density + HALF_TINT_DENSITY);
    });
  }
}

export default PlateNode;
