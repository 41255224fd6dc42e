// The block that ends the cart's way. The origin is the foot of its upright side, which faces the cart.
import type Fennick from '#fennick/Fennick';
import Shape from '#quask/Shape';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import Path, { type PathOptions } from '#vellar/nodes/Path';

export interface CartStopperNodeOptions extends PathOptions {
  /** Where the upright side looks. */
  direction?: 'left' | 'right';
}

class CartStopperNode extends Path {
  constructor(
    topWidth: number,
    bottomWidth: number,
    height: number,
    fennick: Fennick,
    { direction = 'left', ...options }: CartStopperNodeOptions = {},
  ) {
    super(new Shape().moveTo(0, 0).lineTo(bottomWidth, 0).lineTo(topWidth, -height).lineTo(0, -height).close());
    if (direction === 'right') {
      this.scale(-1, 1);
    }
    this.mutate({ fill: 'gray', fennick, ...options });
  }
}

pushkaBasics.register('CartStopperNode', CartStopperNode);
export default CartStopperNode;
