// A short text in a small part of HTML: `b`, `strong`, `i`, `em`, `sub`, `sup`, `u`, `s`, `br`, `a`, `font`, `span`
// with a `dir`, and the color and font of a `style`. Any other element is its content. The first baseline is y = 0.
//
// Every change builds it anew, in four steps that stand in `richText/`: markup, styling, line breaking, building.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import { defineAccessor } from '#vellar/nodes/base/attributes';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import { buildLines, createRuler } from '#vellar/nodes/richText/building';
import { breakLines } from '#vellar/nodes/richText/lineBreaking';
import { decodeReferences, embed, parseMarkup, toAccessibleString, toPlainString } from '#vellar/nodes/richText/markup';
import { releaseChildren } from '#vellar/nodes/richText/pieces';
import { defaultSettings, type RichTextSettings } from '#vellar/nodes/richText/settings';
import { styleMarkup } from '#vellar/nodes/richText/styling';
import type Font from '#vellar/util/Font';
import vellar from '#vellar/vellar';
import { RichTextIO } from '#vellar/wrapperTypes';

export interface RichTextOptions extends NodeOptions, Partial<RichTextSettings> {
  text?: string | number;
}

type SettingKey = keyof RichTextSettings;
type Getters = { [Key in SettingKey as `get${Capitalize<Key>}`]: () => RichTextSettings[Key] };
type Setters = { [Key in SettingKey as `set${Capitalize<Key>}`]: <T>(this: T, value: RichTextSettings[Key]) => T };

const SETTING_KEYS = Object.keys(defaultSettings()) as SettingKey[];

// biome-ignore lint/correctness/noUnusedVariables: it merges with the class.
interface RichText extends RichTextSettings, Getters, Setters {}

// biome-ignore lint/suspicious/noUnsafeDeclarationMerging: these members are made from a table, below the class.
class RichText extends Node {
  // The text comes after the settings, so that `mutate` lays a new text out once.
  static override _mutatorKeys = [
    ...SETTING_KEYS,
    ...optionKeys<RichTextOptions, NodeOptions & RichTextSettings>({ text: true }),
    ...Node._mutatorKeys,
  ];

  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: RichTextIO };

  static readonly markupElementToString = toPlainString;
  static readonly markupElementToAccessibleString = toAccessibleString;

  declare readonly optionsType: RichTextOptions;

  /** Holds the lines, and after them the links. It never moves. */
  readonly lineContainer = new Node();

  _text = '';
  readonly _settings = defaultSettings();

  constructor(text?: string | number, options?: RichTextOptions) {
    super();
    this.addChild(this.lineContainer);

    // Through their setters, the text and each setting would build it once more.
    const given = extendDefined<RichTextOptions>({ text, fennick: Fennick.optional }, options);
    for (const key of SETTING_KEYS.filter((key) => given[key] !== undefined)) {
      Reflect.set(this._settings, key, given[key]);
    }
    this._text = given.text === undefined ? '' : String(given.text);
    this.rebuildRichText();
    this.mutate(given);
  }

  /** A text as a leaf shows it: its character references decoded, and between the marks of its direction. */
  static contentToString(content: string, isLTR: boolean): string {
    return embed(decodeReferences(content), isLTR);
  }

  /** Markup that shows other markup in the font. */
  static stringWithFont(text: string, { style, variant, weight, stretch, size, family, lineHeight }: Font): string {
    const declarations =
      `font-style: ${style};font-variant: ${variant};font-weight: ${weight};font-stretch: ${stretch};` +
      `font-size: ${size};font-family: ${family};line-height: ${lineHeight};`;
    // A family may stand in single quotes, which would end the attribute.
    return `<span style='${declarations.replaceAll("'", '&#39;')}'>${text}</span>`;
  }

  setText(value: string | number): this {
    const text = String(value);
    const oldText = this._text;
    if (text !== oldText) {
      this._text = text;
      this.rebuildRichText();
      this.trigger('text', oldText, text);
    }
    return this;
  }

  getText(): string {
    return this._text;
  }

  get text(): string {
    return this.getText();
  }

  set text(text: string | number) {
    this.setText(text);
  }

  /** A color in the markup that cannot be read throws, and the node goes on showing what it showed. */
  rebuildRichText(): void {
    const settings = this._settings;
    const markup = this._text === '' ? [] : parseMarkup(this._text);
    const lines = breakLines(styleMarkup(markup, settings), settings.lineWrap ?? Infinity, createRuler(settings));
    this.freeChildrenToPool();
    buildLines(this.lineContainer, lines, settings);
  }

  freeChildrenToPool(): void {
    releaseChildren(this.lineContainer);
  }

  override dispose(): void {
    this.freeChildrenToPool();
    super.dispose();
  }
}

/** Makes `setKey`, `getKey` and the accessor. */
function defineSetting<Key extends SettingKey>(key: Key): void {
  const name = key[0].toUpperCase() + key.slice(1);
  Object.assign(RichText.prototype, {
    [`set${name}`](this: RichText, value: RichTextSettings[Key]) {
      if (value !== this._settings[key]) {
        this._settings[key] = value;
        this.rebuildRichText();
      }
      return this;
    },
    [`get${name}`](this: RichText) {
      return this._settings[key];
    },
  });
  defineAccessor(
    RichText.prototype,
    key,
    (node) => Reflect.get(node, `get${name}`).call(node),
    (node, value) => Reflect.get(node, `set${name}`).call(node, value),
  );
}

SETTING_KEYS.forEach(defineSetting);

vellar.register('RichText', RichText);
export default RichText;
