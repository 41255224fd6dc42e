/*
 * Drives the input of a display with page events, sent by `TestPointer` or `send`, and compares
 * what the nodes heard with a written list. `createScene` builds the same small tree for each
 * test, with a logging listener on every node. Reading the log through `heard` empties it, so many
 * tests call it once just to drop what led up to the part that matters. Dispatch comes first, then
 * frames, page events, interrupted presses, listeners that throw, records to be stored and
 * replayed, and fuzzers. An error thrown during a page event does not come back to the sender, so
 * `pageErrorsOf` picks it up from the window.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import Vector2 from '#mox/Vector2';
import { closeScene, showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import Display, { type DisplayOptions } from '#vellar/display/Display';
import BatchedDOMEvent from '#vellar/input/BatchedDOMEvent';
import BrowserEvents from '#vellar/input/BrowserEvents';
import type Event from '#vellar/input/Event';
import Input from '#vellar/input/Input';
import InputFuzzer from '#vellar/input/InputFuzzer';
import type { InputListener } from '#vellar/input/InputListener';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import { DOMEventIO, EventIO } from '#vellar/wrapperTypes';

/**
 * R ── A ── B (x 0 to 100)
 *   └─ C ── D (x 100 to 200), and nothing to the right.
 *
 * `heard` takes what the nodes have heard since its last call, as "down B, down A", of all nodes or of those named.
 */
function createScene(options?: DisplayOptions) {
  const B = new Rectangle(0, 0, 100, 100);
  const D = new Rectangle(100, 0, 100, 100);
  const A = new Node({ children: [B] });
  const C = new Node({ children: [D] });
  const R = new Node({ children: [A, C] });
  const nodes = { R, A, B, C, D };

  const log: string[] = [];
  // Makes a listener with one method for each basic type. The special types, such as `mousedown`,
  // are left out, so they appear in the log only where a test adds them.
  const logAs = (name: string): InputListener =>
    Object.fromEntries(Input.BASIC_EVENT_TYPES.map((type) => [type, () => log.push(`${type} ${name}`)]));
  for (const [name, node] of Object.entries(nodes)) {
    node.addInputListener(logAs(name));
  }
  // The whole log is emptied before the filter, so entries that do not match the pattern are lost
  // too.
  const heard = (pattern = /./) =>
    log
      .splice(0)
      .filter((entry) => pattern.test(entry))
      .join(', ');

  // Each display listens to its own element alone unless a test says otherwise, since one that
  // listens to the window would hear events meant for another. The options come last and can
  // override this.
  const display = showRoot(R, { listenToOnlyElement: true, ...options });
  display.initializeEvents();
  return { ...nodes, display, input: display._input!, log, logAs, heard };
}

/** The messages of the errors that reach the page while `act` runs. */
function pageErrorsOf(act: () => void): string[] {
  const messages: string[] = [];
  const onError = (event: ErrorEvent) => {
    // Keeps the browser from reporting an error that the test expects.
    event.preventDefault();
    messages.push(event.error.message);
  };
  const quiet = vi.spyOn(console, 'error').mockImplementation(() => {});
  window.addEventListener('error', onError);
  act();
  window.removeEventListener('error', onError);
  quiet.mockRestore();
  return messages;
}

const failWith = (message: string) => () => {
  throw new Error(message);
};

/**
 * Listeners have run by the time `dispatchEvent` returns, so the caller can look at the returned
 * event at once, for example at `defaultPrevented`.
 */
function send<E extends globalThis.Event>(display: Display, event: E): E {
  display.domElement.dispatchEvent(event);
  return event;
}

const mouseEvent = (name: string, init?: PointerEventInit) =>
  new PointerEvent(name, { pointerType: 'mouse', bubbles: true, cancelable: true, ...init });

