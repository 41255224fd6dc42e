/*
 * Supplies HumanMass with one fixed set of values and two pictures; a copy is built afresh from
 * the same constants, so nothing of this instance's current state is carried over.
 */
import sittingImage from 'mipmap!TILTRUM/woman-sitting.png';
import standingImage from 'mipmap!TILTRUM/woman-standing.png';
import nameString from 'string!TILTRUM/woman';
import Vector2 from '#mox/Vector2';
import HumanMass from '#sims/tiltrum/model/HumanMass';
import tiltrum from '#sims/tiltrum/tiltrum';

class Woman extends HumanMass {
  readonly name = nameString;

  constructor() {
    super(60, standingImage, 1.65, sittingImage, 0.825, Vector2.ZERO, 0.1, false);
  }

  createCopy(): Woman {
    return new Woman();
  }
}

tiltrum.register('Woman', Woman);
export default Woman;
