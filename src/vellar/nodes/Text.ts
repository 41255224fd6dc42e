// One line of text in one font. It starts at x = 0 and its baseline is y = 0, so most of its box lies above the origin.
// Setters only mark: the text is measured when its bounds are next read.
import Fennick from '#fennick/Fennick';
import type { QorvioObjectOptions } from '#fennick/QorvioObject';
import type Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import escapeHTML from '#qorv-core/escapeHTML';
import extendDefined from '#qorv-core/extendDefined';
import optionKeys from '#qorv-core/optionKeys';
import platform from '#qorv-core/platform';
import StringUtils from '#qorvcommon/StringUtils';
import simplifyEmbeddingMarks from '#qorvcommon/simplifyEmbeddingMarks';
import type { DrawableWith } from '#vellar/display/drawables/DrawableState';
import TextCanvasDrawable from '#vellar/display/drawables/TextCanvasDrawable';
import TextDOMDrawable from '#vellar/display/drawables/TextDOMDrawable';
import TextStatefulDrawable from '#vellar/display/drawables/TextStatefulDrawable';
import TextSVGDrawable from '#vellar/display/drawables/TextSVGDrawable';
import type Instance from '#vellar/display/Instance';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import Node from '#vellar/nodes/Node';
import Paintable, { type PaintableOptions } from '#vellar/nodes/Paintable';
import { textRenderers } from '#vellar/nodes/rendererRules';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Font from '#vellar/util/Font';
import TextBounds from '#vellar/util/TextBounds';
import { setCanvasFont } from '#vellar/util/textSetup';
import vellar from '#vellar/vellar';
import { TextIO } from '#vellar/wrapperTypes';

/**
 * How the box is measured. "hybrid" takes the advance width and the height of the font, and is by far the cheapest;
 * "fast" asks a hidden SVG text; "accurate" draws the letters and looks at their pixels.
 */
export type TextBoundsMethod = 'hybrid' | 'fast' | 'accurate';

export interface TextOptions extends PaintableOptions {
  boundsMethod?: TextBoundsMethod;
  text?: string | number;
  /** A text is a CSS font. */
  font?: Font | string;
  // Each of these changes one part of `font`.
  fontWeight?: string | number;
  fontFamily?: string;
  fontStretch?: string;
  fontStyle?: string;
  fontSize?: string | number;
}

const NO_BREAK_SPACE = '\u00a0';

class Text extends Paintable {
  static override _mutatorKeys = [
    ...Paintable.OPTION_KEYS,
    ...optionKeys<TextOptions, PaintableOptions>({
      boundsMethod: true,
      text: true,
      font: true,
      fontWeight: true,
      fontFamily: true,
      fontStretch: true,
      fontStyle: true,
      fontSize: true,
    }),
    ...Node._mutatorKeys,
  ];

  static override drawableMarkFlags: readonly string[] = TextStatefulDrawable.marks;

  protected static override readonly qorvioDefaults: QorvioObjectOptions = { qorvioType: TextIO };

  static readonly simplifyEmbeddingMarks = simplifyEmbeddingMarks;
  static readonly embeddedDebugString = StringUtils.embeddedDebugString;

  declare _drawables: DrawableWith<typeof TextStatefulDrawable>[];
  declare readonly optionsType: TextOptions;

  _text = '';
  _font = Font.DEFAULT;
  _boundsMethod: TextBoundsMethod = 'hybrid';

  private _cachedRenderedText: string | null = null;

  /** Of the box as last measured, before the stroke was added. */
  private measuredWidth = 0;

  constructor(text?: string | number, options?: TextOptions) {
    super();
    this.mutate(extendDefined<TextOptions>({ fill: '#000000', text, fennick: Fennick.optional }, options));
    this.invalidateSupportedRenderers();
  }

  /** A kind whose text is markup, and comes from a source that it trusts, overrides this. */
  get _isHTML(): boolean {
    return false;
  }