describe('dispatch', () => {
  test('a mouse that changes branch leaves from the top down and enters from the bottom up', () => {
    const { display, heard } = createScene();
    const mouse = new TestPointer(display).move(50, 50);
    heard();
    mouse.move(150, 50);
    // R is on the way to both B and D. It therefore hears "out" and "over", which bubble, but
    // neither "exit" nor "enter", as the mouse has not left it.
    expect(heard()).toBe(
      'move D, move C, move R, out B, out A, out R, exit A, exit B, enter D, enter C, over D, over C, over R',
    );
    // Pointer events report a further button, pressed or released while another is held, as a
    // move. So the second `down` and `up(0)` log "move D", and the "up" comes with the last
    // button. The last press lies 10 further right and makes a move first.
    mouse.down().down(150, 50, 1).up(0).up(1).down(160, 50);
    expect(heard(/ D/)).toBe('down D, move D, move D, up D, move D, down D');
  });

  test('the same node under another parent is neither "out" nor "over"', () => {
    const { display, A, B, C, heard } = createScene();
    new TestPointer(display).move(50, 50);
    heard();
    A.removeChild(B);
    C.addChild(B);
    // The mouse rests, so it is this update that finds B on its new way through C. Both ways end
    // in B, which is why it hears "exit" and "enter" but not "out" or "over".
    display.updateDisplay();
    expect(heard()).toBe('exit A, exit B, enter B, enter C');
  });

  test.each([
    ['touch', 'up'],
    ['touch', 'cancel'],
    ['pen', 'up'],
    ['pen', 'cancel'],
  ] as const)('a %s enters before it presses, and leaves after its %s', (type, end) => {
    const { display, input, heard } = createScene();
    new TestPointer(display, type).down(50, 50)[end]();
    // A new pointer counts as being on the root, hence "out R" at the start without an "enter R".
    // When it ends it leaves the root as well, and is no longer in the list of pointers.
    expect(heard(/ [AR]/)).toBe(
      `out R, enter A, over A, over R, down A, down R, ${end} A, ${end} R, out A, out R, exit R, exit A`,
    );
    expect(input.pointers).toEqual([]);
  });

  // Listeners of the pointer come first, then the nodes from the bottom up, then the display.
  // Within one listener the special `mousedown` runs before `down`. `handle` lets the listeners of
  // the same node finish and stops the event there; `abort` skips even the `down` of the listener
  // that called it.
  test.each([
    ['nothing', 'down pointer, down B, mousedown, down, down other, down A, down R, down display'],
    ['handle', 'down pointer, down B, mousedown, down, down other'],
    ['abort', 'down pointer, down B, mousedown'],
  ] as const)('a listener that calls %s', (call, expected) => {
    const { display, input, B, log, logAs, heard } = createScene();
    const mouse = new TestPointer(display).move(50, 50);
    input.mouse!.addInputListener(logAs('pointer'));
    display.addInputListener(logAs('display'));
    B.addInputListener({
      mousedown(event) {
        log.push('mousedown');
        if (call !== 'nothing') {
          event[call]();
        }
      },
      // Must stay silent here, as the press comes from a mouse.
      touchdown: () => log.push('touchdown'),
      down: () => log.push('down'),
    });
    B.addInputListener(logAs('other'));
    mouse.down();
    expect(heard(/down/)).toBe(expected);
  });

  test('below a node without input events start at its parent, and those that do not bubble are lost', () => {
    const { display, R, A, heard } = createScene();
    const events: Event[] = [];
    R.addInputListener({ down: (event) => events.push(event) });
    // This shuts out B as well, which lies below A. The target is still B, while the first node to
    // hear anything is R.
    A.inputEnabled = false;
    new TestPointer(display).down(50, 50);
    expect(heard()).toBe('move R, out R, over R, down R');
    expect(events[0].currentTarget).toBe(R);
    expect(events[0].target).toBe(A.children[0]);
  });

  test('a list of listeners is read when the event reaches it, and a disposed node is passed over', () => {
    const { display, R, A, B, logAs, heard } = createScene();
    // While B is being served, the listener adds to B, whose list is already in use, and to R,
    // whose list is yet to be read. Of the two only the one on R hears this press.
    B.addInputListener({
      down() {
        B.addInputListener(logAs('late on B'));
        R.addInputListener(logAs('late on R'));
        A.dispose();
      },
    });
    new TestPointer(display).down(50, 50);
    expect(heard(/down/)).toBe('down B, down R, down late on R');
  });

  test('only a free pointer, and of the mouse only the main button, can start a press', () => {
    const { display, input } = createScene();
    const answers: boolean[] = [];
    display.addInputListener({ down: (event) => answers.push(event.canStartPress()) });
    // The second button of a pen does not count against it, but that of the mouse does, hence the
    // first true and the first false.
    new TestPointer(display, 'pen').down(50, 50, 2);
    const mouse = new TestPointer(display).down(50, 50, 2).up(2).tap();
    const [first, second] = [{}, {}];
    // The second argument marks the listener as one that holds the pointer. With two of them,
    // taking one away does not free the mouse, so the next tap is refused, and only the tap after
    // the second removal may start a press.
    input.mouse!.addInputListener(first, true);
    input.mouse!.addInputListener(second, true);
    input.mouse!.removeInputListener(first);
    mouse.tap();
    input.mouse!.removeInputListener(second);
    mouse.tap();
    expect(answers).toEqual([true, false, true, false, true]);
  });
});

