// The font that a text is drawn in, as the seven parts of a CSS font. It never changes, so any number of texts can
// share one. Nothing is checked: what a browser makes of an odd value is the browser's to decide.
import Fennick from '#fennick/Fennick';
import QorvioObject, { type QorvioObjectOptions } from '#fennick/QorvioObject';
import extendDefined from '#qorv-core/extendDefined';
import vellar from '#vellar/vellar';
import { FontIO } from '#vellar/wrapperTypes';

export interface FontFields {
  style: string;
  variant: string;
  weight: string | number;
  stretch: string;
  /** A number is a size in pixels. */
  size: string | number;
  lineHeight: string | number;
  /** Separated by commas; a name with blanks stands in double quotes. */
  family: string;
}

export interface FontOptions extends Partial<FontFields>, QorvioObjectOptions {}

const DEFAULTS: FontFields = {
  style: 'normal',
  variant: 'normal',
  weight: 'normal',
  stretch: 'normal',
  size: '10px',
  lineHeight: 'normal',
  family: 'sans-serif',
};

/** The words that may stand before the size in a CSS font, beside "normal". */
const KEYWORDS = [
  { field: 'style', pattern: /^(italic|oblique)$/ },
  { field: 'variant', pattern: /^small-caps$/ },
  { field: 'weight', pattern: /^(bold|bolder|lighter|[1-9]00)$/ },
  { field: 'stretch', pattern: /^(ultra-|extra-|semi-)?(condensed|expanded)$/ },
] as const;

class Font extends QorvioObject {
  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: FontIO };

  static readonly DEFAULT = new Font();

  readonly style: string;
  readonly variant: string;
  readonly weight: string;
  readonly stretch: string;
  readonly size: string;
  readonly lineHeight: string | number;
  readonly family: string;

  /** The CSS shorthand, such as "italic bold 12px/1.5 Arial". */
  readonly font: string;

  constructor(options?: FontOptions) {
    const given = extendDefined<FontFields & QorvioObjectOptions>({ ...DEFAULTS, fennick: Fennick.optional }, options);
    super(given);
    this.style = given.style;
    this.variant = given.variant;
    this.weight = String(given.weight);
    this.stretch = given.stretch;
    this.size = Font.castSize(given.size);
    this.lineHeight = given.lineHeight;
    this.family = given.family;
    this.font = shorthandOf(this);
  }

  /** The first word that is no keyword is the size, and all after it the family. What is left out has its default. */
  static fromCSS(css: string): Font {
    const words = css.match(/[^\t\n\f\r ]+/g) ?? [];
    const fields: Partial<FontFields> = {};
    for (const [index, word] of words.entries()) {
      const keyword = KEYWORDS.find(({ pattern }) => pattern.test(word));
      if (keyword) {
        fields[keyword.field] = word;
      } else if (word !== 'normal') {
        const [size, lineHeight] = word.split('/');
        const family = words.slice(index + 1).join(' ');
        return new Font({ ...fields, size, lineHeight: lineHeight || 'normal', family });
      }
    }
    return new Font(fields);
  }

  /** Only a number gets a unit: the text "12" stays "12". */
  static castSize(size: string | number): string {
    return typeof size === 'number' ? `${size}px` : size;
  }

  /** A plain `Font`, also where this one is of a subclass. */
  copy(overrides?: Partial<FontFields>): Font {
    return new Font(extendDefined(this.toStateObject(), overrides));
  }

  toStateObject(): FontFields {
    const { style, variant, weight, stretch, size, lineHeight, family } = this;
    return { style, variant, weight, stretch, size, lineHeight, family };
  }

  toCSS(): string {
    return this.font;
  }

  getFont(): string {
    return this.font;
  }

  getStyle(): string {
    return this.style;
  }

  getVariant(): string {
    return this.variant;
  }

  getWeight(): string {
    return this.weight;
  }

  getStretch(): string {
    return this.stretch;
  }

  getSize(): string {
    return this.size;
  }

  getLineHeight(): string | number {
    return this.lineHeight;
  }

  getFamily(): string {
    return this.family;
  }
}

function shorthandOf({ style, variant, weight, stretch, size, lineHeight, family }: Font): string {
  const keywords = [style, variant, weight, stretch].filter((word) => word !== 'normal');
  return [...keywords, lineHeight === 'normal' ? size : `${size}/${lineHeight}`, family].join(' ');
}

vellar.register('Font', Font);
export default Font;
