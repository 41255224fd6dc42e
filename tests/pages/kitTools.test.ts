// The kit's moving pieces under pointers and keys: dragging, the toolbox, the tools and the charts.
import { describe, expect, test } from 'vitest';
import ScreenView from '#garrow/ScreenView';
import Bounds2 from '#mox/Bounds2';
import Range from '#mox/Range';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import NumberProperty from '#pulvo/NumberProperty';
import Property from '#pulvo/Property';
import timer from '#qorv-core/timer';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import BarChart from '#sims/common/BarChart';
import type { DragEnd } from '#sims/common/drag/Draggable';
import makeDraggable, { type PlaneDragOptions } from '#sims/common/makeDraggable';
import Plot from '#sims/common/Plot';
import Quantity from '#sims/common/Quantity';
import SimScreenView from '#sims/common/SimScreenView';
import Toolbox, { type SingleItem } from '#sims/common/Toolbox';
import MeasuringTape from '#sims/common/tools/MeasuringTape';
import MeasuringTapeNode from '#sims/common/tools/MeasuringTapeNode';
import Stopwatch from '#sims/common/tools/Stopwatch';
import StopwatchNode from '#sims/common/tools/StopwatchNode';
import { showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';

const { KEY_LEFT_ARROW: LEFT, KEY_RIGHT_ARROW: RIGHT, KEY_UP_ARROW: UP } = KeyboardUtil;
const { KEY_SHIFT: SHIFT, KEY_ENTER: ENTER, KEY_DELETE: DELETE } = KeyboardUtil;

/** 10 units a meter, y up, the origin at (100, 100). */
const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, new Vector2(100, 100), 10);

/**
 * The root takes the given nodes in order, later ones on top. There is one mouse for the test,
 * while each call of finger() makes a new touch pointer, so two fingers can be down at once.
 */
function stage(...children: Node[]) {
  const root = new Node({ children });
  const display = showRoot(root, { listenToOnlyElement: true });
  return { root, display, mouse: new TestPointer(display), finger: () => new TestPointer(display, 'touch') };
}

/** Presses the keys in turn on whatever has the focus, and releases them after so many frames. */
function press(keyCodes: number[], frames = 0): void {
  // The focused element is looked up at each send. If a keydown moves the focus, as Delete does in
  // the toolbox, the keyup goes to the element that has it then.
  const send = (type: string, keyCode: number) =>
    document.activeElement!.dispatchEvent(new KeyboardEvent(type, { keyCode, bubbles: true, cancelable: true }));
  for (const keyCode of keyCodes) {
    send('keydown', keyCode);
  }
  // With no frames the keyup follows at once and no timer runs. With no keys, press([], 60) just
  // lets one second pass.
  for (let frame = 0; frame < frames; frame++) {
    timer.emit(1 / 60);
  }
  for (const keyCode of keyCodes) {
    send('keyup', keyCode);
  }
}

/**
 * Rounding to six decimals hides floating-point noise, and the unary plus drops trailing zeros:
 * 5.0000000001 becomes '5', and a tiny negative number becomes '0'.
 */
const textOf = ({ value }: { value: Vector2 }) => `${+value.x.toFixed(6)} ${+value.y.toFixed(6)}`;

/** A disc that follows its position, and notes how each drag ends. */
function createDisc(position = Vector2.ZERO, options?: Partial<PlaneDragOptions>) {
  const positionProperty = new Property(position);
  const node = new Circle(5, { fill: 'black' });
  const ends: DragEnd[] = [];
  // The link also runs at once, so the disc stands at its first position before a pointer looks
  // for it: (0, 0) is drawn at (100, 100).
  positionProperty.link((position) => node.setTranslation(transform.modelToViewPosition(position)));
  const end = (how: DragEnd) => ends.push(how);
  // The options come last, so a test can replace any of the defaults before them.
  const draggable = makeDraggable(node, { name: 'Disc', transform, positionProperty, end, ...options });
  return { node, draggable, ends, place: () => textOf(positionProperty) };
}

