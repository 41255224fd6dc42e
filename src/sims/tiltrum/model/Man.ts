/*
 * Gives HumanMass the figures of a man of 80 kg, 1.8 m high standing and half that sitting; a copy
 * is a new man, off the plank.
 */
import sittingImage from 'mipmap!TILTRUM/man-sitting.png';
import standingImage from 'mipmap!TILTRUM/man-standing.png';
import nameString from 'string!TILTRUM/man';
import Vector2 from '#mox/Vector2';
import HumanMass from '#sims/tiltrum/model/HumanMass';
import tiltrum from '#sims/tiltrum/tiltrum';

class Man extends HumanMass {
  readonly name = nameString;

  constructor() {
    super(80, standingImage, 1.8, sittingImage, 0.9, Vector2.ZERO, 0.1, false);
  }

  createCopy(): Man {
    return new Man();
  }
}

tiltrum.register('Man', Man);
export default Man;
