// The base of the nodes that have a fill and a stroke: paths and texts. It holds the paints and the line styles and
// tells the node's drawables what changed. It listens to nothing: the drawables follow a paint that is a property.

import optionKeys from '#qorv-core/optionKeys';
import LineStyles from '#quask/util/LineStyles';
import type { PaintMark } from '#vellar/display/drawables/PaintableStatefulDrawable';
import type SelfDrawable from '#vellar/display/SelfDrawable';
import type { Marks } from '#vellar/display/SelfDrawable';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import { fillRenderers, strokeRenderers } from '#vellar/nodes/rendererRules';
import type CanvasContextWrapper from '#vellar/util/CanvasContextWrapper';
import type Color from '#vellar/util/Color';
import Paint from '#vellar/util/Paint';
import type { PaintValue } from '#vellar/util/PaintDef';
import { currentValue } from '#vellar/util/paintValues';
import vellar from '#vellar/vellar';

export interface PaintableOptions extends NodeOptions {
  fill?: PaintValue;
  fillPickable?: boolean;
  stroke?: PaintValue;
  strokePickable?: boolean;
  lineWidth?: number;
  lineCap?: CanvasLineCap;
  lineJoin?: CanvasLineJoin;
  miterLimit?: number;
  lineDash?: number[] | null;
  lineDashOffset?: number;
  cachedPaints?: readonly PaintValue[];
}

/** A paint value with a property replaced by what it holds. */
export type CurrentPaint = null | string | Color | Paint;

/** The marks that the drawables of a kind answer. */
export type MarkOf<Kind extends Node> = keyof Kind['_drawables'][number] & `markDirty${string}`;

const { lineWidth, lineCap, lineJoin, lineDashOffset, miterLimit } = LineStyles.DEFAULT_OPTIONS;

abstract class Paintable extends Node {
  /** A kind applies these first: `[...Paintable.OPTION_KEYS, its own, ...Node._mutatorKeys]`. */
  static readonly OPTION_KEYS: readonly string[] = optionKeys<PaintableOptions, NodeOptions>({
    fill: true,
    fillPickable: true,
    stroke: true,
    strokePickable: true,
    lineWidth: true,
    lineCap: true,
    lineJoin: true,
    miterLimit: true,
    lineDash: true,
    lineDashOffset: true,
    cachedPaints: true,
  });

  static override _mutatorKeys = [...Paintable.OPTION_KEYS, ...Node._mutatorKeys];

  static override readonly DEFAULT_OPTIONS: PaintableOptions = {
    fill: null,
    fillPickable: true,
    stroke: null,
    strokePickable: false,
    lineWidth,
    lineCap,
    lineJoin,
    lineDashOffset,
    miterLimit,
  };

  declare readonly optionsType: PaintableOptions;
  declare _drawables: (SelfDrawable & Marks<PaintMark>)[];

  _fill: PaintValue = null;
  _fillPickable = true;
  _stroke: PaintValue = null;
  _strokePickable = false;
  _cachedPaints: Paint[] = [];
  _lineDrawingStyles = new LineStyles();

  setFill(fill: PaintValue): this {
    if (fill !== this._fill) {
      this._fill = fill;
      this.invalidateFill();
    }
    return this;
  }

  getFill(): PaintValue {
    return this._fill;
  }

  get fill(): PaintValue {
    return this.getFill();
  }

  set fill(fill: PaintValue) {
    this.setFill(fill);
  }

  /** True also while the fill is a property that holds null. */
  hasFill(): boolean {
    return this._fill !== null;
  }

  getFillValue(): CurrentPaint {
    return currentValue(this._fill);
  }

  get fillValue(): CurrentPaint {
    return this.getFillValue();
  }

  /** Whether the inside is hit, with or without a fill. */
  setFillPickable(pickable: boolean): this {
    if (pickable !== this._fillPickable) {
      this._fillPickable = pickable;
      this.invalidateFill();
    }
    return this;
  }

  isFillPickable(): boolean {
    return this._fillPickable;
  }

  get fillPickable(): boolean {
    return this.isFillPickable();
  }

  set fillPickable(pickable: boolean) {
    this.setFillPickable(pickable);
  }

  setStroke(stroke: PaintValue): this {
    if (stroke !== this._stroke) {
      this._stroke = stroke;
      this.invalidateStroke();
    }
    return this;
  }

  getStroke(): PaintValue {
    return this._stroke;
  }

  get stroke(): PaintValue {
    return this.getStroke();
  }

  set stroke(stroke: PaintValue) {
    this.setStroke(stroke);
  }

  /** True also while the stroke is a property that holds null. */
  hasStroke(): boolean {
    return this._stroke !== null;
  }

  hasPaintableStroke(): boolean {
    return this.hasStroke() && this.getLineWidth() > 0;
  }

  getStrokeValue(): CurrentPaint {
    return currentValue(this._stroke);
  }

  get strokeValue(): CurrentPaint {
    return this.getStrokeValue();
  }

