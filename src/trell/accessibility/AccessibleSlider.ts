// Makes a node a range input of the parallel document: keys and assistive tools move a number property in steps, and a
// screen reader speaks its value. A kind of node takes these members, and calls the first in its constructor:
//
//   interface Faucet extends AccessibleSlider {}
//   AccessibleSlider.mixInto(Faucet);
import type Range from '#mox/Range';
import { clamp, roundSymmetric, toFixedNumber } from '#mox/scalars';
import Cleanup from '#pulvo/Cleanup';
import Emitter from '#pulvo/Emitter';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import trell from '#trell/trell';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import Node, { type InputListener } from '#vellar/nodes/Node';

export type SliderOrientation = 'horizontal' | 'vertical';

/** What every control of a number takes. */
export interface ValueCallbacks {
  /** Around each drag, each run of held keys and each input of an assistive tool. Not all of these have an event. */
  startDrag?: (event?: Event) => void;
  endDrag?: (event?: Event) => void;
  /** Maps each value that the user makes. Its result is set as it is, even outside the range. */
  constrainValue?: (value: number) => number;
}

export interface AccessibleSliderOptions extends ValueCallbacks {
  /** What is spoken, around "{{value}}". */
  accessibleValuePattern?: string;
  accessibleDecimalPlaces?: number;
  /** From the property's value to the number that is spoken. */
  accessibleMapValue?: (value: number) => number;
  /** What fills the pattern, from that number once it is rounded. */
  createAriaValueText?: (formattedValue: number, previousValue: number | null) => string | number;
  ariaOrientation?: SliderOrientation;
  /** By default a twentieth of the first enabled range. */
  keyboardStep?: number;
  /** A hundredth. */
  shiftKeyboardStep?: number;
  /** A tenth. */
  pageKeyboardStep?: number;
  /** The arrow keys land on multiples of their step. */
  roundToStepSize?: boolean;
}

const { KEY_END, KEY_HOME, KEY_PAGE_UP, KEY_RIGHT_ARROW, KEY_SHIFT, KEY_UP_ARROW } = KeyboardUtil;
const INCREASING_KEYS: readonly number[] = [KEY_RIGHT_ARROW, KEY_UP_ARROW, KEY_PAGE_UP, KEY_END];

// The share of a step by which a move may be too long and still count as one step. Smaller: the rounding errors of
// large values make a key do nothing. Larger: a key skips the multiple that a value has nearly reached.
const STEP_TOLERANCE = 1e-9;

// Never constructed, so no field has an initializer: `initializeAccessibleSlider` sets them all.
abstract class AccessibleSlider extends Node {
  declare _valueProperty: Property<number>;
  declare _enabledRangeProperty: ReadOnlyProperty<Range>;
  declare _enabledProperty: ReadOnlyProperty<boolean>;
  declare _startDrag: ValueCallbacks['startDrag'];
  declare _endDrag: ValueCallbacks['endDrag'];
  declare _constrainValue: (value: number) => number;
  declare _keyboardStep: number;
  declare _shiftKeyboardStep: number;
  declare _pageKeyboardStep: number;
  declare _ariaOrientation: SliderOrientation;
  declare _shiftKey: boolean;
  declare _accessibleSliderCleanup: Cleanup;

  declare accessibleMapValue: (value: number) => number;
  declare accessibleDecimalPlaces: number;
  declare roundToStepSize: boolean;

  /** Both emit before the value is set, and also when it cannot move. */
  declare attemptedIncreaseEmitter: Emitter;
  declare attemptedDecreaseEmitter: Emitter;

  /** From an "input" to its "change", which then has nothing left to do. */
  declare a11yInputHandled: boolean;

  /** From a key press to the blur. Some screen readers send an "input" with each key, which would make two steps. */
  declare blockInput: boolean;

  declare rangeKeysDown: Record<number, boolean>;

  static mixInto({ prototype }: { prototype: Node }): void {
    const { constructor: _, ...members } = Object.getOwnPropertyDescriptors(AccessibleSlider.prototype);
    Object.defineProperties(prototype, members);
  }

