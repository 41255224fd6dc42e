// Rays that glow. Their opacity is the root of their power, so that a reflection of a few percent is still seen.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type { LightSegment } from '#sims/lumbrel/model/LumbrelModel';
import lightColor from '#sims/lumbrel/view/lightColor';
import CanvasNode from '#vellar/nodes/CanvasNode';

// The glow takes many strokes, or it shows on black as stripes. With round ends it would go on behind a face.
const STROKES = [
  { width: 26, opacity: 0.03, isWhite: false, lineCap: 'butt' },
  { width: 22.5, opacity: 0.035, isWhite: false, lineCap: 'butt' },
  { width: 19, opacity: 0.045, isWhite: false, lineCap: 'butt' },
  { width: 16, opacity: 0.06, isWhite: false, lineCap: 'butt' },
  { width: 13, opacity: 0.08, isWhite: false, lineCap: 'butt' },
  { width: 10.5, opacity: 0.12, isWhite: false, lineCap: 'butt' },
  { width: 7, opacity: 1, isWhite: false, lineCap: 'round' },
  { width: 2.4, opacity: 0.7, isWhite: true, lineCap: 'round' },
] as const;

class RaysNode extends CanvasNode {
  private readonly raysProperty: ReadOnlyProperty<readonly LightSegment[]>;
  private readonly modelViewTransform: ModelViewTransform2;

  constructor(raysProperty: ReadOnlyProperty<readonly LightSegment[]>, modelViewTransform: ModelViewTransform2) {
    super();
    this.raysProperty = raysProperty;
    this.modelViewTransform = modelViewTransform;
    raysProperty.lazyLink(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    this.modelViewTransform.getMatrix().canvasAppendTransform(context);
    for (const { width, opacity, isWhite, lineCap } of STROKES) {
      context.lineWidth = width;
      context.lineCap = lineCap;
      for (const { tail, tip, power, wavelength } of this.raysProperty.value) {
        context.strokeStyle = isWhite ? 'white' : lightColor(wavelength).toCSS();
        context.globalAlpha = opacity * Math.sqrt(power);
        context.beginPath();
        context.moveTo(tail.x, tail.y);
        context.lineTo(tip.x, tip.y);
        context.stroke();
      }
    }
  }
}

export default RaysNode;
