/*
 * Checks the HTML elements that a display keeps beside its drawn scene for keyboards and assistive
 * technology. Small scenes are built from nodes, and the elements made for them are compared as
 * short outlines, while events sent to those elements are compared with what the nodes hear. The
 * focus, the key state and the gesture emitter are static on Display and so shared by the tests,
 * which is why some of them clean up after themselves. The last group applies seeded random
 * changes and, after each one, compares the elements with those of a newly made display.
 */
import { describe, expect, onTestFinished, test, vi } from 'vitest';
import { userEvent } from 'vitest/browser';
import seededRandom from '#tests/support/seededRandom';
import { closeScene, showRoot } from '#tests/support/showScene';
import TestPointer from '#tests/support/TestPointer';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import type { ElementName } from '#vellar/accessibility/AccessiblePeer';
import Display from '#vellar/display/Display';
import Input from '#vellar/input/Input';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import PressListener from '#vellar/listeners/PressListener';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import FullScreen from '#vellar/util/FullScreen';

function show(...children: Node[]): Display {
  const display = showRoot(new Node({ children }));
  // The display listens to its elements and to pointers from here on, so tests can focus nodes and
  // send events without further setup.
  display.initializeEvents();
  return display;
}

/**
 * The node has a fill and a size so that a pointer can hit it as well; at the default place, (10,
 * 10) is inside. The options come last and can replace each of these values.
 */
const button = (innerContent: string, options?: NodeOptions) =>
  new Rectangle(0, 0, 50, 50, { fill: 'gray', tagName: 'button', innerContent, ...options });

/**
 * A node has one instance for each path by which it is shown. The element is looked up at each
 * call because a change of the node may replace it, so a stored one can be out of date.
 */
const elementOf = (node: Node, instance = 0) => node.accessibleInstances[instance].peer.primarySibling;

const linkTo = (otherNode: Node, otherElementName: ElementName = 'PRIMARY_SIBLING') => ({
  otherNode,
  otherElementName,
  thisElementName: 'PRIMARY_SIBLING' as const,
});

/** `label[for=#](Grid) input[type=checkbox]`. Ids of nodes are written "#"; what every element has is left out. */
function outline(parent: Element, isShown = (name: string) => !/^(id|style|data-)/.test(name)): string {
  const describePart = (part: ChildNode) => {
    if (!(part instanceof Element)) {
      return part.textContent;
    }
    const attributes = [...part.attributes].filter(({ name }) => isShown(name));
    // An empty value leaves just the name, as in [hidden]. Sorting makes the result independent of
    // the order in which the attributes were set.
    const inBrackets = attributes.map(({ name, value }) => `[${name}${value && `=${value}`}]`).sort();
    return `${part.localName}${inBrackets.join('')}${part.hasChildNodes() ? `(${outline(part, isShown)})` : ''}`;
  };
  return [...parent.childNodes].map(describePart).join(' ');
}

/**
 * Ids of nodes are numbers joined by hyphens, one for each node of the trail, such as 4-7. A
 * tabindex of -1 has no digit before the hyphen and is kept.
 */
const outlineOf = (display: Display) => outline(display.accessibleDOMElement).replace(/\d+(-\d+)+/g, '#');

/** What the node hears of the keyboard, in order. */
function listenTo(node: Node): string[] {
  // The returned array goes on filling while the test runs. Events from before the call are
  // missing, so where a test calls this decides what it can expect.
  const heard: string[] = [];
  const note = (word: string) => [word, () => heard.push(word)];
  node.addInputListener(Object.fromEntries([...Input.A11Y_EVENT_TYPES, 'interrupt'].map(note)));
  return heard;
}

