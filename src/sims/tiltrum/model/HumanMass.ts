// A person, who stands beside the plank and sits on it, facing the pivot.
import type Vector2 from '#mox/Vector2';
import ImageMass, { type Picture } from '#sims/tiltrum/model/ImageMass';
import tiltrum from '#sims/tiltrum/tiltrum';

abstract class HumanMass extends ImageMass {
  /** The sitting picture faces left. */
  constructor(
    massValue: number,
    standingImage: Picture,
    standingHeight: number,
    sittingImage: Picture,
    sittingHeight: number,
    position: Vector2,
    sittingCenterOfMassXOffset: number,
    isMystery: boolean,
  ) {
    super(massValue, standingImage, standingHeight, position, isMystery);
    this.onPlankProperty.link((sits) => {
      this.reverseImage = sits && this.position.x < 0;
      this.centerOfMassXOffset = sits ? sittingCenterOfMassXOffset * (this.reverseImage ? -1 : 1) : 0;
      this.image = sits ? sittingImage : standingImage;
      this.height = sits ? sittingHeight : standingHeight;
    });
  }
}

tiltrum.register('HumanMass', HumanMass);
export default HumanMass;
