// Shows a `.png` that is drawn at twice its size on screen, which keeps it sharp on a phone. A page with many small
// drawings imports them so: each `.svg` is a document of its own, and takes five times as long to load.
import Image, { type ImageOptions } from '#vellar/nodes/Image';

/** A `scale` among the options multiplies the size on screen. */
export default function createSharpImage(picture: HTMLImageElement, options?: ImageOptions): Image {
  return new Image(picture, { scale: 1 / 2 }).mutate(options);
}
