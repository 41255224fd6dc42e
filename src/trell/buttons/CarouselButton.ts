// The flat button with a chevron at either end of a carousel. It is rounded only on the side it points to, and its
// pointer areas do not grow backwards, where they would cover the carousel's items.
import Dimension2 from '#mox/Dimension2';
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import type { ArrowDirection } from '#trell/buttons/ArrowButton';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import trell from '#trell/trell';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface CarouselButtonOptions extends Omit<RectangularPushButtonOptions, 'content'> {
  arrowDirection?: ArrowDirection;
  /** The chevron's span and depth, whichever way it points. */
  arrowSize?: Dimension2;
  arrowStroke?: PaintValue;
  arrowLineWidth?: number;
  arrowLineCap?: PathOptions['lineCap'];
}

const DEFAULTS = {
  baseColor: 'rgba( 200, 200, 200, 0.5 )',
  stroke: 'black',
  buttonAppearanceStrategy: RectangularPushButton.FlatAppearanceStrategy,
  cornerRadius: 4,
  arrowDirection: 'up',
  arrowSize: new Dimension2(20, 7),
  arrowStroke: 'black',
  arrowLineWidth: 3,
  arrowLineCap: 'round',
} satisfies CarouselButtonOptions;

/** The turn from pointing up, and for each side 1, or 0 if it is the back, which adjoins the items. */
const DIRECTIONS = {
  up: { angle: 0, left: 1, top: 1, right: 1, bottom: 0 },
  down: { angle: Math.PI, left: 1, top: 0, right: 1, bottom: 1 },
  left: { angle: -Math.PI / 2, left: 1, top: 1, right: 0, bottom: 1 },
  right: { angle: Math.PI / 2, left: 0, top: 1, right: 1, bottom: 1 },
};

class CarouselButton extends RectangularPushButton {
  constructor(providedOptions?: CarouselButtonOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    const { arrowDirection, arrowSize, cornerRadius } = options;
    if (!(arrowDirection in DIRECTIONS)) {
      throw new Error(`unsupported arrowDirection: ${arrowDirection}`);
    }
    const { angle, left, top, right, bottom } = DIRECTIONS[arrowDirection];
    const chevron = new Shape()
      .moveTo(0, 0)
      .lineTo(arrowSize.width / 2, -arrowSize.height)
      .lineTo(arrowSize.width, 0);
    super({
      ...options,
      content: new Path(chevron.transformed(Matrix3.rotation2(angle)), {
        stroke: options.arrowStroke,
        lineWidth: options.arrowLineWidth,
        lineCap: options.arrowLineCap,
      }),
      leftTopCornerRadius: left * top * cornerRadius,
      rightTopCornerRadius: right * top * cornerRadius,
      leftBottomCornerRadius: left * bottom * cornerRadius,
      rightBottomCornerRadius: right * bottom * cornerRadius,
    });

    const area = (x = 0, y = 0) =>
      x === 0 && y === 0 ? null : this.localBounds.withOffsets(left * x, top * y, right * x, bottom * y);
    this.touchArea = area(options.touchAreaXDilation, options.touchAreaYDilation);
    this.mouseArea = area(options.mouseAreaXDilation, options.mouseAreaYDilation);
  }
}

trell.register('CarouselButton', CarouselButton);
export default CarouselButton;
