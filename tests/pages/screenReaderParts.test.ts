// The live regions, the screen summary and the keyboard help.
import { describe, expect, onTestFinished, test } from 'vitest';
import timer from '#qorv-core/timer';
import Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import ScreenSummaryNode from '#vellar-qorv/accessibility/nodes/ScreenSummaryNode';
import ArrowKeyNode from '#vellar-qorv/keyboard/ArrowKeyNode';
import GeneralNavigationHelpContent from '#vellar-qorv/keyboard/help/GeneralNavigationHelpContent';
import HelpContent from '#vellar-qorv/keyboard/help/HelpContent';
import KeyNode from '#vellar-qorv/keyboard/KeyNode';
import TextKeyNode from '#vellar-qorv/keyboard/TextKeyNode';

const box = (width: number, height: number) => new Rectangle(0, 0, width, height);

/** The innermost elements of a node's parallel document, each as "ul>li: text". */
function readAloud(node: Node): string[] {
  const display = new Display(new Node({ children: [node] }));
  display.updateDisplay();
  // An element with child elements only lengthens the path; text that stands directly beside those
  // children is left out. A list with one item thus gives "ul>li: text".
  const lines = (element: Element, path: string): string[] =>
    [...element.children].flatMap((child) =>
      child.children.length > 0
        ? lines(child, `${path}${child.localName}>`)
        : `${path}${child.localName}: ${child.textContent}`,
    );
  const result = lines(display.accessibleDOMElement, '');
  display.dispose();
  return result;
}

test('the herald writes into the four regions in turn, safely, and empties each after 200 ms', () => {
  const regions = [1, 2, 3, 4].map((number) => Object.assign(document.createElement('p'), { id: `polite-${number}` }));
  document.body.append(...regions);
  onTestFinished(() => {
    for (const region of regions) {
      region.remove();
    }
    // The herald is a single shared object, so its state is put back by hand. Otherwise it would
    // keep pointing past the first region and count as initialized after these regions are gone.
    Object.assign(ariaHerald, { initialized: false, announcingEmitter: null, elementIndex: 0 });
  });
  const contents = () => regions.map(({ innerHTML }) => innerHTML);

  ariaHerald.announcePolite('too early');
  ariaHerald.initialize();
  ariaHerald.announcePolite('first');
  timer.emit(0.125);
  for (const text of ['<b>x</b>', '<img src=x>', 'fourth', 'fifth']) {
    ariaHerald.announcePolite(text);
  }
  // "too early" came before `initialize` and took no turn, so "first" went into region 1, the next
  // three into 2 to 4, and "fifth" into region 1 again, over "first". The bold tag stays markup,
  // while the image tag arrives as escaped text.
  expect(contents()).toEqual(['fifth', '<b>x</b>', '&lt;img src=x&gt;', 'fourth']);
  timer.emit(0.125);
  // 250 ms have passed since "first" and 125 ms since the others. The emptying that is due for
  // "first" clears region 1, although "fifth" stands there by now; the other regions wait for the
  // next step.
  expect(contents()).toEqual(['', '<b>x</b>', '&lt;img src=x&gt;', 'fourth']);
  timer.emit(0.125);
  expect(contents()).toEqual(['', '', '', '']);
});

test.each([
  [1, /^p: Swing is an interactive sim\./],
  [2, /^p: This is an interactive sim\./],
])('the summary of %i screens puts what is added between its opening and its hint', (screens, opening) => {
  const summary = new ScreenSummaryNode();
  // Index 0 does not put this paragraph before the opening: the summary keeps its own opening
  // first and its hint last, wherever children are added.
  summary.insertChild(0, new Node({ tagName: 'p', innerContent: 'A ball hangs.' }));
  summary.addChild(new Node({ tagName: 'p', innerContent: 'It rests.' }));
  summary.setIntroString('Swing', screens);
  expect(readAloud(summary)).toEqual([
    expect.stringMatching(opening),
    'p: A ball hangs.',
    'p: It rests.',
    expect.stringMatching(/^p: If needed/),
  ]);
});

