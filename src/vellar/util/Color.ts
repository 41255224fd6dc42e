// A color: whole channels from 0 to 255 and an alpha from 0 to 1, with its CSS text kept ready for the renderers.
// A color can be changed in place, but one that serves as a paint is a value: to repaint, give the node another.
import { clamp, linear } from '#mox/scalars';
import Emitter from '#pulvo/Emitter';
import { basicColorKeywords, colorFormats, colorKeywords, parseColor } from '#vellar/util/cssColors';
import type { PaintValue } from '#vellar/util/PaintDef';
import vellar from '#vellar/vellar';

export interface ColorState {
  r: number;
  g: number;
  b: number;
  a: number;
}

// Channels raised to this power are close to amounts of light, which mix linearly. At 1, blends look too dark.
const GAMMA = 2.4;

class Color {
  static readonly colorKeywords = colorKeywords;
  static readonly basicColorKeywords = basicColorKeywords;
  static readonly formatParsers = colorFormats;

  // The grays, GREEN, ORANGE and PINK are not the CSS keywords of the same names.
  static readonly BLACK = new Color(0, 0, 0);
  static readonly BLUE = new Color(0, 0, 255);
  static readonly CYAN = new Color(0, 255, 255);
  static readonly DARK_GRAY = new Color(64, 64, 64);
  static readonly GRAY = new Color(128, 128, 128);
  static readonly GREEN = new Color(0, 255, 0);
  static readonly LIGHT_GRAY = new Color(192, 192, 192);
  static readonly MAGENTA = new Color(255, 0, 255);
  static readonly ORANGE = new Color(255, 200, 0);
  static readonly PINK = new Color(255, 175, 175);
  static readonly RED = new Color(255, 0, 0);
  static readonly WHITE = new Color(255, 255, 255);
  static readonly YELLOW = new Color(255, 255, 0);
  static readonly TRANSPARENT = new Color(0, 0, 0, 0);

  static readonly black = Color.BLACK;
  static readonly blue = Color.BLUE;
  static readonly cyan = Color.CYAN;
  static readonly darkGray = Color.DARK_GRAY;
  static readonly gray = Color.GRAY;
  static readonly green = Color.GREEN;
  static readonly lightGray = Color.LIGHT_GRAY;
  static readonly magenta = Color.MAGENTA;
  static readonly orange = Color.ORANGE;
  static readonly pink = Color.PINK;
  static readonly red = Color.RED;
  static readonly white = Color.WHITE;
  static readonly yellow = Color.YELLOW;
  static readonly transparent = Color.TRANSPARENT;

  r = 0;
  g = 0;
  b = 0;
  a = 1;
  _css = '';

  private emitter: Emitter | null = null;

  /** Takes the forms of `set`. Without a value, or with null, the color is opaque black. */
  constructor(value?: string | Color | number | null);
  constructor(rgb: number, alpha: number);
  constructor(red: number, green: number, blue: number, alpha?: number);
  constructor(first?: string | Color | number | null, second?: number, third?: number, fourth?: number) {
    this.set(first, second, third, fourth);
  }

  /** A `Color` is returned as it is. */
  static toColor(value: string | Color | number | null): Color {
    return value instanceof Color ? value : new Color(value);
  }

  static hsla(hue: number, saturation: number, lightness: number, alpha: number): Color {
    return new Color().setHSLA(hue, saturation, lightness, alpha);
  }

  static fromStateObject({ r, g, b, a }: ColorState): Color {
    return new Color(r, g, b, a);
  }

  /** Goes straight from `first` (distance 0) to `second` (1) in each channel, rounding down. See also `blend`. */
  static interpolateRGBA(first: Color, second: Color, distance: number): Color {
    if (distance < 0 || distance > 1) {
      throw new Error(`distance must be between 0 and 1: ${distance}`);
    }
    const mix = (from: number, to: number) => linear(0, 1, from, to, distance);
    return new Color(
      Math.floor(mix(first.r, second.r)),
      Math.floor(mix(first.g, second.g)),
      Math.floor(mix(first.b, second.b)),
      mix(first.a, second.a),
    );
  }

