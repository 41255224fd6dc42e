// What presses do to buttons, with a pointer on a display.
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import timer from '#qorv-core/timer';
import { showScene } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import BooleanRoundStickyToggleButton from '#trell/buttons/BooleanRoundStickyToggleButton';
import ButtonModel from '#trell/buttons/ButtonModel';
import type ButtonView from '#trell/buttons/ButtonView';
import PushButtonInteractionStateProperty from '#trell/buttons/PushButtonInteractionStateProperty';
import PushButtonModel from '#trell/buttons/PushButtonModel';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import RadioButtonGroupMember from '#trell/buttons/RadioButtonGroupMember';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import RoundToggleButton from '#trell/buttons/RoundToggleButton';
import StickyToggleButtonInteractionStateProperty from '#trell/buttons/StickyToggleButtonInteractionStateProperty';
import ToggleButtonInteractionStateProperty from '#trell/buttons/ToggleButtonInteractionStateProperty';
import ButtonListener from '#trell/earlier/ButtonListener';
import type Event from '#vellar/input/Event';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * A shown button is centered on the first point. The second lies well outside it, so moving there
 * leaves the button.
 */
const ON = [50, 50] as const;
const OFF = [250, 150] as const;

const box = (width = 30, height = 30) => new Rectangle(0, 0, width, height, { fill: 'gray' });

/** Shows the node with its center at `ON`. */
function show(node: Node) {
  const display = showScene('svg', [node.mutate({ centerX: ON[0], centerY: ON[1] })]);
  onTestFinished(() => {
    node.dispose();
    // Ends the pressed look of a keyboard click.
    timer.emit(1);
  });
  return display;
}

type Step = 'press' | 'leave' | 'return' | 'release' | 'cancel' | 'interrupt' | 'disable' | 'enable' | 'key' | 'wait';

/** Returns what `read` gives after each step. A wait is 0.1 s. The pointer is the mouse, unless it is to be canceled. */
function play<T>(button: ButtonView, script: string, read: () => T): T[] {
  // The button is put on the display before the first step, and the same pointer serves the whole
  // script.
  const pointer = new TestPointer(show(button), script.includes('cancel') ? 'touch' : 'mouse');
  const steps: Record<Step, () => unknown> = {
    press: () => pointer.down(...ON),
    leave: () => pointer.move(...OFF),
    return: () => pointer.move(...ON),
    release: () => pointer.up(),
    cancel: () => pointer.cancel(),
    interrupt: () => button.interruptInput(),
    disable: () => button.setEnabled(false),
    enable: () => button.setEnabled(true),
    key: () => button.a11yClick(),
    wait: () => timer.emit(0.1),
  };
  // There is one reading per step, so a script and its expected values have the same length.
  return script.split(' ').map((step) => {
    steps[step as Step]();
    return read();
  });
}

const playFor = (property: ReadOnlyProperty<unknown>, button: ButtonView, script: string) =>
  play(button, script, () => property.value).join(' ');

describe('push buttons', () => {
  const fireOnDown = true;
  const fireOnHold = true;

  // By default a press fires at its release, if the pointer is still over the button. Disabling
  // drops the press, and enabling does not bring it back. With holding, the first firing comes at
  // the fourth wait, after 0.4 s, and each further wait of 0.1 s adds one: 1, 2, 3. The release
  // then adds nothing, but a release before the first repeat still fires once. A delay of 100
  // brings the first repeat to the first wait. Repeats go on after the pointer has left, and end
  // when the button is disabled.
  test.each<[RectangularPushButtonOptions, string, string]>([
    [{}, 'press release', '0 1'],
    [{}, 'press leave release', '0 0 0'],
    [{}, 'press leave return release', '0 0 0 1'],
    [{}, 'press cancel key', '0 0 1'],
    [{}, 'press interrupt release press release', '0 0 0 0 1'],
    [{}, 'press disable enable release', '0 0 0 0'],
    [{ enabled: false }, 'press release key', '0 0 0'],
    [{ fireOnDown }, 'press release key', '1 1 2'],
    [{ fireOnHold }, 'press wait release key', '0 0 1 2'],
    [{ fireOnHold }, 'press wait cancel', '0 0 0'],
    [{ fireOnHold }, 'press wait wait wait wait wait wait release wait', '0 0 0 0 1 2 3 3 3'],
    [{ fireOnHold, fireOnHoldDelay: 100 }, 'press leave wait wait disable wait', '0 0 1 2 2 2'],
    [{ fireOnHold, fireOnDown, fireOnHoldDelay: 100 }, 'press wait release', '1 2 2'],
  ])('with %j, "%s" counts %s', (options, script, counts) => {
    const count = new Property(0);
    const button = new RectangularPushButton({ ...options, listener: () => count.value++ });
    expect(playFor(count, button, script)).toBe(counts);
  });

  test.each(['disables', 'disposes'])('a listener that %s its button at the press ends the repeats', (deed) => {
    const listener = vi.fn(() => (deed === 'disables' ? button.setEnabled(false) : button.dispose()));
    // The type is written out because the listener mentions the button inside the button's own
    // initializer. The delay of 100 is as long as one wait, so a timer left running would fire
    // again and break the count of one.
    const button: RoundPushButton = new RoundPushButton({ fireOnDown, fireOnHold, fireOnHoldDelay: 100, listener });
    const running = play(button, 'press wait wait release', () => button.buttonModel.timer!.isRunning());
    expect(running).not.toContain(true);
    expect(listener).toHaveBeenCalledOnce();
  });

  // The end callback is told whether the pointer was over the button when the press ended.
  // Disabling ends the press while the pointer is still there, hence true, and the release that
  // follows must not report a second end.
  test.each([
    ['press release', true],
    ['press leave release', false],
    ['press cancel', false],
    ['press disable release', true],
  ])('after "%s" the end callback hears %s', (script, over) => {
    const calls: unknown[] = [];
    const callbacks = { startCallback: () => calls.push('start'), endCallback: (end: boolean) => calls.push(end) };
    play(new RoundPushButton(callbacks), script, () => {});
    expect(calls).toEqual(['start', over]);
  });

  test('a listener can tell the keyboard from a pointer, and one that throws does not leave the button firing', () => {
    const button = new RoundPushButton();
    const model = button.buttonModel;
    const seen: boolean[][] = [];
    // Both flags are read during the firing, since they hold only while the listener runs.
    button.addListener(() => seen.push([model.isFiringProperty.value, model.isA11yClicking()]));
    play(button, 'press release key', () => {});
    expect(seen).toEqual([
      [true, false],
      [true, true],
    ]);

    button.addListener(() => {
      throw new Error('broken');
    });
    // The error reaches the caller, yet the firing flag must be reset on the way out.
    expect(() => model.fire()).toThrow('broken');
    expect(model.isFiringProperty.value).toBe(false);
  });
});