describe('elements', () => {
  const siblings = { tagName: 'div', labelContent: 'L', descriptionContent: 'D' };

  // Where two options compete, the rows fix the winner: a heading beats a label, and a container
  // role without a container does nothing. Simple formatting becomes elements, but a text with an
  // image tag is shown literally. The double space in "a &  b(b)" comes from the text's own
  // trailing space plus the one that joins the parts.
  test.each<[NodeOptions, string]>([
    [{ innerContent: 'no tag' }, ''],
    [{ tagName: 'button', accessibleName: 'Go', helpText: 'Hint' }, 'button(Go) p(Hint)'],
    [{ tagName: 'INPUT', accessibleName: 'Speed' }, 'input[aria-label=Speed]'],
    [{ tagName: 'div', accessibleHeading: 'Tools', labelContent: 'beaten' }, 'h1(Tools) div'],
    [{ tagName: 'div', focusable: true, ariaRole: 'slider' }, 'div[role=slider][tabindex=0]'],
    [{ tagName: 'button', focusable: false, containerAriaRole: 'of no container' }, 'button[tabindex=-1]'],
    [{ tagName: 'p', innerContent: 'a &amp; <b>b</b>' }, 'p(a &  b(b))'],
    [{ ...siblings, labelContent: '< <img src=x>', helpText: '<hr>' }, 'p(< <img src=x>) div p(<hr>)'],
    [siblings, 'p(L) p(D) div'],
    [{ ...siblings, appendLabel: true }, 'p(D) div p(L)'],
    [{ ...siblings, appendLabel: true, appendDescription: true }, 'div p(L) p(D)'],
    [
      { ...siblings, appendLabel: true, containerTagName: 'li', containerAriaRole: 'none' },
      'li[role=none](p(D) div p(L))',
    ],
  ])('%j', (options, expected) => {
    expect(outlineOf(show(new Node(options)))).toBe(expected);
  });

  test('a check box has a label and a description, all named after its trail', () => {
    const node = new Node({ tagName: 'input', inputType: 'checkbox', accessibleName: 'Grid', helpText: 'Hint' });
    const { accessibleDOMElement } = show(node.mutate({ accessibleChecked: true }));
    // The unique trail exists because the node has a single path from the root. Asking for it only
    // makes sense after show() has given the node a parent.
    const id = node.getUniqueTrail().uniqueId;
    // Unlike outlineOf, this keeps the ids and data attributes, since they are what ties the label
    // and the description to the input.
    expect(outline(accessibleDOMElement, (name) => name !== 'style').replaceAll(id, '#')).toBe(
      'label[data-focusable=false][for=#][id=label-#](Grid) ' +
        'input[data-focusable=true][data-trail-id=#][id=#][type=checkbox] ' +
        'p[data-focusable=false][id=description-#](Hint)',
    );
    // The checked state is a property of the element and not an attribute, so the outline can't
    // show it.
    expect(elementOf(node)).toHaveProperty('checked', true);
  });

  test('a value is written after the range that allows it', () => {
    const node = new Node({ tagName: 'input', inputType: 'range', inputValue: 150 });
    // The maximum is given after the value, yet it has to be written first. A range input clamps
    // its value to the maximum, 100 by default, so 150 would otherwise be lost.
    node.setAccessibleAttribute('max', 200);
    show(node);
    expect(elementOf(node)).toHaveProperty('value', '150');
  });

  test("a new text or label keeps the element, and the children's behind the text", () => {
    const [a, b] = [button('a'), button('b')];
    const item = new Node({ tagName: 'li', innerContent: 'old <i>text</i>', children: [a, b] });
    const display = show(item);
    const element = elementOf(item);
    item.mutate({ innerContent: 'new', ariaLabel: 'name' }).removeChild(a);
    expect(outlineOf(display)).toBe('li[aria-label=name](new button(b))');
    // The very same element must still be there, since replacing it would drop the browser's focus
    // and whatever else is attached to it.
    expect(elementOf(item)).toBe(element);
  });

  test('an order moves elements, and nests headings', () => {
    const [a, b, c] = ['a', 'b', 'c'].map((name) => button(name));
    const group = new Node({ tagName: 'div', accessibleHeading: 'G', children: [a, b, c] });
    const display = show(group);
    // Null marks the place of the children that the order doesn't name. Here that is c, which
    // gives b, c, a behind the heading G.
    group.accessibleOrder = [b, null, a];
    expect(display.accessibleDOMElement.textContent).toBe('Gbca');
    b.accessibleHeading = 'B';
    group.accessibleOrder = null;
    // Without an order the children are back in scene order. The heading inside the group is one
    // level deeper, so it becomes h2.
    expect(outlineOf(display)).toBe('h1(G) div(button(a) h2(B) button(b) button(c))');
  });

  test("links name the other nodes' elements for as long as those exist", () => {
    const [first, second] = [button('1'), button('2', { helpText: 'help' })];
    // The second node is linked before it is in the display. Its id may appear only once its
    // element exists.
    const node = button('x', { ariaLabelledbyAssociations: [linkTo(first), linkTo(second, 'DESCRIPTION_SIBLING')] });
    const group = new Node({ children: [second] });
    const { rootNode } = show(node, first);
    const linked = () => elementOf(node).getAttribute('aria-labelledby');
    rootNode.addChild(group);
    // The ids come in the order of the associations, with a space between them, as aria-labelledby
    // requires.
    expect(linked()).toBe(`${elementOf(first).id} description-${elementOf(second).id}`);
    group.detach();
    expect(linked()).toBe(elementOf(first).id);
  });

  test('the debug report indents instances and markup by their depth', () => {
    const display = show(new Node({ tagName: 'ul', children: ['a', 'b'].map((name) => button(name)) }));
    const lines = display.getAccessibleDebugHTML().split('<br>');
    // Four spaces of indentation become one dot, so the number of dots is the depth. Of a line,
    // just the dots and the name that follows are kept.
    const starts = lines.map((line) => line.replaceAll('&nbsp;'.repeat(4), '.').match(/^\.*(&lt;)?[/\w]*/)![0]);
    // The instances come first, with ul at depth 1 and its buttons at 2, then the markup from its
    // outer div on. The last entry is the start of a closing tag, whose escaped slash is not taken
    // along.
    expect(starts.filter(Boolean).join(' ').replaceAll('&lt;', '<').replaceAll('&#x2F;', '/')).toMatch(
      /^\.ul \.\.button \.\.button <div \.<ul \.\.<button \.\.<button \.</,
    );
  });

  test('a disposed display leaves no element, instance, listener or focus', () => {
    const node = button('a');
    const heard = listenTo(node);
    const display = show(node);
    const onGesture = vi.fn();
    Display.userGestureEmitter.addListener(onGesture);
    onTestFinished(() => Display.userGestureEmitter.removeListener(onGesture));
    node.focus();
    display.dispose();
    // The key goes to the body after the display is gone, so a document listener left behind would
    // announce a user gesture.
    document.body.dispatchEvent(new KeyboardEvent('keydown'));

    expect([display.domElement.childElementCount, node.accessibleInstances.length, Display.focus]).toEqual([
      0,
      0,
      null,
    ]);
    expect(heard).toEqual(['focus', 'blur']);
    expect(onGesture).not.toHaveBeenCalled();
  });
});

