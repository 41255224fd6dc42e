// What the web view can do, and under which name, standard or prefixed, it offers it. Each member probes the page
// at its first read and keeps the answer.
import detectPrefix from '#qorv-core/detectPrefix';
import vellar from '#vellar/vellar';

// One pixel in each format.
const PNG_PIXEL =
  'data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR4nGNgYGD4DwABBAEAX+XDSwAAAABJRU5ErkJggg==';
const JPEG_PIXEL =
  'data:image/jpeg;base64,/9j/4AAQSkZJRgABAQAAAQABAAD/2wBDAAEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQ' +
  'EBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQEBAQH/wAALCAABAAEBAREA/8QAFAABAAAAAA' +
  'AAAAAAAAAAAAAAAP/EABQQAQAAAAAAAAAAAAAAAAAAAAD/2gAIAQEAAD8AP//Z';
const GIF_PIXEL = 'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///ywAAAAAAQABAAACAkQBADs=';
const SVG_PIXEL = `data:image/svg+xml,${encodeURIComponent(
  `<svg xmlns="${vellar.svgns}" width="1" height="1"><rect width="1" height="1"/></svg>`,
)}`;

/** Finds the value of the member `name`. A probe that has to wait gives its answer to `settle`. */
type Probe<T> = (name: string, settle: (value: T) => void) => T;

/** The name under which a facility exists; undefined where it does not. */
type DetectedName = string | undefined;

const onCanvas: Probe<DetectedName> = (name) => detectPrefix(vellar.scratchCanvas, name);
const onContext: Probe<DetectedName> = (name) => detectPrefix(vellar.scratchContext, name);
const onStyle: Probe<DetectedName> = (name) => detectPrefix(document.createElement('div').style, name);
const onWindow: Probe<DetectedName> = (name) => detectPrefix(window, name);

const probed = probeAtFirstRead({
  canvasPNGOutput: canWrite('image/png'),
  canvasJPEGOutput: canWrite('image/jpeg'),
  canvasGIFOutput: canWrite('image/gif'),
  canvasICONOutput: canWrite('image/x-icon'),

  // These four are false until the picture that their first read asks for has loaded.
  canvasPNGInput: canRead(PNG_PIXEL),
  canvasJPEGInput: canRead(JPEG_PIXEL),
  canvasSVGInput: canRead(SVG_PIXEL),
  canvasGIFInput: canRead(GIF_PIXEL),

  toDataURLHD: onCanvas,
  createImageDataHD: onContext,
  getImageDataHD: onContext,
  putImageDataHD: onContext,
  currentTransform: onContext,

  textStroke: onStyle,
  textStrokeColor: onStyle,
  textStrokeWidth: onStyle,
  transform: onStyle,
  transformOrigin: onStyle,
  backfaceVisibility: onStyle,
  borderRadius: onStyle,
  userSelect: onStyle,
  touchAction: onStyle,
  touchCallout: onStyle,
  userDrag: onStyle,
  tapHighlightColor: onStyle,
  fontSmoothing: onStyle,

  requestAnimationFrame: onWindow,
  cancelAnimationFrame: onWindow,

  passive: hasPassiveListeners,
});

const Features = Object.assign(probed, {
  /** Sets the style of a detected name, and nothing where none was detected. */
  setStyle(element: ElementCSSInlineStyle, name: DetectedName, value: string): void {
    if (name) {
      Reflect.set(element.style, name, value);
    }
  },
});

function probeAtFirstRead<T>(probes: { [Name in keyof T]: Probe<T[Name]> }): Readonly<T> {
  const results = {};
  for (const [name, probe] of Object.entries<Probe<unknown>>(probes)) {
    const settle = (value: unknown) => Object.defineProperty(results, name, { value });
    const get = () => {
      const value = probe(name, settle);
      settle(value);
      return value;
    };
    Object.defineProperty(results, name, { get, configurable: true, enumerable: true });
  }
  return results as T;
}

function createPixelContext(): CanvasRenderingContext2D {
  return Object.assign(document.createElement('canvas'), { width: 1, height: 1 }).getContext('2d')!;
}

function canWrite(type: string): Probe<boolean> {
  return () => {
    try {
      // A canvas that cannot write the type answers in another one.
      return createPixelContext().canvas.toDataURL(type).startsWith(`data:${type}`);
    } catch {
      return false;
    }
  };
}

function canRead(address: string): Probe<boolean> {
  return (_, settle) => {
    const image = document.createElement('img');
    image.crossOrigin = 'anonymous';
    image.onload = () => settle(canExport(image));
    image.src = address;
    return false;
  };
}

/** False if the picture cannot be drawn, or if drawing it locks the canvas against reading. */
function canExport(image: HTMLImageElement): boolean {
  try {
    const context = createPixelContext();
    context.drawImage(image, 0, 0);
    context.canvas.toDataURL();
    return true;
  } catch {
    return false;
  }
}

function hasPassiveListeners(): boolean {
  let wasRead = false;
  document.createElement('div').addEventListener('test', () => {}, {
    get passive() {
      wasRead = true;
      return true;
    },
  });
  return wasRead;
}

vellar.register('Features', Features);
export default Features;