describe('a frame', () => {
  test('makes one hit test for a resting pointer, and dispatches only when the scene has changed under it', () => {
    const { display, R, A, heard } = createScene();
    new TestPointer(display).move(50, 50);
    heard();
    // Set after the first move, so that the one call counted is that of the update.
    const hitTest = vi.spyOn(R, 'hitTest');
    display.updateDisplay();
    expect(hitTest).toHaveBeenCalledOnce();
    expect(heard()).toBe('');

    // B now begins at 100, below the mouse at 50. Nothing but the root is left to be over.
    A.y = 100;
    display.updateDisplay();
    expect(heard()).toBe('out B, out A, out R, exit A, exit B, over R');
  });

  test("shows the mouse's own cursor, else that of the deepest node that may have one, else the default", () => {
    const { display, input, R, A, B } = createScene({ defaultCursor: 'help' });
    const mouse = new TestPointer(display);
    // The pointer or the node is changed first, and the update then writes the cursor to the
    // element.
    const cursorAfter = (change: () => void) => {
      change();
      display.updateDisplay();
      return display.domElement.style.cursor;
    };
    R.cursor = 'move';
    B.cursor = 'pointer';
    // Each step builds on those before it. At 250 the mouse is over no node, so the default shows
    // although R has a cursor. Disabling A takes B out as well, which leaves the cursor of R. Once
    // the mouse is out, even its own "wait" gives way to the default.
    expect([
      cursorAfter(() => mouse.move(250, 50)),
      cursorAfter(() => mouse.move(50, 50)),
      cursorAfter(() => A.setInputEnabled(false)),
      cursorAfter(() => input.mouse!.setCursor('wait')),
      cursorAfter(() => input.mouseOut(Vector2.ZERO, new MouseEvent('mouseout'))),
    ]).toEqual(['help', 'pointer', 'move', 'wait', 'help']);
  });
});

