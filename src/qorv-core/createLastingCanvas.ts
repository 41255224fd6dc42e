// Makes the canvases that are shown, or drawn from, long after they were drawn on. A browser may take their pixels away
// at any time, as a phone does that needs the memory or resets its graphics, and later hands the canvas back empty.
// Then the picture is drawn again, and the window gets the canvas's event too, so that all that may show it is repainted.
import qorvCore from '#qorv-core/qorvCore';

/** `draw` is called now and after each loss. Without it, whoever uses the canvas draws on it before each use. */
function createLastingCanvas(
  width: number,
  height: number,
  draw?: (canvas: HTMLCanvasElement) => void,
): HTMLCanvasElement {
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  draw?.(canvas);
  canvas.addEventListener('contextrestored', ({ type }) => {
    draw?.(canvas);
    window.dispatchEvent(new globalThis.Event(type));
  });
  return canvas;
}

qorvCore.register('createLastingCanvas', createLastingCanvas);
export default createLastingCanvas;
