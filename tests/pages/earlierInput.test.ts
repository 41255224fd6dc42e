// The earliest input and the earlier accessibility options, over a real display.
import { afterEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import EarlierAccessibility from '#vellar/earlier/EarlierAccessibility';
import EarlierButtonListener from '#vellar/earlier/EarlierButtonListener';
import EarlierInput from '#vellar/earlier/EarlierInput';
import type { EarlierAccessibleOptions } from '#vellar/earlier/earlierAccessibleOptions';
import Key from '#vellar/earlier/Key';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

/**
 * Must be called while a test is running, because onTestFinished needs one. A test may also
 * dispose the input itself, as the first one below does, and dispose then runs a second time at
 * the end.
 */
function connect(children: Node[] = []): EarlierInput {
  const display = showRoot(new Node({ children }));
  display.initializeEvents();
  const input = new EarlierInput(display);
  onTestFinished(() => input.dispose());
  return input;
}

/**
 * Bubbling lets an event that is dispatched on document.body reach listeners further up.
 */
const keyEvent = (type: string, keyCode: number) => new KeyboardEvent(type, { keyCode, bubbles: true });

describe('the log', () => {
  function listenTo(input: EarlierInput): string[] {
    const lines: string[] = [];
    input.emitter.addListener((line) => lines.push(line));
    return lines;
  }

  test('has a line after each event, until it is disposed', () => {
    const input = connect();
    const lines = listenTo(input);
    // Writes into the same array as the log, so the expected lines also prove the order: 'down'
    // stands before 'mouseDown' because the log line follows the dispatch.
    input.display.addInputListener({ down: () => lines.push('down') });
    const act = () => {
      new TestPointer(input.display).down(10, 20.5).up();
      new TestPointer(input.display, 'touch').down(3, 4).cancel();
      document.body.dispatchEvent(keyEvent('keydown', 13));
    };
    act();
    // The serialized event and the touch's id become E and ID, so the comparison does not depend
    // on them. The first pattern runs from the first brace to the last, which takes nested braces
    // along.
    expect(lines.map((line) => line.replace(/\{.*\}/, 'E').replace(/'\d+'/, 'ID'))).toEqual([
      'down',
      'mouseDown(new mox.Vector2(10,20.5),E);',
      'mouseUp(new mox.Vector2(10,20.5),E);',
      'down',
      'touchStart(ID,new mox.Vector2(3,4),E);',
      'touchCancel(ID,new mox.Vector2(3,4),E);',
      'keyDown(E);',
    ]);

    // Both listeners hold this very array, so it is emptied in place. The two entries that remain
    // after disposal come from the display's own listener, one for the mouse and one for the
    // touch.
    lines.length = 0;
    input.dispose();
    act();
    expect(lines).toEqual(['down', 'down']);
  });

  test('writes only the members of an event that matter', () => {
    // force, shiftKey and both targets must be missing from the result, so members are picked
    // inside the list of touches as well as at the top.
    const touch = { clientX: 1, clientY: 2, force: 1, target: document.body };
    const event = { button: 0, pointerType: 'pen', shiftKey: true, target: document.body, changedTouches: [touch] };
    expect(EarlierInput.serializeDomEvent(event as never)).toBe(
      '{button:0,pointerType:"pen",changedTouches:[{clientX:1,clientY:2}]}',
    );
  });
});

test('a key reaches only the key methods, and is found by its codes', () => {
  const calls: string[] = [];
  const names = ['down', 'up', 'keydown', 'keyup'];
  const node = new Node({ inputListeners: [Object.fromEntries(names.map((name) => [name, () => calls.push(name)]))] });
  const input = connect([node]);
  const key = new Key(keyEvent('keydown', EarlierInput.KEY_SPACE));
  input.input.addPointer(key);
  input.display.updateDisplay();
  // The node listens for all four names, so a 'down' or 'up' that was not turned into its key
  // method would show in the calls.
  for (const type of ['down', 'up'] as const) {
    input.dispatchEvent(node.getUniqueTrail(), type, key, key.event, true);
  }
  expect(calls).toEqual(['keydown', 'keyup']);
  // These events are new and of another type than the key's own, so the match rests on the key
  // code: 32 finds the key, 13 finds nothing.
  expect([32, 13].map((keyCode) => input.findKeyByEvent(keyEvent('keyup', keyCode)))).toEqual([key, undefined]);
});

test.each([
  ['Enter', 13, {}, 'down over fire up'],
  ['Space, firing on down', 32, { fireOnDown: true }, 'down fire over up'],
  ['Enter, interrupted', 13, { isInterrupted: true }, 'down over up'],
  ['another key', 65, {}, ''],
])('a button under %s', (_, keyCode, options, expected) => {
  const calls: string[] = [];
  const callbacks = ['up', 'over', 'down', 'out', 'fire'].map((name) => [name, () => calls.push(name)]);
  const button = new Node().addInputListener(
    new EarlierButtonListener({ ...Object.fromEntries(callbacks), ...options }),
  );
  const elsewhere = new Node();
  const input = connect([button, elsewhere]);
  const key = new Key(keyEvent('keydown', keyCode));
  input.dispatchEvent(button.getUniqueTrail(), 'down', key, key.event, true);
  if ('isInterrupted' in options) {
    button.interruptInput();
  }
  // The release goes to another node's trail, yet the button must get its 'up', so the listener
  // has to follow the key from its press. After an interruption 'up' still comes just once, and
  // 'fire' does not come.
  input.dispatchEvent(elsewhere.getUniqueTrail(), 'up', key, key.event, true);
  expect(calls.join(' ')).toBe(expected);
});

describe('the focus by trails', () => {
  const createNodes = () => [0, 1, 2].map(() => new Node({ focusable: true }));
  const focusedNode = () => EarlierInput.focusedTrail?.lastNode() ?? null;

  afterEach(() => {
    // The focused trail is static and would otherwise carry over into the next test.
    EarlierInput.focusedTrail = null;
  });

  test('goes round the visible focusable trails in both directions', () => {
    const nodes = createNodes();
    const [a, b, c] = nodes;
    connect([a, new Node({ visible: false, children: createNodes() }), b.addChild(c)]);
    // With no focus, -1 goes to index 0. Two steps reach 2, the next wraps to 0, -1 wraps back to
    // 2, and -4 from there gives -2, which is 1 modulo 3. A node under the invisible parent would
    // show up as -1.
    const visited = [-1, 1, 1, 1, -1, -4].map((delta) => {
      EarlierInput.moveFocus(delta);
      return nodes.indexOf(focusedNode()!);
    });
    expect(visited).toEqual([0, 1, 2, 0, 2, 1]);

    for (const node of nodes) {
      node.focusable = false;
    }
    // With no focusable trail left, a move clears the focus instead of leaving it where it was.
    EarlierInput.moveFocus(1);
    expect(focusedNode()).toBeNull();
  });

  test('stays in a context and comes back from it, but is not begun by one', () => {
    const [a, b, c] = createNodes();
    const popup = new Node({ children: [b] });
    connect([a, popup, c]);
    EarlierInput.pushFocusContext(popup.getUniqueTrail());
    expect(focusedNode()).toBeNull();
    EarlierInput.popFocusContext();

    EarlierInput.moveFocus(1);
    // This time a has the focus, so the context takes it to b and the pop returns it to a. b is
    // alone in the popup, so a step wraps to b itself. Both pushes have their pop, since afterEach
    // resets nothing but the focused trail.
    EarlierInput.pushFocusContext(popup.getUniqueTrail());
    expect(focusedNode()).toBe(b);
    EarlierInput.moveFocus(1);
    expect(focusedNode()).toBe(b);
    EarlierInput.popFocusContext();
    expect(focusedNode()).toBe(a);
  });
});

describe('the earlier accessibility options', () => {
  const EarlierNode = EarlierAccessibility.mixin(Node);
  // Works for a node that is on the display and has an element; without an instance, reading peer
  // throws.
  const elementsOf = (node: Node) => node.accessibleInstances[0].peer;

  /** The node's elements, with only the attributes that these options write, and without the trail's id. */
  function markupOf(node: Node): string {
    const { topLevelElements, primarySibling } = elementsOf(node);
    const markup = topLevelElements.map((element) => element.outerHTML).join('');
    // The second replacement shortens references: an aria-labelledby value loses the primary
    // sibling's id at its end and reads "label", whatever the id is.
    return markup.replace(/ (id|for|style|tabindex|data-[\w-]+)="[^"]*"/g, '').replaceAll(`-${primarySibling.id}`, '');
  }

  // A plain label is escaped, while the HTML form keeps b as markup but shows a as text. Without a
  // labelTagName the label becomes the button's content, and an input, which can have none, drops
  // it.
  test.each<[NodeOptions & Partial<EarlierAccessibleOptions>, string]>([
    [{ accessibleLabel: '<b>x</b>' }, '<button>&lt;b&gt;x&lt;/b&gt;</button>'],
    [{ accessibleLabelAsHTML: '<b>x</b>' }, '<button><b>x</b></button>'],
    [{ accessibleLabelAsHTML: '<a>x</a>' }, '<button>&lt;a&gt;x&lt;/a&gt;</button>'],
    [{ accessibleLabel: 'x', tagName: 'input' }, '<input>'],
    [{ accessibleLabel: "x's", labelTagName: 'p', useAriaLabel: true }, `<button aria-label="x's"></button>`],
    [{ accessibleLabel: 'x', labelTagName: 'p' }, '<button aria-labelledby="label"></button><p>x</p>'],
    [{ accessibleDescription: '<i>y</i>' }, '<button></button><p>&lt;i&gt;y&lt;/i&gt;</p>'],
    [
      { accessibleLabel: 'x', labelTagName: 'h3', accessibleDescriptionAsHTML: '<i>y</i>', prependLabels: true },
      '<div><h3>x</h3><p><i>y</i></p><button></button></div>',
    ],
    [
      { accessibleLabel: 'x', labelTagName: 'p', parentContainerTagName: 'li', parentContainerAriaRole: 'none' },
      '<li role="none"><button></button><p>x</p></li>',
    ],
    [{ accessibleHidden: true }, '<button hidden=""></button>'],
    [{ accessibleContentDisplayed: false }, '<button hidden=""></button>'],
  ])('%j make %s, in whichever order they are set', (options, expected) => {
    // One node gets the options together in its constructor, the other gets them singly through
    // its setters while it is already displayed. Both must end with the same markup.
    const entries = Object.entries({ tagName: 'button', ...options });
    const nodes = [new EarlierNode(Object.fromEntries(entries)), new EarlierNode()];
    connect(nodes);
    for (const [key, value] of entries) {
      Reflect.set(nodes[1], key, value);
    }
    expect(nodes.map(markupOf)).toEqual([expected, expected]);
  });

  test('a link is replaced when one of its nodes or element names changes', () => {
    const [field, first, second] = [0, 1, 2].map(
      () => new EarlierNode({ tagName: 'div', labelTagName: 'p', accessibleLabel: 'x', prependLabels: true }),
    );
    connect([field, first, second]);
    const linkOf = (node: Node, attribute = 'aria-labelledby') =>
      elementsOf(node).primarySibling.getAttribute(attribute);

    field.setAriaLabelledByNode(first).setAriaLabelledByNode(second).setAriaDescribedByNode(first);
    expect(linkOf(field)).toBe(elementsOf(second).primarySibling.id);
    // ariaLabelContent picks the element of the labelling node that the link points to, so field's
    // link must follow a change made on second.
    second.ariaLabelContent = 'LABEL';
    expect(linkOf(field)).toBe(elementsOf(second).labelSibling!.id);
    // Here the setting picks the element of the described node that carries the link, so the
    // attribute moves from field's primary sibling to its container.
    field.ariaDescribedContent = 'PARENT_CONTAINER';
    expect(linkOf(field, 'aria-describedby')).toBeNull();
    expect(elementsOf(field).containerParent!.getAttribute('aria-describedby')).toBe(
      elementsOf(first).primarySibling.id,
    );

    // second now labels first instead of field, so field's link has to vanish.
    second.setAriaLabelsNode(first, 'PARENT_CONTAINER');
    expect([linkOf(field), linkOf(first)]).toEqual([null, elementsOf(second).containerParent!.id]);
  });

  test('a listener gets the page event after the value was copied, unless input is off above it', () => {
    const field = new EarlierNode({ tagName: 'input' });
    const form = new EarlierNode({ children: [field] });
    connect([form]);
    // Returning inputValue records what it was during the call: 'input a' proves that the value
    // had been copied before the listener ran.
    const input = vi.fn((event) => `${event.type} ${field.inputValue}`);
    const handle = field.addAccessibleInputListener({ input });
    // Setting value from a script fires no event, so one is dispatched by hand.
    const type = (value: string) =>
      Object.assign(elementsOf(field).primarySibling, { value }).dispatchEvent(
        new InputEvent('input', { bubbles: true }),
      );

    type('a');
    form.accessibleInputEnabled = false;
    type('b');
    form.accessibleInputEnabled = true;
    field.removeAccessibleInputListener(handle);
    type('c');
    // The final 'a' shows that neither 'b', typed while the form's input was off, nor 'c', typed
    // after the removal, was copied.
    expect([...input.mock.results.map(({ value }) => value), field.inputValue]).toEqual(['input a', 'a']);
  });
});