  initializeAccessibleSlider(
    valueProperty: Property<number>,
    enabledRangeProperty: ReadOnlyProperty<Range>,
    enabledProperty: ReadOnlyProperty<boolean>,
    options: AccessibleSliderOptions = {},
  ): void {
    const { min, max } = enabledRangeProperty.value;
    const { accessibleValuePattern = '{{value}}', accessibleDecimalPlaces = 0, createAriaValueText = String } = options;

    this.mutate({ tagName: 'input', inputType: 'range' });
    this._valueProperty = valueProperty;
    this._enabledRangeProperty = enabledRangeProperty;
    this._enabledProperty = enabledProperty;
    this._startDrag = options.startDrag;
    this._endDrag = options.endDrag;
    this._constrainValue = options.constrainValue ?? unchanged;
    this._keyboardStep = options.keyboardStep ?? (max - min) / 20;
    this._shiftKeyboardStep = options.shiftKeyboardStep ?? (max - min) / 100;
    this._pageKeyboardStep = options.pageKeyboardStep ?? (max - min) / 10;
    this._shiftKey = false;
    this.accessibleMapValue = options.accessibleMapValue ?? unchanged;
    this.accessibleDecimalPlaces = accessibleDecimalPlaces;
    this.roundToStepSize = options.roundToStepSize ?? false;
    this.attemptedIncreaseEmitter = new Emitter();
    this.attemptedDecreaseEmitter = new Emitter();
    this.a11yInputHandled = false;
    this.blockInput = false;
    this.rangeKeysDown = {};
    this.ariaOrientation = options.ariaOrientation ?? 'horizontal';
    this.setAccessibleAttribute('step', 1 / 10 ** accessibleDecimalPlaces);

    const cleanup = new Cleanup();
    this._accessibleSliderCleanup = cleanup;
    cleanup.link(enabledRangeProperty, () => {
      this.setAccessibleAttribute('min', enabledRangeProperty.value.min);
      this.setAccessibleAttribute('max', enabledRangeProperty.value.max);
      restoreElementValue(this);
    });
    cleanup.link(valueProperty, (_value, previous) => {
      const value = createAriaValueText(toFixedNumber(this.mappedValue, accessibleDecimalPlaces), previous ?? null);
      this.inputValue = valueProperty.value;
      this.ariaValueText = StringUtils.fillIn(accessibleValuePattern, { value });
    });

    const listener: InputListener = {
      keydown: (event) => this.handleKeyDown(event),
      keyup: (event) => this.handleKeyUp(event),
      input: (event) => this.handleInput(event),
      change: (event) => this.handleChange(event),
      blur: () => this.handleBlur(),
    };
    this.addInputListener(listener);
    cleanup.add(() => this.removeInputListener(listener));
  }

  disposeAccessibleSlider(): void {
    this._accessibleSliderCleanup.dispose();
  }

  getMappedValue(): number {
    return this.accessibleMapValue(this._valueProperty.value);
  }

  get mappedValue(): number {
    return this.getMappedValue();
  }

  setKeyboardStep(step: number): this {
    this._keyboardStep = step;
    return this;
  }

  getKeyboardStep(): number {
    return this._keyboardStep;
  }

  get keyboardStep(): number {
    return this.getKeyboardStep();
  }

  set keyboardStep(step: number) {
    this.setKeyboardStep(step);
  }

  setShiftKeyboardStep(step: number): this {
    this._shiftKeyboardStep = step;
    return this;
  }

  getShiftKeyboardStep(): number {
    return this._shiftKeyboardStep;
  }

  get shiftKeyboardStep(): number {
    return this.getShiftKeyboardStep();
  }

  set shiftKeyboardStep(step: number) {
    this.setShiftKeyboardStep(step);
  }

  setPageKeyboardStep(step: number): this {
    this._pageKeyboardStep = step;
    return this;
  }

  getPageKeyboardStep(): number {
    return this._pageKeyboardStep;
  }

  get pageKeyboardStep(): number {
    return this.getPageKeyboardStep();
  }

  set pageKeyboardStep(step: number) {
    this.setPageKeyboardStep(step);
  }

  getShiftKeyDown(): boolean {
    return this._shiftKey;
  }

  get shiftKeyDown(): boolean {
    return this.getShiftKeyDown();
  }

  setAriaOrientation(orientation: SliderOrientation): this {
    this._ariaOrientation = orientation;
    this.setAccessibleAttribute('aria-orientation', orientation);
    return this;
  }

  getAriaOrientation(): SliderOrientation {
    return this._ariaOrientation;
  }

  get ariaOrientation(): SliderOrientation {
    return this.getAriaOrientation();
  }

  set ariaOrientation(orientation: SliderOrientation) {
    this.setAriaOrientation(orientation);
  }

  /** Holds until the value changes. */
  setAriaValueText(text: string): this {
    this.setAccessibleAttribute('aria-valuetext', text);
    return this;
  }

  set ariaValueText(text: string) {
    this.setAriaValueText(text);
  }