describe('page events', () => {
  test("are placed by the element's box on the page", () => {
    const { display, input } = createScene({ width: 400, height: 300 });
    const style = { position: 'fixed', left: '10px', top: '20px', transform: 'scale(2)', transformOrigin: '0 0' };
    Object.assign(display.domElement.style, style);
    send(display, mouseEvent('pointermove', { clientX: 410, clientY: 320 }));
    // The box begins at (10, 20) and is shown at twice its size: (410 - 10) / 2 = 200 and (320 -
    // 20) / 2 = 150.
    expect(input.mouse!.point).toEqual(new Vector2(200, 150));
  });

  test.each(['element first', 'window first'])('reach each display once, and only its own: %s', (order) => {
    const modes = order === 'element first' ? [true, false, false] : [false, false, true];
    const scenes = modes.map((listenToOnlyElement) => createScene({ listenToOnlyElement }));
    // `element` is the scene that listens to its own element. The other two listen to the window,
    // and so hear events from any of the three elements.
    const element = scenes[modes.indexOf(true)];
    const [first, second] = scenes.filter((scene) => scene !== element);
    const tapOn = ({ display }: typeof element) => {
      new TestPointer(display, 'touch').tap(50, 50);
      return [element, first, second].map(({ heard }) => heard(/down B/));
    };
    // The event passes the element and then bubbles up to the window, yet each display may hear it
    // once, whichever attached its listeners first.
    expect(tapOn(element)).toEqual(['down B', 'down B', 'down B']);
    expect(tapOn(first)).toEqual(['', 'down B', 'down B']);
    closeScene(first.display);
    expect(tapOn(second)).toEqual(['', '', 'down B']);

    element.display.detachEvents();
    second.display.detachEvents();
    // With both remaining displays detached, nobody is left to prevent the default.
    expect(send(element.display, mouseEvent('pointerdown')).defaultPrevented).toBe(false);
  });

  test('of the wheel go to the nodes under the mouse, once it has a point', () => {
    const { display, input, heard } = createScene({ listenToOnlyElement: false });
    send(display, new WheelEvent('wheel', { deltaY: 1, bubbles: true }));
    // The mouse has had no event that gives it a place, so there are no nodes to send the wheel
    // to.
    expect(heard()).toBe('');
    new TestPointer(display).move(50, 50);
    send(display, new WheelEvent('wheel', { deltaY: 3, bubbles: true }));
    expect(heard(/wheel/)).toBe('wheel B, wheel A, wheel R');
    // Holds the last turn of 3, not the sum of 4.
    expect(input.mouse!.wheelDelta.y).toBe(3);
  });

  test('of touches and the plain mouse serve where pointer events are not used', () => {
    // Has to be set before `createScene`, which attaches the listeners.
    const family = vi.spyOn(BrowserEvents, 'canUsePointerEvents', 'get').mockReturnValue(false);
    onTestFinished(() => family.mockRestore());
    const { display, heard } = createScene({ assumeFullWindow: true });
    const target = display.domElement;
    // Two fingers in one event. Each takes its x as identifier, so the "touchend" can name the
    // second finger alone.
    const changedTouches = [50, 150].map((x) => new globalThis.Touch({ identifier: x, target, clientX: x }));
    const events = [
      new TouchEvent('touchstart', { changedTouches, cancelable: true }),
      new TouchEvent('touchend', { changedTouches: [changedTouches[1]], cancelable: true }),
      new MouseEvent('mousedown', { clientX: 50, cancelable: true }),
      mouseEvent('pointerdown'),
    ];
    expect(events.map((event) => send(display, event).defaultPrevented)).toEqual([true, true, false, false]);
    // A "down B" comes from the finger and another from the mouse. The pointer event at the end
    // adds none.
    expect(heard(/(down|up) [BD]/)).toBe('down B, down D, up D, down B');
  });

  test('keep their default action when they are passive', () => {
    const { display } = createScene({ passiveEvents: true });
    const event = mouseEvent('pointerdown');
    // The call itself is watched, because a passive listener's `preventDefault` has no effect and
    // `defaultPrevented` would be false either way.
    const preventDefault = vi.spyOn(event, 'preventDefault');
    send(display, event);
    expect(preventDefault).not.toHaveBeenCalled();
  });

  test('are user gestures at the press of a mouse and at every release', () => {
    // Gestures are reported even by a display that is not interactive.
    const { display } = createScene({ interactive: false });
    const onGesture = vi.fn();
    // The emitter belongs to the class and outlives this display, so the listener has to be taken
    // off again.
    Display.userGestureEmitter.addListener(onGesture);
    onTestFinished(() => Display.userGestureEmitter.removeListener(onGesture));
    const finger = new TestPointer(display, 'touch').down(1, 1).move(2, 2);
    expect(onGesture).toHaveBeenCalledTimes(0);
    finger.up();
    new TestPointer(display).down(1, 1);
    expect(onGesture).toHaveBeenCalledTimes(2);
  });

  test('wait in the queue until a release, which runs them in order', () => {
    const { display, heard } = createScene({ batchDOMEvents: true });
    // Both moves are kept as they are: the later one does not replace the earlier.
    const mouse = new TestPointer(display).move(50, 50).move(150, 50);
    expect(heard()).toBe('');
    mouse.up();
    expect(heard(/(move|up) [BD]/)).toBe('move B, move D, up D');
  });

  test('of an unknown type code are refused', () => {
    const { input } = createScene();
    const record = new BatchedDOMEvent(mouseEvent('pointerup'), 7, input.mouseUp);
    expect(() => record.run(input)).toThrow('bad type value: 7');
  });
});

