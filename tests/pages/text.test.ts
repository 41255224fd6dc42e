// Fonts, the measuring of text, and text in each renderer, against the browser itself. No width is pinned: they
// depend on the fonts that are installed.
import { afterEach, describe, expect, test, vi } from 'vitest';
import type Bounds2 from '#mox/Bounds2';
import Property from '#pulvo/Property';
import { POP, RTL } from '#qorvcommon/embeddingMarks';
import StringUtils from '#qorvcommon/StringUtils';
import { countDifferences, photograph } from '#tests/support/photographs';
import seededRandom from '#tests/support/seededRandom';
import { closeScene, showScene } from '#tests/support/showScene';
import type Display from '#vellar/display/Display';
import Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text, { type TextOptions } from '#vellar/nodes/Text';
import Font from '#vellar/util/Font';
import LinearGradient from '#vellar/util/LinearGradient';
import TextBounds from '#vellar/util/TextBounds';

/**
 * Canvas comes first because the comparison of pictures takes the first one as its reference.
 */
const RENDERERS = ['canvas', 'svg', 'dom'] as const;

// The spies sit on prototypes shared by the whole page, so one left in place would reach into the
// following tests.
afterEach(() => {
  vi.restoreAllMocks();
});

const svgTextOf = (display: Display) => display.domElement.querySelector('text')!;
const sidesOf = ({ minX, minY, maxX, maxY }: Bounds2) => [minX, minY, maxX, maxY];

function expectSides(bounds: Bounds2, sides: number[], tolerance: number): void {
  // The largest error among the four sides decides, and the message prints both boxes.
  const errors = sidesOf(bounds).map((side, index) => Math.abs(side - sides[index]));
  expect(Math.max(...errors), `${bounds}, not ${sides}`).toBeLessThanOrEqual(tolerance);
}