describe('makeDraggable', () => {
  test('a finger finds a small thing, keeps its grip at the bounds, and a second finger leaves it alone', () => {
    const { node, place, ends } = createDisc(Vector2.ZERO, { bounds: new Bounds2(-5, -5, 5, 5) });
    const { finger } = stage(node);
    // The finger lands 20 units right of the center of a disc with a radius of 5, and still gets
    // it. At (290, 80) the center would be at (270, 80), or (17, 2) in the model, which the bounds
    // cut to (5, 2).
    const first = finger().down(120, 100).move(290, 80);
    expect(place()).toBe('5 2');
    finger().down(150, 80).move(100, 150).up();
    expect([place(), ends]).toEqual(['5 2', []]);
    // The grip of 20 units has outlasted the time at the bounds: 130 - 20 = 110, which is x = 1.
    first.move(130, 100).up();
    expect([place(), ends]).toEqual(['1 0', [{ byKey: false, interrupted: false }]]);
  });

  test('a drag that is canceled or interrupted says so once, and moves nothing more', () => {
    const { node, place, ends } = createDisc(Vector2.ZERO, { keepHeld: true });
    const { root, mouse, finger } = stage(node);
    // Three drags end here: a canceled touch, an interrupted mouse and an interrupted hold by key.
    // The mouse's later move and release must add neither a step nor a fourth end.
    finger().down(100, 100).cancel();
    mouse.down(100, 100);
    root.interruptSubtreeInput();
    mouse.move(150, 100).up();
    expect(place()).toBe('0 0');
    node.focus();
    // keepHeld keeps the disc held after the key is up, so there is still a drag to interrupt.
    press([UP]);
    root.interruptSubtreeInput();
    expect(ends).toEqual([false, false, true].map((byKey) => ({ byKey, interrupted: true })));
  });

  test('a held thing stays under the finger in a window of another shape', () => {
    const { node, place } = createDisc();
    const screen = new ScreenView({ children: [node] });
    const { finger } = stage(screen);
    const first = finger().down(102, 100);
    const { width, height } = screen.layoutBounds;
    // Half the size halves the scale. The grip of 2 units is now 1 pixel, so (51, 60) in the
    // window puts the center at (100, 120) in the view, which is (0, -2).
    screen.layout(width / 2, height / 2);
    first.move(51, 60);
    expect(place()).toBe('0 -2');
  });

  test('a held key gets over a grid that is coarser than the move of a frame', () => {
    // A step of 0.8 is 8 view units, but a frame moves 200 / 60 = 3.3, less than half a step.
    // Rounding the position anew at each frame would hold the sphere in place, so the unrounded
    // way has to add up.
    const x = new Quantity(0, { label: 'x', range: [-20, 20], step: 0.8 });
    const node = new Circle(5);
    makeDraggable(node, { name: 'Sphere', transform, along: 'x', positionProperty: x });
    stage(node);
    node.focus();
    // 54 frames are 0.9 s, of which 0.5 s come after the delay: 10 + 100 = 110 units, or 11. The
    // nearest multiple of 0.8 is 11.2.
    press([RIGHT], 54);
    // 10 units at the press, and 200 a second after a delay of 0.4 s.
    expect(x.value).toBeCloseTo(11.2);
    // This run would go far past the range and stops at its end, 20. The Up key then changes
    // nothing, as the sphere moves along x alone.
    press([RIGHT], 200);
    press([UP]);
    expect(x.value).toBe(20);
  });

  test('keys move in steps of the thing, or from place to place', () => {
    const stepping = createDisc(Vector2.ZERO, { keyStep: 2, shiftKeyStep: 0.5 });
    const hopping = createDisc(Vector2.ZERO, {
      // A null means that there is no place that way, so Shift with Up leaves the disc at (-3, 1).
      nextPlace: (direction, { x }) => (direction === 'left' ? new Vector2(x - 3, 1) : null),
    });
    stage(stepping.node, hopping.node);
    for (const { node } of [stepping, hopping]) {
      node.focus();
      press([LEFT]);
      // Shift goes down first and is still held when Up arrives, which picks the step of 0.5
      // instead of 2.
      press([SHIFT, UP]);
    }
    expect([stepping.place(), hopping.place()]).toEqual(['-2 0.5', '-3 1']);
  });

  test('a thing that keys keep is let go by Enter or with the focus; then Enter activates it', () => {
    let activations = 0;
    const { node, draggable, ends } = createDisc(Vector2.ZERO, { keepHeld: true, activate: () => activations++ });
    const { mouse } = stage(node);
    node.focus();
    // The first Enter lets go without activating, and the second finds nothing held and activates.
    // The last Left takes hold again, so that the tap on an empty spot can end that hold by moving
    // the focus.
    const states = [LEFT, LEFT, ENTER, ENTER, LEFT].map((key) => {
      press([key]);
      return draggable.isHeldProperty.value;
    });
    mouse.tap(200, 20);
    expect([states, activations]).toEqual([[true, true, false, false, true], 1]);
    expect(ends).toEqual(Array(2).fill({ byKey: true, interrupted: false }));
  });

  test('a thing says where it is once, when the keys that have moved it rest', () => {
    // What earlier tests have moved is told first.
    press([], 60);
    ariaHerald.initialize();
    const said: string[] = [];
    ariaHerald.announcingEmitter!.addListener((text) => said.push(text));
    // The type is written out because the disc is used inside its own initializer, where it can't
    // be inferred. The callback runs after the assignment.
    const disc: ReturnType<typeof createDisc> = createDisc(Vector2.ZERO, { spokenPlace: () => disc.place() });
    const length = new Quantity(3, { label: 'Length', unit: 'm', range: [0, 9], step: 1 });
    const knob = new Circle(5);
    makeDraggable(knob, { name: 'Knob', along: 'x', positionProperty: length, keyStep: 2 });
    stage(disc.node, knob);
    for (const node of [disc.node, knob]) {
      node.focus();
      // No frame passes between the three presses, so they count as one movement. The disc ends at
      // 0 + 1 - 1 + 1 = 1 and the knob at 3 + 2 - 2 + 2 = 5, and the second of rest lets each be
      // told once.
      press([RIGHT]);
      press([LEFT]);
      press([RIGHT]);
      press([], 60);
    }
    expect(said).toEqual(['1 0', '5 meters']);
  });

  test.each([
    ['counts its turns when it is free', undefined, [90, 180, 270, 360, 450]],
    ['waits at the nearer end of its range', new Range(-20, 120), [90, 120, -20, 0, 90]],
  ])('a knob on the body that it turns %s, and its keys are its own', (_, range, expected) => {
    const body = createDisc();
    const knob = new Circle(5, { x: 50, fill: 'black' });
    const angle = new NumberProperty(0);
    const { root, mouse } = stage(body.node.addChild(knob));
    // Positive rotation is clockwise on the screen, where y points down. The minus sign makes a
    // growing angle turn the body counterclockwise.
    angle.link((degrees) => body.node.setRotation((-degrees * Math.PI) / 180));
    // The angle is measured in the root's frame. The knob's own parent turns with it, so an angle
    // taken there would shift with each change.
    const pivot = { around: Vector2.ZERO, degrees: true, frame: root };
    makeDraggable(knob, { name: 'Knob', transform, ...pivot, range, positionProperty: angle });

    mouse.down(150, 100);
    // These are x, y pairs, a quarter turn apart around (100, 100): top, left, bottom, right, top.
    // With the range, 180 is nearer to 120 and stays there, while 270 is the same as -90 and
    // nearer to -20.
    const path = [100, 50, 50, 100, 100, 150, 150, 100, 100, 50];
    const angles = expected.map((_, index) => {
      mouse.move(path[2 * index], path[2 * index + 1]);
      return Math.round(angle.value);
    });
    mouse.up();
    knob.focus();
    press([RIGHT]);
    // Right adds 5 degrees to the last angle. The body must stay at its place, although the knob
    // is its child and pointer events pass up to it.
    expect([angles, Math.round(angle.value), body.place()]).toEqual([expected, expected[4] + 5, '0 0']);
  });
});

