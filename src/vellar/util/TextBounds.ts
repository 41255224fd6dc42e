// Measures one run of text with the browser's help, in several ways from cheap to exact. In every box the text starts
// at x = 0 and its baseline is y = 0. All measuring goes through this object, so a test can put its own in its place.
import Bounds2 from '#mox/Bounds2';
import { createSVGElement } from '#vellar/display/svgElements';
import type Text from '#vellar/nodes/Text';
import { canvasAccurateBounds } from '#vellar/util/accurateBounds';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import type Font from '#vellar/util/Font';
import { DOM_TEXT_STYLE, prepareSVGText, setCanvasFont, setSVGFont } from '#vellar/util/textSetup';
import vellar from '#vellar/vellar';

const CONTAINER_ID = 'vellarTextSizeContainer';
const ELEMENT_ID = 'vellarTextSizeElement';
const CONTAINER_STYLE =
  'visibility: hidden; pointer-events: none; position: absolute; left: -65535px; right: -65535px;';

// Pixels from the middle of the first picture of a scan to the far end of the text. Larger: a stroke or a flourish
// leaves the picture. Smaller: thin letters fade from it.
const SCAN_REACH = 32;
const SCAN_OPTIONS = { precision: 0.5, resolution: 128 };

// A strut this tall stands on the baseline and so fixes where it lies. It must be taller than any text.
const STRUT_HEIGHT = 1024;

const BLOCK_STYLE = { position: 'absolute', left: '0', top: '0', margin: '0', padding: '0', ...DOM_TEXT_STYLE };

// Of one font. Fewer: a running number drives the page's labels out. More: memory for numbers that never come again.
const MOST_KEPT_WIDTHS = 500;

let hiddenSVG: { container: Element; element: SVGTextElement } | null = null;

// Not the scratch context, which others use too: this one keeps its font from one text to the next.
let measuringContext: CanvasContextWrapper | null = null;

const verticalBoundsByFont = new Map<string, Bounds2>();
const widthsByFont = new Map<string, Map<string, number>>();