describe('buttons that set a value', () => {
  const kinds = {
    toggle: (flag: Property<boolean>) => new RoundToggleButton(false, true, flag),
    sticky: (flag: Property<boolean>) => new BooleanRoundStickyToggleButton(flag),
    'disabled sticky': (flag: Property<boolean>) => new BooleanRoundStickyToggleButton(flag, { enabled: false }),
    radio: (flag: Property<boolean>) => new RadioButtonGroupMember(flag, true),
  };

  // A toggle button and a radio button change at a release over them. A sticky button goes in at
  // the press, and comes out only at the release of a later click: press 1, release 1, press 1,
  // release 0. A cancel, or a release elsewhere, leaves it pushed in. A key click changes the
  // value in one step, as in the last two values of the first sticky case.
  test.each<[keyof typeof kinds, string, string]>([
    ['toggle', 'press release press release key', '0 1 1 0 1'],
    ['toggle', 'press leave release press cancel press disable', '0 0 0 0 0 0 0'],
    ['sticky', 'press release press release key key', '1 1 1 0 1 0'],
    ['sticky', 'press cancel press cancel press release', '1 1 1 1 1 0'],
    ['sticky', 'press leave release press leave release', '1 1 1 1 1 1'],
    ['sticky', 'press disable release enable press release', '1 1 1 1 1 0'],
    ['disabled sticky', 'press release key', '0 0 0'],
    ['radio', 'press cancel press leave release press release', '0 0 0 0 0 0 1'],
    ['radio', 'press disable release key enable key', '0 0 0 0 0 1'],
  ])('a %s button, "%s": %s', (kind, script, values) => {
    const flag = new Property(false);
    expect(play(kinds[kind](flag), script, () => Number(flag.value)).join(' ')).toBe(values);
  });

  test('one click raises a sticky button that the program has pushed in', () => {
    // Nothing was pressed before, so the button must take this press as the one that raises it.
    // Had it taken the press for the one that pushed it in, the release would leave the value
    // true.
    const flag = new Property(true);
    expect(playFor(flag, kinds.sticky(flag), 'press release')).toBe('true false');
  });

  test('a value that is neither on nor off is toggled to off', () => {
    // The value 2 matches neither 0 nor 1. The first key click brings it to 0, and from there the
    // second toggles as usual to 1.
    const property = new Property(2);
    expect(playFor(property, new RoundToggleButton(0, 1, property), 'key key')).toBe('0 1');
  });
});

