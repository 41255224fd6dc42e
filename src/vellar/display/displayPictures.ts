// Two ways to a picture of a display. A snapshot has the nodes paint themselves again, into one canvas. A capture takes
// the page's own elements, whichever renderers made them, and has the browser draw a copy of them inside an SVG image.
import type Display from '#vellar/display/Display';
import { openDebugPage } from '#vellar/display/debugReport';
import WebGLBlock from '#vellar/display/WebGLBlock';
import { createImageElement, drawToCanvas } from '#vellar/util/mipmaps';
import vellar from '#vellar/vellar';

export type SnapshotCallback = (canvas: HTMLCanvasElement, imageData: ImageData) => void;

/** Gets a PNG data URL, or null when the browser could not draw the picture. */
export type CaptureCallback = (url: string | null) => void;

export function canvasSnapshot(display: Display, callback: SnapshotCallback): void {
  const { width, height, rootNode, domElement } = display;
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = canvas.getContext('2d')!;
  context.fillStyle = domElement.style.backgroundColor || 'transparent';
  context.fillRect(0, 0, width, height);
  rootNode.toCanvas((scene) => context.drawImage(scene, 0, 0), 0, 0, width, height);
  callback(canvas, context.getImageData(0, 0, canvas.width, canvas.height));
}

export function foreignObjectRasterization(display: Display, callback: CaptureCallback): void {
  const { width, height } = display;
  redrawWebGL(display);
  const copy = copyWithPixels(display.domElement);
  Object.assign(copy.style, { left: '0', top: '0', margin: '0' });
  // The style sheet that keeps the parallel document out of sight does not come along.
  copy.querySelector(':scope > .accessibility')?.remove();

  // An SVG image loads nothing, so every picture has to stand in the markup itself.
  const embeddings = [
    ...[...copy.querySelectorAll('image')].map((image) => embedPicture(image, 'xlink:href')),
    ...[...copy.querySelectorAll('img')].map((image) => embedPicture(image, 'src')),
  ];
  Promise.all(embeddings).then(() => elementToSVGDataURL(copy, width, height, callback));
}

export function popupRasterization(display: Display): void {
  foreignObjectRasterization(display, (url) =>
    openDebugPage(url ? `<img src="${url}">` : 'The browser could not draw the display.'),
  );
}

export function elementToSVGDataURL(element: Element, width: number, height: number, callback: CaptureCallback): void {
  const svg =
    `<svg xmlns="${vellar.svgns}" width="${width}" height="${height}"><foreignObject width="100%" height="100%">` +
    `<div xmlns="http://www.w3.org/1999/xhtml">${new XMLSerializer().serializeToString(element)}</div>` +
    '</foreignObject></svg>';
  const bytes = Array.from(new TextEncoder().encode(svg), (byte) => String.fromCharCode(byte));
  loadAsPNG(`data:image/svg+xml;base64,${btoa(bytes.join(''))}`).then(callback);
}

/** The browser empties a WebGL canvas as soon as it has shown it, so it can be read only right after a drawing. */
function redrawWebGL(display: Display): void {
  for (const block of display._rootBackbone?.getAllBlocks() ?? []) {
    if (block instanceof WebGLBlock) {
      block.redraw();
    }
  }
}

/** The copy of a canvas is empty, so an image of its pixels takes its place. */
function copyWithPixels(element: HTMLElement): HTMLElement {
  const copy = element.cloneNode(true) as HTMLElement;
  const canvases = element.querySelectorAll('canvas');
  copy.querySelectorAll('canvas').forEach((emptyCanvas, index) => {
    const image = createImageElement(canvases[index].toDataURL());
    image.style.cssText = emptyCanvas.style.cssText;
    emptyCanvas.replaceWith(image);
  });
  return copy;
}

/** A picture that cannot be had keeps its link. */
async function embedPicture(element: Element, linkName: string): Promise<void> {
  const link = element.getAttribute(linkName);
  if (link && !link.startsWith('data:')) {
    element.setAttribute(linkName, (await loadAsPNG(link)) ?? link);
  }
}

/** Null for a picture that does not load, and for one of another site, whose pixels the browser keeps to itself. */
function loadAsPNG(url: string): Promise<string | null> {
  const image = createImageElement(url);
  return new Promise((resolve, reject) => Object.assign(image, { onload: resolve, onerror: reject }))
    .then(() => drawToCanvas(image, image.width, image.height).toDataURL())
    .catch(() => null);
}
