// A domed round button, lit from the upper left. The background's gradient makes the highlight; an overlay makes the
// shadow, and carries the outline.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import AppearanceStrategy, {
  type AppearanceOptions,
  type StateProperty,
} from '#trell/buttons/appearance/AppearanceStrategy';
import type ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import trell from '#trell/trell';
import Circle from '#vellar/nodes/Circle';
import type Path from '#vellar/nodes/Path';
import type Color from '#vellar/util/Color';
import type { ColorValue } from '#vellar/util/PaintDef';
import RadialGradient from '#vellar/util/RadialGradient';

// Half the width of the lit and of the shaded rim. Their gradients lie this far off the center in x and in y.
const RIM = 2.5;

class RoundThreeDAppearanceStrategy extends AppearanceStrategy {
  static override readonly unknownStateText = 'upsupported interactionState: ';

  constructor(background: Path, state: StateProperty, base: ReadOnlyProperty<Color>, options: AppearanceOptions) {
    super(state);
    const radius = background.width / 2;
    const gray = this.shade(options.disabledBaseColor, 0);
    const { stroke, disabledStroke } = this.outlines(base, options);

    this.show<ButtonInteractionState>(background, {
      IDLE: { fill: rim(radius, RIM, base, this.shade(base, 0.7)) },
      OVER: { fill: rim(radius, RIM, this.shade(base, 0.3), this.shade(base, 0.8)) },
      PRESSED: { fill: this.dent(radius, base) },
      DISABLED: { fill: rim(radius, RIM, gray, this.shade(gray, 0.5)) },
      DISABLED_PRESSED: { fill: this.dent(radius, gray) },
    });

    const overlay = new Circle(radius, { lineWidth: options.lineWidth, pickable: false });
    background.addChild(overlay);
    const enabled = { fill: this.shadow(radius, base), stroke };
    const disabled = { fill: this.shadow(radius, gray), stroke: disabledStroke };
    this.show<ButtonInteractionState>(overlay, {
      IDLE: enabled,
      OVER: enabled,
      PRESSED: enabled,
      DISABLED: disabled,
      DISABLED_PRESSED: disabled,
    });
  }

  private shadow(radius: number, color: ReadOnlyProperty<Color>): RadialGradient {
    return rim(radius, -RIM, this.clear(color), this.shade(color, -0.5));
  }

  private dent(radius: number, color: ReadOnlyProperty<Color>): RadialGradient {
    return new RadialGradient(-RIM, -RIM, 0, 0, 0, radius + RIM)
      .addColorStop(0, this.shade(color, -0.1))
      .addColorStop(0.6, this.shade(color, -0.2))
      .addColorStop(0.8, color)
      .addColorStop(1, this.shade(color, 0.8));
  }
}

/** A ring around (offset, offset). Its outer color shows on the side of the button that faces away from there. */
function rim(radius: number, offset: number, inner: ColorValue, outer: ColorValue): RadialGradient {
  // A canvas throws at a negative radius.
  return new RadialGradient(offset, offset, Math.max(radius - RIM, 0), offset, offset, radius + RIM)
    .addColorStop(0, inner)
    .addColorStop(1, outer);
}

trell.register('RoundThreeDAppearanceStrategy', RoundThreeDAppearanceStrategy);
export default RoundThreeDAppearanceStrategy;