describe('fonts and measuring', () => {
  test('a font that is read and written again means the same to a canvas', () => {
    const context = document.createElement('canvas').getContext('2d')!;
    // A canvas ignores a font that it cannot parse and keeps the one before. Setting a known font
    // first makes such a refusal visible, and reading the font back gives the browser's normalized
    // spelling, so two ways of writing the same font compare equal.
    const understood = (css: string) => Object.assign(context, { font: '1px unread' }, { font: css }).font;
    // The fixed seed gives the same 300 fonts in every run, so a failure can be repeated.
    const random = seededRandom(1);
    for (let count = 0; count < 300; count++) {
      const keywords = [
        random.pick(['', 'normal', 'italic', 'oblique']),
        random.pick(['', 'normal', 'small-caps']),
        random.pick(['', 'bold', 'lighter', '100', '900']),
        random.pick(['', 'condensed', 'ultra-expanded']),
      ];
      // Moves some keywords from the front to the back, since CSS allows them in any order before
      // the size. Taking two from a, b, c, d gives c, d, a, b.
      keywords.push(...keywords.splice(0, random.integer(0, 3)));
      const size = random.pick(['12px', '9.5pt', '150%', 'large']) + random.pick(['', '/1.5', '/20px']);
      const css = [...keywords, size, random.pick(['serif', 'Arial,  sans-serif', '"A bold one", monospace'])].join(
        ' ',
      );
      // Without this check, two fonts that were both refused would read back as the same
      // placeholder and pass as equal.
      expect(understood(css), css).not.toContain('unread');
      expect(understood(Font.fromCSS(css).getFont()), css).toBe(understood(css));
    }
  });

  test.each(['10px sans-serif', 'bold 16px Arial', 'italic 23.5px serif', '14px monospace'])(
    'widths in %s are within a hundredth of an SVG text',
    (font) => {
      // The samples cover a lone mark, letter pairs that are usually kerned, blanks at the ends
      // and in a row, a sign outside ASCII, and right-to-left text between embedding marks.
      for (const letters of ['.', 'AVATAR Wave', ' two  blanks ', '1,234.5 Ω', `${RTL}שלום עולם${POP}`]) {
        const text = new Text(letters, { font });
        const element = svgTextOf(showScene('svg', [text]));
        // This attribute carries the width that the text itself worked out. With it in place, the
        // browser could report that number back instead of the natural length of the letters.
        element.removeAttribute('textLength');
        expect(Math.abs(text.width / element.getComputedTextLength() - 1), letters).toBeLessThan(0.01);
      }
    },
  );

  test('every method gives the box that it promises', () => {
    const font = new Font({ size: 40 });
    const boundsOf = (letters: string, options?: TextOptions) => new Text(letters, { font, ...options }).bounds;
    const context = Object.assign(document.createElement('canvas').getContext('2d')!, {
      font: font.toCSS(),
      textRendering: 'geometricPrecision',
    });
    const metrics = context.measureText('.oy');
    // The full line box starts at the origin and ends at the advance width. An ascent is counted
    // upwards, and y grows downwards here, so it is negated.
    const line = [0, -metrics.fontBoundingBoxAscent, metrics.width, metrics.fontBoundingBoxDescent];
    const { actualBoundingBoxLeft: left, actualBoundingBoxAscent: ascent } = metrics;
    // The ink box holds just what is painted. The left extent counts to the left of the origin,
    // hence its minus sign. In ".oy" the stop has blank space beside it and the y hangs below the
    // baseline, so this box differs from the line box.
    const ink = [-left, -ascent, metrics.actualBoundingBoxRight, metrics.actualBoundingBoxDescent];

    expectSides(boundsOf('.oy'), line, 1);
    expectSides(boundsOf('.oy', { boundsMethod: 'fast' }), line, 1);
    // The text has no fill here, and must still be measured by the shape of its letters.
    expectSides(boundsOf('.oy', { boundsMethod: 'accurate', fill: null }), ink, 1.5);
    expectSides(TextBounds.approximateDOMBounds(font, document.createTextNode('.oy')), line, 1.5);
    expectSides(TextBounds.approximateImprovedDOMBounds(font, document.createTextNode('.oy')), line, 3);
    // Letters without ink have no tight box, so the accurate method has to fall back to the fast
    // one and not return an empty or infinite box.
    for (const inkless of ['', ' ']) {
      expect(boundsOf(inkless, { boundsMethod: 'accurate' })).toEqual(boundsOf(inkless, { boundsMethod: 'fast' }));
    }
  });

  test.each(RENDERERS)('1,000 changing labels in %s: one `measureText` each, and no layout is read', (renderer) => {
    const labels = Array.from(
      { length: 1000 },
      (_, index) => new Text('', { font: '13px serif', maxWidth: 99, y: index }),
    );
    const display = showScene(renderer, labels);
    // The spies are set after the scene was first shown, so they count just the work of the
    // changes.
    const measureText = vi.spyOn(CanvasRenderingContext2D.prototype, 'measureText');
    // Reading one of these after a change can force the browser to lay out the page at once. With
    // 1,000 labels that would happen over and over within a frame.
    const layoutReads = [
      vi.spyOn(SVGGraphicsElement.prototype, 'getBBox'),
      vi.spyOn(SVGTextContentElement.prototype, 'getComputedTextLength'),
      vi.spyOn(Element.prototype, 'getBoundingClientRect'),
      vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get'),
      vi.spyOn(Element.prototype, 'clientWidth', 'get'),
      vi.spyOn(window, 'getComputedStyle'),
    ];
    for (let frame = 1; frame <= 3; frame++) {
      for (const label of labels) {
        // The passing text is replaced before anyone asks for its width, so it must not be
        // measured. The final text differs for each label and frame, for example 2007 for label 7
        // in frame 2, so no cache of widths can hide a measurement.
        label.setText('passing').setText(frame * 1000 + label.y);
      }
      display.updateDisplay();
      // The count is not reset between frames, so it grows by 1,000 each time.
      expect(measureText).toHaveBeenCalledTimes(frame * 1000);
    }
    for (const read of layoutReads) {
      expect(read).not.toHaveBeenCalled();
    }
  });
});

