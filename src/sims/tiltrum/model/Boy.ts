/*
 * Gives HumanMass the figures of a boy of 20 kg, 1.1 m high standing and 0.65 m sitting; a copy is
 * simply a new boy, off the plank.
 */
import sittingImage from 'mipmap!TILTRUM/boy-sitting.png';
import standingImage from 'mipmap!TILTRUM/boy-standing.png';
import nameString from 'string!TILTRUM/boy';
import Vector2 from '#mox/Vector2';
import HumanMass from '#sims/tiltrum/model/HumanMass';
import tiltrum from '#sims/tiltrum/tiltrum';

class Boy extends HumanMass {
  readonly name = nameString;

  constructor() {
    super(20, standingImage, 1.1, sittingImage, 0.65, Vector2.ZERO, 0.1, false);
    this.centerOfMassXOffset = 0.03;
  }

  createCopy(): Boy {
    return new Boy();
  }
}

tiltrum.register('Boy', Boy);
export default Boy;
