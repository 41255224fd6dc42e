// The random keyboard, and a scene under it.
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import timer from '#qorv-core/timer';
import { closeScene, showRoot } from '#tests/support/showScene';
import KeyboardFuzzer from '#vellar/accessibility/KeyboardFuzzer';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LampScene from '../gallery/lamp/LampScene.ts';

const FRAME = 1 / 60;

// The tracker is the page's, and a test of another file may have pressed a key without letting it go.
beforeEach(() => Display.keyStateTracker.clearState());

/**
 * Entries read like 'keydown Go 32': the event, the accessible name of its target and the key
 * code. A click has no key code, so its entry ends in 'undefined'. The tests split and compare
 * these strings.
 */
function showListening(root: Node): { display: Display; heard: string[] } {
  const display = showRoot(root);
  const heard: string[] = [];
  display.initializeEvents();
  for (const type of ['keydown', 'keyup', 'click'] as const) {
    display.addInputListener({
      [type]: ({ target, domEvent }: { target: Node; domEvent: KeyboardEvent }) =>
        heard.push(`${type} ${target.accessibleName} ${domEvent.keyCode}`),
    });
  }
  return { display, heard };
}

/** An error in a listener of a page event fails the run, as an unhandled one. */
function fuzz(root: Node, seed: number, frames: number, afterFrame?: (display: Display) => void): string[] {
  const { display, heard } = showListening(root);
  const fuzzer = new KeyboardFuzzer(display, seed);
  for (let frame = 0; frame < frames; frame++) {
    // Key events come first, then the timers that bring hidden or detached buttons back, then the
    // display's update, so afterFrame sees a finished frame.
    fuzzer.fuzzBoardEvents();
    timer.emit(FRAME);
    display.updateDisplay(FRAME);
    afterFrame?.(display);
  }
  // A key may still be down when the frames run out. It is released while the scene is open, so
  // that its keyup is heard and the shared tracker ends empty.
  fuzzer.clearListeners();
  expect(Display.keyStateTracker.keysAreDown()).toBe(false);
  closeScene(display);
  return heard;
}

/** Buttons that, at a key, lose their elements while that key is held. */
function unrulyButtons(): Node[] {
  const behaviors: Record<string, (node: Node) => void> = {
    renews: (node) => node.mutate({ helpText: node.helpText ? null : 'Help' }),
    moves: (node) => node.moveToBack(),
    hides: (node) => {
      node.visible = false;
      // The node returns when the frame loop next emits the timer, so the rest of this key event
      // meets a node that is gone.
      timer.setTimeout(() => node.setVisible(true), 0);
    },
    leaves: (node) => {
      const parent = node.getParent()!;
      node.detach();
      timer.setTimeout(() => parent.addChild(node), 0);
    },
  };
  return Object.entries(behaviors).map(([accessibleName, behave]) => {
    const node = new Rectangle(0, 0, 20, 20, { tagName: 'button', accessibleName });
    return node.addInputListener({ keydown: () => behave(node) });
  });
}

test('10,000 frames break nothing, and the ring is always at the element that has the focus', () => {
  const root = new Node({ children: [new LampScene(), ...unrulyButtons()] });
  const heard = fuzz(root, 1, 10_000, (display) => {
    // Without the attribute, as on the body, null becomes undefined and equals the id of a missing
    // trail.
    const activeId = document.activeElement!.getAttribute('data-trail-id') ?? undefined;
    if (display._focusOverlay!.trail?.uniqueId !== activeId) {
      throw new Error(`the ring is at ${display._focusOverlay!.trail}, the focus at ${activeId}`);
    }
  });
  // These entries prove that the run got to the hard cases; 'keyup renews' is a release heard
  // after the keydown has changed its button.
  for (const event of ['click Switch', 'click Shade', 'keyup Blue', 'keyup renews', 'keydown leaves']) {
    expect(
      heard.some((each) => each.startsWith(event)),
      event,
    ).toBe(true);
  }
});

test('a seed gives the same run, in which no key is pressed twice or left down', () => {
  const [first, again, other] = [7, 7, 8].map((seed) => fuzz(new LampScene(), seed, 300));
  expect(again).toEqual(first);
  expect(other).not.toEqual(first);

  const held = new Set<string>();
  for (const [type, ...rest] of first.map((event) => event.split(' ')).filter(([type]) => type !== 'click')) {
    const key = rest.join(' ');
    // delete tells whether the key was held: false is due at a keydown, true at a keyup. A second
    // keydown of a held key would find it in the set and fail.
    expect(held.delete(key), `${type} ${key}`).toBe(type === 'keyup');
    if (type === 'keydown') {
      held.add(key);
    }
  }
  expect(held.size).toBe(0);
});

test('a scene with nothing to focus is sent nothing', () => {
  expect(fuzz(new Node({ tagName: 'p' }), 1, 100, (display) => display.fuzzBoardEvents())).toEqual([]);
});

test("the display's own fuzzer clicks and presses a key, whose time the frames count until it is released", () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  const { display, heard } = showListening(
    new Node({ children: [new Node({ tagName: 'button', accessibleName: 'Go' })] }),
  );
  display.fuzzBoardEvents();
  // The click is heard first, so entry 1 is the keydown, and its third word is the code.
  const keyCode = Number(heard[1].split(' ')[2]);
  display.updateDisplay(0.25);
  // An update without a time adds nothing, so the count stays at 0.25 s, or 250 ms.
  display.updateDisplay();
  expect(Display.keyStateTracker.timeDownForKey(keyCode)).toBe(250);
  // The release waits on a faked browser timer, not on frames.
  vi.advanceTimersByTime(1);
  expect(heard).toEqual(['click Go undefined', `keydown Go ${keyCode}`, `keyup Go ${keyCode}`]);
});