  allKeysUp(): boolean {
    return !this.anyKeysDown();
  }

  anyKeysDown(): boolean {
    return Object.values(this.rangeKeysDown).includes(true);
  }

  handleKeyDown(event: Event<KeyboardEvent>): void {
    const { keyCode, shiftKey } = event.domEvent;
    this._shiftKey = shiftKey;
    this.blockInput = true;
    if (!this._enabledProperty.value || !KeyboardUtil.isRangeKey(keyCode)) {
      return;
    }
    // A key that moves the value already stays ours when Ctrl joins it.
    if (!this.rangeKeysDown[keyCode] && KeyboardUtil.isShortcut(event.domEvent)) {
      return;
    }
    event.domEvent.preventDefault();
    if (this.allKeysUp()) {
      this._startDrag?.(event);
    }
    this.rangeKeysDown[keyCode] = true;

    const direction = INCREASING_KEYS.includes(keyCode) ? 1 : -1;
    emitAttempt(this, direction);
    if (keyCode === KEY_HOME || keyCode === KEY_END) {
      moveTo(this, direction * Infinity);
    } else if (KeyboardUtil.isArrowKey(keyCode)) {
      moveOneStep(this, direction);
    } else {
      moveTo(this, this._valueProperty.value + direction * this._pageKeyboardStep);
    }
  }

  handleKeyUp(event: Event<KeyboardEvent>): void {
    const { key, keyCode } = event.domEvent;
    if (this.allKeysUp()) {
      return;
    }
    if (keyCode === KEY_SHIFT) {
      this._shiftKey = false;
    }
    // A Mac is silent about keys that are released while Command is down.
    if (key === 'Meta') {
      this.rangeKeysDown = {};
      this._endDrag?.(event);
    } else if (this._enabledProperty.value && KeyboardUtil.isRangeKey(keyCode)) {
      this.rangeKeysDown[keyCode] = false;
      if (this.allKeysUp()) {
        this._endDrag?.(event);
      }
    }
  }

  /** An assistive tool has moved the element's value. That gives only the direction: the step is the keyboard's. */
  handleInput(event: Event): void {
    if (this._enabledProperty.value && !this.blockInput) {
      this.a11yInputHandled = true;
      const requested = Number((event.domEvent!.target as HTMLInputElement).value);
      this._startDrag?.();
      const direction = Math.sign(requested - this._valueProperty.value) || 0;
      emitAttempt(this, direction);
      moveOneStep(this, direction);
      this._endDrag?.();
    }
    restoreElementValue(this);
  }

  /** Some tools send only this event. */
  handleChange(event: Event): void {
    if (!this.a11yInputHandled) {
      this.handleInput(event);
    }
    this.a11yInputHandled = false;
  }

  handleBlur(): void {
    if (this.anyKeysDown()) {
      this._endDrag?.();
    }
    this._shiftKey = false;
    this.blockInput = false;
    this.rangeKeysDown = {};
  }
}

function unchanged(value: number): number {
  return value;
}

function emitAttempt(slider: AccessibleSlider, direction: number): void {
  if (direction !== 0) {
    (direction > 0 ? slider.attemptedIncreaseEmitter : slider.attemptedDecreaseEmitter).emit();
  }
}

function moveOneStep(slider: AccessibleSlider, direction: number): void {
  const step = slider._shiftKey ? slider._shiftKeyboardStep : slider._keyboardStep;
  const from = slider._valueProperty.value;
  const to = from + direction * step;
  moveTo(slider, slider.roundToStepSize && step !== 0 ? multipleWithinOneStep(from, to, step) : to);
}

/** The multiple of the step that is nearest to `to`, unless that would skip one on the way. */
function multipleWithinOneStep(from: number, to: number, step: number): number {
  const nearest = roundSymmetric(to / step) * step;
  const isTooFar = Math.abs(nearest - from) > step * (1 + STEP_TOLERANCE);
  return isTooFar ? nearest - Math.sign(nearest - from) * step : nearest;
}

function moveTo(slider: AccessibleSlider, value: number): void {
  const { min, max } = slider._enabledRangeProperty.value;
  slider._valueProperty.value = slider._constrainValue(clamp(value, min, max));
}

/** The browser changes an element's value by itself, and the next input would be measured from the wrong place. */
function restoreElementValue(slider: AccessibleSlider): void {
  // An unchanged `inputValue` is not written.
  slider.inputValue = null;
  slider.inputValue = slider._valueProperty.value;
}

trell.register('AccessibleSlider', AccessibleSlider);
export default AccessibleSlider;
