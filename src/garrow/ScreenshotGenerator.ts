// Makes a picture of what the simulation shows, popups included. Scripts outside the framework reach it as
// `qorv.garrow.ScreenshotGenerator`.
import garrow from '#garrow/garrow';
import type Display from '#vellar/display/Display';
import CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';

const ScreenshotGenerator = {
  /** A data address. The picture has one pixel to a unit of the display, whatever the device's pixel ratio. */
  generateScreenshot({ display }: { readonly display: Display }, mimeType = 'image/png'): string {
    const canvas = document.createElement('canvas');
    canvas.width = display.width;
    canvas.height = display.height;

    const context = canvas.getContext('2d')!;
    context.fillStyle = display.domElement.style.backgroundColor;
    context.fillRect(0, 0, canvas.width, canvas.height);
    display.rootNode.renderToCanvasSubtree(new CanvasContextWrapper(canvas, context));
    return canvas.toDataURL(mimeType);
  },
};

garrow.register('ScreenshotGenerator', ScreenshotGenerator);
export default ScreenshotGenerator;
