// The cart with its rope, whose knots light up for a puller. The origin is on the ground under its middle.
import cartImage from 'image!PUSHKA_BASICS/cart.svg';
import Multilink from '#pulvo/Multilink';
import createShadow from '#sims/common/createShadow';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import type Knot from '#sims/pushka-basics/netforce/model/Knot';
import NetForceModel from '#sims/pushka-basics/netforce/model/NetForceModel';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

// Where the pullers' pictures have their hands.
const ROPE_Y = -66;
/**
 * View units of rope past the outermost knot on each side.
 */
const ROPE_END = 22;
const HALF_WIDTH = 64;

class CartNode extends Node {
  /**
   * Public because the screen view places the stoppers by it: the cart's edge has to touch them
   * when its middle has gone the full travel.
   */
  static readonly HALF_WIDTH = HALF_WIDTH;

  /** `scale` is in view units a meter. */
  constructor(model: NetForceModel, scale: number) {
    // Half the rope's length. The knots run from left to right and mirror each other, so the first
    // is as far out as the last: at 76 units a meter, 3.8 × 76 + 22 = 310.8.
    const end = Math.abs(model.knots[0].offset) * scale + ROPE_END;
    const mass = format.text(NetForceModel.CART_MASS, { unit: 'kg' });
    super({
      pickable: false,
      children: [
        createShadow(HALF_WIDTH, 6),
        new Line(-end, ROPE_Y, end, ROPE_Y, { stroke: '#a06c30', lineWidth: 6, lineCap: 'round' }),
        new Line(-end, ROPE_Y - 1, end, ROPE_Y - 1, { stroke: '#e2b872', lineWidth: 3, lineDash: [5, 3] }),
        ...model.knots.map((knot) => createKnot(knot, model).setTranslation(knot.offset * scale, ROPE_Y)),
        new Image(cartImage, { centerX: 0, bottom: 0 }),
        new Text(mass, { font: palette.largeFont, fill: 'white', centerX: 0, centerY: -52 }),
      ],
    });
  }
}

/**
 * The light comes before the turns among the children, so it glows behind the knot. It listens to
 * the targets of all pullers, since any of them may have this knot lit.
 */
function createKnot(knot: Knot, { pullers }: NetForceModel): Node {
  const light = new Circle(36, { fill: 'rgba(255, 255, 255, 0.8)', stroke: palette.light.accent, lineWidth: 4 });
  new Multilink(
    pullers.map(({ targetKnotProperty }) => targetKnotProperty),
    (...targets) => light.setVisible(targets.includes(knot)),
  );
  // The middle turn comes last, to lie over the two beside it. Its x of 0 counts as false, which
  // gives it the lighter color.
  const turns = [-4, 4, 0].map(
    (x) => new Line(x - 1.5, 5, x + 1.5, -5, { stroke: x ? '#8a5722' : '#c9954c', lineWidth: 6, lineCap: 'round' }),
  );
  return new Node({ children: [light, ...turns] });
}

export default CartNode;
