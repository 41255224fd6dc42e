// Draws a button as a rounded rectangle, from the origin to the size that its content has at construction. Content
// that changes later is aligned anew, and the button keeps its size.
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import type { StateProperty } from '#trell/buttons/appearance/AppearanceStrategy';
import FlatAppearanceStrategy from '#trell/buttons/appearance/FlatAppearanceStrategy';
import RectangularThreeDAppearanceStrategy from '#trell/buttons/appearance/RectangularThreeDAppearanceStrategy';
import type ButtonModel from '#trell/buttons/ButtonModel';
import ButtonView, { type ButtonViewOptions } from '#trell/buttons/ButtonView';
import trell from '#trell/trell';
import AlignBox, { type XAlign, type YAlign } from '#vellar/nodes/AlignBox';
import Path from '#vellar/nodes/Path';
import type Color from '#vellar/util/Color';

/** How far the pointer areas reach beyond the outline, on both sides. */
export interface AreaDilations {
  touchAreaXDilation?: number;
  touchAreaYDilation?: number;
  mouseAreaXDilation?: number;
  mouseAreaYDilation?: number;
}

export interface RectangularButtonViewOptions extends ButtonViewOptions, AreaDilations {
  /** The 3D look needs 10 by 10. */
  minWidth?: number;
  minHeight?: number;
  /** Around the content. */
  xMargin?: number;
  yMargin?: number;
  xAlign?: XAlign;
  yAlign?: YAlign;
  /** For the corners that have no radius of their own. */
  cornerRadius?: number;
  leftTopCornerRadius?: number | null;
  rightTopCornerRadius?: number | null;
  leftBottomCornerRadius?: number | null;
  rightBottomCornerRadius?: number | null;
}

const DEFAULTS = {
  minWidth: RectangularThreeDAppearanceStrategy.LEAST_SIZE,
  minHeight: RectangularThreeDAppearanceStrategy.LEAST_SIZE,
  xMargin: 8,
  yMargin: 5,
  cornerRadius: 4,
  touchAreaXDilation: 0,
  touchAreaYDilation: 0,
  mouseAreaXDilation: 0,
  mouseAreaYDilation: 0,
  buttonAppearanceStrategy: RectangularThreeDAppearanceStrategy,
} satisfies RectangularButtonViewOptions;

class RectangularButtonView extends ButtonView {
  static readonly ThreeDAppearanceStrategy = RectangularThreeDAppearanceStrategy;
  static readonly FlatAppearanceStrategy = FlatAppearanceStrategy;

  /** The model and the state property stay the caller's. */
  constructor(model: ButtonModel, stateProperty: StateProperty, providedOptions?: RectangularButtonViewOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    super(model, options);

    const { content, xMargin, yMargin, xAlign, yAlign, cornerRadius } = options;
    const width = Math.max(content ? content.width + 2 * xMargin : 0, options.minWidth);
    const height = Math.max(content ? content.height + 2 * yMargin : 0, options.minHeight);
    const background = new Path(
      Shape.roundedRectangleWithRadii(0, 0, width, height, {
        topLeft: options.leftTopCornerRadius ?? cornerRadius,
        topRight: options.rightTopCornerRadius ?? cornerRadius,
        bottomLeft: options.leftBottomCornerRadius ?? cornerRadius,
        bottomRight: options.rightBottomCornerRadius ?? cornerRadius,
      }),
    );
    const alignBounds = new Bounds2(xMargin, yMargin, width - xMargin, height - yMargin);
    const contentBox = content ? this.cleanup.own(new AlignBox(content, { alignBounds, xAlign, yAlign })) : null;

    this.assemble(background, contentBox, stateProperty, options, () => ({
      touchArea: background.localBounds.dilatedXY(options.touchAreaXDilation, options.touchAreaYDilation),
      mouseArea: background.localBounds.dilatedXY(options.mouseAreaXDilation, options.mouseAreaYDilation),
    }));
  }

  /** The color that the base color's paint has now. */
  getBaseColor(): Color {
    return this.baseColorProperty.value;
  }
}

trell.register('RectangularButtonView', RectangularButtonView);
export default RectangularButtonView;
