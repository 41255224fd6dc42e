/*
 * Reads the node tree that a `RichText` builds and compares its leaves, links and lines, with
 * their boxes and fonts, to expected values. `descendants` walks that tree, and `typed` turns leaf
 * positions back into rows of letters. The numbers rest on letters of a fixed width, set up before
 * the tests run. Tables worked out by hand cover lines, styles and links, while generated markup
 * is held against rules that need no expected layout.
 */
import { describe, expect, test, vi } from 'vitest';
import Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import { LTR, POP, RTL } from '#qorvcommon/embeddingMarks';
import StringUtils from '#qorvcommon/StringUtils';
import seededRandom, { type SeededRandom } from '#tests/support/seededRandom';
import useTenUnitLetters from '#tests/support/tenUnitLetters';
import type Event from '#vellar/input/Event';
import Line from '#vellar/nodes/Line';
import type Node from '#vellar/nodes/Node';
import RichText, { type RichTextOptions } from '#vellar/nodes/RichText';
import { parseMarkup } from '#vellar/nodes/richText/markup';
import RichTextLink from '#vellar/nodes/richText/RichTextLink';
import Text from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';

// The boxes below count on a letter 10 wide at 20px, from 16 above the baseline to 4 below it.
useTenUnitLetters();

/** In reading order. */
function descendants(root: Node): Node[] {
  return [root, ...root.children.flatMap(descendants)];
}

const leavesOf = (root: Node) => descendants(root).filter((node) => node instanceof Text);
const linksOf = (root: Node) => descendants(root).filter((node) => node instanceof RichTextLink);
const lettersOf = (leaf: Text) => StringUtils.stripEmbeddingMarks(leaf.text);

/** The lines as a typewriter would show them, each ended by "|". */
function typed(text: RichText): string {
  // Sorting by position puts right-to-left runs where the eye finds them. The left edge divided by
  // 10 is a column: a `b` at 20 pads the row `a` to two places, which gives `a b`.
  const typeLine = (line: Node) =>
    leavesOf(line)
      .sort((a, b) => a.globalBounds.minX - b.globalBounds.minX)
      .reduce((row, leaf) => row.padEnd(leaf.globalBounds.minX / 10) + lettersOf(leaf), '');
  return text.lineContainer.children.map((line) => `${typeLine(line)}|`).join('');
}

