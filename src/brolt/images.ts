// What the generated `image!` and `mipmap!` modules do on a page: start loading their pictures, and list them in
// `qorvImages` for the launcher to wait on.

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
  const canvas = document.createElement('canvas');
  canvas.width = encoded.width;
  canvas.height = encoded.height;

  const level: MipmapLevel = Object.assign(encoded, { img, canvas });
  level.updateCanvas = () => {
    if (img.complete && img.naturalWidth > 0) {
      canvas.getContext('2d')!.drawImage(img, 0, 0);
      delete level.updateCanvas;
    }
  };
}
