/** Draws the picture behind a data address. */
export default async function readPixels(url: string): Promise<ImageData> {
  const image = Object.assign(document.createElement('img'), { src: url });
  // Before this resolves, the width and height may still be 0; a picture that cannot be decoded
  // rejects here.
  await image.decode();
  const context = new OffscreenCanvas(image.width, image.height).getContext('2d')!;
  context.drawImage(image, 0, 0);
  return context.getImageData(0, 0, image.width, image.height);
}