describe('lines', () => {
  // A line of exactly the limit fits, as `aaa bbb` does in 7. A blank at the end of a line takes
  // no room, so `aabbb` with one after it stays whole in 5, and a word longer than the limit is
  // not cut.
  test.each<[markup: string, letters: number | null, lines: string]>([
    ['a<br><br>b', null, 'a||b|'],
    ['a<br>', null, 'a|'],
    ['<b>a<br>b</b>c', null, 'a|bc|'],
    ['  a  b   <b>c</b>  d', null, 'a  b c  d|'],
    ['a<b> b</b>', null, 'ab|'],
    ['<b>a </b>b <i>c</i> <i>d</i>', null, 'a b c d|'],
    ['a <!-- b --> c<p>d</p><b>e', null, 'a  cde|'],
    ['&amp;lt; &#x3a9;', null, '&lt; Ω|'],
    [`a ${RTL}b <b>c</b> d${POP} e`, null, 'a d c b e|'],
    [`<span dir="auto">a ${LTR}b <b>c</b>${POP}</span>`, null, 'b c a|'],
    ['aaa bbb ccc', 7, 'aaa bbb|ccc|'],
    ['a b  c', 0.1, 'a|b|c|'],
    ['<b> </b>verylongword', 5, 'verylongword|'],
    [' verylongword <br>a', 5, 'verylongword|a|'],
    ['<b>x</b> aaa bbbbbbb', 5, 'x aaa|bbbbbbb|'],
    ['aaa <b>bb</b>', 5, 'aaa|bb|'],
    [`aa${RTL}bbb ${POP}`, 5, 'aabbb|'],
  ])('%j with room for %s letters is %j', (markup, letters, lines) => {
    // A `null` passes through `&&` and means no limit, while 0.1 becomes 1 unit, less than a
    // letter, so that each word gets its own line.
    expect(typed(new RichText(markup, { lineWrap: letters && 10 * letters }))).toBe(lines);
  });

  test.each(['', '  ', '<b></b>'])('%j has no width and the height of the font', (markup) => {
    const text = new RichText(markup);
    expect([text.lineContainer.children.length, text.bounds]).toEqual([1, new Bounds2(0, -16, 0, 4)]);
  });

  test('are stacked by their boxes, and aligned', () => {
    const text = new RichText('aaa<br><br>b', { leading: 5, align: 'center' });
    // Each box is 20 high and starts 5 below the last: 4 + 5 = 9, then 29 + 5 = 34. The widest
    // line is 30, so `b` starts at (30 - 10) / 2 = 10 and the blank line at 15.
    expect(text.lineContainer.children.map((line) => line.bounds)).toEqual([
      new Bounds2(0, -16, 30, 4),
      new Bounds2(15, 9, 15, 29),
      new Bounds2(10, 34, 20, 54),
    ]);
    expect(typed(text.setAlign('right'))).toBe('aaa||  b|');
  });

  test('of random markup lose no letter, fit or hold one word, and are blank only at a `br`', () => {
    for (let seed = 0; seed < 1500; seed++) {
      const random = seededRandom(seed);
      const markup = randomMarkup(random, 3);
      const lineWrap = random.integer(1, 150);
      const text = new RichText(markup, {
        lineWrap,
        subXSpacing: random.pick([0, 8]),
        stroke: random.pick([null, 'red']),
      });
      // Joining the leaves with a blank makes a line of two leaves count as more than one word,
      // even if the markup has no blank between them.
      const lines = text.lineContainer.children.map((line) => ({
        line,
        words: leavesOf(line).map(lettersOf).join(' '),
      }));
      const story = `seed ${seed}: ${markup}`;

      // Each `br` ends a line, and what is left after the last one counts only if it has letters.
      const paragraphs = markup.split('<br>').map((paragraph) => paragraph.replace(/<.*?>| /g, ''));
      // Without a `br`, a text with no letters still has one blank line. Otherwise the last part
      // is left out: `a`, two `br` and `b` split into `a`, nothing and `b`, so one line is blank,
      // while `a` and one `br` give none.
      const blankCount =
        paragraphs.length === 1
          ? Number(paragraphs[0] === '')
          : paragraphs.slice(0, -1).filter((letters) => letters === '').length;
      expect(lines.map(({ words }) => words.replaceAll(' ', '')).join(''), story).toBe(paragraphs.join(''));
      expect(lines.filter(({ words }) => words === '').length, story).toBe(blankCount);
      expect(lines.filter(({ line, words }) => line.width > lineWrap + 1e-9 && words.includes(' ')).length, story).toBe(
        0,
      );
      text.dispose();
    }
  });
});

/**
 * At depth 0 a word takes the place of the element, which ends the recursion. The list holds
 * functions, so each pick draws afresh, and a part that stands twice comes up more often. With no
 * parts the result is the empty string.
 */
function randomMarkup(random: SeededRandom, depth: number): string {
  const word = () => Array.from({ length: random.integer(1, 7) }, () => random.pick([...'abcdefgh'])).join('');
  const element = () => {
    const tag = random.pick(['b', 'u', 'sub', 'sup', 'span dir="rtl"', 'span dir="ltr"']);
    return `<${tag}>${randomMarkup(random, depth - 1)}</${tag.split(' ')[0]}>`;
  };
  const blank = () => ' ';
  const parts = [word, word, blank, blank, () => (random.chance(0.3) ? '<br>' : '  '), depth > 0 ? element : word];
  return Array.from({ length: random.integer(0, 9) }, () => random.pick(parts)()).join('');
}

