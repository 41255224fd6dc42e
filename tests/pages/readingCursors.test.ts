// The two trial cursors that read a parallel document without a screen reader.
import { afterEach, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { closeScene, showRoot } from '#tests/support/showScene';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Cursor from '#vellar/accessibility/reader/Cursor';
import VirtualCursor from '#vellar/accessibility/VirtualCursor';
import Node from '#vellar/nodes/Node';

const { KEY_DOWN_ARROW: DOWN, KEY_UP_ARROW: UP, KEY_TAB: TAB, KEY_A } = KeyboardUtil;
const { NEXT, PREVIOUS } = Cursor;

function addRoot(html: string): HTMLElement {
  const root = Object.assign(document.createElement('div'), { className: 'accessibility', innerHTML: html });
  document.body.prepend(root);
  onTestFinished(() => root.remove());
  return root;
}

describe('the virtual cursor', () => {
  const spoken: string[] = [];

  /** Answers whether the cursor took the key. */
  const press = (keyCode: number, shiftKey = false) =>
    !document.body.dispatchEvent(new KeyboardEvent('keydown', { keyCode, shiftKey, bubbles: true, cancelable: true }));

  function start(html: string): HTMLElement {
    const root = addRoot(html);
    const cursor = new VirtualCursor();
    onTestFinished(() => cursor.dispose());
    return root;
  }

  beforeEach(() => {
    // The clock is replaced before a test creates its cursor, so timers that the cursor starts are
    // fake ones, which the test can advance and count.
    vi.useFakeTimers();
    spoken.length = 0;
    Object.assign(window.parent, { updateAccessibilityReadoutText: (text: string) => spoken.push(text) });
  });

  afterEach(() => {
    vi.useRealTimers();
    Reflect.deleteProperty(window.parent, 'updateAccessibilityReadoutText');
  });

  test('reads on and back, wraps at both ends, and focuses what it can', () => {
    const root = start(`<h2>Lamp</h2><p></p><p hidden>No</p><p aria-hidden="true">No</p>
      <div class="ScreenView"><button>On</button></div><input type="checkbox" checked><input type="reset" value="Reset">`);
    const all = ['Heading Level 2 Lamp', 'On Button', ' Checkbox Checked', 'Reset Button'];
    expect([DOWN, TAB, DOWN, DOWN, DOWN, KEY_A].map((key) => press(key))).toEqual([
      true,
      true,
      true,
      true,
      true,
      false,
    ]);
    // Taking the texts out with `splice` leaves the array empty for the second half. The fifth key
    // has wrapped from the reset button to the heading, and the refused KEY_A has added nothing.
    // The empty, hidden and aria-hidden paragraphs do not appear.
    expect(spoken.splice(0)).toEqual([...all, all[0]]);
    expect(document.activeElement).toBe(root.querySelector('button'));

    // The cursor stands on the heading, the first text: up wraps to the last one, Shift+Tab goes
    // back to the checkbox, and down returns to the last.
    press(UP);
    press(TAB, true);
    press(DOWN);
    expect(spoken).toEqual([all[3], all[2], all[3]]);
  });

  test('reads the changes of a live region in order, two seconds apart', async () => {
    const region = start('<p aria-live="polite">Off</p>').firstElementChild!;
    region.textContent = 'Dim';
    // Mutation observers report in microtasks, and advancing by zero lets these run. Without it,
    // several changes could arrive in one batch.
    await vi.advanceTimersByTimeAsync(0);
    region.firstChild!.nodeValue = 'Bright';
    await vi.advanceTimersByTimeAsync(0);
    region.append('!');
    await vi.advanceTimersByTimeAsync(2099);
    expect(spoken).toEqual(['Dim']);
    await vi.advanceTimersByTimeAsync(2001);
    expect(spoken).toEqual(['Dim', 'Bright', '!']);
  });

  test('runs as long as the display that asks for it', () => {
    addRoot('<p>Text</p>');
    const display = showRoot(new Node(), { virtualCursor: true });
    expect(press(DOWN)).toBe(true);
    closeScene(display);
    // The key is pressed before the timers are counted, so a timer started by the key would be
    // counted too.
    expect([press(DOWN), vi.getTimerCount()]).toEqual([false, 0]);
  });
});

describe('the reading cursor', () => {
  // Neither the heading in the hidden block nor the empty one may turn up in a result, whereas the
  // list without items still counts as a list.
  const create = () =>
    new Cursor(
      addRoot(`<h1>Up</h1><div hidden><h2>Hidden</h2></div><h2></h2><h2>Go</h2>
        <ul aria-label="Tools"><li>Saw</li><li>Axe</li></ul><ol aria-label="Steps"></ol>`),
    );

  test('goes from heading to heading, and stays where there is none', () => {
    const cursor = create();
    // The calls run in order and share one position. A search that fails leaves it alone: after
    // the last one the next line is "Tools", the one that follows "Go".
    expect([
      cursor.readNextPreviousHeading(['H1', 'H2'], NEXT),
      cursor.readNextPreviousHeading(['H1', 'H2'], PREVIOUS),
      cursor.readNextPreviousHeading(['H2'], NEXT),
      cursor.readNextPreviousHeading(['H2'], NEXT),
      cursor.readNextPreviousLine(NEXT),
    ]).toEqual(['Up', 'No previous headings', 'Go', 'No more headings at Level 2', 'Tools']);
  });

  test('goes from list to list, never to the one that it is in', () => {
    const cursor = create();
    const texts = ([NEXT, PREVIOUS, NEXT, NEXT, PREVIOUS] as const).map((to) => cursor.readNextPreviousList(to));
    expect(texts).toEqual(['Tools, Saw', 'No previous lists', 'Steps, ', 'No more lists', 'Tools, Saw']);
  });

  test('spells across the ends of lines, in both directions', () => {
    const cursor = create();
    const steps = [NEXT, NEXT, NEXT, NEXT, PREVIOUS, PREVIOUS, PREVIOUS, PREVIOUS, NEXT] as const;
    // The gap between two commas is the fourth step back, which finds nothing before "U". The step
    // forward after it gives "p", so the cursor had stayed on "U".
    expect(steps.map((direction) => cursor.readNextPreviousCharacter(direction)).join()).toBe('U,p,G,o,G,p,U,,p');
  });
});