describe('a press that cannot end by itself', () => {
  test.each([
    ['the display stops being interactive', (display: Display) => Object.assign(display, { interactive: false })],
    ['the display is disposed', closeScene],
  ])('is interrupted and its finger taken away when %s', (_, stop) => {
    const { display, input, log, heard } = createScene({ batchDOMEvents: true });
    // Puts the mouse where there are no nodes, so that the list below shows the finger alone.
    new TestPointer(display).move(250, 50);
    const finger = new TestPointer(display, 'touch').down(50, 50);
    // The press is still queued, and the finger has no pointer until it runs. The mouse came
    // first, so the finger is the second in the list.
    input.fireBatchedEvents();
    input.pointers[1].addInputListener({ interrupt: () => log.push('interrupt') });
    // This move is left in the queue. The expected list has no "move D", so stopping must drop it,
    // and running the queue afterwards must not bring the finger back.
    finger.move(150, 50);
    heard();

    stop(display);
    input.fireBatchedEvents();
    expect(heard()).toBe('interrupt, out B, out A, out R, exit R, exit A, exit B');
    expect(input.pointers).toEqual([input.mouse]);
  });

  test('is interrupted at a cancel of the mouse', () => {
    const { display, input } = createScene();
    const log = vi.spyOn(console, 'log').mockImplementation(() => {});
    onTestFinished(() => log.mockRestore());
    const mouse = new TestPointer(display).down(50, 50);
    const interrupt = vi.fn();
    input.mouse!.addInputListener({ interrupt });
    mouse.cancel();
    expect(interrupt).toHaveBeenCalledOnce();
  });

  test('stays where it was when the cancel names no place', () => {
    const { display, input, heard } = createScene();
    new TestPointer(display, 'touch').down(150, 50);
    // The cancel must carry the same id, or it would not be taken for this finger.
    const { pointerId } = input.pointers[0].lastDOMEvent as PointerEvent;
    // Without coordinates the event says (0, 0), which lies on B. The finger must still be
    // cancelled on D, without a move.
    send(display, new PointerEvent('pointercancel', { pointerType: 'touch', pointerId }));
    expect(heard(/(move|cancel) [BD]/)).toBe('cancel D');
  });
});

describe('a listener that throws', () => {
  test('keeps neither the other queued events from running nor the default from being prevented', () => {
    const { display, B, D, heard } = createScene({ batchDOMEvents: true });
    B.addInputListener({ move: failWith('first') });
    D.addInputListener({ move: failWith('second') });
    const mouse = new TestPointer(display).move(50, 50).move(150, 50);
    const up = mouseEvent('pointerup', { clientX: 150, clientY: 50 });
    // Both moves wait for the release and fail in one run of the queue. The first error reaches
    // the page, once the rest has run.
    expect(pageErrorsOf(() => send(display, up))).toEqual(['first']);
    expect(up.defaultPrevented).toBe(true);
    expect(heard(/(move|enter|up) [BD]/)).toBe('move B, enter B, move D, enter D, up D');
    mouse.tap();
    // A further tap shows that the errors have not left the queue stuck.
    expect(heard(/ D/)).toBe('down D, up D');
  });

  test('at "enter" does so once, not in every frame', () => {
    const { display, A, B, heard } = createScene();
    new TestPointer(display).move(50, 150);
    B.addInputListener({ enter: failWith('enter') });
    A.y = 100;
    // An update is no page event, so the error comes straight back to the caller.
    expect(() => display.updateDisplay()).toThrow('enter');
    display.updateDisplay();
    // Covers both updates: "enter B" would stand here twice if the pointer had not noted its new
    // place before it told the listeners.
    expect(heard(/enter/)).toBe('enter B, enter A');
  });

  test('does not leave a lifted finger behind, nor a press that missed its "up"', () => {
    const { display, input, A, log, heard } = createScene();
    const finger = new TestPointer(display, 'touch').down(50, 50);
    const [touch] = input.pointers;
    touch.isDownProperty.lazyLink(failWith('isDown'));
    touch.addInputListener({ up: failWith('up'), out: failWith('out') });
    touch.addInputListener({ interrupt: () => log.push('interrupt') });
    // B moves away from under the finger, so the release first has to send "out". The pointer's
    // own listeners come before the nodes, and the one that throws keeps the nodes from hearing
    // it.
    A.y = 100;
    heard();
    expect(pageErrorsOf(() => finger.up())).toEqual(['out']);
    // The "up" is never heard, so the press is ended by an interrupt instead, and the finger still
    // leaves the root.
    expect(heard()).toBe('exit A, exit B, over R, interrupt, exit R');
    expect(input.pointers).toEqual([]);
  });
});

