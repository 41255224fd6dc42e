// What the generated `image!` and `mipmap!` modules do on a page: start loading their pictures, and list them in
// `qorvImages` for the launcher to wait on.
import createLastingCanvas from '#qorv-core/createLastingCanvas';

export function loadImage(url: string): HTMLImageElement {
  const image = document.createElement('img');
  globalThis.qorvImages ??= [];
  globalThis.qorvImages.push(image);
  image.src = url;
  return image;
}

/** Completes the levels in place, and returns the same list. */
export function loadMipmap(levels: EncodedMipmapLevel[]): MipmapLevel[] {
  levels.forEach(loadLevel);
  return levels as MipmapLevel[];
}

function loadLevel(encoded: EncodedMipmapLevel): void {
  const img = loadImage(encoded.url);
  const level = encoded as MipmapLevel;
  level.img = img;
  level.canvas = createLastingCanvas(encoded.width, encoded.height, (canvas) => {
    level.updateCanvas = () => {
      if (img.complete && img.naturalWidth > 0) {
        canvas.getContext('2d')!.drawImage(img, 0, 0);
        delete level.updateCanvas;
      }
    };
  });
}
