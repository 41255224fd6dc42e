// How an SVG `text` element is set up, so that the one that measures and those that draw lay their letters out alike.
import type Font from '#vellar/util/Font';

const XML_NAMESPACE = 'http://www.w3.org/XML/1998/namespace';

/** Gives an empty element its only child, a text node. */
export function prepareSVGText(element: SVGElement): void {
  element.append(document.createTextNode(''));
  element.setAttribute('dominant-baseline', 'alphabetic');
  element.setAttribute('text-rendering', 'geometricPrecision');
  element.setAttributeNS(XML_NAMESPACE, 'xml:space', 'preserve');
  element.setAttribute('direction', 'ltr');
}

/** All of the font but its variant and its line height. */
export function setSVGFont(element: SVGElement, font: Font): void {
  element.setAttribute('font-family', font.family);
  element.setAttribute('font-size', font.size);
  element.setAttribute('font-style', font.style);
  element.setAttribute('font-weight', font.weight);
  element.setAttribute('font-stretch', font.stretch);
}
