// A mass that is shown as a picture, scaled to its height.
import type Vector2 from '#mox/Vector2';
import Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';

export type Picture = HTMLImageElement | MipmapLevel[];

abstract class ImageMass extends Mass {
  // These three change only together with `onPlank`.
  image: Picture;
  /** The picture is mirrored. */
  reverseImage = false;
  /** From the middle of the picture to the center of mass. It shifts the picture, never the weight. */
  centerOfMassXOffset = 0;

  constructor(massValue: number, image: Picture, height: number, position: Vector2, isMystery: boolean) {
    super(massValue, height, position, isMystery);
    this.image = image;
  }
}

tiltrum.register('ImageMass', ImageMass);
export default ImageMass;
