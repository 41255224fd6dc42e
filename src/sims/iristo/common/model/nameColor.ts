// The word for a color, from its hue, and from whether it is dark or pale.
import blackString from 'string!IRISTO/color.black';
import blueString from 'string!IRISTO/color.blue';
import brownString from 'string!IRISTO/color.brown';
import cyanString from 'string!IRISTO/color.cyan';
import grayString from 'string!IRISTO/color.gray';
import greenString from 'string!IRISTO/color.green';
import limeString from 'string!IRISTO/color.lime';
import magentaString from 'string!IRISTO/color.magenta';
import oliveString from 'string!IRISTO/color.olive';
import orangeString from 'string!IRISTO/color.orange';
import pinkString from 'string!IRISTO/color.pink';
import purpleString from 'string!IRISTO/color.purple';
import redString from 'string!IRISTO/color.red';
import tealString from 'string!IRISTO/color.teal';
import violetString from 'string!IRISTO/color.violet';
import whiteString from 'string!IRISTO/color.white';
import yellowString from 'string!IRISTO/color.yellow';
import { toDegrees } from '#mox/scalars';
import type Color from '#vellar/util/Color';

// Each hue reaches up to its angle on the color wheel, in degrees.
const HUES = [
  { upTo: 14, name: redString, pale: pinkString },
  { upTo: 44, name: orangeString, dark: brownString },
  { upTo: 68, name: yellowString, dark: oliveString },
  { upTo: 90, name: limeString, dark: greenString },
  { upTo: 160, name: greenString },
  { upTo: 195, name: cyanString, dark: tealString },
  { upTo: 255, name: blueString },
  { upTo: 285, name: violetString },
  { upTo: 320, name: magentaString, dark: purpleString, pale: pinkString },
  { upTo: 345, name: pinkString, dark: purpleString },
  { upTo: 360, name: redString, pale: pinkString },
];

// Of the brightest channel, from 0 to 255.
const BLACK_BELOW = 16;
const DARK_BELOW = 170;
/**
 * Only for colors without a hue: gray 188 is gray, 255 is white.
 */
const WHITE_FROM = 225;

// Of the saturation, from 0 to 1.
const GRAY_BELOW = 0.08;
const PALE_BELOW = 0.55;

export default function nameColor(color: Color): string {
  const brightest = Math.max(color.red, color.green, color.blue);
  // For pure black this is 0 / 0, which is NaN, so the test for black has to come first.
  const saturation = 1 - Math.min(color.red, color.green, color.blue) / brightest;
  if (brightest < BLACK_BELOW) {
    return blackString;
  }
  // Must precede the hue, since equal channels give angle 0 and would be named red.
  if (saturation < GRAY_BELOW) {
    return brightest < WHITE_FROM ? grayString : whiteString;
  }
  const hue = findHue(color);
  // An entry without a dark or pale word falls back on its plain name. The first match wins, so
  // the table must stay in ascending order. A hue is below 360, so the last entry catches whatever
  // is left.
  const { name, dark = name, pale = name } = HUES.find(({ upTo }) => hue <= upTo)!;
  // Dark wins over pale. (124, 63, 0) has its hue at about 30 degrees, in the orange entry, and
  // its brightest channel at 124, so it is brown.
  if (brightest < DARK_BELOW) {
    return dark;
  }
  // (255, 170, 170) has saturation 0.33 and hue 0, so it is the pale red, pink.
  return saturation < PALE_BELOW ? pale : name;
}

/** In degrees: red is 0, green 120 and blue 240. */
function findHue({ red, green, blue }: Color): number {
  // The channels are added as arrows 120 degrees apart, and both coordinates are doubled, which
  // leaves the angle as it is. Yellow, (255, 255, 0), gives 60 degrees.
  const radians = Math.atan2(Math.sqrt(3) * (green - blue), 2 * red - green - blue);
  // The arctangent runs from -180 to 180, so magenta's -60 becomes 300.
  return (toDegrees(radians) + 360) % 360;
}