const TextBounds = {
  /** Finds or makes the hidden SVG text. The first measurement that needs it calls this. */
  initializeTextBounds(): void {
    const container =
      document.getElementById(CONTAINER_ID) ??
      createSVGElement('svg', { width: 2, height: 2, id: CONTAINER_ID, style: CONTAINER_STYLE });
    let element = document.querySelector<SVGTextElement>(`#${ELEMENT_ID}`);
    if (!element) {
      element = container.appendChild(document.createElementNS(vellar.svgns, 'text'));
      element.id = ELEMENT_ID;
      prepareSVGText(element);
    }
    hiddenSVG = { container, element };
  },

  /** The element's last child must be a text node. */
  setSVGTextAttributes(element: SVGElement, font: Font, text: string): void {
    element.setAttribute('direction', 'ltr');
    setSVGFont(element, font);
    element.lastChild!.nodeValue = text;
  },

  /** The box of a hidden SVG text. Each call makes the browser lay the page out. */
  approximateSVGBounds(font: Font, text: string): Bounds2 {
    const element = attachedSVGText();
    TextBounds.setSVGTextAttributes(element, font, text);
    const { x, y, width, height } = element.getBBox();
    return Bounds2.rect(x, y, width, height);
  },

  /** The box of an "m", whose top and bottom are the font's. It is measured once and shared: do not change it. */
  getVerticalBounds(font: Font): Bounds2 {
    let bounds = verticalBoundsByFont.get(font.toCSS());
    if (!bounds) {
      const svgBounds = TextBounds.approximateSVGBounds(font, 'm');
      // A hidden frame is not laid out, and there every SVG box is empty.
      bounds = svgBounds.height > 0 ? svgBounds : canvasFontBounds(font, 'm');
      verticalBoundsByFont.set(font.toCSS(), bounds);
    }
    return bounds;
  },

  /** The advance width: where a text that follows would start. Recent ones are remembered. */
  approximateCanvasWidth(font: Font, text: string): number {
    let widths = widthsByFont.get(font.toCSS());
    if (!widths || widths.size >= MOST_KEPT_WIDTHS) {
      widths = new Map();
      widthsByFont.set(font.toCSS(), widths);
    }
    let width = widths.get(text);
    if (width === undefined) {
      width = measureOnCanvas(font, text).width;
      widths.set(text, width);
    }
    return width;
  },

  /** As wide as the text advances and as high as the font, whatever the letters. It needs no layout of the page. */
  approximateHybridBounds(font: Font, text: string): Bounds2 {
    const { minY, maxY } = TextBounds.getVerticalBounds(font);
    return new Bounds2(0, minY, TextBounds.approximateCanvasWidth(font, text), maxY);
  },

  /** The box of the pixels that the letters and their stroke cover; the SVG box where they cover none. */
  accurateCanvasBounds(node: Text): Bounds2 {
    const svgBounds = TextBounds.approximateSVGBounds(node._font, node.renderedText);
    const { minX, minY, maxX, maxY, width } = svgBounds;
    if (node.renderedText === '' || width === 0) {
      return svgBounds;
    }
    const initialScale = SCAN_REACH / Math.max(...[minX, minY, maxX, maxY].map(Math.abs));
    const scanned = canvasAccurateBounds((context) => paintForScan(node, context), { ...SCAN_OPTIONS, initialScale });
    return scanned.isFinite() ? scanned : svgBounds;
  },

  /** The box of a page node laid out in a line, and one pixel more at the right. */
  approximateDOMBounds(font: Font, content: globalThis.Node): Bounds2 {
    const span = createStyled('span', { font: font.toCSS() }, content);
    const strut = createStyled('div', {
      display: 'inline-block',
      verticalAlign: 'baseline',
      width: '0',
      height: `${STRUT_HEIGHT}px`,
      margin: '0',
      padding: '0',
    });
    const line = createStyled('div', BLOCK_STYLE, span, strut);
    return measureInPage(line, () => {
      const { left, top, right, bottom } = span.getBoundingClientRect();
      const origin = line.getBoundingClientRect();
      return new Bounds2(left, top, right + 1, bottom).shift(-origin.left, -origin.top - STRUT_HEIGHT);
    });
  },

  /** The box of a block that holds a page node, a pixel wider and higher, with its top at the top of the font. */
  approximateImprovedDOMBounds(font: Font, content: globalThis.Node): Bounds2 {
    const { minY } = TextBounds.getVerticalBounds(font);
    const block = createStyled('div', { ...BLOCK_STYLE, font: font.toCSS() }, content);
    return measureInPage(block, () =>
      Bounds2.rect(block.offsetLeft, block.offsetTop + minY, block.offsetWidth + 1, block.offsetHeight + 1),
    );
  },
};

function measureOnCanvas(font: Font, text: string): TextMetrics {
  measuringContext ??= new CanvasContextWrapper(null, document.createElement('canvas').getContext('2d')!);
  setCanvasFont(measuringContext, font);
  return measuringContext.context.measureText(text);
}

function canvasFontBounds(font: Font, text: string): Bounds2 {
  const { width, fontBoundingBoxAscent, fontBoundingBoxDescent } = measureOnCanvas(font, text);
  return new Bounds2(0, -fontBoundingBoxAscent, width, fontBoundingBoxDescent);
}

function attachedSVGText(): SVGTextElement {
  if (!hiddenSVG) {
    TextBounds.initializeTextBounds();
  }
  const { container, element } = hiddenSVG!;
  if (!container.isConnected) {
    if (!document.body) {
      throw new Error('No document.body and trying to get approximate SVG bounds of a Text node');
    }
    document.body.append(container);
  }
  return element;
}

/** Fills the letters also where the node has no fill. */
function paintForScan(node: Text, context: CanvasRenderingContext2D): void {
  const wrapper = new CanvasContextWrapper(null, context);
  setCanvasFont(wrapper, node._font);
  context.fillText(node.renderedText, 0, 0);
  node.strokeCanvasText(wrapper);
}

function createStyled(name: string, style: Partial<CSSStyleDeclaration>, ...children: globalThis.Node[]): HTMLElement {
  const element = document.createElement(name);
  element.dir = 'ltr';
  Object.assign(element.style, style);
  element.append(...children);
  return element;
}

function measureInPage(element: HTMLElement, measure: () => Bounds2): Bounds2 {
  document.body.append(element);
  const bounds = measure();
  element.remove();
  return bounds;
}

vellar.register('TextBounds', TextBounds);
export default TextBounds;
