// Makes a picture of what the simulation shows, popups included. Scripts outside the framework reach it as
// `qorv.garrow.ScreenshotGenerator`.
import garrow from '#garrow/garrow';
import type Display from '#vellar/display/Display';

const ScreenshotGenerator = {
  /** A data address. The picture has one pixel to a unit of the display, whatever the device's pixel ratio. */
  generateScreenshot({ display }: { readonly display: Display }, mimeType = 'image/png'): string {
    let url = '';
    display.canvasSnapshot((canvas) => {
      url = canvas.toDataURL(mimeType);
    });
    return url;
  },
};

garrow.register('ScreenshotGenerator', ScreenshotGenerator);
export default ScreenshotGenerator;
