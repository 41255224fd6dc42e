// A text form of what a display has put on the page.

/**
 * What decides the picture of an element, read from the page alone: attributes, styles, the pixels of canvases, and
 * children in stacking order. Ids give way to what they refer to. How tightly a block fits its content depends on
 * when it was last drawn, and is left out.
 */
export function describePicture(element: Element, indent = ''): string {
  if (element instanceof HTMLCanvasElement) {
    return `${indent}canvas ${hashPixels(element)}\n`;
  }
  if (element instanceof SVGSVGElement) {
    return describePicture(element.lastElementChild!.firstElementChild!, indent);
  }
  const { style } = element as HTMLElement;
  // The box for a stroke paints nothing while there is none, and may keep the size that its last user gave it.
  const isUnusedStroke = style.borderStyle === 'none' && !style.backgroundColor && !element.hasChildNodes();
  if (style.display === 'none' || isUnusedStroke) {
    return '';
  }
  const resolve = (value: string) =>
    value.replace(/url\("?#([\w-]+)"?\)/, (_, id) => describePicture(element.closest('svg')!.getElementById(id)!));
  const attributes = element
    .getAttributeNames()
    .filter((name) => !['id', 'style'].includes(name))
    .map((name) => `${name}=${resolve(element.getAttribute(name)!)}`);
  const styles = [...style]
    .filter((name) => name !== 'z-index')
    .map((name) => `${name}:${resolve(style.getPropertyValue(name))}`);
  const children = [...element.children]
    .sort((a, b) => Number((a as HTMLElement).style.zIndex) - Number((b as HTMLElement).style.zIndex))
    .map((child) => describePicture(child, `${indent}  `));
  return `${indent}${element.tagName} ${[...attributes, ...styles].sort().join(' ')}\n${children.join('')}`;
}

/** Of the painted pixels and their places in the layer. */
function hashPixels(canvas: HTMLCanvasElement): number {
  const { width, height } = canvas;
  if (width === 0 || height === 0) {
    return 0;
  }
  const { e: left, f: top } = new DOMMatrix(canvas.style.transform);
  const pixels = new Int32Array(canvas.getContext('2d')!.getImageData(0, 0, width, height).data.buffer);
  const mix = (hash: number, value: number) => (Math.imul(hash, 31) + value) | 0;
  return pixels.reduce(
    (hash, pixel, i) =>
      pixel === 0 ? hash : [pixel, left + (i % width), top + Math.floor(i / width)].reduce(mix, hash),
    0,
  );
}
