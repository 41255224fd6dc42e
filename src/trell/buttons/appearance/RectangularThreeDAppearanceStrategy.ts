// A raised rectangular button, lit from the upper left. The background's gradient makes its top and bottom edges; an
// overlay makes the left and right ones, and carries the outline.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import AppearanceStrategy, {
  type AppearanceOptions,
  type StateProperty,
} from '#trell/buttons/appearance/AppearanceStrategy';
import type ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import trell from '#trell/trell';
import Path from '#vellar/nodes/Path';
import type Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import type { ColorValue } from '#vellar/util/PaintDef';

// How far the lit edge and the shaded edge reach into the button.
const HIGHLIGHT_LENGTH = 7;
const SHADE_LENGTH = 3;

// The part of the lit edge that remains when the button is pressed, and, at the left, when it is hovered.
const PRESSED_HIGHLIGHT = 0.67;
const ACTIVE_GLINT = 0.5;

const GLINT = 'rgba(255,255,255,0.7)';
const NO_GLINT = 'rgba(255,255,255,0)';

/** The lit edge, the face where that edge ends, the face where the shaded edge begins, and the shaded edge. */
type Colors = [ColorValue, ColorValue, ColorValue, ColorValue];

class RectangularThreeDAppearanceStrategy extends AppearanceStrategy {
  /** A button that is narrower or lower has no room for both edges, and its gradients throw. */
  static readonly LEAST_SIZE = HIGHLIGHT_LENGTH + SHADE_LENGTH;

  constructor(background: Path, state: StateProperty, base: ReadOnlyProperty<Color>, options: AppearanceOptions) {
    super(state);
    const { width, height } = background;
    const { stroke, disabledStroke } = this.outlines(base, options);
    const on = this.createPaints(base, width, height);
    const off = this.createPaints(this.shade(options.disabledBaseColor, 0), width, height);

    this.show<ButtonInteractionState>(background, {
      IDLE: { fill: bevel(0, height, [on.light, base, base, on.dark]) },
      OVER: { fill: on.bright },
      PRESSED: { fill: on.pressed },
      DISABLED: { fill: off.bright, stroke: disabledStroke },
      DISABLED_PRESSED: { fill: off.pressed, stroke: disabledStroke },
    });

    const overlay = new Path(background.shape, { lineWidth: options.lineWidth, pickable: false });
    background.addChild(overlay);
    const active = { fill: bevel(width, 0, [GLINT, NO_GLINT, on.clear, on.dim], ACTIVE_GLINT), stroke };
    const disabled = { fill: off.sides(off.light), stroke: disabledStroke };
    this.show<ButtonInteractionState>(overlay, {
      IDLE: { fill: on.sides(GLINT), stroke },
      OVER: active,
      PRESSED: active,
      DISABLED: disabled,
      DISABLED_PRESSED: disabled,
    });
  }

  /** What the enabled and the disabled looks each make of their color. */
  private createPaints(color: ReadOnlyProperty<Color>, width: number, height: number) {
    const [light, face, lifted, dim, dark] = [0.7, 0.5, 0.2, -0.3, -0.5].map((factor) => this.shade(color, factor));
    const clear = this.clear(color);
    return {
      light,
      dim,
      dark,
      clear,
      bright: bevel(0, height, [light, face, face, dark]),
      pressed: bevel(0, height, [light, dim, lifted, dark], PRESSED_HIGHLIGHT),
      sides: (edge: ColorValue) => bevel(width, 0, [edge, clear, clear, dark]),
    };
  }
}

/** A gradient from the origin across the button to (x, y), one of which is 0. */
function bevel(x: number, y: number, [lit, nearFace, farFace, shaded]: Colors, highlightPart = 1): LinearGradient {
  const length = x + y;
  return new LinearGradient(0, 0, x, y)
    .addColorStop(0, lit)
    .addColorStop(highlightPart * Math.min(HIGHLIGHT_LENGTH / length, 1), nearFace)
    .addColorStop(Math.max(1 - SHADE_LENGTH / length, 0), farFace)
    .addColorStop(1, shaded);
}

trell.register('RectangularThreeDAppearanceStrategy', RectangularThreeDAppearanceStrategy);
export default RectangularThreeDAppearanceStrategy;