  setText(value: string | number): this {
    const text = String(value);
    const oldText = this._text;
    if (text !== oldText) {
      this._text = text;
      this._cachedRenderedText = null;
      this.markDrawables('markDirtyText');
      this.invalidateText();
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

  /** The text as it is measured and drawn: its first blank, and only that, is a no-break space. */
  getRenderedText(): string {
    if (this._cachedRenderedText === null) {
      const text = this._text.replace(' ', NO_BREAK_SPACE);
      this._cachedRenderedText = platform.edge ? simplifyEmbeddingMarks(text) : text;
    }
    return this._cachedRenderedText;
  }

  get renderedText(): string {
    return this.getRenderedText();
  }

  /** A new page node that shows the text. */
  getDOMTextNode(): globalThis.Node {
    if (this._isHTML) {
      return Object.assign(document.createElement('span'), { innerHTML: this._text });
    }
    // The page would break the line at these, where the other renderers draw a blank.
    return document.createTextNode(this.getRenderedText().replace(/[\t\n\f\r]/g, ' '));
  }

  /** A text is compared with the shorthand of the current font, a `Font` with the font itself. */
  setFont(font: Font | string): this {
    if (font !== this._font && font !== this._font.toCSS()) {
      this._font = typeof font === 'string' ? Font.fromCSS(font) : font;
      this.markDrawables('markDirtyFont');
      this.invalidateText();
    }
    return this;
  }

  /** The CSS shorthand, not the `Font`. */
  getFont(): string {
    return this._font.toCSS();
  }

  get font(): string {
    return this.getFont();
  }

  set font(font: Font | string) {
    this.setFont(font);
  }

  setFontWeight(weight: string | number): this {
    return this.setFont(this._font.copy({ weight }));
  }

  getFontWeight(): string {
    return this._font.weight;
  }

  get fontWeight(): string {
    return this.getFontWeight();
  }

  set fontWeight(weight: string | number) {
    this.setFontWeight(weight);
  }

  setFontFamily(family: string): this {
    return this.setFont(this._font.copy({ family }));
  }

  getFontFamily(): string {
    return this._font.family;
  }

  get fontFamily(): string {
    return this.getFontFamily();
  }

  set fontFamily(family: string) {
    this.setFontFamily(family);
  }

  setFontStretch(stretch: string): this {
    return this.setFont(this._font.copy({ stretch }));
  }

  getFontStretch(): string {
    return this._font.stretch;
  }

  get fontStretch(): string {
    return this.getFontStretch();
  }

  set fontStretch(stretch: string) {
    this.setFontStretch(stretch);
  }

  setFontStyle(style: string): this {
    return this.setFont(this._font.copy({ style }));
  }

  getFontStyle(): string {
    return this._font.style;
  }

  get fontStyle(): string {
    return this.getFontStyle();
  }

  set fontStyle(style: string) {
    this.setFontStyle(style);
  }

  setFontSize(size: string | number): this {
    return this.setFont(this._font.copy({ size }));
  }

  getFontSize(): string {
    return this._font.size;
  }

  get fontSize(): string {
    return this.getFontSize();
  }

  set fontSize(size: string | number) {
    this.setFontSize(size);
  }

  setBoundsMethod(method: TextBoundsMethod): this {
    if (method !== this._boundsMethod) {
      this._boundsMethod = method;
      this.invalidateText();
      this.invalidateSupportedRenderers();
      this.invalidateSummary();
      this.trigger('boundsMethod');
      this.trigger('selfBoundsValid');
    }
    return this;
  }

  getBoundsMethod(): TextBoundsMethod {
    return this._boundsMethod;
  }

  get boundsMethod(): TextBoundsMethod {
    return this.getBoundsMethod();
  }

  set boundsMethod(method: TextBoundsMethod) {
    this.setBoundsMethod(method);
  }

  /** The box may have changed. */
  invalidateText(): void {
    this.invalidateSelf();
    this.markDrawables('markDirtyBounds');
  }

  override invalidateStroke(): void {
    this.invalidateText();
    super.invalidateStroke();
  }

  override updateSelfBounds(): boolean {
    const bounds = this.measure();
    this.measuredWidth = bounds.width;
    if (this.hasStroke()) {
      bounds.dilate(this.getLineWidth() / 2);
    }
    if (bounds.equals(this._selfBounds)) {
      return false;
    }
    this._selfBounds.set(bounds);
    return true;
  }

  /** How far the letters advance, without the stroke. Null unless the bounds method is "hybrid", which measures it. */
  getAdvanceWidth(): number | null {
    if (this._boundsMethod !== 'hybrid') {
      return null;
    }
    this.validateSelfBounds();
    return this.measuredWidth;
  }

  /** A slanted letter or a stack of accents can leave every box but the accurate one. */
  override areSelfBoundsValid(): boolean {
    return this._boundsMethod === 'accurate';
  }

  override getSafeSelfBounds(): Bounds2 {
    const bounds = this.getSelfBounds();
    return bounds.dilatedXY(bounds.width, bounds.height);
  }

  getTextRendererBitmask(): number {
    return textRenderers(this);
  }

  override invalidateSupportedRenderers(): void {
    const paintBits = this.getFillRendererBitmask() & this.getStrokeRendererBitmask();
    this.setRendererBitmask(paintBits & this.getTextRendererBitmask());
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper, _matrix: Matrix3): void {
    if (!this.hasFill() && !this.hasPaintableStroke()) {
      return;
    }
    setCanvasFont(wrapper, this._font);
    if (this.beforeCanvasFill(wrapper)) {
      wrapper.context.fillText(this.getRenderedText(), 0, 0);
      this.afterCanvasFill(wrapper);
    }
    this.strokeCanvasText(wrapper);
  }

  /** Strokes the letters in the font that the context has. */
  strokeCanvasText(wrapper: CanvasContextWrapper): void {
    if (this.beforeCanvasStroke(wrapper)) {
      wrapper.context.strokeText(this.getRenderedText(), 0, 0);
      this.afterCanvasStroke(wrapper);
    }
  }

  override createCanvasDrawable(renderer: number, instance: Instance): SelfDrawable {
    return TextCanvasDrawable.createFromPool(renderer, instance);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return TextSVGDrawable.createFromPool(renderer, instance);
  }

  override createDOMDrawable(renderer: number, instance: Instance): SelfDrawable {
    return TextDOMDrawable.createFromPool(renderer, instance);
  }

  override getDebugHTMLExtras(): string {
    return ` "${escapeHTML(this.getRenderedText())}"${this._isHTML ? ' (html)' : ''}`;
  }

  /** A new box, without the stroke. */
  protected measure(): Bounds2 {
    const method = this._boundsMethod;
    if (this._isHTML || (platform.safari5 && method !== 'accurate')) {
      return TextBounds.approximateDOMBounds(this._font, this.getDOMTextNode());
    }
    if (method === 'accurate') {
      return TextBounds.accurateCanvasBounds(this);
    }
    return method === 'hybrid'
      ? TextBounds.approximateHybridBounds(this._font, this.getRenderedText())
      : TextBounds.approximateSVGBounds(this._font, this.getRenderedText());
  }
}

vellar.register('Text', Text);
export default Text;
