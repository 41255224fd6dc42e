// The looks of the buttons of a `RadioButtonGroup`: the selected one is solid and boldly outlined, the others are pale.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import AppearanceStrategy, { type StateProperty } from '#trell/buttons/appearance/AppearanceStrategy';
import FadeContentWhenDisabled from '#trell/buttons/appearance/FadeContentWhenDisabled';
import type RadioButtonInteractionState from '#trell/buttons/RadioButtonInteractionState';
import ColorConstants from '#trell/ColorConstants';
import trell from '#trell/trell';
import type Node from '#vellar/nodes/Node';
import type Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';
import type { PaintValue } from '#vellar/util/PaintDef';

/**
 * Leave a key out to get its default: the strategies spread these options over the defaults, so a
 * key that is present with undefined would replace the default.
 */
export interface RadioButtonStyle {
  baseColor?: PaintValue;
  /**
   * Disabled buttons take their outline from this color too, darkened by 0.4, whichever stroke
   * options are given.
   */
  disabledBaseColor?: PaintValue;
  /**
   * The button opacities apply to the background and the content opacities to content and labels,
   * so the two can change differently in one state.
   */
  selectedButtonOpacity?: number;
  deselectedButtonOpacity?: number;
  overButtonOpacity?: number;
  selectedContentOpacity?: number;
  deselectedContentOpacity?: number;
  overContentOpacity?: number;
  selectedStroke?: PaintValue;
  deselectedStroke?: PaintValue;
  /**
   * The group reserves room for the larger of this and the deselected width: with 1.5 and 1, that
   * is 0.75 beyond each edge.
   */
  selectedLineWidth?: number;
  deselectedLineWidth?: number;
  /** By default a brighter base color. */
  overFill?: PaintValue;
  /** By default a darker `deselectedStroke`. */
  overStroke?: PaintValue;
  /** By default, and for 0, `deselectedLineWidth`. */
  overLineWidth?: number | null;
}

/**
 * The null entries mean that the look is derived from other options. They must stay listed,
 * because the group hands on only those options whose keys appear in its own defaults, which are
 * spread from these.
 */
const DEFAULT_STYLE: Required<RadioButtonStyle> = {
  baseColor: ColorConstants.LIGHT_BLUE,
  disabledBaseColor: ColorConstants.LIGHT_GRAY,
  selectedButtonOpacity: 1,
  deselectedButtonOpacity: 0.6,
  overButtonOpacity: 0.8,
  selectedContentOpacity: 1,
  deselectedContentOpacity: 0.6,
  overContentOpacity: 0.8,
  selectedStroke: 'black',
  deselectedStroke: new Color(50, 50, 50),
  selectedLineWidth: 1.5,
  deselectedLineWidth: 1,
  overFill: null,
  overStroke: null,
  overLineWidth: null,
};

abstract class RadioAppearanceStrategy extends AppearanceStrategy {
  protected static override readonly unknownStateText = 'unsupported state: ';
}

/**
 * Each state is given a full set of fill, stroke, line width and opacity, so no look depends on
 * the state shown before it.
 */
class RadioBackgroundAppearance extends RadioAppearanceStrategy {
  constructor(background: Path, state: StateProperty, base: ReadOnlyProperty<Color>, options: RadioButtonStyle) {
    super(state);
    const style = { ...DEFAULT_STYLE, ...options };
    const { selectedStroke, deselectedStroke, overFill, overStroke } = style;
    const selected = { lineWidth: style.selectedLineWidth, opacity: style.selectedButtonOpacity };
    const deselected = { lineWidth: style.deselectedLineWidth, opacity: style.deselectedButtonOpacity };
    // Holds only the colors. Line width and opacity come from the selected or deselected set, so a
    // disabled group still shows its choice: 1.5 and 1 against 1 and 0.6 by default.
    const disabled = { fill: style.disabledBaseColor, stroke: this.shade(style.disabledBaseColor, -0.4) };
    // A pressed button keeps the thin deselected outline but takes the selected opacity, which has
    // to come after the spread to win. By default a press therefore goes from opacity 0.8 under
    // the pointer to 1, with a darker fill.
    this.show<RadioButtonInteractionState>(background, {
      DESELECTED: { ...deselected, fill: base, stroke: deselectedStroke },
      SELECTED: { ...selected, fill: base, stroke: selectedStroke },
      OVER: {
        fill: overFill ? this.shade(overFill, 0) : this.shade(base, 0.4),
        stroke: overStroke ? this.shade(overStroke, 0) : this.shade(deselectedStroke, -0.4),
        lineWidth: style.overLineWidth || deselected.lineWidth,
        opacity: style.overButtonOpacity,
      },
      PRESSED: { ...deselected, fill: this.shade(base, -0.4), stroke: deselectedStroke, opacity: selected.opacity },
      DISABLED_DESELECTED: { ...deselected, ...disabled },
      DISABLED_SELECTED: { ...selected, ...disabled },
    });
  }
}

/** Serves the labels too. */
class RadioContentAppearance extends RadioAppearanceStrategy {
  constructor(content: Node | null, state: StateProperty, options: RadioButtonStyle) {
    super(state);
    const style = { ...DEFAULT_STYLE, ...options };
    // A button may have no content; the strategy is then still constructed, but has nothing to
    // fade.
    if (content) {
      // Pressed content takes the deselected opacity, so by default it drops from 0.8 to 0.6 while
      // the background rises to 1.
      this.show<RadioButtonInteractionState>(content, {
        DESELECTED: { opacity: style.deselectedContentOpacity },
        SELECTED: { opacity: style.selectedContentOpacity },
        OVER: { opacity: style.overContentOpacity },
        PRESSED: { opacity: style.deselectedContentOpacity },
        DISABLED_DESELECTED: FadeContentWhenDisabled.FADED,
        DISABLED_SELECTED: FadeContentWhenDisabled.FADED,
      });
    }
  }
}

/**
 * The two strategies are handed out as classes, not instances: the group and its members name them
 * as defaults, and the group constructs the content strategy once more for each label.
 */
const RadioButtonGroupAppearance = {
  DEFAULT_STYLE,
  defaultRadioButtonsAppearance: RadioBackgroundAppearance,
  contentAppearanceStrategy: RadioContentAppearance,
};

trell.register('RadioButtonGroupAppearance', RadioButtonGroupAppearance);
export default RadioButtonGroupAppearance;
