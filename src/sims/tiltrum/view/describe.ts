// The words for masses and for the plank, on the screen and for screen readers.
import kgString from 'string!TILTRUM/kg';
import leftPattern from 'string!TILTRUM/mass.left';
import namePattern from 'string!TILTRUM/mass.name';
import offPlankString from 'string!TILTRUM/mass.offPlank';
import rightPattern from 'string!TILTRUM/mass.right';
import unknownMassString from 'string!TILTRUM/mass.unknown';
import valuePattern from 'string!TILTRUM/pattern0Value1Units';
import tiltsLeftPattern from 'string!TILTRUM/plank.left';
import levelString from 'string!TILTRUM/plank.level';
import tiltsRightPattern from 'string!TILTRUM/plank.right';
import unknownString from 'string!TILTRUM/unknown';
import { toDegrees } from '#mox/scalars';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import type Mass from '#sims/tiltrum/model/Mass';

const describe = {
  /** "20 kg", or "? kg" for null. */
  kilograms(value: number | null): string {
    // Only a missing value gives way to the unknown sign; 0 is shown as a number.
    return StringUtils.format(valuePattern, value ?? unknownString, kgString);
  },

  /** "Boy, 20 kilograms" */
  mass({ name, massValue, isMystery }: Mass): string {
    // The value of a mystery mass stays out of the words, or a screen reader would give away what
    // is to be found out.
    const mass = isMystery ? unknownMassString : format.spoken(massValue, { unit: 'kg' });
    return StringUtils.fillIn(namePattern, { name, mass });
  },

  /** "1.25 meters left of the pivot" */
  place(distance: number | undefined): string {
    // Undefined means off the plank. A distance of 0 is a place like others and takes the pattern
    // for the right.
    if (distance === undefined) {
      return offPlankString;
    }
    // The sign only picks the pattern: -1.25 is spoken as 1.25, with the words for the left.
    const spoken = format.spoken(Math.abs(distance), { unit: 'm', decimals: 2 });
    return StringUtils.fillIn(distance < 0 ? leftPattern : rightPattern, { distance: spoken });
  },

  // Rounds before it asks whether the plank is level: 0.005 rad is 0.29° and passes as level,
  // while 0.01 rad is 0.57° and is told as 1°. Positive angles take the words for the left.
  tilt(radians: number): string {
    const degrees = Math.round(Math.abs(toDegrees(radians)));
    const angle = format.spoken(degrees, { unit: '°' });
    return degrees === 0
      ? levelString
      : StringUtils.fillIn(radians > 0 ? tiltsLeftPattern : tiltsRightPattern, { angle });
  },
};

export default describe;
