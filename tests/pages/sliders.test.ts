// Sliders, and the number controls that stand on them, under pointers, keys and assistive tools.
import { describe, expect, test } from 'vitest';
import LinearFunction from '#mox/LinearFunction';
import Range from '#mox/Range';
import Property from '#pulvo/Property';
import expectClose from '#tests/support/expectClose';
import { showScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import type ArrowButton from '#trell/buttons/ArrowButton';
import HSlider from '#trell/earlier/HSlider';
import HSliderTrack from '#trell/earlier/HSliderTrack';
import Panel from '#trell/Panel';
import Slider, { type SliderOptions } from '#trell/Slider';
import type SliderThumb from '#trell/SliderThumb';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import NumberControl, { type NumberControlOptions } from '#vellar-qorv/NumberControl';
import NumberDisplay from '#vellar-qorv/NumberDisplay';

/**
 * On a track 100 long, one unit of value takes 10 pixels with TEN and one pixel with HUNDRED. In
 * the scenes of showSlider a value v of TEN therefore stands at x 50 + 10v, which is where the
 * pointer positions below come from.
 */
const TEN = new Range(0, 10);
const HUNDRED = new Range(0, 100);
const { KEY_LEFT_ARROW: LEFT, KEY_RIGHT_ARROW: RIGHT, KEY_HOME, KEY_END, KEY_PAGE_DOWN, KEY_TAB } = KeyboardUtil;

/** Shows the node, and gives the means to work its range input. */
function show(node: Node) {
  const display = showScene('svg', [node], { width: 400 });
  const pointer = new TestPointer(display);
  // Keys and assistive tools reach the slider through this element of the accessible DOM, not
  // through the drawing. The first input is taken, so the node should hold a single one.
  const element = display.accessibleDOMElement!.querySelector('input')!;
  // Returns the result of dispatchEvent, which is false once a listener has prevented the default
  // action. That needs a cancelable event, so the fixed fields come after the flags and cannot be
  // overridden by them.
  const send = (type: string, keyCode: number, flags?: KeyboardEventInit) =>
    element.dispatchEvent(new KeyboardEvent(type, { keyCode, ...flags, bubbles: true, cancelable: true }));
  const press = (keyCode: number, shiftKey = false) => {
    send('keydown', keyCode, { shiftKey });
    send('keyup', keyCode, { shiftKey });
  };
  // Acts as a tool that writes a value into the input and reports it, with no key event before.
  // The list of events can be cut to the change alone.
  const assist = (value: number, events = ['input', 'change']) => {
    element.value = String(value);
    for (const type of events) {
      element.dispatchEvent(new globalThis.Event(type, { bubbles: true }));
    }
  };
  return { display, pointer, element, send, press, assist };
}

/** Its track runs from x 50 to 150, with its middle at y 102.5. */
function showSlider(value: number | Property<number>, range: Range | Property<Range>, options?: SliderOptions) {
  // A test that must hook its own listeners in before the slider's passes a finished property
  // instead of a number.
  const property = typeof value === 'number' ? new Property(value) : value;
  const calls: string[] = [];
  const slider = new Slider(property, range, {
    x: 50,
    y: 100,
    // Both callbacks write to one list, so that its order shows whether a start is followed by its
    // end. The options are spread after these defaults and may replace them, as the upright slider
    // does with y.
    startDrag: () => calls.push('start'),
    endDrag: () => calls.push('end'),
    ...options,
  });
  // This relies on the order of the slider's children, and the cast does not check it. If the
  // children are rearranged, the index has to follow.
  const thumb = slider.getChildAt(0).getChildAt(3) as SliderThumb;
  return { property, slider, thumb, calls, ...show(slider) };
}

describe('a slider under a pointer', () => {
  test('keeps the grabbed point under the pointer, stops at the ends, and changes no bounds around it', () => {
    const { property, slider, pointer, display, calls } = showSlider(9, TEN);
    const panel = new Panel(slider);
    let boundsChanges = 0;
    // The first layout happens before the listener is added, so that only changes caused by the
    // drag are counted.
    panel.validateBounds();
    panel.on('bounds', () => boundsChanges++);
    // The panel is a second parent and may have moved the slider during its layout, so the
    // position is read from the slider and not taken to be 50 and 100.
    const { x, y } = slider.translation;
    const atTrack = (along: number) => [x + along, y + 2] as const;

    // The thumb for 9 has its center at 90, so this grabs it 5 to the right. The offset of 5 then
    // stays: a pointer at 75 puts the center at 70, which is the value 7, while 3 gives -2 and
    // stops at 0.
    pointer.down(...atTrack(95));
    const values = [75, -40, 3, 200].map((along) => {
      pointer.move(...atTrack(along));
      display.updateDisplay();
      // The width has to be the same with the thumb at either end as in the middle. Otherwise a
      // layout around the slider would shift during a drag.
      expect(slider.width).toBe(119);
      panel.validateBounds();
      return property.value;
    });
    pointer.up();
    expectClose(values, [7, 0, 0, 10]);
    expect([calls, boundsChanges]).toEqual([['start', 'end'], 0]);
  });

  test('jumps to a press on the enabled part of its track, and follows from there', () => {
    const { property, pointer, calls } = showSlider(2, TEN, {
      enabledRangeProperty: new Property(new Range(2, 6)),
      constrainValue: Math.round,
    });
    // A press at 140 means the value 9, which lies outside the enabled 2 to 6, so neither the
    // value changes nor does a drag start.
    pointer.tap(140, 102);
    expect([property.value, calls]).toEqual([2, []]);
    // A press at 98 means 4.8, which constrainValue rounds to 5. The later move to 145 means 9.5
    // and is held at 6; its distance from the track in y does not matter.
    pointer.down(98, 102);
    expect(property.value).toBe(5);
    pointer.move(145, 160).up();
    expect([property.value, calls]).toEqual([6, ['start', 'end']]);
  });

  test('shows the value within the enabled range, and ticks within the whole', () => {
    const { property, slider, thumb } = showSlider(8, TEN);
    // Narrowing the enabled range corrects the property itself, from 8 to 6. The tick for 1 still
    // stands at 10, since ticks are placed by the whole range.
    slider.enabledRange = new Range(2, 6);
    slider.addMajorTick(1);
    expect([property.value, slider.majorTicksParent.centerX]).toEqual([6, 10]);
    // A value written from outside is left alone and just shown at the limit, at 60 for 6. That
    // the 9 survives is seen when the range widens and the thumb goes to 90 without another write.
    property.value = 9;
    expect(thumb.centerX).toBe(60);
    slider.enabledRange = TEN;
    expect(thumb.centerX).toBe(90);
  });

  test('keeps the enabled range that it was given when the whole range changes', () => {
    const rangeProperty = new Property(TEN);
    const { thumb, slider } = showSlider(9, rangeProperty, { enabledRangeProperty: new Property(new Range(2, 6)) });
    // The scale is now 5 pixels to a unit. The thumb shows 9 held at 6, which is at 30, and the
    // enabled track begins at 2, which is at 10.
    rangeProperty.value = new Range(0, 20);
    expect([thumb.centerX, slider.track.enabledTrack.rectX]).toEqual([30, 10]);
  });

  test('shows the value that a model has corrected', () => {
    const capped = new Property(0);
    // This listener is linked before the slider's and sets 6 while the notice of 9 is still going
    // round. The slider must end up showing the 6, both in its thumb and in its input.
    capped.link((value) => capped.set(Math.min(value, 6)));
    const { thumb, element } = showSlider(capped, TEN);
    capped.value = 9;
    expect([thumb.centerX, element.value, element.ariaValueText]).toEqual([60, '6', '6']);
  });

  test.each([
    ['thumb', 100],
    ['track', 70],
  ])('drops a drag of its %s when disabled, without an end', (_, x) => {
    const { property, slider, thumb, pointer, calls } = showSlider(5, TEN);
    // At 5 the thumb stands at x 100, and a press on the track at 70 first jumps to 2. Either way
    // the move to 80 gives 3, the value that must survive the moves after the slider is disabled,
    // even once it is enabled again.
    pointer.down(x, 102).move(80, 102);
    slider.enabled = false;
    expect(thumb.fill).toBe('#F0F0F0');
    pointer.move(90, 102);
    slider.enabled = true;
    pointer.move(120, 102).up();
    expect([property.value, calls]).toEqual([3, ['start']]);
  });

  test('stands upright with its minimum below and its labels readable', () => {
    const { property, slider, pointer } = showSlider(0, TEN, { orientation: 'vertical', y: 150 });
    const label = new Rectangle(0, 0, 20, 10);
    slider.addMajorTick(10, label);
    // The label is 20 by 10 before the slider is turned. A global width of 20 shows that it was
    // turned back, and the center at y 50 is the maximum, 100 above the start at 150.
    const { width, right, centerY } = label.globalBounds;
    expectClose([width, right, centerY], [20, 18.5, 50]);
    // Upwards is more: y 80 is 70 above the minimum at 150, which gives 7. The sideways part of
    // the move has no effect.
    pointer.down(52, 150).move(10, 80).up();
    expectClose(property.value, 7);
  });

  test('keeps its value if its range has no width', () => {
    // With equal ends, a plain linear map from position to value would divide by zero. The value
    // has to remain 3, and not become NaN, under the pointer as well as under a key.
    const { property, thumb, pointer, press } = showSlider(3, new Range(3, 3), { roundToStepSize: true });
    pointer.down(50, 102).move(120, 102).up();
    press(RIGHT);
    expect([property.value, thumb.centerX]).toEqual([3, 0]);
  });

  test('has earlier forms, whose callbacks get no event', () => {
    const calls: unknown[] = [];
    const note = (...values: unknown[]) => calls.push(values);
    const property = new Property(5);
    const slider = new HSlider(property, TEN, { x: 50, y: 50, startDrag: note, endDrag: note });
    // The release hands snapValue to the third argument and leaves the property alone, so the
    // value stays at the tapped 3. That call is the [0] in the list, ahead of the empty one from
    // endDrag.
    const track = new HSliderTrack(property, new LinearFunction(0, 10, 0, 100, true), note, {
      snapValue: 0,
      endDrag: note,
      y: 150,
    });
    const pointer = new TestPointer(showScene('svg', [slider, track])).down(100, 72);
    expect(slider.thumbDragging).toBe(true);
    pointer.up().tap(30, 152);
    expect([slider.thumbDragging, property.value, calls]).toEqual([false, 3, [[], [], [0], []]]);
  });
});

describe('a slider under keys', () => {
  const rounded = { roundToStepSize: true, keyboardStep: 1 };

  // Without options, a range of 100 gives steps of 5 for an arrow and 1 with Shift. With rounding,
  // 2.6 goes to the neighboring multiple, 3 or 2, and not on to 4 or 1, and a page key keeps the
  // fraction of 52.5. In the last row, binary error in 90.1 must not make the step too long or
  // lose it.
  test.each<[string, number, SliderOptions, key: number, shift: boolean, number]>([
    ['an arrow', 50, {}, LEFT, false, 45],
    ['an arrow with Shift', 50, {}, RIGHT, true, 51],
    ['a page key, unrounded', 52.5, rounded, KEY_PAGE_DOWN, false, 42.5],
    ['an arrow near the end', 98, {}, RIGHT, false, 100],
    ['Home, in the enabled range', 50, { enabledRangeProperty: new Property(new Range(20, 60)) }, KEY_HOME, false, 20],
    ['End, constrained', 50, { constrainValue: (value) => value - 1 }, KEY_END, false, 99],
    ['up to the next multiple', 2.6, rounded, RIGHT, false, 3],
    ['down to the next multiple', 2.6, rounded, LEFT, false, 2],
    ['a fine step from a large value', 90.1, { ...rounded, keyboardStep: 0.1 }, RIGHT, false, 90.2],
  ])('%s', (_, from, options, key, shift, expected) => {
    const { property, press } = showSlider(from, HUNDRED, options);
    press(key, shift);
    expectClose(property.value, expected);
  });

  test('makes one drag of held keys, which the last release, Command or the blur ends', () => {
    const { property, slider, element, send, calls } = showSlider(55, HUNDRED);
    let attempts = 0;
    slider.attemptedIncreaseEmitter.addListener(() => attempts++);
    element.focus();
    // Repeated keydown events without a release are what a held key sends. Three steps of 5 lead
    // from 55 to 70 within one drag.
    for (const key of [RIGHT, RIGHT, RIGHT]) {
      send('keydown', key);
    }
    expect(property.value).toBe(70);
    send('keydown', KEY_END);
    // End is still held, so this release must not end the drag.
    send('keyup', RIGHT);
    expect(calls).toEqual(['start']);
    send('keyup', KEY_END);
    send('keydown', RIGHT);
    // On macOS, browsers do not report the release of a key that was held together with Command.
    // The release of Command itself must therefore end the drag, or it would go on forever.
    send('keyup', 91, { key: 'Meta' });
    send('keydown', RIGHT);
    element.blur();
    // The six attempts are three arrows, End, and two more arrows at the maximum: an attempt
    // counts even where the value cannot rise.
    expect([calls, attempts]).toEqual([['start', 'end', 'start', 'end', 'start', 'end'], 6]);
  });

  test("leaves a browser's shortcut to the browser, which does not move it either", () => {
    const { property, element, send, assist, calls } = showSlider(50, HUNDRED);
    element.focus();
    for (const flag of ['ctrlKey', 'altKey', 'metaKey']) {
      const isPrevented = !send('keydown', LEFT, { [flag]: true });
      // The browser may move the input by itself on such a key. The slider must ignore that and
      // write its own 50 back into the element.
      assist(45);
      expect([isPrevented, property.value, element.value, calls]).toEqual([false, 50, '50', []]);
    }
    send('keydown', LEFT);
    // Once a drag by keys is under way, an arrow is taken even with Command down. The false here
    // is the raw result of the dispatch and means prevented.
    expect([send('keydown', LEFT, { metaKey: true }), property.value]).toEqual([false, 40]);
  });

  test('takes one step for each input of an assistive tool, unless keys are in use', () => {
    const { property, element, send, assist } = showSlider(50, HUNDRED);
    element.focus();
    send('keydown', KEY_TAB);
    // After a keydown, an input event is taken to come from the keys and not from a tool, so it is
    // undone. Blur and focus clear that state.
    assist(90);
    expect([property.value, element.value]).toEqual([50, '50']);
    element.blur();
    element.focus();
    // Just the direction of the written value counts: 90 is above 50, so the slider goes one step
    // to 55. The input and the change that follow each other make one step together. Later, 54 is
    // below 55 and leads back to 50.
    assist(90);
    expect([property.value, element.value]).toEqual([55, '55']);
    assist(54, ['change']);
    expect(property.value).toBe(50);
  });
});

describe('a number control', () => {
  function showControl(value: number, range: Range, options?: NumberControlOptions) {
    const property = new Property(value);
    const calls: string[] = [];
    let parts: Node[] = [];
    const control = new NumberControl('Mass', property, range, {
      startCallback: () => calls.push('start'),
      endCallback: () => calls.push('end'),
      layoutFunction: (...given) => {
        // The layout function is handed the parts in the order title, display, slider, left arrow,
        // right arrow. Keeping them here gives the tests access to the parts, and the standard
        // layout still does the arranging.
        parts = given;
        return NumberControl.createLayoutFunction1()(...given);
      },
      ...options,
    });
    const shown = show(control);
    const [left, right] = parts.slice(3) as ArrowButton[];
    const tap = ({ globalBounds }: Node) => shown.pointer.tap(globalBounds.centerX, globalBounds.centerY);
    return { property, control, calls, slider: parts[2] as Slider, left, right, tap, ...shown };
  }

  test('steps by its arrows onto the grid, and to the ends of the range', () => {
    const { property, left, right, tap, calls } = showControl(9, TEN, { delta: 3 });
    // From 9, a step of 3 would reach 12 and is held at 10, off the grid. The step back then lands
    // on the multiple 6 and not on 7.
    tap(right);
    expect([property.value, left.enabled, right.enabled]).toEqual([10, true, false]);
    tap(left);
    expect([property.value, right.enabled, calls]).toEqual([6, true, ['start', 'end', 'start', 'end']]);
  });

  test('reaches an end exactly with a step that has no exact binary form', () => {
    // In binary numbers 0.6 + 0.3 is 0.8999999999999999. Left like that, the value would miss the
    // maximum and the right arrow would stay enabled.
    const { property, right, tap } = showControl(0.6, new Range(0, 0.9), { delta: 0.3 });
    tap(right);
    expect([property.value, right.enabled]).toEqual([0.9, false]);
  });

  test('keeps its slider on the grid, and lets every key move it', () => {
    const { property, slider, pointer, press } = showControl(0, TEN, { delta: 3 });
    const seen = [property.value];
    // A lazy link is not called with the present value, so the list starts with it by hand.
    property.lazyLink((value) => seen.push(value));
    const { left, right, centerY } = slider.globalBounds;
    pointer.down(left + 9, centerY);
    // The pointer goes beyond the right end, yet 10 must not appear: it is no multiple of 3, and
    // the slider stops at 9.
    for (let x = left; x < right + 20; x += 5) {
      pointer.move(x, centerY);
    }
    pointer.up();
    // A key step much smaller than 3 would be rounded back to where it began. An arrow, an arrow
    // with Shift and a page key must therefore each move by one whole step of the grid.
    press(LEFT);
    press(LEFT, true);
    press(KEY_PAGE_DOWN);
    expect(seen).toEqual([0, 3, 6, 9, 6, 3, 0]);
  });

  test('refuses its arrows and its slider while it is disabled', () => {
    const { property, control, right, display, press, calls } = showControl(5, TEN);
    control.enabled = false;
    for (const button of display.accessibleDOMElement!.querySelectorAll('button')) {
      button.click();
    }
    press(RIGHT);
    // The arrow's own enabled flag tells whether the range leaves room for a step, so it stays
    // true. The refusal comes from the control around it.
    expect([property.value, right.enabled, calls, control.opacity]).toEqual([5, true, [], 0.5]);
  });
});

// The rows cover a small negative number that must not become "-0", a half that is rounded away
// from zero (Math.round would give -2), null shown as zero with its decimals, and a pattern that
// uses its placeholder twice.
test.each([
  [-0.4, {}, '0'],
  [-2.5, {}, '-3'],
  [null, { decimalPlaces: 2 }, '0.00'],
  [7, { valuePattern: '{0} m, that is {0} m' }, '7 m, that is 7 m'],
])('a number display shows %s with %o as "%s", in a box of the same size', (value, options, text) => {
  const property = new Property<number | null>(-100);
  const display = new NumberDisplay(property, new Range(-100, 50), options);
  // A copy is kept because the display might change its bounds object in place, and the comparison
  // would then hold for any size.
  const bounds = display.bounds.copy();
  property.value = value;
  expect([display.valueNode.text, display.bounds]).toEqual([text, bounds]);
  // The text is aligned to the right with a margin of 8, however short it is.
  expectClose(display.valueNode.right, bounds.right - 8);
});