describe('the focus', () => {
  test('goes from node to node by Tab, past what is hidden', async () => {
    const [a, hidden, b] = [button('a'), button('hidden', { accessibleVisible: false }), button('b')];
    // Two nodes lie between a and b, one hidden and one not focusable, and Tab has to pass both.
    const display = show(a, hidden, button('skipped', { focusable: false }), b);
    const changes: string[] = [];
    for (const node of [a, b]) {
      node.focusChangedEmitter.addListener((isFocused) => changes.push(`${node.innerContent} ${isFocused}`));
    }
    a.focus();
    expect(AccessibilityUtil.getNextFocusable(display.accessibleDOMElement)).toBe(elementOf(b));
    // With nothing focusable before it, the search returns the element that already has the focus.
    expect(AccessibilityUtil.getPreviousFocusable(display.accessibleDOMElement)).toBe(elementOf(a));
    await userEvent.tab();
    // The node that loses the focus is told before the one that gains it.
    expect(changes).toEqual(['a true', 'a false', 'b true']);
    expect(Display.focusedNode).toBe(b);
  });

  test('stays with a pressed button whose element is replaced or moved', () => {
    const press = new PressListener();
    const node = button('a', { inputListeners: [press] });
    const display = show(node, button('b', { x: 100 }));
    // The pointer stays down for the rest of the test, so a lost or restarted press would show in
    // isPressed.
    new TestPointer(display).down(10, 10);
    node.focus();
    // The listener is added after the focus has been set, so an empty list means that the changes
    // below caused no event at all.
    const [element, heard] = [elementOf(node), listenTo(node)];

    node.setHelpText('Hint').moveToFront();
    // This makes sure that the element really was replaced; without it the test could pass with
    // nothing to restore. The new element has the same id because the trail is unchanged.
    expect(document.activeElement).not.toBe(element);
    expect([document.activeElement!.id, Display.focusedNode, press.isPressed]).toEqual([element.id, node, true]);
    expect(heard).toEqual([]);
  });

  describe('of a node with two elements, on the second,', () => {
    function showShared() {
      const x = button('x');
      // The same node under two parents has two trails and therefore two elements.
      const [p, q] = [new Node({ children: [x] }), new Node({ children: [x] })];
      const display = show(p, q);
      // The element is focused directly, since node.focus() takes no word on which of the two is
      // meant.
      elementOf(x, 1).focus();
      return { x, p, q, display, heard: listenTo(x) };
    }

    test('stays there, and ends when that one is hidden', () => {
      const { x, q, display, heard } = showShared();
      display.rootNode.insertChild(0, button('new'));
      // nodes[0] of the trail is the root, so nodes[1] tells which of the two parents the focus
      // goes through.
      expect([document.activeElement, Display.focus!.trail.nodes[1]]).toEqual([elementOf(x, 1), q]);
      q.visible = false;
      expect(outlineOf(display)).toBe('button(new) button(x) button[hidden](x)');
      // The first element of x is still shown, but hiding the focused one ends the focus and does
      // not pass it on. Compare the next test, where the element is removed.
      expect([Display.focus, x.focused, heard]).toEqual([null, false, ['interrupt', 'blur']]);
    });

    test('goes to the first when that one is removed', () => {
      const { x, p, q, heard } = showShared();
      q.detach();
      // The node has the focus before and after the removal, so it hears neither "blur" nor
      // "focus" although the element changed.
      expect([document.activeElement, Display.focus!.trail.nodes[1], heard]).toEqual([elementOf(x), p, []]);
    });

    test('can be given up', () => {
      const { x } = showShared();
      x.blur();
      expect([x.focused, Display.focus]).toEqual([false, null]);
    });
  });

  test('of a placed node follows the scene graph, and ends with one "blur" when the node is removed', () => {
    const node = button('a');
    const home = new Node({ children: [node] });
    // The button is a child of home, but its element is placed by the order of the other node. The
    // focus trail must go through home, the real parent.
    show(home, new Node({ accessibleOrder: [node] }));
    node.focus();
    expect(Display.focus!.trail.nodes[1]).toBe(home);

    const heard = listenTo(node);
    node.detach();
    expect([Display.focus, node.focused, heard]).toEqual([null, false, ['interrupt', 'blur']]);
  });

  test('may be answered, when it ends, by changes of the same children', () => {
    const [a, b, c] = ['a', 'b', 'c'].map((name) => button(name));
    const display = show(a, b, c);
    // The listener changes the same children while the removal of b is still under way, and it
    // even removes b again. The root must end with c alone.
    b.addInputListener({ blur: () => [a.detach(), b.detach(), c.focus()] });
    b.focus();
    b.detach();
    expect([outlineOf(display), display.rootNode.children, Display.focusedNode]).toEqual(['button(c)', [c], c]);
  });

  test('does not keep the first finger from dragging the focused node', () => {
    const drag = vi.fn();
    const node = button('a', { inputListeners: [new SimpleDragHandler({ allowTouchSnag: true, drag })] });
    const display = show(node);
    node.focus();
    // One move gives one drag call. The focus must not make the display treat this finger as one
    // that is already busy, and after the touch the focus is gone.
    new TestPointer(display, 'touch').down(10, 10).move(30, 10).up();
    expect([drag.mock.calls.length, Display.focus]).toEqual([1, null]);
  });

  /** Whether the display took the key. */
  const pressTab = (target: Element = document.body) =>
    !target.dispatchEvent(new KeyboardEvent('keydown', { keyCode: 9, bubbles: true, cancelable: true }));

  // pressTab sends an event made by script, for which the browser does not move the focus itself.
  // What changes here is therefore the work of the display.
  test('comes by Tab to the node that was pressed, unless that is hidden by now', () => {
    const node = button('a', { pickable: true });
    const screen = new Node({ children: [node] });
    new TestPointer(show(screen)).tap(10, 10);
    screen.accessibleVisible = false;
    expect(pressTab()).toBe(false);
    screen.accessibleVisible = true;
    // The entries are evaluated in order: the first Tab is taken and focuses the node, and the
    // second is left to the browser because there is a focus by then.
    expect([pressTab(), Display.focusedNode, pressTab()]).toEqual([true, node, false]);
  });

  test('comes back by Tab after the display has paused', () => {
    const node = button('b');
    const display = show(button('a'), node);
    node.focus();
    display.interactive = false;
    // A paused display hides its elements as a whole, and while it does, Tab is not taken.
    expect([Display.focus, display.accessibleDOMElement.hidden, pressTab()]).toEqual([null, true, false]);
    display.interactive = true;
    // The focus returns to b, which had it before, and not to the first button.
    expect([pressTab(), Display.focusedNode]).toEqual([true, node]);
  });

  test('does not leave a full screen', () => {
    const nodes = [button('a'), button('b')];
    show(...nodes);
    const isFullScreen = vi.spyOn(FullScreen, 'isFullScreen').mockReturnValue(true);
    // The key state is static and pressTab sends no key release, so the state is cleared together
    // with the mock.
    onTestFinished(() => {
      isFullScreen.mockRestore();
      Display.keyStateTracker.clearState();
    });
    const isHeldAt = (node: Node) => {
      node.focus();
      return pressTab(elementOf(node));
    };
    // On the first button the browser may move on by itself. On the last one Tab would lead out of
    // the page, so the display takes it.
    expect(nodes.map(isHeldAt)).toEqual([false, true]);
  });
});