describe('styles', () => {
  // `b` wins over a `font-weight` of 100, and a declaration without a value changes nothing. The
  // attributes `size` and `color` count on `font` but not on `span`.
  test.each([
    ['<strong><em>a</em></strong>', 'italic bold 20px sans-serif', '#000000'],
    [
      '<b style="font-weight: 100; COLOR : red; font-size:12; line-height:">a</b>',
      'bold 12px sans-serif',
      'rgb(255,0,0)',
    ],
    ['<font size="26px" face="serif" color="blue"><b>a</b></font>', 'bold 26px serif', 'rgb(0,0,255)'],
    ['<span size="9" color="blue">a</span>', '20px sans-serif', '#000000'],
    [
      RichText.stringWithFont('a', Font.fromCSS("oblique small-caps 9px/2 'A B'")),
      "oblique small-caps 9px/2 'A B'",
      '#000000',
    ],
  ])('%s', (markup, font, fill) => {
    const [leaf] = leavesOf(new RichText(markup));
    expect([leaf.font, leaf.getCSSFill()]).toEqual([font, fill]);
  });

  // In the second row the 2 is 10 * 0.5 = 5 wide. It starts at 12 because the spacing of 4 is
  // scaled too and adds 2 to the 10 of the `H`.
  test.each<[string, RichTextOptions, Bounds2]>([
    ['H<sub>2</sub>', {}, new Bounds2(10, -7.5, 17.5, 7.5)],
    ['H<sub>2</sub>', { subScale: 0.5, subXSpacing: 4, subYOffset: 1 }, new Bounds2(12, -4, 17, 6)],
    ['x<sup>2</sup>', {}, new Bounds2(10, -19.5, 17.5, -4.5)],
    [
      'x<sup>2</sup>',
      { supScale: 0.5, supXSpacing: 4, supYOffset: 2, capHeightScale: 1 },
      new Bounds2(12, -19, 17, -9),
    ],
  ])('the script of %s with %j', (markup, options, bounds) => {
    expect(leavesOf(new RichText(markup, options))[1].globalBounds).toEqual(bounds);
  });

  test('lines run under and through a text in its fill', () => {
    const text = new RichText('<u>ab</u> <s>c</s>', { fill: 'red', strikethroughLineWidth: 2 });
    const lines = descendants(text).filter((node) => node instanceof Line);
    expect(lines.map(({ stroke, globalBounds }) => [stroke, globalBounds])).toEqual([
      ['red', new Bounds2(0, 1.9, 20, 2.9)],
      ['red', new Bounds2(30, -5.8, 40, -3.8)],
    ]);
  });

  test('a color that cannot be read throws, and leaves what was shown', () => {
    const text = new RichText('a');
    // Styling and line breaking come before the old children are released, so the throw finds them
    // still in place.
    expect(() => text.setText('<b style="color: nope">b</b>')).toThrow('unable to parse color string: nope');
    expect(typed(text)).toBe('a|');
  });
});

