// A closed crate. All have one size, so that only the plank can tell their masses.
import crateImage from 'image!TILTRUM/wood-crate-tall.png';
import cratePattern from 'string!TILTRUM/crate';
import Vector2 from '#mox/Vector2';
import StringUtils from '#qorvcommon/StringUtils';
import ImageMass from '#sims/tiltrum/model/ImageMass';
import tiltrum from '#sims/tiltrum/tiltrum';

const HEIGHT = 0.42;

class MysteryMass extends ImageMass {
  readonly name: string;
  /** Painted on it. */
  readonly letter: string;

  constructor(massValue: number, letter: string) {
    super(massValue, crateImage, HEIGHT, Vector2.ZERO, true);
    this.name = StringUtils.fillIn(cratePattern, { letter });
    this.letter = letter;
  }

  createCopy(): MysteryMass {
    return new MysteryMass(this.massValue, this.letter);
  }
}

tiltrum.register('MysteryMass', MysteryMass);
export default MysteryMass;
