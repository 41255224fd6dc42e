// The text of the earlier generations. It has a direction: an "rtl" text starts at x = 0 and runs to the left.
// Markup, which only the page can draw, always lies to the right.
import type Bounds2 from '#mox/Bounds2';
import type Matrix3 from '#mox/Matrix3';
import escapeHTML from '#qorv-core/escapeHTML';
import optionKeys from '#qorv-core/optionKeys';
import platform from '#qorv-core/platform';
import type Instance from '#vellar/display/Instance';
import Renderer from '#vellar/display/Renderer';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import EarlierPaintable from '#vellar/earlier/EarlierPaintable';
import EarlierTextSVGDrawable from '#vellar/earlier/EarlierTextSVGDrawable';
import Node from '#vellar/nodes/Node';
import Text, { type TextBoundsMethod, type TextOptions } from '#vellar/nodes/Text';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import Font, { type FontOptions } from '#vellar/util/Font';
import TextBounds from '#vellar/util/TextBounds';
import { setCanvasFont } from '#vellar/util/textSetup';
import vellar from '#vellar/vellar';

export type TextDirection = 'ltr' | 'rtl';

/** "fastCanvas" measures as "fast" does, but lets a canvas draw the text. */
export type EarlierBoundsMethod = TextBoundsMethod | 'fastCanvas';

export interface EarlierTextOptions extends Omit<TextOptions, 'boundsMethod' | 'font'> {
  boundsMethod?: EarlierBoundsMethod;
  font?: Font | FontOptions | string;
  lineHeight?: string | number;
  direction?: TextDirection;
}

class EarlierText extends EarlierPaintable.mixin(Text) {
  // After the font, which would undo the line height, and before the keys that place the node.
  static override _mutatorKeys = [
    ...Text._mutatorKeys.filter((key) => !Node._mutatorKeys.includes(key)),
    ...optionKeys<EarlierTextOptions, TextOptions>({ lineHeight: true, direction: true }),
    ...Node._mutatorKeys,
  ];

  private _direction: TextDirection = 'ltr';

  /** The argument wins over the option. It is written into the caller's record, and so is the default fill. */
  constructor(text?: string | number, options: EarlierTextOptions = {}) {
    super();
    if (options.fill === undefined) {
      options.fill = this.fill;
    }
    if (text !== undefined) {
      options.text = text;
    }
    this.mutate(options);
  }

  override mutate(options?: EarlierTextOptions): this {
    return super.mutate(options as TextOptions);
  }

  /** Also the direction that the text already has counts as a change. */
  setDirection(direction: TextDirection): this {
    this._direction = direction;
    this.invalidateText();
    this.updateTextFlags();
    return this;
  }

  getDirection(): TextDirection {
    return this._direction;
  }

  get direction(): TextDirection {
    return this.getDirection();
  }

  set direction(direction: TextDirection) {
    this.setDirection(direction);
  }

  override setFont(font: Font | FontOptions | string): this {
    return super.setFont(typeof font === 'string' || font instanceof Font ? font : new Font(font));
  }

  setLineHeight(lineHeight: string | number): this {
    return this.setFont(this._font.copy({ lineHeight }));
  }

  getLineHeight(): string | number {
    return this._font.lineHeight;
  }

  get lineHeight(): string | number {
    return this.getLineHeight();
  }

  set lineHeight(lineHeight: string | number) {
    this.setLineHeight(lineHeight);
  }

  override setBoundsMethod(method: EarlierBoundsMethod): this {
    return super.setBoundsMethod(method as TextBoundsMethod);
  }

  /** The text with its first blank, and only that, as a no-break space. */
  getNonBreakingText(): string {
    return this._text.replace(' ', '\u00a0');
  }

  override getRenderedText(): string {
    return this.getNonBreakingText();
  }

  // Measuring

  approximateCanvasWidth(): number {
    return TextBounds.approximateCanvasWidth(this._font, this.renderedText);
  }

  approximateSVGBounds(): Bounds2 {
    return this.toOwnSide(TextBounds.approximateSVGBounds(this._font, this.renderedText));
  }

  approximateHybridBounds(): Bounds2 {
    return this.toOwnSide(TextBounds.approximateHybridBounds(this._font, this.renderedText));
  }

  accurateCanvasBounds(): Bounds2 {
    return this.toOwnSide(TextBounds.accurateCanvasBounds(this));
  }

  approximateDOMBounds(): Bounds2 {
    return this.toOwnSide(TextBounds.approximateDOMBounds(this._font, this.getDOMTextNode()));
  }

  // Drawing

  updateTextFlags(): void {
    this.invalidateSupportedRenderers();
  }

  override getTextRendererBitmask(): number {
    const bitmask = super.getTextRendererBitmask();
    return this.runsLeft() ? bitmask & ~Renderer.bitmaskDOM : bitmask;
  }

  override canvasPaintSelf(wrapper: CanvasContextWrapper, _matrix?: Matrix3): void {
    setCanvasFont(wrapper, this._font);
    wrapper.setDirection(this._direction);
    if (this.beforeCanvasFill(wrapper)) {
      wrapper.context.fillText(this._text, 0, 0);
      this.afterCanvasFill(wrapper);
    }
    this.strokeCanvasText(wrapper);
  }

  override createSVGDrawable(renderer: number, instance: Instance): SelfDrawable {
    return EarlierTextSVGDrawable.createFromPool(renderer, instance);
  }

  // Debugging

  getBasicConstructor(lines: string): string {
    return `new vellar.Text( '${escapeHTML(this._text.replaceAll("'", "\\'"))}', {${lines}} )`;
  }

  override getPropString(spaces: string, includeChildren?: boolean): string {
    return this.appendProps(spaces, super.getPropString(spaces, includeChildren), {
      font: this.font !== Font.DEFAULT.toCSS() && `'${this.font.replaceAll("'", "\\'")}'`,
      direction: this._direction !== 'ltr' && `'${this._direction}'`,
    });
  }

  protected override measure(): Bounds2 {
    const method = this._boundsMethod as EarlierBoundsMethod;
    if (this._isHTML || (platform.safari5 && method !== 'accurate')) {
      return this.approximateDOMBounds();
    }
    if (method === 'hybrid') {
      return this.approximateHybridBounds();
    }
    return method === 'fast' || method === 'fastCanvas' ? this.approximateSVGBounds() : this.accurateCanvasBounds();
  }

  private runsLeft(): boolean {
    return this._direction === 'rtl' && !this._isHTML;
  }

  /** `TextBounds` measures every text as if it ran to the right. */
  private toOwnSide(bounds: Bounds2): Bounds2 {
    return this.runsLeft() ? bounds.shift(-this.approximateCanvasWidth(), 0) : bounds;
  }
}

vellar.register('EarlierText', EarlierText);
export default EarlierText;
