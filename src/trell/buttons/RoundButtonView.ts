// Draws a button as a disc around the origin. Its size and the place of its content are fixed at construction.
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import type { StateProperty } from '#trell/buttons/appearance/AppearanceStrategy';
import FlatAppearanceStrategy from '#trell/buttons/appearance/FlatAppearanceStrategy';
import RoundThreeDAppearanceStrategy from '#trell/buttons/appearance/RoundThreeDAppearanceStrategy';
import type ButtonModel from '#trell/buttons/ButtonModel';
import ButtonView, { type ButtonViewOptions } from '#trell/buttons/ButtonView';
import trell from '#trell/trell';
import Circle from '#vellar/nodes/Circle';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface RoundButtonViewOptions extends ButtonViewOptions {
  /** Without it, or with 0, the disc is as wide as the longer side of the content with its margins. */
  radius?: number | null;
  minXMargin?: number;
  minYMargin?: number;
  /** Where the content's center lies. A triangle looks centered only when its bounds are not. */
  xContentOffset?: number;
  yContentOffset?: number;
  /** Added to the radius. */
  touchAreaDilation?: number;
  mouseAreaDilation?: number;
}

const DEFAULTS = {
  minXMargin: 5,
  minYMargin: 5,
  xContentOffset: 0,
  yContentOffset: 0,
  touchAreaDilation: 0,
  mouseAreaDilation: 0,
  buttonAppearanceStrategy: RoundThreeDAppearanceStrategy,
} satisfies RoundButtonViewOptions;

const RADIUS_WITHOUT_CONTENT = 30;
const FOCUS_HIGHLIGHT_DILATION = 5;

class RoundFlatAppearanceStrategy extends FlatAppearanceStrategy {
  protected static override readonly unknownStateText = RoundThreeDAppearanceStrategy.unknownStateText;
}

class RoundButtonView extends ButtonView {
  static readonly ThreeDAppearanceStrategy = RoundThreeDAppearanceStrategy;
  static readonly FlatAppearanceStrategy = RoundFlatAppearanceStrategy;

  /** The model and the state property stay the caller's. */
  constructor(model: ButtonModel, stateProperty: StateProperty, providedOptions?: RoundButtonViewOptions) {
    const options = { ...DEFAULTS, ...providedOptions };
    super(model, options);

    const { content = null, minXMargin, minYMargin } = options;
    const fittingRadius = content && Math.max(content.width / 2 + minXMargin, content.height / 2 + minYMargin);
    const radius = options.radius || (fittingRadius ?? RADIUS_WITHOUT_CONTENT);
    content?.setCenter(new Vector2(options.xContentOffset, options.yContentOffset));

    this.assemble(new Circle(radius), content, stateProperty, options, () => ({
      touchArea: Shape.circle(0, 0, radius + options.touchAreaDilation),
      mouseArea: Shape.circle(0, 0, radius + options.mouseAreaDilation),
      focusHighlight: Shape.circle(0, 0, radius + FOCUS_HIGHLIGHT_DILATION),
    }));
  }

  /** The paint as it was last set. */
  getBaseColor(): PaintValue {
    return this.baseColorProperty.paint;
  }
}

trell.register('RoundButtonView', RoundButtonView);
export default RoundButtonView;
