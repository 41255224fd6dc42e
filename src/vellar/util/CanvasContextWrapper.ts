// A canvas context with a memory of the styles last written, so that a thousand nodes of one color set it once.
// Whoever restores a saved state of the context, or writes one of these styles directly, calls `resetStyles`.
import type { PaintValue } from '#vellar/util/PaintDef';
import vellar from '#vellar/vellar';

type CanvasStyle = null | string | CanvasGradient | CanvasPattern;

class CanvasContextWrapper {
  /** Null around a bare context; only `setDimensions` needs it. */
  readonly canvas: HTMLCanvasElement | null;
  readonly context: CanvasRenderingContext2D;

  // Not known yet: undefined, or NaN for a number. Neither equals a value that a caller can pass.
  fillStyle: CanvasStyle | undefined;
  strokeStyle: CanvasStyle | undefined;
  lineWidth = Number.NaN;
  lineCap: CanvasLineCap | undefined;
  lineJoin: CanvasLineJoin | undefined;
  lineDash: readonly number[] | null | undefined;
  lineDashOffset = Number.NaN;
  miterLimit = Number.NaN;
  font: string | undefined;
  direction: CanvasDirection | undefined;
  textRendering: CanvasTextRendering | undefined;

  constructor(canvas: HTMLCanvasElement | null, context: CanvasRenderingContext2D) {
    this.canvas = canvas;
    this.context = context;
  }

  /** Forgets what was written, so that the next call of every setter writes. */
  resetStyles(): void {
    this.fillStyle = this.strokeStyle = undefined;
    this.lineCap = this.lineJoin = this.lineDash = undefined;
    this.font = this.direction = this.textRendering = undefined;
    this.lineWidth = this.lineDashOffset = this.miterLimit = Number.NaN;
  }

  /** Resizes the canvas, which also clears it and resets its context. */
  setDimensions(width: number, height: number): void {
    this.canvas!.width = width;
    this.canvas!.height = height;
    this.resetStyles();
  }

  setFillStyle(paint: PaintValue | CanvasStyle): void {
    const style = toCanvasStyle(paint);
    if (style !== this.fillStyle) {
      this.fillStyle = style;
      this.context.fillStyle = style!;
    }
  }

  setStrokeStyle(paint: PaintValue | CanvasStyle): void {
    const style = toCanvasStyle(paint);
    if (style !== this.strokeStyle) {
      this.strokeStyle = style;
      this.context.strokeStyle = style!;
    }
  }

  setLineWidth(width: number): void {
    if (width !== this.lineWidth) {
      this.lineWidth = this.context.lineWidth = width;
    }
  }

  setLineCap(cap: CanvasLineCap): void {
    if (cap !== this.lineCap) {
      this.lineCap = this.context.lineCap = cap;
    }
  }

  setLineJoin(join: CanvasLineJoin): void {
    if (join !== this.lineJoin) {
      this.lineJoin = this.context.lineJoin = join;
    }
  }

  setMiterLimit(limit: number): void {
    if (limit !== this.miterLimit) {
      this.miterLimit = this.context.miterLimit = limit;
    }
  }

  /** Compares by identity: an array that was changed in place is not written again. Null is a solid line. */
  setLineDash(dash: readonly number[] | null): void {
    if (dash !== this.lineDash) {
      this.lineDash = dash;
      this.context.setLineDash(dash ?? []);
    }
  }

  setLineDashOffset(offset: number): void {
    if (offset !== this.lineDashOffset) {
      this.lineDashOffset = this.context.lineDashOffset = offset;
    }
  }

  setFont(font: string): void {
    if (font !== this.font) {
      this.font = this.context.font = font;
    }
  }

  setDirection(direction: CanvasDirection): void {
    if (direction !== this.direction) {
      this.direction = this.context.direction = direction;
    }
  }

  setTextRendering(rendering: CanvasTextRendering): void {
    if (rendering !== this.textRendering) {
      this.textRendering = this.context.textRendering = rendering;
    }
  }
}

/** A context ignores null and keeps its old style, so painters skip a paint that holds nothing. */
function toCanvasStyle(paint: PaintValue | CanvasStyle): CanvasStyle {
  if (paint === null || typeof paint === 'string') {
    return paint;
  }
  if ('getCanvasStyle' in paint) {
    return paint.getCanvasStyle();
  }
  return 'value' in paint ? toCanvasStyle(paint.value) : paint;
}

vellar.register('CanvasContextWrapper', CanvasContextWrapper);
export default CanvasContextWrapper;