describe('records', () => {
  test('of a page event hold its listed members, also those of its touches', () => {
    const target = document.createElement('button');
    target.setAttribute('data-trail-id', '3-41');
    // The second touch has the document itself as its target. That has no attributes, so its trail
    // id is null.
    const changedTouches = [target, document].map(
      (target, identifier) => new globalThis.Touch({ identifier, target, clientX: identifier, clientY: 7 }),
    );
    expect(Input.serializeDomEvent(new TouchEvent('touchend', { changedTouches }))).toEqual({
      changedTouches: [
        { clientX: 0, clientY: 7, target: { 'data-trail-id': '3-41' } },
        { clientX: 1, clientY: 7, target: { 'data-trail-id': null } },
      ],
      which: 0,
      target: null,
    });
  });

  test('give a rebuilt event nothing but the listed members', () => {
    const record = { keyCode: 13, target: { 'data-trail-id': '3-41' }, type: 'click', preventDefault: 0 };
    // The record's `preventDefault` of 0 must not replace the function that listeners call, and
    // its type gives way to a fixed one. The trail id is kept in a substitute, as the record
    // cannot hold an element.
    expect(Input.deserializeDomEvent(record)).toMatchObject({
      type: 'inputEvent',
      keyCode: 13,
      target: null,
      targetSubstitute: { 'data-trail-id': '3-41' },
      preventDefault: expect.any(Function),
    });
  });

  test('play a press again on another display', () => {
    const [recorded, played] = [createScene(), createScene()];
    let text = '';
    recorded.input.mouseDownEmitter.addListener((point, event) => {
      // The way through JSON makes sure that the record is plain data.
      text = JSON.stringify({ x: point.x, y: point.y, event: DOMEventIO.toStateObject(event) });
    });
    new TestPointer(recorded.display).down(150, 50, 2);

    const down = vi.fn();
    played.D.addInputListener({ down });
    const { x, y, event } = JSON.parse(text);
    // Goes in at the emitter, without a page event. That the right button is down afterwards shows
    // that the button was kept in the record.
    played.input.mouseDownEmitter.emit(new Vector2(x, y), DOMEventIO.fromStateObject(event) as MouseEvent);
    expect(played.heard()).toBe(recorded.heard());
    expect(played.input.mouse!.rightDown).toBe(true);
    expect(EventIO.toStateObject(down.mock.calls[0][0])).toEqual({
      type: 'down',
      domEventType: 'inputEvent',
      point: { x: 150, y: 50 },
    });
  });
});

describe('fuzzers', () => {
  test('repeat themselves for a seed, and keep within the allowed pointers', () => {
    const run = (seed: number) => {
      const { display, input, heard } = createScene();
      let mostDown = 0;
      display.addInputListener({
        down() {
          mostDown = Math.max(mostDown, input.pointers.filter((pointer) => pointer.isDown).length);
        },
      });
      const fuzzer = new InputFuzzer(display, seed);
      for (let frame = 0; frame < 100; frame++) {
        fuzzer.fuzzEvents(10, true, true, 3);
      }
      // Exactly 3: the limit is reached in these 100 frames, but not passed.
      expect(mostDown).toBe(3);
      return heard();
    };
    const events = run(1);
    expect(events).toMatch(/cancel B/);
    expect(run(1)).toBe(events);
    expect(run(2)).not.toBe(events);
  });

  test('send nothing at a senseless rate, or when no pointer is allowed', () => {
    const { display, input } = createScene();
    const fuzzer = new InputFuzzer(display, 1);
    // A loop that counts down from infinity would not end, so these rates have to be turned away
    // beforehand.
    for (const rate of [0, -2, Number.NaN, Infinity]) {
      fuzzer.fuzzEvents(rate, true, true, 5);
      display.fuzzMouseEvents(rate);
    }
    fuzzer.fuzzEvents(1000, true, true, 0);
    fuzzer.fuzzEvents(1000, false, false, 5);
    expect(input.pointers).toEqual([]);
  });

  test("of the display's own press sooner after a move than after a press", () => {
    const { display, heard } = createScene();
    // These take the place of `Math.random` and are used up from the front. Their order is that in
    // which the display draws, so one more or one fewer draw would shift all that follow.
    const draws = [0.5, 0.1, 0.1, 0.5, 0.5, 0.5, 0.1, 0.5, 0.95];
    const random = vi.spyOn(Math, 'random').mockImplementation(() => draws.shift()!);
    onTestFinished(() => random.mockRestore());
    display.fuzzMouseEvents(9);
    expect(heard(/(move|down|up) [BD]/)).toBe('move B, down B, move D, up D');
  });
});