  /** One channel of an HSL color, between `low` and `high`, at a hue given in turns. */
  static hueToRGB(low: number, high: number, hue: number): number {
    const turn = hue - Math.floor(hue);
    if (turn * 6 < 1) {
      return low + (high - low) * turn * 6;
    }
    if (turn * 2 < 1) {
      return high;
    }
    return turn * 3 < 2 ? low + (high - low) * (2 / 3 - turn) * 6 : low;
  }

  /** Accepts every text: a renderer takes CSS colors that `Color` cannot read, such as "currentColor". */
  static checkPaintString(_text: string): void {}

  /** Accepts every paint, like `checkPaintString`. */
  static checkPaint(_paint: PaintValue): void {}

  /** Fires each time the value changes. Made at first use: hardly any color is listened to. */
  get changeEmitter(): Emitter {
    this.emitter ??= new Emitter();
    return this.emitter;
  }

  copy(): Color {
    return this.withAlpha(this.a);
  }

  /** Takes a CSS color text, a `Color`, a number 0xRRGGBB with an optional alpha, or three or four components. */
  set(first?: string | Color | number | null, second?: number, third?: number, fourth = 1): this {
    if (typeof first === 'string') {
      return this.setCSS(first);
    }
    if (first instanceof Color) {
      return this.setRGBA(first.r, first.g, first.b, first.a);
    }
    const value = first ?? 0;
    return second === undefined || third === undefined
      ? this.setRGBA((value >> 16) & 0xff, (value >> 8) & 0xff, value & 0xff, second ?? 1)
      : this.setRGBA(value, second, third, fourth);
  }

  /** Brings each component into its range, and rounds the channels. */
  setRGBA(red: number, green: number, blue: number, alpha: number): this {
    this.r = toChannel(red);
    this.g = toChannel(green);
    this.b = toChannel(blue);
    this.a = clamp(alpha, 0, 1);
    this.updateColor();
    return this;
  }

  /** The hue is in degrees, saturation and lightness in percent. */
  setHSLA(hue: number, saturation: number, lightness: number, alpha: number): this {
    const turn = (hue % 360) / 360;
    const s = clamp(saturation / 100, 0, 1);
    const l = clamp(lightness / 100, 0, 1);
    const high = l < 0.5 ? l * (s + 1) : l + s - l * s;
    const channel = (offset: number) => 255 * Color.hueToRGB(2 * l - high, high, turn + offset);
    return this.setRGBA(channel(1 / 3), channel(0), channel(-1 / 3), alpha);
  }

  setCSS(text: string): this {
    if (!parseColor(this, text)) {
      throw new Error(`vellar.Color unable to parse color string: ${text}`);
    }
    return this;
  }

  getRed(): number {
    return this.r;
  }

  setRed(red: number): this {
    return this.setRGBA(red, this.g, this.b, this.a);
  }

  get red(): number {
    return this.getRed();
  }

  set red(red: number) {
    this.setRed(red);
  }

  getGreen(): number {
    return this.g;
  }

  setGreen(green: number): this {
    return this.setRGBA(this.r, green, this.b, this.a);
  }

  get green(): number {
    return this.getGreen();
  }

  set green(green: number) {
    this.setGreen(green);
  }

  getBlue(): number {
    return this.b;
  }

  setBlue(blue: number): this {
    return this.setRGBA(this.r, this.g, blue, this.a);
  }

  get blue(): number {
    return this.getBlue();
  }

  set blue(blue: number) {
    this.setBlue(blue);
  }

  getAlpha(): number {
    return this.a;
  }

  setAlpha(alpha: number): this {
    return this.setRGBA(this.r, this.g, this.b, alpha);
  }

  get alpha(): number {
    return this.getAlpha();
  }