describe('keyboard help', () => {
  // The number is the expected cap width less 1. Halving 60 by 28 gives 30 by 14, the icon of the
  // row above it, hence 33 for both. The nodes come from functions, so they are built inside the
  // test and not while the table is read.
  test.each<[string, () => Node, number]>([
    ['a small icon', () => new KeyNode(box(5, 5)), 17],
    ['a wide icon', () => new KeyNode(box(30, 14)), 33],
    ['a tall icon, which is halved', () => new KeyNode(box(60, 28)), 33],
    ['a wide icon on a square key', () => new KeyNode(box(60, 10), { forceSquareKey: true }), 17],
    ['a long text', () => new TextKeyNode('Scroll Lock and more'), 43],
    ['an arrow', () => new ArrowKeyNode('left'), 17],
  ])('the cap around %s', (_, create, width) => {
    // This relies on the order of a key's children: the cap is the second and the content the
    // third.
    const [, cap, content] = create().children;
    expect([cap.width, cap.height]).toEqual([expect.closeTo(width + 1), 18]);
    expect(cap.bounds.containsBounds(content.children[0].bounds)).toBe(true);
  });

  test('labels are level with their first keys, and the keys of two sections line up', () => {
    const icons = [box(20, 40), box(20, 30), box(20, 10), box(20, 10)];
    const rows = [
      HelpContent.labelWithIcon('A label that is much too long for the room that a label has', icons[0]),
      HelpContent.labelWithIconList('Three ways', icons.slice(1)),
      HelpContent.labelWithIcon('Last', box(5, 5)),
    ];
    const sections = [
      new HelpContent('Long', rows),
      new HelpContent('Short', [HelpContent.labelWithIcon('Go', box(5, 5))]),
    ];
    // Both icon columns must start at 195 afterwards, although one section has a label cut to a
    // width of 175 and the other only "Go".
    HelpContent.alignHelpContentIcons(sections);

    expect(rows[0].text.width).toBeCloseTo(175);
    expect(sections.map(({ iconVBox }) => iconVBox.globalBounds.minX)).toEqual([
      expect.closeTo(195),
      expect.closeTo(195),
    ]);
    // For the row with three icons, the label is compared with the first icon of the list, not
    // with the middle of the whole list.
    for (const [index, icon] of [icons[0], icons[1], rows[2].icon].entries()) {
      expect(rows[index].text.globalBounds.centerY).toBeCloseTo(icon.globalBounds.centerY);
    }
    // Counts the text nodes that share a parent with each icon of the list: one beside each icon
    // but the last.
    const followers = icons
      .slice(1)
      .map((icon) => icon.parents[0].children.filter((node) => node instanceof Text).length);
    expect(followers).toEqual([1, 1, 0]);
  });

  test('a screen reader gets the heading and the descriptions, and nothing of the pictures', () => {
    // Four words, the path included, are enough to tell the lines apart, and the rest of the
    // wording can change without breaking the test.
    const starts = (node: Node) => readAloud(node).map((line) => line.split(' ').slice(0, 4).join(' '));
    const basics = ['h2: Basic Actions', 'ul>li: Move to next', 'ul>li: Move to previous', 'ul>li: Press buttons with'];
    expect(starts(new GeneralNavigationHelpContent())).toEqual([...basics, 'ul>li: Exit a dialog']);
    // The line about groups comes before the one about dialogs and not at the end.
    expect(starts(new GeneralNavigationHelpContent({ withGroupContent: true }))).toEqual([
      ...basics,
      'ul>li: Move between items',
      'ul>li: Exit a dialog',
    ]);
    expect(readAloud(HelpContent.getGrabReleaseHelpContent('Book', 'book'))).toEqual([
      'h2: Grab or Release Book',
      'p: Grab or release book with Space or Enter keys.',
    ]);
  });
});
