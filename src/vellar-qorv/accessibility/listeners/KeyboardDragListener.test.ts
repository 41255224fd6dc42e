/*
 * Plays keyboard scenes against the drag listener with hand-made key events and a hand-driven
 * timer, then checks where the object stands and which callbacks ran. `setUp` builds a listener on
 * a location at (0, 0) and returns helpers that send events from one keyboard pointer and read the
 * place, while `wait` emits the frames. No real time passes, so keys pressed without a `wait`
 * between them have the same age. The timer and `platform` are shared by the tests, so a scene
 * must leave them as it found them.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import platform from '#qorv-core/platform';
import timer from '#qorv-core/timer';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Event from '#vellar/input/Event';
import Pointer from '#vellar/input/Pointer';
import Trail from '#vellar/util/Trail';
import KeyboardDragListener, {
  type KeyboardDragListenerOptions,
} from '#vellar-qorv/accessibility/listeners/KeyboardDragListener';

const { KEY_LEFT_ARROW: LEFT, KEY_RIGHT_ARROW: RIGHT, KEY_DOWN_ARROW: DOWN, KEY_SHIFT: SHIFT } = KeyboardUtil;
const { KEY_TAB: TAB, KEY_CTRL: CTRL, KEY_A: A, KEY_D: D, KEY_S: S, KEY_W: W, KEY_J: J } = KeyboardUtil;

function setUp(options?: KeyboardDragListenerOptions) {
  const locationProperty = new Property(new Vector2(0, 0));
  const [start, drag, end, preventDefault] = [vi.fn(), vi.fn(), vi.fn(), vi.fn()];
  // The spread comes last, so that a test can add to these options or replace them.
  const listener = new KeyboardDragListener({ locationProperty, start, drag, end, ...options });
  // A test may end with keys down. Disposal forgets them and takes the step listener off the
  // shared timer.
  onTestFinished(() => listener.dispose());
  const keyboard = new Pointer(null, false);
  const send = (type: 'keydown' | 'keyup', keyCode: number, flags?: Partial<KeyboardEvent>) =>
    listener[type](new Event(new Trail(), type, keyboard, { keyCode, ...flags, preventDefault } as never));
  return {
    ...{ listener, keyboard, locationProperty, start, drag, end, preventDefault },
    send,
    press: (...keys: number[]) => keys.map((key) => send('keydown', key)),
    release: (key: number, shiftKey?: boolean) => send('keyup', key, { shiftKey }),
    place: () => [locationProperty.value.x, locationProperty.value.y],
  };
}

/**
 * Rounds to whole frames: 0.35 seconds are 21 frames at 60 a second and 42 at 120.
 */
function wait(seconds: number, frameRate = 60): void {
  for (let frame = 0; frame < Math.round(seconds * frameRate); frame++) {
    timer.emit(1 / frameRate);
  }
}

// A press moves along every axis that has a key down, so right and then down adds (10, 0) and (10,
// 10), which makes (20, 10). The last number counts prevented defaults: a repeat is prevented too,
// Shift is not.
test.each([
  ['a repeat is no new step', [RIGHT, RIGHT], [10, 0], 2],
  ['Shift makes it finer', [SHIFT, LEFT], [-5, 0], 1],
  ['a second key goes diagonally', [RIGHT, DOWN], [20, 10], 2],
  ['right wins over left', [LEFT, RIGHT], [0, 0], 2],
  ['letters count as arrows', [W, A], [-10, -20], 2],
  ['other keys are left to the page', [J, TAB], [0, 0], 0],
])('a press makes one step: %s', (_, keys, expected, preventions) => {
  const { press, place, preventDefault } = setUp();
  press(...keys);
  expect(place()).toEqual(expected);
  expect(preventDefault).toHaveBeenCalledTimes(preventions);
});

test("a browser's shortcut is left to the browser, unless its key is in a hotkey or moves the object already", () => {
  const callback = vi.fn();
  const { send, press, place, start, preventDefault } = setUp({ hotkeyGroups: [{ keys: [CTRL, D], callback }] });
  send('keydown', S, { ctrlKey: true });
  send('keydown', LEFT, { altKey: true });
  send('keydown', A, { metaKey: true });
  // A key wrongly taken as held would be past the 400 ms delay by now and would have moved the
  // object.
  wait(1);
  expect([place(), start.mock.calls, preventDefault.mock.calls]).toEqual([[0, 0], [], []]);

  press(RIGHT);
  send('keydown', RIGHT, { metaKey: true });
  expect([place(), preventDefault.mock.calls.length]).toEqual([[10, 0], 2]);

  press(CTRL);
  // Order is told by age. Without these frames Ctrl and D would both be 0 seconds old, and the
  // hotkey would not be recognized.
  wait(0.1);
  send('keydown', D, { ctrlKey: true });
  expect([callback.mock.calls.length, preventDefault.mock.calls.length]).toEqual([1, 3]);
});

