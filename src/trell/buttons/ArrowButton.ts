// A white push button with a triangle, for stepping a number up or down. It repeats while it is held.
import Shape from '#quask/Shape';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import trell from '#trell/trell';
import Path from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';

export type ArrowDirection = 'up' | 'down' | 'left' | 'right';

export interface ArrowButtonOptions extends Omit<RectangularPushButtonOptions, 'content' | 'listener'> {
  /** The length of a triangle's back, whichever way it points. */
  arrowHeight?: number;
  /** From its back to its tip. */
  arrowWidth?: number;
  arrowFill?: PaintValue;
  arrowStroke?: PaintValue;
  arrowLineWidth?: number;
  numberOfArrows?: number;
  /** Each triangle lies `arrowHeight + arrowSpacing` further than the last. */
  arrowSpacing?: number;
}

const SIDE = 20;

const DEFAULTS = {
  baseColor: 'white',
  stroke: 'black',
  lineWidth: 1,
  xMargin: 7,
  touchAreaXDilation: 7,
  touchAreaYDilation: 7,
  fireOnHold: true,
  arrowHeight: SIDE,
  arrowWidth: (SIDE * Math.sqrt(3)) / 2,
  arrowFill: 'black',
  arrowStroke: null,
  arrowLineWidth: 1,
  numberOfArrows: 1,
  arrowSpacing: -SIDE / 2,
} satisfies ArrowButtonOptions;

class ArrowButton extends RectangularPushButton {
  constructor(direction: ArrowDirection, listener: (() => void) | null, providedOptions?: ArrowButtonOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    const { arrowHeight, arrowWidth, arrowSpacing } = options;
    const shape = new Shape();
    for (let index = 0; index < options.numberOfArrows; index++) {
      const near = index * (arrowHeight + arrowSpacing);
      addTriangle(shape, direction, near, near + arrowWidth, arrowHeight);
    }
    const content = new Path(shape, {
      fill: options.arrowFill,
      stroke: options.arrowStroke,
      lineWidth: options.arrowLineWidth,
    });
    super({ ...options, content, listener });
  }
}

/** The triangle reaches from `near` to `far` along its direction's axis, and from 0 to `back` across it. */
function addTriangle(shape: Shape, direction: ArrowDirection, near: number, far: number, back: number): Shape {
  const middle = back / 2;
  switch (direction) {
    case 'up':
      return shape.moveTo(middle, near).lineTo(back, far).lineTo(0, far).close();
    case 'down':
      return shape.moveTo(0, near).lineTo(back, near).lineTo(middle, far).close();
    case 'left':
      return shape.moveTo(near, middle).lineTo(far, 0).lineTo(far, back).close();
    case 'right':
      return shape.moveTo(near, 0).lineTo(far, middle).lineTo(near, back).close();
    default:
      throw new Error(`unsupported direction: ${direction}`);
  }
}

trell.register('ArrowButton', ArrowButton);
export default ArrowButton;