describe('events', () => {
  test('Enter, and a click on formatted text, each press and release a button once', async () => {
    const [press, release] = [vi.fn(), vi.fn()];
    const node = button('<b>Go</b>', { inputListeners: [new PressListener({ press, release })] });
    show(node);
    // Enter becomes a click of the element that has the focus, so the button needs it first.
    node.focus();
    await userEvent.keyboard('{Enter}');
    expect([press, release].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
    // The target of this click is the inner formatting element and not the button, so the event
    // reaches the node by bubbling. The counts go on from 1.
    elementOf(node).querySelector('b')!.click();
    expect([press, release].map(({ mock }) => mock.calls.length)).toEqual([2, 2]);
  });

  test("a click on a check box's label reaches it and its ancestors once", () => {
    const box = new Node({ tagName: 'input', inputType: 'checkbox', accessibleName: 'Grid' });
    const group = new Node({ tagName: 'div', children: [box] });
    const [heard, heardAbove] = [listenTo(box), listenTo(group)];
    // The browser answers a click on a label with a second click on its input. Both bubble, but
    // the nodes should hear one.
    show(group).accessibleDOMElement.querySelector('label')!.click();
    expect(heardAbove).toEqual(['click', 'input', 'change']);
    // The box may hear "focus" as well, which its ancestor does not, so that word is left out of
    // the comparison.
    expect(heard.filter((type) => type !== 'focus')).toEqual(heardAbove);
  });

  test('keys are tracked before the node hears them, unless real ones are blocked', async () => {
    // 74 is the key code of J. The listener asks the tracker during the event, which shows whether
    // the tracker was updated first.
    const wasDown: boolean[] = [];
    const node = button('a', {
      inputListeners: [{ keydown: () => wasDown.push(Display.keyStateTracker.isKeyDown(74)) }],
    });
    const display = show(node);
    node.focus();
    await userEvent.keyboard('j');
    display._input!.a11yPointer!.blockTrustedEvents = true;
    await userEvent.keyboard('j');
    // The second entry shows that the node still hears the blocked key, but the tracker no longer
    // counts it as down.
    expect(wasDown).toEqual([true, false]);
  });

  test('a recorded click is played back to its node', () => {
    const node = button('a');
    const { clickEmitter } = show(node)._input!;
    // The mock serializes the event as it arrives and keeps the result, which serves as the
    // recording.
    const [heard, record] = [listenTo(node), vi.fn(Input.serializeDomEvent)];
    clickEmitter.addListener(record);
    elementOf(node).click();
    // The recording is read before emit() runs. The recorder hears the replay too, but that only
    // adds a second result.
    clickEmitter.emit(Input.deserializeDomEvent(record.mock.results[0].value));
    expect(heard).toEqual(['click', 'click']);
  });

  test('only a web address becomes the "href" of a link', () => {
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    onTestFinished(() => warn.mockRestore());
    const call = vi.fn();
    const links = { web: 'https://example.org/', script: 'javascript:alert(1)', call };
    // Each link refers to its entry in the links option by a name in double braces.
    const markup = Object.keys(links).map((name) => `<a href="{{${name}}}">${name}</a>`);
    const { accessibleDOMElement } = show(new RichText(markup.join(' '), { links }));
    const [web, ...others] = accessibleDOMElement.querySelectorAll('a');
    expect([web, ...others].map((link) => `${link.getAttribute('href')} ${link.target}`)).toEqual([
      'https://example.org/ _blank',
      '# _self',
      '# _self',
    ]);

    const isFollowed = (link: Element) =>
      link.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }));
    // dispatchEvent returns false when the default action was prevented, so the browser does not
    // jump to "#".
    expect(others.map(isFollowed)).toEqual([false, false]);
    // The function ran once, without arguments, from its own link; clicking the other one called
    // nothing.
    expect(call.mock.calls).toEqual([[]]);
  });
});

