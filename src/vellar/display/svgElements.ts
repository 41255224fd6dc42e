// Makes SVG elements and writes their attributes.
import vellar from '#vellar/vellar';

/** An attribute whose value is undefined is left out. */
export type SVGAttributes = Record<string, string | number | undefined>;

export function createSVGElement(name: keyof SVGElementTagNameMap, attributes: SVGAttributes): SVGElement {
  const element = document.createElementNS(vellar.svgns, name);
  for (const [attribute, value] of Object.entries(attributes)) {
    if (value !== undefined) {
      element.setAttribute(attribute, String(value));
    }
  }
  return element;
}

/** Null takes the attribute off the element. */
export function setOptionalAttribute(element: SVGElement, name: string, value: string | number | null): void {
  if (value === null) {
    element.removeAttribute(name);
  } else {
    element.setAttribute(name, String(value));
  }
}