  set alpha(alpha: number) {
    this.setAlpha(alpha);
  }

  /** Says that the color is shared and will not change. It is a promise of the caller's; nothing enforces it. */
  setImmutable(): this {
    return this;
  }

  /** Brings the CSS text up to date with the fields. Every setter ends here. */
  updateColor(): void {
    const css = this.computeCSS();
    if (css !== this._css) {
      this._css = css;
      this.emitter?.emit();
    }
  }

  computeCSS(): string {
    const channels = `${this.r},${this.g},${this.b}`;
    return this.a === 1 ? `rgb(${channels})` : `rgba(${channels},${alphaText(this.a)})`;
  }

  toCSS(): string {
    return this._css;
  }

  getCanvasStyle(): string {
    return this._css;
  }

  /** 0xRRGGBB, without the alpha. */
  toNumber(): number {
    return (this.r << 16) + (this.g << 8) + this.b;
  }

  toStateObject(): ColorState {
    return { r: this.r, g: this.g, b: this.b, a: this.a };
  }

  toString(): string {
    return `Color[r:${this.r} g:${this.g} b:${this.b} a:${this.a}]`;
  }

  equals(other: Color): boolean {
    return this.r === other.r && this.g === other.g && this.b === other.b && this.a === other.a;
  }

  withAlpha(alpha: number): Color {
    return new Color(this.r, this.g, this.b, alpha);
  }

  /** Mixes as light does, from this color (ratio 0) to the other (1). */
  blend(other: Color, ratio: number): Color {
    const mix = (from: number, to: number) => from + (to - from) * ratio;
    const mixLight = (from: number, to: number) => Math.max(0, mix(from ** GAMMA, to ** GAMMA)) ** (1 / GAMMA);
    return new Color(
      mixLight(this.r, other.r),
      mixLight(this.g, other.g),
      mixLight(this.b, other.b),
      mix(this.a, other.a),
    );
  }

  /** The factor of a brightness operation: from 0 to 1, and 0.7 when none is given. */
  checkFactor(factor = 0.7): number {
    if (factor < 0 || factor > 1) {
      throw new Error(`factor must be between 0 and 1: ${factor}`);
    }
    return factor;
  }

  /** Divides each channel by the factor: a smaller one brightens more, and black stays black. */
  brighterColor(factor?: number): Color {
    return this.shade(factor, (channel, f) => (channel === 0 ? 0 : Math.floor(channel / f)));
  }

  /** Multiplies each channel by the factor: a smaller one darkens more. */
  darkerColor(factor?: number): Color {
    return this.shade(factor, (channel, f) => Math.floor(f * channel));
  }

  /** Goes that fraction of the way to white. */
  colorUtilsBrighter(factor?: number): Color {
    return this.shade(factor, (channel, f) => channel + Math.floor(f * (255 - channel)));
  }

  /** Goes that fraction of the way to black. */
  colorUtilsDarker(factor?: number): Color {
    return this.shade(factor, (channel, f) => channel - Math.floor(f * channel));
  }

  /** From black (-1) through this very object (0) to white (1). */
  colorUtilsBrightness(factor: number): Color {
    if (factor === 0) {
      return this;
    }
    return factor > 0 ? this.colorUtilsBrighter(factor) : this.colorUtilsDarker(-factor);
  }

  private shade(factor: number | undefined, change: (channel: number, factor: number) => number): Color {
    const checked = this.checkFactor(factor);
    return new Color(change(this.r, checked), change(this.g, checked), change(this.b, checked), this.a);
  }
}

function toChannel(value: number): number {
  return Math.round(Math.min(Math.max(value, 0), 255));
}

// Fixed point, because the shortest text of a tiny alpha has an exponent, which CSS color texts do not allow.
function alphaText(alpha: number): string {
  return alpha === 0 ? '0' : alpha.toFixed(20).replace(/(\.\d+?)0+$/, '$1');
}

vellar.register('Color', Color);
export default Color;
