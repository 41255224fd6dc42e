// Draws all curves of a `Plot`, cut off at its edges.
import type Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Curve, { type CurveOptions } from '#sims/common/charts/Curve';
import CanvasNode from '#vellar/nodes/CanvasNode';
import PaintColorProperty from '#vellar/util/PaintColorProperty';
import type { PaintValue } from '#vellar/util/PaintDef';

interface Pen {
  curve: Curve;
  stroke: PaintColorProperty;
  fill: PaintColorProperty | null;
  lineWidth: number;
  lineDash: number[];
}

// In view units. Browsers drop a whole path that has a point very far away, as a steep potential has.
const FARTHEST = 1e5;

class CurveCanvas extends CanvasNode {
  private readonly transformProperty: ReadOnlyProperty<ModelViewTransform2>;
  private readonly pens: Pen[] = [];
  /**
   * An arrow function, so it keeps its `this` when curves, paints and the transform call it back.
   */
  private readonly repaint = () => this.invalidatePaint();

  /** The curves' x that stands at the axis's 0. */
  private xOffset = 0;

  constructor(canvasBounds: Bounds2, transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    super({ canvasBounds, pickable: false });
    this.transformProperty = transformProperty;
    this.cleanup.lazyLink(transformProperty, this.repaint);
  }

  addCurve({ color, fill, lineWidth, lineDash }: Required<Omit<CurveOptions, 'label'>>): Curve {
    const curve = new Curve(this.repaint);
    // Pens are painted in the order of these calls, so a later curve lies over an earlier one.
    this.pens.push({ curve, stroke: this.follow(color), fill: fill ? this.follow(fill) : null, lineWidth, lineDash });
    return curve;
  }

  /**
   * Brings the curves' x of `xOffset` to the axis's 0. Points left behind are dropped for good,
   * even from a hidden curve, so scrolling back does not show them again.
   */
  scroll(xOffset: number, xMin: number): void {
    if (xOffset !== this.xOffset) {
      this.xOffset = xOffset;
      this.invalidatePaint();
      for (const { curve } of this.pens) {
        // With an offset of 3 and an `xMin` of 0, points at 1, 2 and 4 lose only the 1: the line
        // from 2 to 4 still crosses the edge.
        curve.dropBefore(xOffset + xMin);
      }
    }
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const { minX, minY, width, height } = this.canvasBounds;
    context.beginPath();
    context.rect(minX, minY, width, height);
    context.clip();
    context.lineJoin = 'round';

    for (const { curve, stroke, fill, lineWidth, lineDash } of this.pens) {
      if (!curve.visible) {
        continue;
      }
      // The area comes first, so that the line is painted over it. It has a path of its own, since
      // its sides down to y = 0 must not be stroked.
      if (fill) {
        this.trace(context, curve, true);
        context.fillStyle = fill.value.toCSS();
        context.fill();
      }
      this.trace(context, curve, false);
      context.strokeStyle = stroke.value.toCSS();
      context.lineWidth = lineWidth;
      context.setLineDash(lineDash);
      context.stroke();
    }
  }

  private follow(paint: PaintValue): PaintColorProperty {
    const colorProperty = this.cleanup.own(new PaintColorProperty(paint));
    colorProperty.lazyLink(this.repaint);
    return colorProperty;
  }

  /** As an area, each stretch between two gaps begins and ends on y = 0. */
  private trace(context: CanvasRenderingContext2D, { coordinates }: Curve, asArea: boolean): void {
    const transform = this.transformProperty.value;
    const zeroY = transform.modelToViewY(0);
    context.beginPath();
    for (let index = 0; index < coordinates.length; index += 2) {
      if (!Number.isFinite(coordinates[index + 1])) {
        continue;
      }
      const x = transform.modelToViewX(coordinates[index] - this.xOffset);
      // Clamped after the conversion, since the limit is in view units. An infinite y does not get
      // here: it has counted as a gap.
      const y = clamp(transform.modelToViewY(coordinates[index + 1]), -FARTHEST, FARTHEST);
      if (index === 0 || !Number.isFinite(coordinates[index - 1])) {
        context.moveTo(x, asArea ? zeroY : y);
      }
      context.lineTo(x, y);
      // For y values of 1, 2, NaN and 3, stretches begin at the indexes 0 and 6 and close at 2 and
      // 6. Past the last point the lookup gives undefined, which is not finite either, so the
      // final stretch closes too.
      if (asArea && !Number.isFinite(coordinates[index + 3])) {
        context.lineTo(x, zeroY);
      }
    }
  }
}

export default CurveCanvas;