describe('Toolbox', () => {
  // The first slot covers 6 to 70 both ways.
  const icon = () => new Circle(10);
  // A click on the button's element stands in for the key, since browsers turn Enter on a focused
  // button into a click.
  const takeOutByKey = () => document.querySelector<HTMLElement>('[aria-label=Toolbox] button')!.click();

  function createMeter(hasOwnListener: boolean) {
    const [body, probe] = [createDisc(), createDisc(new Vector2(6, 0))];
    const parts = [body.draggable, probe.draggable];
    const item: SingleItem = { name: 'Meter', icon: icon(), isOutProperty: new BooleanProperty(false), parts };
    const forward = (method: `handleForwarded${'Start' | 'Drag' | 'End'}Event`) => (event: Event) => {
      for (const part of parts) {
        part[method](event);
      }
    };
    if (hasOwnListener) {
      item.createPointerListener = (takeOut) =>
        new SimpleDragHandler({
          start: (event) => {
            // The meter is taken out before its parts get the start event, so they begin their
            // drags as things that are already out.
            takeOut(event);
            forward('handleForwardedStartEvent')(event);
          },
          drag: forward('handleForwardedDragEvent'),
          end: forward('handleForwardedEndEvent'),
        });
    }
    const meter = new Node({ children: [body.node, probe.node] });
    item.isOutProperty.linkAttribute(meter, 'visible');
    return { ...stage(new Toolbox([item]), meter), body, probe, meter };
  }

  test.each([false, true])('parts come out together, and go back together (own listener: %s)', (hasOwnListener) => {
    const { mouse, body, probe, meter } = createMeter(hasOwnListener);
    // The body comes to the finger at (150, 120), which is (5, -2), and the probe keeps its
    // distance of 6 and lands at (11, -2).
    mouse.down(30, 30).move(150, 120).up();
    expect([body.place(), probe.place(), meter.visible]).toEqual(['5 -2', '11 -2', true]);
    // The slot is empty now, so a drag from it must neither move the parts nor end another drag.
    mouse.down(30, 30).move(200, 20).up();
    expect([body.place(), body.ends.length]).toEqual(['5 -2', 1]);
    // This drag holds the probe, drawn at (210, 120). Dropping that one part on the toolbox puts
    // the whole meter back.
    mouse.down(210, 120).move(30, 30).up();
    expect(meter.visible).toBe(false);
  });

  test('a thing that is on its way out stops when all input is interrupted', () => {
    const { root, mouse, body } = createMeter(false);
    mouse.down(30, 30).move(150, 120);
    // The interruption ends the drag where the body is, and the later move and release are
    // ignored. The meter is not put back.
    root.interruptSubtreeInput();
    mouse.move(200, 150).up();
    expect([body.place(), body.ends]).toEqual(['5 -2', [{ byKey: false, interrupted: true }]]);
  });

  test('Enter takes a thing out and gives it the focus; Delete puts it back and returns the focus', () => {
    const { body, meter } = createMeter(false);
    takeOutByKey();
    expect([meter.visible, body.node.focused, body.node.y > 100]).toEqual([true, true, true]);
    press([DELETE]);
    expect([meter.visible, document.activeElement!.textContent]).toEqual([false, 'Take out: Meter']);
  });

  test('two fingers take two things from a supply, and then it is empty', () => {
    const discs: ReturnType<typeof createDisc>[] = [];
    const isEmptyProperty = new BooleanProperty(false);
    const create = () => {
      const disc = createDisc();
      root.addChild(disc.node);
      // push returns the new length, so the supply is empty from the second disc on.
      isEmptyProperty.value = discs.push(disc) === 2;
      return disc.draggable;
    };
    const { root, finger } = stage(new Toolbox([{ name: 'Disc', icon: icon(), create, isEmptyProperty }]));
    const first = finger().down(30, 30).move(150, 50);
    // The second finger finishes while the first still holds its disc, so the two drags must not
    // share state. The tap and the key that follow must not create a third disc.
    finger().down(30, 30).move(200, 150).up();
    first.move(160, 50).up();
    finger().tap(30, 30);
    takeOutByKey();
    expect(discs.map(({ place }) => place())).toEqual(['6 5', '10 -5']);
  });
});

