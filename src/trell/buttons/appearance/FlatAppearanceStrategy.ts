// A button of one solid color: brighter under the pointer, darker when pressed.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import AppearanceStrategy, {
  type AppearanceOptions,
  type StateProperty,
} from '#trell/buttons/appearance/AppearanceStrategy';
import type ButtonInteractionState from '#trell/buttons/ButtonInteractionState';
import trell from '#trell/trell';
import type Path from '#vellar/nodes/Path';
import type Color from '#vellar/util/Color';

/**
 * Gives the background one solid fill per state, all derived from the base color or the disabled
 * color. The looks go to the inherited `show`, which applies the one that fits the state.
 */
class FlatAppearanceStrategy extends AppearanceStrategy {
  /** How much brighter and darker, from 0 to 1. */
  protected static readonly shading: number = 0.4;

  constructor(background: Path, state: StateProperty, base: ReadOnlyProperty<Color>, options: AppearanceOptions) {
    super(state);
    // Read from `new.target`, so a subclass that overrides the static `shading` gets its own
    // value.
    const { shading } = new.target;
    const { stroke, disabledStroke } = this.outlines(base, options);
    const disabled = { fill: options.disabledBaseColor, stroke: disabledStroke };
    // Each look names both fill and stroke, since whatever is left out would stay from the last
    // state.
    this.show<ButtonInteractionState>(background, {
      IDLE: { fill: base, stroke },
      OVER: { fill: this.shade(base, shading), stroke },
      PRESSED: { fill: this.shade(base, -shading), stroke },
      DISABLED: disabled,
      DISABLED_PRESSED: disabled,
    });
  }
}

trell.register('FlatAppearanceStrategy', FlatAppearanceStrategy);
export default FlatAppearanceStrategy;
