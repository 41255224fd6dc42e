// All that it takes to set one number: a title, a display, a slider, and two arrows for single steps. A layout function
// arranges the five.
import Fennick from '#fennick/Fennick';
import Dimension2 from '#mox/Dimension2';
import type Range from '#mox/Range';
import { roundToInterval } from '#mox/scalars';
import type Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import ArrowButton from '#trell/buttons/ArrowButton';
import Control from '#trell/Control';
import Slider, { type SliderOptions } from '#trell/Slider';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import type Font from '#vellar/util/Font';
import PaintDef, { type PaintValue } from '#vellar/util/PaintDef';
import NumberDisplay, { type NumberDisplayOptions } from '#vellar-qorv/NumberDisplay';
import layouts, { type LayoutFunction } from '#vellar-qorv/numberControlLayouts';
import QorvFont from '#vellar-qorv/QorvFont';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';
import { NumberControlIO } from '#vellar-qorv/wrapperTypes';

/**
 * The prefix keeps these names apart from the slider's options. `createDisplay` translates them
 * into the names that the display uses.
 */
interface DisplayOptions extends Pick<NumberDisplayOptions, 'decimalPlaces' | 'useRichText' | 'valuePattern'> {
  valueFont?: Font;
  valueAlign?: NumberDisplayOptions['align'];
  /** Of the whole display. */
  valueMaxWidth?: number | null;
  valueXMargin?: number;
  valueYMargin?: number;
  valueBackgroundStroke?: PaintValue;
  valueBackgroundLineWidth?: number;
  valueBackgroundCornerRadius?: number;
}

/** The options of a node apply to the control; the slider takes all its others. */
export interface NumberControlOptions extends Omit<SliderOptions, 'startDrag' | 'endDrag'>, DisplayOptions {
  /** Around each use of the slider and each press of an arrow. */
  startCallback?: () => void;
  /** An arrow tells whether it was released under the pointer. */
  endCallback?: (over?: boolean) => void;
  /**
   * From 0 to 1, for the control as a whole. The default is 0.5.
   */
  disabledOpacity?: number;
  titleFont?: Font;
  titleMaxWidth?: number | null;
  /** The step of the arrows. They land on its multiples, and so does the slider unless `constrainValue` is given. */
  delta?: number;
  /**
   * A tick without a label is drawn bare. The values also suppress minor ticks that would fall on
   * the same spot.
   */
  majorTicks?: readonly { value: number; label?: Node | null }[];
  /** 0: no minor ticks. */
  minorTickSpacing?: number;
  /**
   * It receives the title, the display, the slider, the left arrow and the right arrow, in this
   * order, and returns the node that becomes the control's only child.
   */
  layoutFunction?: LayoutFunction;
  arrowButtonScale?: number;
}

/**
 * The fallback for the title, the display and the tick labels of `withMinMaxTicks`.
 */
const FONT = new QorvFont(12);

/**
 * The sign is the direction of a step, and also selects which end of the range stops the arrow.
 */
const ARROWS = {
  left: { sign: -1, namePattern: VellarQorvA11yStrings.decreasePattern.value },
  right: { sign: 1, namePattern: VellarQorvA11yStrings.increasePattern.value },
};

/**
 * The display, the slider and the arrows never address each other. They share one number property,
 * so a change made through one of them, or from outside, reaches the others through it.
 */
class NumberControl extends Control {
  /**
   * These four are factories: call one to get a layout function, as the constructor does for its
   * default.
   */
  static readonly createLayoutFunction1 = layouts.titleAndDisplayOnTop;
  static readonly createLayoutFunction2 = layouts.allOnTop;
  static readonly createLayoutFunction3 = layouts.threeRows;
  static readonly createLayoutFunction4 = layouts.titleAndDisplayApart;
  protected static override readonly qorvioDefaults = { qorvioType: NumberControlIO };

  private readonly title: string;
  private readonly numberProperty: Property<number>;
  private readonly range: Range;

  constructor(title: string, numberProperty: Property<number>, range: Range, options: NumberControlOptions = {}) {
    const {
      titleFont = FONT,
      disabledOpacity = 0.5,
      layoutFunction = NumberControl.createLayoutFunction1(),
      fennick = Fennick.required,
    } = options;
    super(options.enabledProperty, fennick, options.enabledPropertyOptions);
    // These fields must be set before the parts are built, since the create methods read them from
    // the instance.
    this.title = title;
    this.numberProperty = numberProperty;
    this.range = range;

    const titleNode = new Text(title, {
      font: titleFont,
      maxWidth: options.titleMaxWidth,
      fennick: fennick.createFennick('titleNode'),
    });
    const layout = layoutFunction(
      titleNode,
      this.cleanup.own(this.createDisplay(options, fennick)),
      this.cleanup.own(this.createSlider(options, fennick)),
      this.cleanup.own(this.createArrow('left', options, fennick)),
      this.cleanup.own(this.createArrow('right', options, fennick)),
    );
    // Children given in the options are overridden by the layout.
    this.mutate({ ...options, children: [this.cleanup.own(layout)] });

    // Fading happens here, once for the whole control, and not in the single parts.
    this.cleanup.link(this.enabledProperty, () => {
      this.pickable = this.enabled;
      this.opacity = this.enabled ? 1 : disabledOpacity;
    });
  }

  /** A control whose only major ticks are the ends of the range, each with its number. */
  static withMinMaxTicks(
    title: string,
    numberProperty: Property<number>,
    range: Range,
    { tickLabelFont = FONT, ...options }: NumberControlOptions & { tickLabelFont?: Font } = {},
  ): NumberControl {
    // The numbers are written as they are, without the display's pattern or decimal places.
    const majorTicks = [range.min, range.max].map((value) => ({
      value,
      label: new Text(String(value), { font: tickLabelFont }),
    }));
    // The ticks come last, so they replace any major ticks among the options.
    return new NumberControl(title, numberProperty, range, { ...options, majorTicks });
  }