describe('ToolLayer', () => {
  const area = new Bounds2(0, 0, 300, 200);
  // One second of frames lets a slide finish. The returned array is truthy, which lets callers
  // write pass() && value.
  const pass = () => Array.from({ length: 60 }, () => timer.emit(1 / 60));

  /** A panel and a control of the play area in a column, with a gap that is too narrow for a disc. */
  function openScreen(things: Node[], layoutBounds = area) {
    const view = new SimScreenView({ reset() {} }, { summary: '', layoutBounds });
    // The control covers (180, 90) to (260, 150), and the panel above it (180, 20) to (260, 80).
    // The gap of 10 is just the width of a disc and leaves no room for a margin.
    const control = new Rectangle(0, 0, 80, 60);
    view.controlArea.addChild(new Rectangle(180, 20, 80, 60));
    view.playArea.addChild(new Node({ x: 180, y: 90, children: [control] }));
    // A control in the play area has to be named here, while the panel in the control area is
    // avoided without that.
    view.toolLayer.keepClear(control);
    view.toolLayer.children = things;
    return { view, ...stage(view) };
  }

  test.each([
    ['to the nearest side', 190, 50, 300, '6.9 5'],
    ['past the next panel', 246, 70, 300, '17.1 3'],
    ['to a side that the window shows', 246, 70, 265, '14.6 9.1'],
  ])('what is let go on a control slides %s', (_, x, y, windowWidth, expected) => {
    const { node, place } = createDisc();
    const { mouse } = openScreen([node], area.withMaxX(windowWidth));
    // A disc comes to rest with its edge 6 units from the panel: 180 - 6 - 5 = 169 is x = 6.9.
    // From (246, 70), down would end on the control, so it goes right to 271. If the window ends
    // at 265, that is out of sight and it goes up to y = 9.
    mouse.down(100, 100).move(x, y).up();
    pass();
    expect(place()).toBe(expected);
  });

  test('a new layout clears the controls too, but moves nothing that is held or that falls by itself', () => {
    // The discs stand at 50, 100 and 150 in the view, and the third has keepHeld, which exempts it
    // from sliding.
    const discs = [{}, {}, { keepHeld: true }].map((options, x) => createDisc(new Vector2(5 * x - 5, 0), options));
    const { view, mouse, finger } = openScreen(discs.map(({ node }) => node));
    for (const x of [50, 100, 150]) {
      mouse.tap(x, 100);
    }
    const holding = finger().down(50, 100);
    // The new bar lies under the three discs. The free one goes up to 90 - 6 - 5 = 79, which is
    // 2.1 in the model.
    view.controlArea.addChild(new Rectangle(30, 90, 140, 20));
    view.layout(300, 200);
    const places = () => pass() && discs.map(({ place }) => place());
    expect(places()).toEqual(['-5 0', '0 2.1', '5 0']);
    // Letting go is enough to make the first disc slide, without another layout.
    holding.up();
    expect(places()).toEqual(['-5 2.1', '0 2.1', '5 0']);
  });

  test('what is hidden at once stays there, and slides when it shows again', () => {
    const { node, place } = createDisc();
    const tool = new Node({ children: [node] });
    const { mouse } = openScreen([tool]);
    mouse.down(100, 100).move(190, 50).up();
    // Hidden before a frame has passed, the disc stays on the panel at (9, 5) for a whole second.
    // The slide starts when its parent is visible again.
    const places = [false, true].map((isVisible) => tool.setVisible(isVisible) && pass() && place());
    expect(places).toEqual(['9 5', '6.9 5']);
  });

  test('a tape gives way as a whole, but with its tip alone if that was pulled', () => {
    const tape = new MeasuringTape(new Vector2(-1, 0), new Vector2(2, 0));
    const { basePositionProperty: base, tipPositionProperty: tip } = tape;
    tape.isActiveProperty.value = true;
    const { mouse } = openScreen([new MeasuringTapeNode(tape, { transform, area, format: { unit: 'm' } })]);
    // The tip is dropped at x = 9, on the control that begins at x = 8. It goes back alone, and
    // the base stays at -1.
    mouse.down(120, 100).move(190, 100).up();
    pass();
    expect([textOf(base), tip.value.x < 8]).toEqual(['-1 0', true]);

    const length = base.value.distance(tip.value);
    // This time the case is dragged 4 units to the right, which brings the tip over the control
    // again. Both ends have to slide together, so the length measured before must still hold.
    mouse.down(75, 85).move(115, 85).up();
    pass();
    expect([base.value.distance(tip.value), tip.value.x < 8]).toEqual([expect.closeTo(length), true]);
  });
});