describe('random changes', () => {
  const SEEDS = 25;
  const STEPS = 200;
  const NODES = 9;

  function createWorld(seed: number) {
    const random = seededRandom(seed);
    const { pick, chance, integer } = random;
    // A node without a tag has no element of its own, but its children's elements still show
    // through it.
    const nodes = Array.from({ length: NODES }, () => new Node({ tagName: pick([null, 'button', 'div']) }));

    // Children and orders lead only to later nodes, so they close no circle.
    const changes: ((node: Node, later: Node[]) => unknown)[] = [
      ...Array(5).fill((node: Node, later: Node[]) => node.insertChild(integer(0, 3), pick(later))),
      (node) => node.hasChildren() && node.removeChild(pick(node.children)),
      (node) => node.hasChildren() && node.moveChildToIndex(pick(node.children), integer(0, 3)),
      (node, later) => node.setChildren([...node.getChildren().reverse().slice(1), pick(later)]),
      (node, later) => {
        // A node can be placed by one order at a time, so those that another node's order has
        // claimed are left out.
        const free = later.filter(({ accessibleParent }) => !accessibleParent || accessibleParent === node);
        // Null joins the candidates so that the place of the unnamed children varies too.
        const order = [...free, null].filter(() => chance(0.3)).sort(() => random.number(-1, 1));
        node.accessibleOrder = chance(0.3) ? null : order;
      },
      (node) => node.setVisible(chance(0.8)),
      (node) => node.setAccessibleVisible(chance(0.8)),
      (node) => node.setTagName(pick([null, null, 'button', 'button', 'div', 'input'])),
      (node) => node.setContainerTagName(pick([null, 'li'])),
      (node) => node.setInputType(pick([null, 'text'])),
      (node) => {
        const key = pick(['innerContent', 'labelContent', 'helpText', 'accessibleName', 'ariaLabel'] as const);
        node[key] = pick([null, '', 'text', '<b>bold</b> text', '<img>']);
      },
      ...Array(3).fill((node: Node) => node.accessibleInstances.at(integer(-1, 0))?.peer.focus()),
    ];
    const change = () => {
      // The last node is never picked, since it has no later nodes to choose from. With 9 nodes
      // the index ends at 7, which leaves one.
      const index = integer(0, NODES - 2);
      pick(changes)(nodes[index], nodes.slice(index + 1));
    };
    return { nodes, change };
  }

  /** The ids of the elements that are not hidden, from the nodes alone. */
  function shownIds(root: Node): string[] {
    // A node counts as shown if at least one of its paths up to the root is visible throughout.
    // The walk goes by scene parents, while the ids below follow the placed order.
    const isShown = (node: Node): boolean =>
      node.visible && node.accessibleVisible && (node === root || node.parents.some(isShown));
    // Nodes without a tag add no entry but do add their id to the path: a button 5 in an untagged
    // node 3 gives "3-5". The children come after their parent, which is document order.
    const idsAt = (node: Node, id: string): string[] =>
      isShown(node)
        ? [...(node.tagName ? [id] : []), ...node.getEffectiveChildren().flatMap((it) => idsAt(it, `${id}-${it.id}`))]
        : [];
    return idsAt(root, `${root.id}`);
  }

  test.each(Array.from({ length: SEEDS }, (_, seed) => seed))('seed %i ends as a new display would', (seed) => {
    const { nodes, change } = createWorld(seed);
    // Both displays can show the same nodes, so one change may have to update elements in each of
    // them.
    const displays = [showRoot(nodes[0]), showRoot(nodes[2])];
    const balances = new Map<Node, number>();
    for (const display of displays) {
      // A focus adds 1 and a blur takes 1 away, so a node without the focus has to be at 0.
      const count = (node: Node, change: number) => balances.set(node, (balances.get(node) ?? 0) + change);
      display.addInputListener({ focus: ({ target }) => count(target, 1), blur: ({ target }) => count(target, -1) });
      display.initializeEvents();
    }

    for (let step = 0; step < STEPS; step++) {
      change();
      const active = document.activeElement!.getAttribute('data-trail-id');
      // Without a focus both sides are null, since the body has no trail id. Otherwise the
      // display's focus and the browser's must name the same trail.
      expect(Display.focus?.accessibleTrail.uniqueId ?? null).toBe(active);
      expect(Display.focus?.trail.isValid()).not.toBe(false);
      // Only the focused node may have a balance, and it must be 1. A repeated focus, a missing
      // blur or a blur too many would show here.
      expect([...balances].flatMap(([node, balance]) => (balance ? [node.id, balance] : []))).toEqual(
        Display.focusedNode ? [Display.focusedNode.id, 1] : [],
      );

      for (const { rootNode, accessibleDOMElement: element } of displays) {
        const shown = [...element.querySelectorAll('[data-trail-id]')].filter((it) => !it.closest('[hidden]'));
        // The expected ids come from the nodes alone, so an error that the updated and the fresh
        // display share would still be found. The order counts as well.
        expect(shown.map(({ id }) => id)).toEqual(shownIds(rootNode));
        const fresh = new Display(rootNode);
        // Here every attribute is compared, the ids and styles included, and hidden elements too.
        expect(outline(element, () => true)).toBe(outline(fresh.accessibleDOMElement, () => true));
        // The fresh display adds instances to the same nodes, so it must be gone before the next
        // change and before the final check for leftovers.
        fresh.dispose();
      }
    }
    displays.forEach(closeScene);
    expect(
      nodes.flatMap((node) => [...node.accessibleInstances, ...node._accessibleDisplaysInfo.accessibleDisplays]),
    ).toEqual([]);
  });
});
