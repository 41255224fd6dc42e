// The CSS color texts that `Color` reads: the keywords and the seven formats of CSS Color Module Level 3.
import colorNames from 'color-name';
import type Color from '#vellar/util/Color';

export interface ColorFormat {
  /** Matches a whole text that is in lower case and has no spaces. */
  regexp: RegExp;
  /** `parts` is what `regexp` captured. */
  apply(color: Color, parts: string[]): void;
}

const BASIC_KEYWORDS = 'aqua black blue fuchsia gray green lime maroon navy olive purple red silver teal white yellow';

const CHANNEL = String.raw`(-?\d{1,3}%?)`;
const WHOLE_NUMBER = String.raw`(\d{1,3})`;
const ALPHA = String.raw`(\d+|\d*\.\d+)`;
const RGB = `${CHANNEL},${CHANNEL},${CHANNEL}`;
const HSL = `${WHOLE_NUMBER},${WHOLE_NUMBER}%,${WHOLE_NUMBER}%`;

/** From keyword to six hexadecimal digits. "rebeccapurple" is younger than Level 3. */
export const colorKeywords: Readonly<Record<string, string>> = Object.fromEntries(
  Object.entries(colorNames)
    .filter(([keyword]) => keyword !== 'rebeccapurple')
    .map(([keyword, channels]) => [keyword, channels.map((value) => value.toString(16).padStart(2, '0')).join('')]),
);

export const basicColorKeywords: Readonly<Record<string, string>> = Object.fromEntries(
  BASIC_KEYWORDS.split(' ').map((keyword) => [keyword, colorKeywords[keyword]]),
);

export const colorFormats: readonly ColorFormat[] = [
  { regexp: /^transparent$/, apply: (color) => color.setRGBA(0, 0, 0, 0) },
  { regexp: /^#([\da-f]{3})$/, apply: (color, [digits]) => applyHexadecimal(color, [digits.replace(/./g, '$&$&')]) },
  { regexp: /^#([\da-f]{6})$/, apply: applyHexadecimal },
  { regexp: callOf('rgb', RGB), apply: applyRGB },
  { regexp: callOf('rgba', `${RGB},${ALPHA}`), apply: applyRGB },
  { regexp: callOf('hsl', HSL), apply: applyHSL },
  { regexp: callOf('hsla', `${HSL},${ALPHA}`), apply: applyHSL },
];

/** Gives `color` the value of the text. False, and the color is untouched, when no format reads it. */
export function parseColor(color: Color, text: string): boolean {
  const cleaned = text.replaceAll(' ', '').toLowerCase();
  const resolved = Object.hasOwn(colorKeywords, cleaned) ? `#${colorKeywords[cleaned]}` : cleaned;
  for (const { regexp, apply } of colorFormats) {
    const match = regexp.exec(resolved);
    if (match) {
      apply(color, match.slice(1));
      return true;
    }
  }
  return false;
}

function callOf(name: string, parameters: string): RegExp {
  return new RegExp(String.raw`^${name}\(${parameters}\)$`);
}

function applyHexadecimal(color: Color, [digits]: string[]): void {
  color.set(Number.parseInt(digits, 16));
}

function applyRGB(color: Color, [red, green, blue, alpha = '1']: string[]): void {
  color.setRGBA(readChannel(red), readChannel(green), readChannel(blue), Number(alpha));
}

function applyHSL(color: Color, [hue, saturation, lightness, alpha = '1']: string[]): void {
  color.setHSLA(Number(hue), Number(saturation), Number(lightness), Number(alpha));
}

// 2.55 is not exact in binary, so 50% rounds down to 127 while 10% rounds up to 26.
function readChannel(text: string): number {
  return Number.parseInt(text, 10) * (text.endsWith('%') ? 2.55 : 1);
}