describe('tools', () => {
  const area = new Bounds2(0, 0, 300, 200);

  test('the tape keeps its length at the edge, and follows a zoom', () => {
    const tape = new MeasuringTape(Vector2.ZERO, new Vector2(8, 0));
    const zoomable = new Property(transform);
    const { mouse } = stage(new MeasuringTapeNode(tape, { transform: zoomable, area, format: { unit: 'm' } }));
    const ends = () => [tape.basePositionProperty, tape.tipPositionProperty].map(textOf);
    tape.isActiveProperty.value = true;
    // A shift of 20 would put the tip far outside the area. It stops at 286, 14 units short of the
    // edge, and the base stops with it at 206, so the length is still 8.
    mouse.down(80, 80).move(280, 80).up();
    expect(ends()).toEqual(['10.6 0', '18.6 0']);

    zoomable.value = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, new Vector2(100, 100), 5);
    // At 5 units a meter the tip is drawn at 100 + 18.6 * 5 = 193. Pulling it up by 50 units is
    // now 10 meters, and the base keeps its model position.
    mouse.down(193, 100).move(193, 50).up();
    expect(ends()).toEqual(['10.6 0', '18.6 10']);
  });

  test('the case of a tape stands over its end, and changes sides neither in an unsteady hand nor when carried', () => {
    const tape = new MeasuringTape(Vector2.ZERO, new Vector2(0, 8));
    const { draggable } = new MeasuringTapeNode(tape, { transform, area, format: { unit: 'm' } });
    const { node } = draggable;
    const side = () => (node.centerX < node.x ? 'left' : 'right');
    const pull = (x: number) => tape.tipPositionProperty.set(new Vector2(x, 8)) && side();
    // The case stands on the side away from the tip. It changes sides at 1 but not at 0.4, and at
    // 0 it keeps the side it had, so small movements around the vertical don't flip it.
    expect([-0.4, -1, 0.4, 1, 0].map(pull)).toEqual(['left', 'right', 'right', 'left', 'left']);
    draggable.carry(new Vector2(100, 100), new Vector2(200, 100));
    expect([side(), node.x, node.bottom < node.y + 10]).toEqual(['left', 200, true]);
  });

  test('a stopwatch stays in a window that shrinks, and a reset puts it back, stopped', () => {
    const stopwatch = new Stopwatch(true);
    const window = new Property(area);
    const node = new StopwatchNode(stopwatch, { area: window, location: new Vector2(10, 10) });
    const { mouse } = stage(node);
    // The watch has not been started, so these 5 seconds don't count. The tap on its button starts
    // it, and the next 2 do.
    stopwatch.step(5);
    mouse.tap(54, 105);
    stopwatch.step(2);
    expect(stopwatch.elapsedTimeProperty.value).toBe(2);

    mouse.down(50, 50).move(290, 50).up();
    // The watch is pushed in to 200 and is back at 300 when the window widens, so the smaller
    // window has not replaced the place it was dragged to.
    const rights = [new Bounds2(0, 0, 200, 200), area].map((bounds) => window.set(bounds) && node.right);
    expect(rights).toEqual([200, 300]);

    // The vector is changed in place, not replaced. The reset must still find (10, 10), so the
    // starting location can't be this same object.
    stopwatch.locationProperty.value!.setXY(1, 1);
    stopwatch.reset();
    stopwatch.step(1);
    expect([node.x, node.y, stopwatch.elapsedTimeProperty.value]).toEqual([10, 10, 0]);
  });
});