  /** Whether the outline that the line styles give is hit, with or without a stroke. */
  setStrokePickable(pickable: boolean): this {
    if (pickable !== this._strokePickable) {
      this._strokePickable = pickable;
      this.invalidateStroke();
    }
    return this;
  }

  isStrokePickable(): boolean {
    return this._strokePickable;
  }

  get strokePickable(): boolean {
    return this.isStrokePickable();
  }

  set strokePickable(pickable: boolean) {
    this.setStrokePickable(pickable);
  }

  setLineWidth(width: number): this {
    return this.setLineStyle('lineWidth', width, 'markDirtyLineWidth');
  }

  getLineWidth(): number {
    return this._lineDrawingStyles.lineWidth;
  }

  get lineWidth(): number {
    return this.getLineWidth();
  }

  set lineWidth(width: number) {
    this.setLineWidth(width);
  }

  setLineCap(cap: CanvasLineCap): this {
    return this.setLineStyle('lineCap', cap, 'markDirtyLineOptions');
  }

  getLineCap(): CanvasLineCap {
    return this._lineDrawingStyles.lineCap;
  }

  get lineCap(): CanvasLineCap {
    return this.getLineCap();
  }

  set lineCap(cap: CanvasLineCap) {
    this.setLineCap(cap);
  }

  setLineJoin(join: CanvasLineJoin): this {
    return this.setLineStyle('lineJoin', join, 'markDirtyLineOptions');
  }

  getLineJoin(): CanvasLineJoin {
    return this._lineDrawingStyles.lineJoin;
  }

  get lineJoin(): CanvasLineJoin {
    return this.getLineJoin();
  }

  set lineJoin(join: CanvasLineJoin) {
    this.setLineJoin(join);
  }

  setMiterLimit(limit: number): this {
    return this.setLineStyle('miterLimit', limit, 'markDirtyLineOptions');
  }

  getMiterLimit(): number {
    return this._lineDrawingStyles.miterLimit;
  }

  get miterLimit(): number {
    return this.getMiterLimit();
  }

  set miterLimit(limit: number) {
    this.setMiterLimit(limit);
  }

  /** Keeps the list itself; to change the dashes, set another list. */
  setLineDash(dash: number[] | null): this {
    return this.setLineStyle('lineDash', dash ?? [], 'markDirtyLineOptions');
  }

  getLineDash(): number[] {
    return this._lineDrawingStyles.lineDash;
  }

  get lineDash(): number[] {
    return this.getLineDash();
  }

  set lineDash(dash: number[] | null) {
    this.setLineDash(dash);
  }

  hasLineDash(): boolean {
    return this.getLineDash().length > 0;
  }

  setLineDashOffset(offset: number): this {
    return this.setLineStyle('lineDashOffset', offset, 'markDirtyLineOptions');
  }

  getLineDashOffset(): number {
    return this._lineDrawingStyles.lineDashOffset;
  }

  get lineDashOffset(): number {
    return this.getLineDashOffset();
  }

  set lineDashOffset(offset: number) {
    this.setLineDashOffset(offset);
  }

  /** Keeps the record itself; after changing its fields, set it again. */
  setLineStyles(styles: LineStyles): this {
    this._lineDrawingStyles = styles;
    this.invalidateStroke();
    this.markDrawables('markDirtyLineWidth');
    this.markDrawables('markDirtyLineOptions');
    return this;
  }

  getLineStyles(): LineStyles {
    return this._lineDrawingStyles;
  }

  get lineStyles(): LineStyles {
    return this.getLineStyles();
  }

  set lineStyles(styles: LineStyles) {
    this.setLineStyles(styles);
  }

  /** Gradients and patterns that stay defined in SVG, so that switching between them is cheap. Colors are dropped. */
  setCachedPaints(paints: readonly PaintValue[]): this {
    this._cachedPaints = paints.filter((paint) => paint instanceof Paint);
    this.markDrawables('markDirtyCachedPaints');
    return this;
  }

  getCachedPaints(): Paint[] {
    return this._cachedPaints;
  }

  get cachedPaints(): Paint[] {
    return this.getCachedPaints();
  }

  set cachedPaints(paints: readonly PaintValue[]) {
    this.setCachedPaints(paints);
  }

  addCachedPaint(paint: PaintValue): void {
    if (paint instanceof Paint) {
      this.setCachedPaints([...this._cachedPaints, paint]);
    }
  }

  /** Removes one occurrence. */
  removeCachedPaint(paint: PaintValue): void {
    if (paint instanceof Paint) {
      const first = this._cachedPaints.indexOf(paint);
      this.setCachedPaints(this._cachedPaints.filter((_, index) => index !== first));
    }
  }

  /** A kind that overrides this does its own part first, and calls `super` last. */
  invalidateFill(): void {
    this.invalidateSupportedRenderers();
    this.markDrawables('markDirtyFill');
  }

  /** Also runs for every line style. A kind that overrides this does its own part first, and calls `super` last. */
  invalidateStroke(): void {
    this.invalidateSupportedRenderers();
    this.markDrawables('markDirtyStroke');
  }

