// The input listeners under a mouse and fingers, along the whole road from the page's events.
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import { showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import ButtonListener from '#vellar/input/ButtonListener';
import DownUpListener from '#vellar/input/DownUpListener';
import Event from '#vellar/input/Event';
import InputFuzzer from '#vellar/input/InputFuzzer';
import type { InputListener } from '#vellar/input/InputListener';
import Pointer from '#vellar/input/Pointer';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import DragListener, { type DragListenerOptions } from '#vellar/listeners/DragListener';
import FireListener from '#vellar/listeners/FireListener';
import PressListener from '#vellar/listeners/PressListener';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import Trail from '#vellar/util/Trail';
import MovableDragHandler from '#vellar-qorv/input/MovableDragHandler';
import { SECTIONS } from '../gallery/contents.ts';

/** The box stands at (10, 10) of a parent that is scaled by 2, so it covers 20 to 60 of the display both ways. */
function stage(...inputListeners: InputListener[]) {
  // A display point p lies at p / 2 in the parent, so a press at 30 is 15 there and 5 into the
  // box. The positions expected below rest on these numbers.
  const box = new Rectangle(0, 0, 20, 20, { x: 10, y: 10, inputListeners });
  const parent = new Node({ scale: 2, children: [box] });
  const display = showRoot(new Node({ children: [parent] }), { listenToOnlyElement: true });
  return { box, parent, display, mouse: new TestPointer(display), finger: () => new TestPointer(display, 'touch') };
}

type Stage = ReturnType<typeof stage>;

/** Callbacks that note their names; `take` returns the notes since the last call. */
function recorder<Name extends string>(names: Name[], onCall?: (name: Name) => void) {
  const notes: string[] = [];
  const note = (name: Name) => () => {
    // The name is noted before `onCall` runs, so whatever `onCall` sets off, such as an
    // interruption, is noted after its cause.
    notes.push(name);
    onCall?.(name);
  };
  const callbacks = Object.fromEntries(names.map((name) => [name, note(name)])) as Record<Name, () => void>;
  // `splice(0)` empties the very array that the callbacks push to, so the next `take` sees new
  // calls alone.
  return { callbacks, take: () => notes.splice(0).join(' ') };
}

const keyboardClick = () => new Event(new Trail(new Node()), 'click', new Pointer(null, false), null);

type Call = 'begin' | 'move' | 'end' | 'fire';
type Listener = InputListener & { interrupted: boolean; interrupt(): void; dispose(): void };

/**
 * Each entry wires the shared names to the callbacks that its listener has, so one suite can drive
 * all six. A name without a counterpart is left out: FireListener reports no 'move', PressListener
 * no 'fire'.
 */
const KINDS: Record<string, (on: Record<Call, () => void>) => Listener> = {
  PressListener: (on) => new PressListener({ press: on.begin, drag: on.move, release: on.end }),
  FireListener: (on) => new FireListener({ press: on.begin, release: on.end, fire: on.fire }),
  DragListener: (on) => new DragListener({ start: on.begin, drag: on.move, end: on.end, translateNode: true }),
  DownUpListener: (on) => new DownUpListener({ down: on.begin, up: on.end, upInside: on.fire }),
  // The end is read from the change of state from 'down' to 'over'. The check of `old` drops the
  // earlier 'over', when the pointer merely enters.
  ButtonListener: (on) =>
    new ButtonListener({ down: on.begin, over: (_, old) => old === 'down' && on.end(), fire: on.fire }),
  SimpleDragHandler: (on) => new SimpleDragHandler({ start: on.begin, drag: on.move, end: on.end, attach: true }),
};

describe.each(Object.keys(KINDS))('every listener: %s', (kind) => {
  function setUp(onCall?: (call: Call, listener: Listener) => void) {
    // `listener` is declared one line later, which works as long as the callbacks wait for input.
    // A callback run from the constructor would reach the constant too early and throw.
    const { callbacks, take } = recorder<Call>(['begin', 'move', 'end', 'fire'], (call) => onCall?.(call, listener));
    const listener = KINDS[kind](callbacks);
    return { ...stage(listener), listener, take };
  }

  function expectFreeMouse({ display }: Stage): void {
    const mouse = display._input!.mouse!;
    expect([mouse.listeners, mouse.cursor, mouse.isAttached(), mouse.dragging]).toEqual([[], null, false, false]);
  }

  // A complete tap as each kind reports it. DownUpListener calls `upInside` before `up`, so 'fire'
  // comes before 'end'; the two firing kinds release first, and the other kinds have no 'fire'.
  const tapCalls = /Fire|Button/.test(kind)
    ? 'begin end fire'
    : kind === 'DownUpListener'
      ? 'begin fire end'
      : 'begin end';

  test.each<[string, (scene: Stage, finger: TestPointer) => unknown]>([
    ['a cancel', (_, finger) => finger.cancel()],
    ['its node', ({ box }) => box.interruptInput()],
    ['the display', ({ display }) => Object.assign(display, { interactive: false })],
  ])('a press broken off by %s ends as interrupted, fires nothing, and the next tap works', (_, breakOff) => {
    // Reads the flag at the moment of each 'end'. It must be true for the broken press and false
    // for the tap, so a new press has to clear it.
    const wasInterrupted: boolean[] = [];
    const scene = setUp((call, listener) => call === 'end' && wasInterrupted.push(listener.interrupted));
    const finger = scene.finger().down(30, 30);
    breakOff(scene, finger);
    scene.display.interactive = true;
    // The finger may still be down, and must not snag the node again.
    finger.move(32, 30).up();
    expect(scene.take()).toBe('begin end');

    scene.finger().tap(30, 30);
    expect(scene.take()).toBe(tapCalls);
    expect(wasInterrupted).toEqual([true, false]);
  });

  test('neither the right button nor a second finger presses, and a second button does not leave it stuck', () => {
    const scene = setUp();
    scene.mouse.down(30, 30, 2).up(2).down();
    scene.finger().tap(40, 40);
    expect(scene.take()).toBe('begin');
    // The middle button goes down during the left press, and the left one is let go first. Whether
    // 'fire' comes along differs by kind, so just 'end' and a free mouse are asked for.
    scene.mouse.down(30, 30, 1).up(0).up(1);
    expect(scene.take()).toContain('end');
    expectFreeMouse(scene);
  });

  test.each([
    ['interrupt', 'begin end'],
    ['dispose', 'begin'],
  ] as const)('%s from its own first callback stops the press and frees the pointer', (stop, calls) => {
    const scene = setUp((call, listener) => call === 'begin' && listener[stop]());
    scene.mouse.down(30, 30);
    // The button is still down here, so the stop itself must have freed the pointer, not the up
    // that follows.
    expectFreeMouse(scene);
    scene.mouse.move(34, 30).up();
    expect(scene.take()).toBe(calls);
  });
});

describe('PressListener', () => {
  test('its flags tell a free pointer, its own and one that was pressed elsewhere apart', () => {
    const listener = new PressListener();
    const { mouse } = stage(listener);
    const flags = () =>
      (['Over', 'Hovering', 'Highlighted', 'Pressed'] as const)
        .filter((name) => listener[`is${name}Property`].value)
        .join(' ');
    // The box ends at 60, so 90 is off it. A press dragged off stays highlighted though it is no
    // longer over. A mouse pressed at 90 and brought in is over, but does not hover until its
    // button is up.
    const steps: [() => unknown, string][] = [
      [() => mouse.move(30, 30), 'Over Hovering Highlighted'],
      [() => mouse.down(), 'Over Hovering Highlighted Pressed'],
      [() => mouse.move(90, 30), 'Highlighted Pressed'],
      [() => mouse.up(), ''],
      [() => mouse.down().move(30, 30), 'Over'],
      [() => mouse.up(), 'Over Hovering Highlighted'],
    ];
    for (const [step, expected] of steps) {
      step();
      expect(flags(), String(step)).toBe(expected);
    }
  });

  test('a pointer presses one attaching listener, any number of others, and none that refuses', () => {
    // The first refuses. The second presses and attaches the pointer, so the third, which would
    // attach it too, is left out. The fourth does not attach and can press beside the second.
    const options = [{ canStartPress: () => false }, {}, {}, { attach: false }];
    const listeners = options.map((each) => new PressListener(each));
    stage(...listeners).mouse.down(30, 30);
    expect(listeners.map(({ isPressed }) => isPressed)).toEqual([false, true, false, true]);
  });

  test('a keyboard click after a canceled touch is a sound press, which shows for its interval', () => {
    const listener = new PressListener();
    // The canceled touch leaves `interrupted` true, and the click must have reset it by the time
    // the flag changes.
    stage(listener).finger().down(30, 30).cancel();
    const changes: boolean[][] = [];
    listener.isPressedProperty.lazyLink((isPressed) =>
      changes.push([isPressed, listener.isOverProperty.value, listener.interrupted]),
    );
    listener.click(keyboardClick());
    expect(changes).toEqual([
      [true, true, false],
      [false, true, false],
    ]);

    const looksAfterStep = () => {
      timer.emit(0.04);
      return listener.looksPressedProperty.value;
    };
    // The first click is 0.04 old when the second comes, and the readings follow 0.04, 0.08 and
    // 0.12 after the second. At the middle one the first click is already 0.12 old, yet the look
    // is still on, so the second click must restart the interval.
    looksAfterStep();
    listener.click(keyboardClick());
    expect([looksAfterStep(), looksAfterStep(), looksAfterStep()]).toEqual([true, true, false]);
  });

  test('a press or click that a listener of the flag interrupts stops there, and does not look pressed for ever', () => {
    const { callbacks, take } = recorder(['press', 'release']);
    const listener = new PressListener(callbacks);
    // This runs as soon as the flag turns true, before the 'press' callback, which is therefore
    // not noted. It runs again when the flag turns back, and that must not add a release: one
    // belongs to the tap and one to the click.
    listener.isPressedProperty.lazyLink(() => listener.interrupt());
    stage(listener).mouse.tap(30, 30);
    listener.click(keyboardClick());
    timer.emit(1);
    expect([take(), listener.interrupted, listener.looksPressedProperty.value]).toEqual([
      'release release',
      true,
      false,
    ]);
  });
});

describe('firing', () => {
  const GESTURES = {
    click: (hand) => hand.tap(30, 30),
    'off and up': (hand) => hand.down(30, 30).move(90, 30).up(),
    'off, back and up': (hand) => hand.down(30, 30).move(90, 30).move(30, 30).up(),
    'from elsewhere': (hand) => hand.down(90, 30).move(30, 30).up(),
  } satisfies Record<string, (hand: TestPointer) => unknown>;

  // With `fireOnDown` the button fires whenever it enters 'down', so dragging off and back fires
  // it twice, while FireListener fires once for the press. Without it, both fire after the
  // release. A pointer pressed elsewhere takes the button no further than 'over'.
  test.each<[keyof typeof GESTURES, boolean, string, string]>([
    ['click', false, 'press release fire', 'over down over fire'],
    ['click', true, 'press fire release', 'over down fire over'],
    ['off and up', false, 'press release', 'over down out up'],
    ['off, back and up', false, 'press release fire', 'over down out down over fire'],
    ['off, back and up', true, 'press fire release', 'over down fire out down fire over'],
    ['from elsewhere', false, '', 'over'],
  ])('%s, with fireOnDown %s', (gesture, fireOnDown, fireCalls, buttonCalls) => {
    const fire = recorder(['press', 'release', 'fire']);
    const button = recorder(['up', 'over', 'down', 'out', 'fire']);
    const { mouse } = stage(
      new FireListener({ fireOnDown, ...fire.callbacks }),
      new ButtonListener({ fireOnDown, ...button.callbacks }),
    );
    GESTURES[gesture](mouse);
    expect([fire.take(), button.take()]).toEqual([fireCalls, buttonCalls]);
  });

  test.each(['FireListener', 'ButtonListener'])('a missed "enter" or "exit" does not upset a %s', (kind) => {
    const fire = vi.fn();
    const { box, mouse, finger } = stage(KINDS[kind]({ begin() {}, move() {}, end() {}, fire }));
    const withoutInput = (action: () => unknown) => {
      box.inputEnabled = false;
      action();
      box.inputEnabled = true;
    };
    // First an "enter" goes unheard, so the next "exit" comes without one. Then an "exit" goes
    // unheard, so the tap brings a second "enter" in a row.
    withoutInput(() => mouse.move(30, 30));
    mouse.move(90, 30).move(30, 30);
    withoutInput(() => mouse.move(90, 30));
    mouse.tap(30, 30).move(90, 30);
    // The finger is lifted while the box takes no input, yet its press still fires. That is the
    // second firing, after the mouse's tap.
    const lost = finger().down(30, 30);
    withoutInput(() => lost.up());
    expect(fire).toHaveBeenCalledTimes(2);

    GESTURES['off and up'](finger());
    expect(fire).toHaveBeenCalledTimes(2);
  });

  test('a link works under a resting mouse after its text was rebuilt, and a rebuild breaks its press off', () => {
    const go = vi.fn();
    const text = new RichText('<a href="{{go}}">wide link</a>', { links: { go }, left: 0, top: 0 });
    const display = showRoot(new Node({ children: [text] }), { listenToOnlyElement: true });
    const rebuild = () => {
      text.text += '.';
      display.updateDisplay();
    };
    const mouse = new TestPointer(display).move(text.centerX, text.centerY);
    rebuild();
    // The tap after the first rebuild makes the one call, though the mouse has not moved since.
    // The second press is cut by a rebuild, so its up adds none.
    mouse.tap().down();
    rebuild();
    mouse.up();
    expect(go).toHaveBeenCalledExactlyOnceWith(expect.any(Event));
    mouse.move(200, 100);
  });
});

test('DownUpListener tells inside from outside, and names the pressed node', () => {
  const notes: unknown[] = [];
  // `parent` is declared further down, which is fine because these callbacks run later. The
  // pointer hits the box, but the listener stands on the parent, so the target and the end of the
  // trail must both be the parent.
  const note = (name: string) => (event: Event, trail: Trail) =>
    notes.push([name, event.currentTarget === parent, trail.lastNode() === parent]);
  const { parent, mouse } = stage();
  parent.addInputListener(new DownUpListener({ upInside: note('inside'), upOutside: note('outside') }));
  mouse.tap(30, 30).down().move(90, 30).up().down(30, 30);
  // The pointer is over the box at this moment, yet the broken press is reported through
  // `upOutside`.
  parent.interruptInput();
  expect(notes).toEqual(['inside', 'outside', 'outside'].map((name) => [name, true, true]));
});

describe('DragListener', () => {
  const transform = ModelViewTransform2.createOffsetScaleMapping(Vector2.ZERO, 10);
  const upTo = (maxX: number) => new Property(new Bounds2(0, 0, maxX, 100));

  // The box's x after a press at 30, and after moves to 50 and back to 40.
  test.each<[string, DragListenerOptions, number[]]>([
    ['keeps the grabbed spot under the pointer', {}, [10, 20, 15]],
    ['puts the origin there', { applyOffset: false }, [15, 25, 20]],
    ['adds an offset', { offsetLocation: () => new Vector2(-3, 0) }, [7, 17, 12]],
    ['stops at the bounds', { dragBoundsProperty: upTo(18) }, [10, 18, 15]],
    ['takes bounds in the model', { dragBoundsProperty: upTo(1.8), transform }, [10, 18, 15]],
    ['prefers a mapping', { dragBoundsProperty: upTo(1), mapLocation: (point) => point.plusXY(1, 0) }, [11, 21, 16]],
  ])('%s', (_, options, expected) => {
    // The press at 30 is 15 in the parent and 5 into the box. The move to 50 gives 25 - 5 = 20,
    // and the one to 40 gives 20 - 5 = 15. Without the offset these are 15, 25 and 20. A bound of
    // 18 cuts the 20 alone, and the mapping adds 1 while its bound of 1 goes unused.
    const locationProperty = new Property(Vector2.ZERO);
    const { box, mouse } = stage(new DragListener({ translateNode: true, locationProperty, ...options }));
    for (const [index, x] of [30, 50, 40].entries()) {
      index === 0 ? mouse.down(x, 30) : mouse.move(x, 30);
      expect(box.x).toBeCloseTo(expected[index]);
      // The location starts at zero and follows the box from the press on. With a transform it is
      // in model units, so 18 reads as 1.8.
      expect(locationProperty.value.x).toBeCloseTo(expected[index] / (options.transform ? 10 : 1));
    }
  });

  test('follows an ancestor that moves during the drag, and no longer after it', () => {
    const { box, parent, mouse } = stage(new DragListener({ translateNode: true, trackAncestors: true }));
    mouse.down(30, 30);
    // No mouse event follows this. The pointer at 30 is now (30 - 10) / 2 = 10 in the parent, and
    // taking off the grabbed 5 leaves 5.
    parent.x = 10;
    expect(box.x).toBe(5);
    mouse.up();
    parent.x = 0;
    expect(box.x).toBe(5);
  });

  test('an icon hands its press to the listener of another node', () => {
    const tool = new Rectangle(0, 0, 5, 5, { x: 100 });
    const listener = new DragListener({ translateNode: true, applyOffset: false });
    const { parent, mouse } = stage(DragListener.createForwardingListener((event) => listener.press(event, tool)));
    parent.addChild(tool);
    // The right button is not forwarded, so the tool stays at 100. The left press brings the
    // tool's origin under the mouse, and the display's (80, 40) is (40, 20) in the parent.
    mouse.down(30, 30, 2).up(2);
    expect(tool.x).toBe(100);
    mouse.down().move(80, 40);
    expect([tool.x, tool.y]).toEqual([40, 20]);
  });
});

test.each<[string, (on: Record<'step' | 'drag' | 'end', () => void>) => Listener]>([
  ['SimpleDragHandler', ({ step, ...on }) => new SimpleDragHandler({ translate: step, ...on })],
  [
    'DragListener',
    ({ step, ...on }) => {
      // The offset is asked for at the press too, so the test on x keeps `step` from running then:
      // the press is at 15 in the parent, the move to 40 is at 20.
      const offsetLocation = ({ x }: Vector2) => {
        x > 15 && step();
        return Vector2.ZERO;
      };
      return new DragListener({ translateNode: true, offsetLocation, ...on });
    },
  ],
])('%s skips a move that goes nowhere, and stops one that interrupts it', (_, create) => {
  const { callbacks, take } = recorder(['step', 'drag', 'end'], (name) => name === 'step' && listener.interrupt());
  const listener = create(callbacks);
  const { box, mouse } = stage(listener);
  mouse.down(30, 30).move(30, 30);
  expect(take()).toBe('');
  // `step` interrupts in the middle of the first move, so neither 'drag' nor a new position may
  // follow. The second move finds no press left.
  mouse.move(40, 30).move(50, 30);
  expect([take(), box.x]).toEqual(['step end', 10]);
});

describe('SimpleDragHandler', () => {
  test('reports in the frame of the parent, also far from its node, and moves nothing', () => {
    const [translate, targets] = [vi.fn(), new Set<unknown>()];
    // The set folds repeats together, and two nodes remain: the event's current target, which is
    // the box, and the end of the trail, which is the parent.
    const note = (event: Event, trail: Trail) => targets.add(event.currentTarget).add(trail.lastNode());
    const { box, parent, mouse } = stage(new SimpleDragHandler({ translate, drag: note, end: note }));
    // In the parent the pointer goes from 15 to 20 and then to 70, which makes deltas of 5 and 50.
    // The callback moves nothing, so the second position is again counted from 10: 10 + 50 = 60.
    mouse.down(30, 30).move(40, 30).move(140, 30).up();
    const oldPosition = new Vector2(10, 10);
    expect(translate.mock.calls).toEqual([
      [{ delta: new Vector2(5, 0), oldPosition, position: new Vector2(15, 10) }],
      [{ delta: new Vector2(50, 0), oldPosition, position: new Vector2(60, 10) }],
    ]);
    expect([...targets].map((node) => [box, parent].indexOf(node as Node))).toEqual([0, 1]);
  });

  test('a sliding finger is snagged by the first handler that allows it, and then by nothing else', () => {
    const snags = [false, () => false, () => true, true];
    const handlers = snags.map((allowTouchSnag) => new SimpleDragHandler({ allowTouchSnag }));
    const forward = vi.fn();
    const { mouse, finger } = stage(
      ...handlers,
      SimpleDragHandler.createForwardingListener(forward, { allowTouchSnag: true }),
    );
    // The mouse slides in pressed as well, but must snag nothing. If it did, it would hold one
    // handler and the finger another.
    mouse.down(90, 30).move(30, 30);
    finger().down(90, 30).move(30, 30).move(32, 30);
    expect(handlers.map(({ dragging }) => dragging)).toEqual([false, false, true, false]);
    expect(forward).not.toHaveBeenCalled();
  });
});

describe('MovableDragHandler', () => {
  test('keeps the grabbed spot, through the transform and within the bounds', () => {
    const location = new Property(new Vector2(0, 0));
    const handler = new MovableDragHandler(location, {
      modelViewTransform: ModelViewTransform2.createOffsetScaleMapping(Vector2.ZERO, 10),
      dragBounds: new Bounds2(0, 0, 3, 3),
      // This runs before the grabbed spot is measured. From (1, 1), which is 10 in the view, the
      // spot is 15 - 10 = 5. From (0, 0) it would be 15, and the move to 50 would give 1 instead
      // of 2.
      startDrag: () => location.set(new Vector2(1, 1)),
    });
    const finger = stage(handler).finger().down(90, 30).move(30, 30);
    // `move` returns the pointer, so `&&` yields the location after it. 50 gives (25 - 5) / 10 =
    // 2, 150 gives 7 and is cut to 3, and 40 gives 1.5.
    const xs = [50, 150, 40].map((x) => finger.move(x, 30) && location.value.x);
    expect(xs).toEqual([2, 3, 1.5].map((x) => expect.closeTo(x)));

    // New bounds pull the location in at once, without a move: 1.5 becomes 2.
    handler.dragBounds = new Bounds2(2, 0, 3, 3);
    expect(location.value).toEqual(new Vector2(2, 1));
  });

  test('takes forwarded events in the frame of its target node', () => {
    const location = new Property(new Vector2(0, 0));
    const targetNode = new Node();
    const handler = new MovableDragHandler(location, { targetNode });
    const { parent, mouse } = stage(
      new SimpleDragHandler({
        start: (event) => handler.handleForwardedStartEvent(event),
        drag: (event) => handler.handleForwardedDragEvent(event),
      }),
    );
    // The target's frame is scaled by 2 * 5 = 10 against the display, so the move of 20 is 2
    // there. In the frame of the parent it would be 10.
    parent.addChild(new Node({ scale: 5, children: [targetNode] }));
    mouse.down(30, 30).move(50, 30);
    expect(location.value.x).toBeCloseTo(2);
  });
});

test("after 100,000 random events of five pointers on the gallery's scenes nothing is held, and a click works", () => {
  // Lays the scenes out in rows of four, 240 by 160 apiece, so the display has room for two rows.
  const scenes = SECTIONS.Input.map(
    (scene, index) => new Node({ x: 240 * (index % 4), y: 160 * (index >> 2), children: scene.create('svg') }),
  );
  const root = new Node({ children: scenes });
  const display = showRoot(root, { width: 960, height: 320, listenToOnlyElement: true });
  const mouse = new TestPointer(display);
  let eventCount = 0;
  // Counts what the display receives, so the loop's end does not depend on how many events a batch
  // makes.
  const count = () => eventCount++;
  display.addInputListener({ down: count, move: count, up: count, cancel: count });

  const fuzzer = new InputFuzzer(display, 1);
  while (eventCount < 100_000) {
    fuzzer.fuzzEvents(100, true, true, 5);
    display.updateDisplay();
  }
  // Touches and buttons still down have to be let go first, or honest presses would count as
  // stuck. `isBusy` takes a mere hover for busy too, so the mouse also moves to the corner.
  for (const touch of fuzzer.touches) {
    fuzzer.touchEnd(touch);
  }
  mouse.up().move(0, 0);

  const nodes = () => root.getSubtreeNodes();
  const isBusy = (listener: InputListener) =>
    (listener instanceof PressListener && (listener.isPressed || listener.isOverProperty.value)) ||
    (listener instanceof DownUpListener && listener.isDown) ||
    (listener instanceof ButtonListener && listener.buttonState !== 'up') ||
    (listener instanceof SimpleDragHandler && listener.dragging);
  expect(nodes().flatMap((node) => node.inputListeners.filter(isBusy))).toEqual([]);

  const counters = nodes().filter((node): node is Text => node instanceof Text && node.text.startsWith('fired'));
  const firings = () => counters.map(({ text }) => Number(text.split(' ')[1]));
  const before = firings();
  // Makes sure that the random events did fire all three counters, so that the taps below test
  // pads that have been through the turmoil.
  expect(before.map((firingCount) => firingCount > 0)).toEqual([true, true, true]);
  for (const { globalBounds } of counters) {
    // Each counter stands below its pad.
    mouse.tap(globalBounds.centerX, globalBounds.centerY - 50);
  }
  expect(firings()).toEqual(before.map((firingCount) => firingCount + 1));
});
