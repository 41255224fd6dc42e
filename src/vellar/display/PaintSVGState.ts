// Turns a node's paints and line styles into the "style" of its SVG element, and keeps the gradients and patterns
// that it needs defined in the element's block. Each distinct paint is counted there once.
import type SVGBlock from '#vellar/display/SVGBlock';
import type Paintable from '#vellar/nodes/Paintable';
import type { CurrentPaint } from '#vellar/nodes/Paintable';
import Paint from '#vellar/util/Paint';
import vellar from '#vellar/vellar';

class PaintSVGState {
  private svgBlock: SVGBlock | null = null;
  private countedPaints: Paint[] = [];
  private writtenStyle = '';

  /** Releases all paints. The next `update` counts them in the new block. */
  updateSVGBlock(block: SVGBlock | null): void {
    this.countOnly([]);
    this.svgBlock = block;
    this.writtenStyle = '';
  }

  /** Needs a block. */
  update(node: Paintable, element: SVGElement): void {
    const fill = node.getFillValue();
    const stroke = node.getStrokeValue();
    this.countOnly([fill, stroke, ...node._cachedPaints]);

    const style = `fill: ${this.paintText(fill)}; stroke: ${this.paintText(stroke)};${lineStyleText(node)}`;
    if (style !== this.writtenStyle) {
      this.writtenStyle = style;
      element.setAttribute('style', style);
    }
  }

  private countOnly(used: readonly CurrentPaint[]): void {
    const counted = this.countedPaints;
    for (let index = counted.length - 1; index >= 0; index--) {
      if (!used.includes(counted[index])) {
        this.svgBlock!.decrementPaint(counted[index]);
        counted.splice(index, 1);
      }
    }
    for (const paint of used) {
      if (paint instanceof Paint && !counted.includes(paint)) {
        this.svgBlock!.incrementPaint(paint);
        counted.push(paint);
      }
    }
  }

  private paintText(paint: CurrentPaint): string {
    if (!paint) {
      return 'none';
    }
    if (paint instanceof Paint) {
      return `url(#${paint.id}-${this.svgBlock!.id})`;
    }
    return typeof paint === 'string' ? paint : paint.toCSS();
  }
}

/** Leaves out what SVG assumes anyway. The miter limit is always there, because SVG's default is 4 and ours is 10. */
function lineStyleText(node: Paintable): string {
  const { lineWidth, lineCap, lineJoin, miterLimit, lineDash, lineDashOffset } = node.getLineStyles();
  return (
    (lineWidth === 1 ? '' : `stroke-width: ${lineWidth};`) +
    (lineCap === 'butt' ? '' : `stroke-linecap: ${lineCap};`) +
    (lineJoin === 'miter' ? '' : `stroke-linejoin: ${lineJoin};`) +
    `stroke-miterlimit: ${miterLimit};` +
    (lineDash.length === 0 ? '' : `stroke-dasharray: ${lineDash.join(',')};stroke-dashoffset: ${lineDashOffset};`)
  );
}

vellar.register('PaintSVGState', PaintSVGState);
export default PaintSVGState;
