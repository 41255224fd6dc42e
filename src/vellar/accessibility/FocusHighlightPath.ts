// The ring that shows the keyboard focus: one shape stroked twice, wide and translucent, then narrow and strong.
// Its static measures are divided by a node's own scale, so that a scaled node gets a ring of the usual weight.
import Emitter from '#pulvo/Emitter';
import type Shape from '#quask/Shape';
import type Node from '#vellar/nodes/Node';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';
import type { PaintValue } from '#vellar/util/PaintDef';
import vellar from '#vellar/vellar';

export interface FocusHighlightPathOptions extends PathOptions {
  outerStroke?: PaintValue;
  innerStroke?: PaintValue;
  /** Null or 0: by the scale of a node. */
  outerLineWidth?: number | null;
  innerLineWidth?: number | null;
}

const OUTER_LINE_WIDTH = 4;
const INNER_LINE_WIDTH = 2.5;

// The gap between a node's bounds and its ring, in outer line widths. A group's ring clears those of its members.
const DILATION = 0.75;
const GROUP_DILATION = 1.9;

class FocusHighlightPath extends Path {
  static readonly OUTER_FOCUS_COLOR = new Color('rgba(212,19,106,0.5)');
  static readonly INNER_FOCUS_COLOR = new Color('rgba(250,40,135,0.9)');
  static readonly INNER_LIGHT_GROUP_FOCUS_COLOR = new Color('rgba(233,113,166,1.0)');
  static readonly OUTER_LIGHT_GROUP_FOCUS_COLOR = new Color('rgba(233,113,166,1.0)');
  static readonly INNER_DARK_GROUP_FOCUS_COLOR = new Color('rgba(159,15,80,1.0)');
  static readonly OUTER_DARK_GROUP_FOCUS_COLOR = new Color('rgba(159,15,80,1.0)');
  static readonly GROUP_OUTER_LINE_WIDTH = 2;
  static readonly GROUP_INNER_LINE_WIDTH = 2;

  readonly options: FocusHighlightPathOptions;
  readonly innerHighlightPath = new Path();

  /** Emits after every change of shape, width, color or line style made through this class. */
  readonly highlightChangedEmitter = new Emitter();

  private _innerHighlightColor: PaintValue;
  private _outerHighlightColor: PaintValue;

  constructor(shape: Shape | null = null, options?: FocusHighlightPathOptions) {
    super();
    this.options = {
      outerStroke: FocusHighlightPath.OUTER_FOCUS_COLOR,
      innerStroke: FocusHighlightPath.INNER_FOCUS_COLOR,
      outerLineWidth: null,
      innerLineWidth: null,
      ...options,
    };
    this._innerHighlightColor = this.options.innerStroke ?? null;
    this._outerHighlightColor = this.options.outerStroke ?? null;
    this.mutate({ shape, stroke: this._outerHighlightColor, ...this.options });

    const { lineDash, lineCap, lineJoin, miterLimit, lineDashOffset } = this;
    const stroke = this._innerHighlightColor;
    this.addChild(this.innerHighlightPath.mutate({ stroke, lineDash, lineCap, lineJoin, miterLimit, lineDashOffset }));
    this.updateLineWidth();
  }

  override setShape(shape: Shape | string | null): this {
    super.setShape(shape);
    this.innerHighlightPath.setShape(this.getShape());
    this.highlightChangedEmitter.emit();
    return this;
  }

  mutateWithInnerHighlight(options: PathOptions): void {
    this.mutate(options);
    this.innerHighlightPath.mutate(options);
    this.highlightChangedEmitter.emit();
  }

  makeDashed(): void {
    this.mutateWithInnerHighlight({ lineDash: [7, 7] });
  }

  updateLineWidth(node: Node = this): void {
    this.setLineWidth(this.getOuterLineWidth(node));
    this.innerHighlightPath.setLineWidth(this.getInnerLineWidth(node));
    this.highlightChangedEmitter.emit();
  }

  getOuterLineWidth(node: Node = this): number {
    return this.options.outerLineWidth || FocusHighlightPath.getOuterLineWidthFromNode(node);
  }

  getInnerLineWidth(node: Node = this): number {
    return this.options.innerLineWidth || FocusHighlightPath.getInnerLineWidthFromNode(node);
  }

  setInnerHighlightColor(color: PaintValue): this {
    this._innerHighlightColor = color;
    this.innerHighlightPath.setStroke(color);
    this.highlightChangedEmitter.emit();
    return this;
  }

  getInnerHighlightColor(): PaintValue {
    return this._innerHighlightColor;
  }

  get innerHighlightColor(): PaintValue {
    return this.getInnerHighlightColor();
  }

  set innerHighlightColor(color: PaintValue) {
    this.setInnerHighlightColor(color);
  }

  setOuterHighlightColor(color: PaintValue): this {
    this._outerHighlightColor = color;
    this.setStroke(color);
    this.highlightChangedEmitter.emit();
    return this;
  }

  getOuterHighlightColor(): PaintValue {
    return this._outerHighlightColor;
  }

  get outerHighlightColor(): PaintValue {
    return this.getOuterHighlightColor();
  }

  set outerHighlightColor(color: PaintValue) {
    this.setOuterHighlightColor(color);
  }

  /** The node's own x scale, whatever its rotation and its ancestors. */
  static getWidthMagnitudeFromTransform(node: Node): number {
    const matrix = node.getMatrix();
    return Math.hypot(matrix.m00, matrix.m10);
  }

  static getOuterLineWidthFromNode(node: Node): number {
    return inLocalUnits(OUTER_LINE_WIDTH, node);
  }

  static getInnerLineWidthFromNode(node: Node): number {
    return inLocalUnits(INNER_LINE_WIDTH, node);
  }

  static getDilationCoefficient(node: Node): number {
    return DILATION * FocusHighlightPath.getOuterLineWidthFromNode(node);
  }

  static getGroupDilationCoefficient(node: Node): number {
    return GROUP_DILATION * FocusHighlightPath.getOuterLineWidthFromNode(node);
  }
}

/** A length of the parent's frame in the node's own; 0 for a node that is scaled to nothing. */
function inLocalUnits(length: number, node: Node): number {
  const scale = FocusHighlightPath.getWidthMagnitudeFromTransform(node);
  return scale > 0 ? length / scale : 0;
}

vellar.register('FocusHighlightPath', FocusHighlightPath);
export default FocusHighlightPath;