describe('interaction states', () => {
  // The first step only moves the pointer over the button. The last one waits 0.1 s, which is
  // enough for the pressed look of the key click to end.
  const SCRIPT = 'return press leave return release leave disable enable key wait';

  test('of a push button', () => {
    const button = new RoundPushButton();
    expect(playFor(new PushButtonInteractionStateProperty(button.buttonModel), button, SCRIPT)).toBe(
      'OVER PRESSED IDLE PRESSED OVER IDLE DISABLED IDLE PRESSED OVER',
    );
  });

  // Unlike a push button, it keeps its pressed state while the pointer is dragged off, as the
  // third value shows.
  test('of a toggle button', () => {
    const button = new RoundToggleButton(0, 1, new Property(0));
    expect(playFor(new ToggleButtonInteractionStateProperty(button.buttonModel), button, SCRIPT)).toBe(
      'OVER PRESSED PRESSED PRESSED OVER IDLE DISABLED IDLE PRESSED OVER',
    );
  });

  // The press already sets the value, so the state stays pressed after the release and after the
  // pointer has left. The key click then sets it back to false, and the button is up at once.
  test('of a sticky button', () => {
    const button = new BooleanRoundStickyToggleButton(new Property(false));
    expect(playFor(new StickyToggleButtonInteractionStateProperty(button.buttonModel), button, SCRIPT)).toBe(
      'OVER PRESSED PRESSED PRESSED PRESSED PRESSED DISABLED_PRESSED PRESSED OVER OVER',
    );
  });

  // Dragging off shows it deselected, because the value is set only by the release. The key click
  // near the end still shows a press, although the button is already selected.
  test('of a radio button', () => {
    const button = new RadioButtonGroupMember(new Property(0), 1);
    expect(playFor(button.interactionStateProperty, button, SCRIPT)).toBe(
      'OVER PRESSED DESELECTED PRESSED SELECTED SELECTED DISABLED_SELECTED SELECTED PRESSED SELECTED',
    );
  });
});

test.each([RectangularPushButton, RoundPushButton])(
  'hovering and pressing a $name adds no SVG definition',
  (Button) => {
    const display = show(new Button());
    // The elements themselves are compared later, not their number, so one that replaced another
    // would be noticed too.
    const definitions = () => [...display.domElement.querySelectorAll('defs > *')];
    const before = definitions();
    const mouse = new TestPointer(display);
    for (const step of [() => mouse.move(...ON), () => mouse.down(), () => mouse.up()]) {
      step();
      // Brings the DOM up to date with the step, without which the check could miss a definition
      // that is still to be added.
      display.updateDisplay();
      expect(definitions().filter((definition) => !before.includes(definition))).toEqual([]);
    }
    // Makes sure that the selector finds something at all, as the checks above would also pass on
    // an empty list.
    expect(before).not.toEqual([]);
  },
);

test('a radio group is chosen from by its labels, also after the value changed while it was disabled', () => {
  const property = new Property(0);
  const items = [0, 1].map((value) => ({ value, node: box(10, 10), label: box(20, 10) }));
  const group = new RadioButtonGroup(property, items, { orientation: 'horizontal', labelAlign: 'left' });
  const finger = new TestPointer(show(group), 'touch');
  // Taps the middle of the label, not the button beside it, and works out the place at each call.
  const choose = (index: number) => {
    const { x, y } = items[index].label.globalBounds.center;
    finger.tap(x, y);
    return property.value;
  };

  expect(choose(1)).toBe(1);
  group.enabled = false;
  expect(choose(0)).toBe(1);
  // The value changes while the group takes no input. Once enabled, the group must start from 0,
  // so that choosing 1 is a real change.
  property.value = 0;
  group.enabled = true;
  expect(choose(1)).toBe(1);
});

describe('the older button listener', () => {
  function showWith(model: ButtonModel) {
    const listener = new ButtonListener(model);
    return { listener, display: show(box().addInputListener(listener)) };
  }

  test('fires at a tap, looks pressed meanwhile, and does not fire at a cancel', () => {
    const listener = vi.fn();
    const model = new PushButtonModel({ listener });
    const finger = new TestPointer(showWith(model).display, 'touch').down(...ON);
    expect(model.looksPressedProperty.value).toBe(true);
    finger.cancel();
    expect(listener).not.toHaveBeenCalled();
    finger.tap(...ON);
    expect(listener).toHaveBeenCalledOnce();
  });

  test('follows only the first finger', () => {
    const model = new ButtonModel();
    const { display } = showWith(model);
    new TestPointer(display, 'touch').down(...ON);
    // The first finger is still down. If the model followed the second one too, its release would
    // clear both flags.
    new TestPointer(display, 'touch').tap(...ON);
    expect([model.overProperty.value, model.downProperty.value]).toEqual([true, true]);
  });

  test.each([
    { key: 'Enter', keyCode: 13, firings: 1 },
    { key: 'Space', keyCode: 32, firings: 1 },
    { key: 'Tab', keyCode: 9, firings: 0 },
  ])('$key, held and released, fires $firings times', ({ keyCode, firings }) => {
    const fired = vi.fn();
    const model = new PushButtonModel({ listener: fired });
    const listener = new ButtonListener(model);
    // The listener is called directly with an object that holds just a pointer and a key code, so
    // the test needs neither a display nor the focus.
    const event = { pointer: {}, domEvent: { keyCode } } as unknown as Event;
    // A held key sends repeated keydown events. Two of them with one keyup must fire once for
    // Enter and Space, and leave the model as if no pointer were over it.
    listener.keydown(event);
    listener.keydown(event);
    listener.keyup(event);
    expect([fired.mock.calls.length, model.overProperty.value]).toEqual([firings, false]);
  });
});