  private createDisplay(options: DisplayOptions, fennick: Fennick): NumberDisplay {
    // Options that were not given are passed on as undefined; just the font has a fallback here.
    return new NumberDisplay(this.numberProperty, this.range, {
      valuePattern: options.valuePattern,
      useRichText: options.useRichText,
      decimalPlaces: options.decimalPlaces,
      font: options.valueFont ?? FONT,
      align: options.valueAlign,
      maxWidth: options.valueMaxWidth,
      xMargin: options.valueXMargin,
      yMargin: options.valueYMargin,
      backgroundStroke: options.valueBackgroundStroke,
      backgroundLineWidth: options.valueBackgroundLineWidth,
      cornerRadius: options.valueBackgroundCornerRadius,
      fennick: fennick.createFennick('numberDisplay'),
    });
  }

  private createSlider(options: NumberControlOptions, fennick: Fennick): Slider {
    const { delta = 1, majorTicks = [], minorTickSpacing = 0, thumbFillEnabled } = options;
    const { range } = this;
    // Order matters in these options. What stands before the spread is a default that the caller
    // may override; what stands after it is fixed by the control.
    const slider = new Slider(this.numberProperty, range, {
      trackSize: new Dimension2(180, 3),
      majorTickLength: 20,
      minorTickStroke: 'rgba( 0, 0, 0, 0.3 )',
      thumbFillHighlighted: thumbFillEnabled ? PaintDef.toColor(thumbFillEnabled).brighterColor() : undefined,
      accessibleDecimalPlaces: options.decimalPlaces,
      ...withoutNodeOptions(options),
      constrainValue: options.constrainValue ?? ((value) => range.constrainValue(roundToInterval(value, delta))),
      // The slider's callbacks are wrapped so that no argument is passed on. `endCallback`
      // therefore gets `over` from an arrow alone.
      startDrag: () => options.startCallback?.(),
      endDrag: () => options.endCallback?.(),
      enabledProperty: this.enabledProperty,
      accessibleName: options.isAccessible === false ? null : this.title,
      fennick: fennick.createFennick('slider'),
    });

    // A shorter step would be rounded back to where it started.
    for (const step of ['keyboardStep', 'shiftKeyboardStep', 'pageKeyboardStep'] as const) {
      // A step given by the caller is taken as it is. Otherwise the slider's own step is raised to
      // at least `delta`: with a `delta` of 5, a step of 1 becomes 5 and one of 10 stays.
      slider[step] = options[step] ?? Math.max(slider[step], delta);
    }

    for (const { value, label } of majorTicks) {
      slider.addMajorTick(value, label);
    }
    // The test for a positive spacing is part of the loop condition because a spacing of 0 would
    // never reach the end of the range.
    for (let value = range.min; minorTickSpacing > 0 && value <= range.max; value += minorTickSpacing) {
      // With a range from 0 to 10, a spacing of 5 and major ticks at both ends, just 5 gets a
      // minor tick.
      if (!majorTicks.some((tick) => tick.value === value)) {
        slider.addMinorTick(value);
      }
    }
    return slider;
  }

  /** It is disabled at its end of the range. While the control is disabled it only refuses, or it would fade twice. */
  private createArrow(direction: keyof typeof ARROWS, options: NumberControlOptions, fennick: Fennick): ArrowButton {
    const { delta = 1, arrowButtonScale = 0.85 } = options;
    const { numberProperty, range } = this;
    const { sign, namePattern } = ARROWS[direction];
    // The sum is rounded, not the start value: with a `delta` of 5, the right arrow takes 12 to 17
    // and then to 15.
    const step = () => {
      // The arrow's own enabled state follows the range alone, so a disabled control has to be
      // checked for here.
      if (this.enabled) {
        const value = roundToInterval(numberProperty.value + sign * delta, delta);
        // Limiting after the rounding lets an arrow reach an end that is no multiple of `delta`:
        // from 10 with a maximum of 12, the rounded 15 becomes 12.
        numberProperty.value = sign < 0 ? Math.max(value, range.min) : Math.min(value, range.max);
      }
    };

    // Remembers whether this press was announced, so that start and end callbacks stay in pairs
    // even if the control is enabled or disabled during the press.
    let hasStarted = false;
    const arrow = new ArrowButton(direction, step, {
      startCallback: () => {
        hasStarted = this.enabled;
        if (hasStarted) {
          options.startCallback?.();
        }
      },
      // The test is on how the press began, not on the present state. A press begun on a disabled
      // control ends as silently as it started.
      endCallback: (over) => hasStarted && options.endCallback?.(over),
      scale: arrowButtonScale,
      accessibleName: StringUtils.fillIn(namePattern, { title: this.title }),
      fennick: fennick.createFennick(`${direction}ArrowButton`),
    });
    // Follows the number whatever changes it, so dragging the slider to its minimum disables the
    // left arrow too.
    this.cleanup.link(numberProperty, () => {
      arrow.enabled = sign < 0 ? numberProperty.value > range.min : numberProperty.value < range.max;
    });
    return arrow;
  }
}

/**
 * Options such as a position or a scale already apply to the whole control through `mutate`.
 * Passed to the slider as well, they would take effect twice.
 */
function withoutNodeOptions(options: NumberControlOptions): SliderOptions {
  return Object.fromEntries(Object.entries(options).filter(([key]) => !Node._mutatorKeys.includes(key)));
}

vellarQorv.register('NumberControl', NumberControl);
export default NumberControl;