describe('links', () => {
  const ADDRESS = 'https://example.org/';

  // With a record, only a `{{name}}` that fills the whole `href` and is the record's own key makes
  // a link, so `constructor` finds nothing. With `true` the `href` is taken as it stands. An `a`
  // without `href` must not be looked up as `undefined`.
  test.each<[string, RichTextOptions['links'], string[]]>([
    ['<a href="{{url}}">a</a>', { url: ADDRESS }, [ADDRESS]],
    ['<a href="{{url}}">a</a>', true, ['{{url}}']],
    ['<a href="{{constructor}}">a</a>', {}, []],
    [`<a href="${ADDRESS}">a</a><a href="url">b</a><a href="{{url}} ">c</a>`, { url: ADDRESS }, []],
    ['<a>a</a>', { undefined: ADDRESS }, []],
    ['a<a href="b"> </a>', true, []],
  ])('%s with %j', (markup, links, targets) => {
    const text = new RichText(markup, { links });
    expect(linksOf(text).map((link) => link.href)).toEqual(targets);
    expect(leavesOf(text)[0].fill).toBe(targets.length > 0 ? 'rgb(27,0,241)' : '#000000');
  });

  test('one that runs over two lines is one node, whose pieces stay where they were laid out', () => {
    const markup = 'aa <sup><a href="{{url}}">bb <b>cc</b></a></sup> dd';
    const boxesOf = (text: RichText) =>
      Object.fromEntries(leavesOf(text).map((leaf) => [leaf.text, leaf.globalBounds]));
    // `aa`, a blank and the small `bb` take 20 + 10 + 15 = 45 of the 50 units, so `cc` goes to the
    // next line and the link gets a piece from each.
    const text = new RichText(markup, { lineWrap: 50, align: 'right', scale: 2 });
    const plainBoxes = boxesOf(text);

    text.links = { url: ADDRESS };
    expect(boxesOf(text)).toEqual(plainBoxes);
    expect(linksOf(text).map((link) => [link.children.length, link.cursor, link.innerContent])).toEqual([
      [2, 'pointer', `${LTR}bb ${POP}<b>${LTR}cc${POP}</b>`],
    ]);
  });

  test('open their address or call their function, and only an address marks the press as handled', () => {
    const [open, call, handle] = [vi.fn(), vi.fn(), vi.fn()];
    vi.stubGlobal('window', { open });
    const text = new RichText('<a href="{{a}}">a</a><a href="{{b}}">b</a>', { links: { a: ADDRESS, b: call } });
    for (const linkEventsHandled of [false, true]) {
      // The links are collected again in each pass, because a changed setting rebuilds them.
      for (const link of linksOf(text.setLinkEventsHandled(linkEventsHandled))) {
        link.activate({ handle } as unknown as Event);
      }
      // The count runs on over both passes: 0 after the first, then 1, since only one of the two
      // links has an address.
      expect(handle).toHaveBeenCalledTimes(Number(linkEventsHandled));
    }
    expect(open).toHaveBeenLastCalledWith(ADDRESS, '_blank');
    expect(call).toHaveBeenLastCalledWith({ handle });
  });
});

test('markup is written as plain and as accessible text', () => {
  // References are decoded just once, so the doubly escaped sign still reads as a reference
  // afterwards. The `span` leaves only its direction marks, even in the accessible form.
  const [node] = parseMarkup('<b>a<br><span dir="rtl">&amp;lt;</span></b>');
  expect(RichText.markupElementToString(node, true)).toBe(`${LTR}a${POP}${RTL}&lt;${POP}`);
  expect(RichText.markupElementToAccessibleString(node, true)).toBe(`<b>${LTR}a${POP}${RTL}&lt;${POP}</b>`);
  expect(RichText.contentToString(' <b>&amp;lt;', false)).toBe(`${RTL} <b>&lt;${POP}`);
});

test('a thousand rebuilds use the same nodes again and leave nothing behind, nor does disposal', () => {
  const markup = '<u>a<sub>b</sub></u><br><br><a href="x"><s>c</s></a>';
  const options = { links: true, fill: new Property('red') } as const;
  const text = new RichText(markup, options);
  const onText = vi.fn();
  text.on('text', onText);
  const leaves = new Set<Text>();
  for (let count = 0; count < 500; count++) {
    // The second `setText(markup)` finds the same text and does nothing, so each pass triggers
    // `text` twice, 1000 times in all.
    text.setText(`<sup>${count}</sup>`).setText(markup).setText(markup);
    for (const leaf of leavesOf(text)) {
      leaves.add(leaf);
    }
  }
  const outline = (root: Node) => descendants(root).map((node) => [node.constructor, node.bounds, node.parents.length]);
  expect(outline(text)).toEqual(outline(new RichText(markup, options)));
  // The set compares by identity, so 3 means that `a`, `b` and `c` were shown by the same objects
  // in every pass.
  expect(leaves.size).toBe(3);
  expect(onText).toHaveBeenCalledTimes(1000);
  expect(onText).toHaveBeenLastCalledWith('<sup>499</sup>', markup);

  text.disposeSubtree();
  // Released leaves are there to be used again, so they must not be disposed, yet must hold on to
  // no parent and no fill.
  expect([...leaves].filter((leaf) => leaf.isDisposed || leaf.hasParent() || leaf.hasFill())).toEqual([]);
});
