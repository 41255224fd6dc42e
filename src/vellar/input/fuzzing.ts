// What the fuzzers of pointers share.
import type Vector2 from '#mox/Vector2';
import type Display from '#vellar/display/Display';
import type Input from '#vellar/input/Input';

/** The chance of one more event that gives this many on average. 0 for anything but a positive finite number. */
export function eventChance(averageCount: number): number {
  return averageCount > 0 && Number.isFinite(averageCount) ? 1 - 1 / (averageCount + 1) : 0;
}

/** The display's input, made ready for one event as it is for each of the page's. */
export function validatedInputOf({ _input: input }: Display): Input {
  if (!input) {
    throw new Error('The display takes no input: call initializeEvents before fuzzing');
  }
  input.validatePointers();
  return input;
}

export function createMouseEvent(type: 'mousedown' | 'mouseup' | 'mousemove', { x, y }: Vector2): MouseEvent {
  return new MouseEvent(type, {
    bubbles: true,
    cancelable: true,
    view: window,
    detail: type === 'mousemove' ? 0 : 1,
    screenX: x,
    screenY: y,
    clientX: x,
    clientY: y,
  });
}