describe('charts', () => {
  const RED = '255,0,0';

  /** The colors at points of a node's own frame. */
  function colorsAt(node: Node, ...points: [number, number][]): string[] {
    let colors: string[] = [];
    // The wrapper keeps the node's own transform in the picture, and x and y tell where the origin
    // lies on the canvas. The colors are returned right after, so the callback has to run before
    // toCanvas returns.
    new Node({ children: [node] }).toCanvas((canvas, x, y) => {
      const context = canvas.getContext('2d')!;
      colors = points.map(([px, py]) =>
        context
          .getImageData(x + px, y + py, 1, 1)
          .data.slice(0, 3)
          .join(),
      );
    });
    return colors;
  }
  const isRedAt = (node: Node, ...points: [number, number][]) => colorsAt(node, ...points).map((each) => each === RED);

  test('a bar grows from zero either way, ends in a point beyond its axis, and follows the range with its nodes', () => {
    const valueProperty = new NumberProperty(-5);
    const range = new Property<readonly [number, number]>([-10, 10]);
    const chart = new BarChart([{ label: 'A', valueProperty, color: 'red' }], { range, length: 200, isLevel: true });
    const nodesOf = () => chart.getSubtreeNodes().map(({ id }) => id);
    // The bounds are copied, as a later change in place would make the comparison at the end
    // meaningless.
    const [nodes, bounds] = [nodesOf(), chart.bounds.copy()];
    // Zero lies at 100 and a unit is 10 wide, so -5 covers 50 to 100 and only the sample at 60 is
    // red. 15 fills the bar to 200, and its point reaches 203. With the range from 0 to 20 it ends
    // at 150.
    const shown = () => [40, 60, 140, 160, 203].filter((x) => isRedAt(chart, [x, -7])[0]);
    expect(shown()).toEqual([60]);
    valueProperty.value = 15;
    expect(shown()).toEqual([140, 160, 203]);
    range.value = [0, 20];
    expect(shown()).toEqual([40, 60, 140]);
    expect([nodesOf(), chart.bounds]).toEqual([nodes, bounds]);
  });

  test('a curve has gaps, a shade down to zero, ends at the grid however steep, and scrolls', () => {
    const axis = { label: 'x', range: [-10, 10] } as const;
    const plot = new Plot({ width: 200, height: 200, xAxis: axis, yAxis: axis });
    const curve = plot.addCurve({ color: 'red', fill: 'red' });
    // A point (x, y) is drawn at (100 + 10x, 100 - 10y). The NaN breaks the curve between -4 and
    // 2, and the huge last value tests that the steep line and its shade are cut at the grid's
    // lower edge, 200.
    curve.add(-8, 5).add(-4, 5).add(-2, Number.NaN).add(2, -5).add(6, -5).add(7, -1e30);
    expect(isRedAt(plot, [40, 80], [40, 40], [90, 110], [140, 120], [165, 195], [165, 203])).toEqual([
      ...[true, false, false],
      ...[true, true, false],
    ]);
    // The plot now shows x from 0 to 20, so the part between 2 and 6 has moved 100 to the left,
    // from 140 to 40.
    plot.scrollTo(10);
    expect(isRedAt(plot, [40, 80], [40, 120], [140, 120])).toEqual([false, true, false]);
  });
});