describe('drawing', () => {
  test('an SVG text is fitted to its advance width without the stroke, and only where that was measured', () => {
    const text = new Text('a.', { stroke: 'red', lineWidth: 4 });
    const display = showScene('svg', [text]);
    const element = svgTextOf(display);
    // The stroke of 4 adds 2 on either side to the text's own width, but is no part of the advance
    // width.
    expect(Number(element.getAttribute('textLength'))).toBeCloseTo(text.width - 4);

    text.boundsMethod = 'accurate';
    display.updateDisplay();
    // The change of method must keep the element and take the attribute off it. A leftover
    // textLength would stretch the letters to a width that is no longer their advance.
    expect(svgTextOf(display)).toBe(element);
    expect(element.hasAttribute('textLength')).toBe(false);
  });

  const label = (letters: string, options?: TextOptions) =>
    new Text(letters, { font: '30px serif', x: 10, y: 50, ...options });

  /** Each makes a node, and may give a change to make after it was first drawn. */
  const SCENES: Record<string, () => [Node, change?: () => void]> = {
    'blanks, line ends and markup': () => [label(' a  b\nc <b>d</b>')],
    'a tight box and a line height': () => [label('a. on one', { boundsMethod: 'accurate', font: '30px/3 serif' })],
    'a stroke': () => [label('Wave', { fontSize: 60, fill: 'yellow', stroke: 'blue', lineWidth: 2 })],
    'a new text, font and place': () => {
      const text = label('old');
      return [text, () => text.mutate({ text: 'Renewed', font: 'italic bold 44px sans-serif', y: 90 })];
    },
    'a fill that is a property': () => {
      const fill = new Property<string | null>('red');
      // The second label leaves something to see once the first has lost its fill. The test below
      // divides by the amount of ink, and an empty picture would make that 0 / 0.
      return [new Node({ children: [label('gone', { fill }), label('stays', { y: 99 })] }), () => fill.set(null)];
    },
    'rich text': () => {
      const text = new RichText('old <b>text</b>', { scale: 2, x: 10, y: 50, lineWrap: 180 });
      const markup =
        'H<sub>2</sub>O x<sup>2</sup> <u>under</u> <s>through</s> <a href="x">a <i>link</i> that wraps</a>';
      // The new markup is longer than the wrap width allows, so the change also covers new lines,
      // links, and raised, lowered and struck text.
      return [text, () => text.mutate({ text: markup, links: true })];
    },
  };

  test.each(Object.keys(SCENES))('%s: the same picture in every renderer', async (name) => {
    const pictures: ImageData[] = [];
    for (const renderer of RENDERERS) {
      // Nodes are built anew for each renderer, so that no state or change carries over from the
      // one before.
      const [node, change] = SCENES[name]();
      const display = showScene(renderer, [node], { width: 400 });
      // The change comes after the first drawing, so it goes through the update of existing
      // elements and not through their creation.
      change?.();
      display.updateDisplay();
      pictures.push(await photograph(display.domElement));
      closeScene(display);
    }
    const [canvas, ...others] = pictures;
    // Ink is the number of pixels in which the canvas picture differs from an empty scene. The
    // tolerance is a share of it and not of the whole picture, whose background would hide large
    // errors: with 5,000 pixels of ink, fewer than 100 may differ.
    const ink = countDifferences(canvas, await photograph(showScene('svg', [], { width: 400 }).domElement));
    for (const picture of others) {
      expect(countDifferences(canvas, picture) / ink).toBeLessThan(0.02);
    }
  });

  test('a kind of text that is markup is measured and drawn by the page', () => {
    class MarkupText extends Text {
      /**
       * Overriding this getter is all that makes the letters count as markup.
       */
      override get _isHTML(): boolean {
        return true;
      }
    }
    const text = new MarkupText('<b>bold</b>');
    // Finding a b element proves that the string was parsed and not shown as letters, and its box
    // is the width that the page really gave it.
    const { width } = showScene('svg', [text]).domElement.querySelector('b')!.getBoundingClientRect();
    expect(text.width).toBeCloseTo(width + 1);
  });
});

test('an SVG text gives up exact letters only while it has a gradient, which WebKit would stretch', () => {
  const text = new Text('Hot', { fill: new LinearGradient(0, 0, 30, 0).addColorStop(0, 'red') });
  const display = showScene('svg', [text]);
  const element = display.domElement.querySelector('text')!;
  expect(element.getAttribute('text-rendering')).toBe('auto');

  // The element is not looked up again, so the attribute must change on the one that is already
  // there.
  text.fill = 'red';
  display.updateDisplay();
  expect(element.getAttribute('text-rendering')).toBe('geometricPrecision');
});

test("the browser's parser decodes rich text once, and makes nothing of it that could run or load", () => {
  const constructed = vi.fn();
  // The probe reports if the page ever creates this element from the markup. A name can be defined
  // once in a page, so this test cannot run twice in the same one.
  customElements.define(
    'rich-text-probe',
    class extends HTMLElement {
      readonly result = constructed();
    },
  );
  const text = new RichText('<rich-text-probe>&amp;lt;&Omega;</rich-text-probe><img src="x"><b>1 < 2');
  const display = showScene('dom', [text]);
  // "&amp;lt;" must come out as "&lt;", since decoding it twice would give "<". Unknown tags lose
  // their markup but keep their content, an unclosed b is accepted, and a lone "<" stays text. The
  // marks for direction are stripped before comparing.
  expect(StringUtils.stripEmbeddingMarks(display.domElement.textContent)).toBe('&lt;Ω1\u00a0< 2');
  // Bold text is still shown, but not through an element copied from the markup, and the picture
  // is dropped, so nothing is fetched.
  expect(display.domElement.querySelector('img, b')).toBeNull();
  expect(constructed).not.toHaveBeenCalled();
});
