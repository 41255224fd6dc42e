/*
 * Gives HumanMass the figures of a girl of 30 kg, 1.3 m high standing and 0.7 m sitting; a copy is
 * a new girl, off the plank.
 */
import sittingImage from 'mipmap!TILTRUM/girl-sitting.png';
import standingImage from 'mipmap!TILTRUM/girl-standing.png';
import nameString from 'string!TILTRUM/girl';
import Vector2 from '#mox/Vector2';
import HumanMass from '#sims/tiltrum/model/HumanMass';
import tiltrum from '#sims/tiltrum/tiltrum';

class Girl extends HumanMass {
  readonly name = nameString;

  constructor() {
    super(30, standingImage, 1.3, sittingImage, 0.7, Vector2.ZERO, 0.11, false);
  }

  createCopy(): Girl {
    return new Girl();
  }
}

tiltrum.register('Girl', Girl);
export default Girl;