  getFillRendererBitmask(): number {
    return fillRenderers(this);
  }

  getStrokeRendererBitmask(): number {
    return strokeRenderers(this);
  }

  override isPainted(): boolean {
    return true;
  }

  /** Prepares the context for a fill. False: there is nothing to paint; skip the fill and `afterCanvasFill`. */
  beforeCanvasFill(wrapper: CanvasContextWrapper): boolean {
    const fill = this.getFillValue();
    const style = canvasStyleOf(fill);
    if (!style) {
      return false;
    }
    wrapper.setFillStyle(style);
    enterPaintFrame(wrapper, fill);
    return true;
  }

  afterCanvasFill(wrapper: CanvasContextWrapper): void {
    leavePaintFrame(wrapper, this.getFillValue());
  }

  /** Prepares the context for a stroke. False: there is nothing to paint; skip the stroke and `afterCanvasStroke`. */
  beforeCanvasStroke(wrapper: CanvasContextWrapper): boolean {
    const stroke = this.getStrokeValue();
    const style = this.hasPaintableStroke() && canvasStyleOf(stroke);
    if (!style) {
      return false;
    }
    const styles = this._lineDrawingStyles;
    wrapper.setStrokeStyle(style);
    wrapper.setLineWidth(styles.lineWidth);
    wrapper.setLineCap(styles.lineCap);
    wrapper.setLineJoin(styles.lineJoin);
    wrapper.setMiterLimit(styles.miterLimit);
    // Every node has an empty list of its own, which the wrapper would take for a change.
    wrapper.setLineDash(this.hasLineDash() ? styles.lineDash : null);
    wrapper.setLineDashOffset(styles.lineDashOffset);
    enterPaintFrame(wrapper, stroke);
    return true;
  }

  afterCanvasStroke(wrapper: CanvasContextWrapper): void {
    leavePaintFrame(wrapper, this.getStrokeValue());
  }

  /** The fill as a CSS color. CSS cannot show a gradient or a pattern: they give "transparent", like no fill. */
  getCSSFill(): string {
    return cssColorOf(this.getFillValue());
  }

  getSimpleCSSStroke(): string {
    return cssColorOf(this.getStrokeValue());
  }

  /** For debugging: adds the fill to a text that lists options as a constructor would take them. */
  appendFillablePropString(spaces: string, text: string): string {
    return this._fill ? appendOption(spaces, text, 'fill', this.getFillValue()) : text;
  }

  /** For debugging: adds the stroke and those line styles that are not the default. */
  appendStrokablePropString(spaces: string, text: string): string {
    if (!this._stroke) {
      return text;
    }
    let result = appendOption(spaces, text, 'stroke', this.getStrokeValue());
    for (const key of ['lineWidth', 'lineCap', 'miterLimit', 'lineJoin', 'lineDashOffset'] as const) {
      if (this[key] !== Paintable.DEFAULT_OPTIONS[key]) {
        result = appendOption(spaces, result, key, this[key]);
      }
    }
    return this.hasLineDash() ? appendOption(spaces, result, 'lineDash', this.getLineDash()) : result;
  }

  protected markDrawables(mark: MarkOf<this>): void {
    for (const drawable of this._drawables) {
      drawable[mark as MarkOf<Paintable>]();
    }
  }

  private setLineStyle<Name extends keyof LineStyles & keyof PaintableOptions>(
    name: Name,
    value: LineStyles[Name],
    mark: MarkOf<this>,
  ): this {
    if (value !== this._lineDrawingStyles[name]) {
      this._lineDrawingStyles[name] = value;
      this.invalidateStroke();
      this.markDrawables(mark);
    }
    return this;
  }
}

function canvasStyleOf(paint: CurrentPaint): null | string | CanvasGradient | CanvasPattern {
  return paint === null || typeof paint === 'string' ? paint : paint.getCanvasStyle();
}

function cssColorOf(paint: CurrentPaint): string {
  if (!paint || paint instanceof Paint) {
    return 'transparent';
  }
  return typeof paint === 'string' ? paint : paint.toCSS();
}

// Call this after the styles are set: the restore then brings back exactly what the wrapper remembers.
function enterPaintFrame({ context }: CanvasContextWrapper, paint: CurrentPaint): void {
  const matrix = paint instanceof Paint && paint.getContextMatrix();
  if (matrix) {
    context.save();
    matrix.canvasAppendTransform(context);
  }
}

function leavePaintFrame({ context }: CanvasContextWrapper, paint: CurrentPaint): void {
  if (paint instanceof Paint && paint.getContextMatrix()) {
    context.restore();
  }
}

function appendOption(spaces: string, text: string, key: string, value: CurrentPaint | number | number[]): string {
  const written = typeof value === 'string' ? `'${value}'` : Array.isArray(value) ? JSON.stringify(value) : value;
  return `${text}${text && ',\n'}${spaces}${key}: ${written}`;
}

vellar.register('Paintable', Paintable);
export default Paintable;