test.each([60, 120])('a held key moves on after the delay, at the same speed with %i frames a second', (frameRate) => {
  const { press, release, place, start, end } = setUp();
  const timerListeners = timer.getListenerCount();
  press(RIGHT);
  wait(0.35, frameRate);
  expect(place()).toEqual([10, 0]);
  wait(1.05, frameRate);
  // The first step gives 10, and the last of the 1.4 seconds gives about 200. Floating-point sums
  // may shift the start by a frame: at 60 frames that means 60 or 61 moves of 3.33, so 210 or
  // 213.3, and the tolerance admits both.
  expect(Math.abs(place()[0] - 212)).toBeLessThan(2.1);

  release(RIGHT);
  expect([start.mock.calls.length, end.mock.calls.length, timer.getListenerCount()]).toEqual([1, 1, timerListeners]);
});

test('the step is a model step, and is reported also where the bounds stop it', () => {
  const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, Vector2.ZERO, 10);
  // Ten view units down are -1 in the model, so the first step reaches the edge of the bounds and
  // the second asks for -2.
  const { press, release, place, drag, locationProperty } = setUp({ transform, dragBounds: new Bounds2(0, -1, 0, 0) });
  const onLocation = vi.fn();
  locationProperty.lazyLink(onLocation);
  press(DOWN);
  release(DOWN);
  press(DOWN);
  expect(place()).toEqual([0, -1]);
  // The second step leaves the location equal, so the property is not set again, yet `drag` gets
  // the full step both times.
  expect(onLocation).toHaveBeenCalledOnce();
  expect(drag.mock.calls.map(([delta]) => delta.y)).toEqual([-1, -1]);
});

test.each<[string, (scene: ReturnType<typeof setUp>) => unknown]>([
  ['the focus leaves', ({ listener }) => listener.blur()],
  ['the focus leaves a descendant', ({ keyboard }) => keyboard.listeners.map((each) => each.blur?.(null as never))],
  ['Command is released', ({ send }) => send('keyup', 91, { key: 'Meta' })],
  ['the display interrupts its pointers', ({ keyboard }) => keyboard.interruptAll()],
  [
    'Safari gets a second arrow',
    ({ press }) => {
      platform.safari = true;
      press(DOWN);
      // The flag is global and has to be put back before the next scene.
      platform.safari = false;
    },
  ],
])('the drag ends once and the object stands when %s', (_, breakOff) => {
  const scene = setUp();
  scene.press(RIGHT);
  breakOff(scene);
  // If the key were still held, this second would move the object, and the release below would
  // call `end` again, with an event instead of null.
  wait(1);
  scene.release(RIGHT);
  expect([scene.place(), scene.end.mock.calls, scene.keyboard.listeners]).toEqual([[10, 0], [[null]], []]);
});

test('Shift counts as held after the focus came by Shift+Tab', () => {
  const { press, release, place } = setUp();
  // Only the release of Tab is seen, with its Shift flag. From that the listener holds Shift, so
  // the next step is 5 rather than 10.
  release(TAB, true);
  press(RIGHT);
  release(SHIFT);
  press(DOWN);
  expect(place()).toEqual([15, 10]);
});

test('a hotkey needs its order, repeats at its interval, and keeps the object still', () => {
  const callback = vi.fn();
  const { listener, press, release, place } = setUp({ hotkeyGroups: [{ keys: [J, W], callback }] });
  press(W);
  wait(0.1);
  press(J);
  expect(callback).not.toHaveBeenCalled();
  // Forgets both keys; otherwise the next press of J would count as a repeat and be ignored.
  listener.interrupt();

  const before = place();
  press(J);
  wait(0.1);
  press(W);
  expect(callback).toHaveBeenCalledTimes(1);
  // The held hotkey is served by the frames after the 400 ms delay, and its 800 ms interval runs
  // out once within this second.
  wait(1);
  expect(callback).toHaveBeenCalledTimes(2);
  // Breaking the hotkey also resets its interval, so the next press calls back at once.
  release(W);
  press(W);
  expect(callback).toHaveBeenCalledTimes(3);
  expect(place()).toEqual(before);

  release(J);
  // W is still down but waits the whole 400 ms again, which leaves about 0.1 seconds of upward
  // movement.
  wait(0.5);
  expect(place()[1]).toBeLessThan(before[1]);
});
