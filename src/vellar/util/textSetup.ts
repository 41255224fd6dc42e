// How a canvas, an SVG element and a page element are set up for text, so that whatever measures it and whatever draws
// it lay the letters out alike.
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import type Font from '#vellar/util/Font';

const XML_NAMESPACE = 'http://www.w3.org/XML/1998/namespace';

// Otherwise a browser may round each letter to whole pixels, which changes a narrow one's width by a tenth.
const TEXT_RENDERING = 'geometricPrecision';

/** For a page element: one line with all its blanks. */
export const DOM_TEXT_STYLE = { whiteSpace: 'pre', textRendering: TEXT_RENDERING };

export function setCanvasFont(wrapper: CanvasContextWrapper, font: Font): void {
  wrapper.setFont(font.toCSS());
  wrapper.setDirection('ltr');
  wrapper.setTextRendering(TEXT_RENDERING);
}

/** Gives an empty element its only child, a text node. */
export function prepareSVGText(element: SVGElement): void {
  element.append(document.createTextNode(''));
  element.setAttribute('dominant-baseline', 'alphabetic');
  setSVGTextRendering(element, false);
  element.setAttributeNS(XML_NAMESPACE, 'xml:space', 'preserve');
  element.setAttribute('direction', 'ltr');
}

/** With exact letters, WebKit stretches a gradient on a text by the screen's pixel ratio. */
export function setSVGTextRendering(element: SVGElement, hasGradient: boolean): void {
  const rendering = hasGradient ? 'auto' : TEXT_RENDERING;
  if (element.getAttribute('text-rendering') !== rendering) {
    element.setAttribute('text-rendering', rendering);
  }
}

/** All of the font but its variant and its line height. */
export function setSVGFont(element: SVGElement, font: Font): void {
  element.setAttribute('font-family', font.family);
  element.setAttribute('font-size', font.size);
  element.setAttribute('font-style', font.style);
  element.setAttribute('font-weight', font.weight);
  element.setAttribute('font-stretch', font.stretch);
}
