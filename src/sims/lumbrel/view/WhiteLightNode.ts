// The wavelengths of white light. They add up: to white where they run together, and to a spectrum where they part.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import PrismsModel from '#sims/lumbrel/model/PrismsModel';
import type { TracedSegment } from '#sims/lumbrel/model/traceLight';
import CanvasNode from '#vellar/nodes/CanvasNode';
import VisibleColor from '#vellar-qorv/VisibleColor';

const LINE_WIDTH = 4;

// All wavelengths together are this many times white. With 1 the spectrum is nearly black; with more, its colors wash out.
const GAIN = 8;

class WhiteLightNode extends CanvasNode {
  private readonly spectrumProperty: ReadOnlyProperty<readonly TracedSegment[]>;
  private readonly modelViewTransform: ModelViewTransform2;
  private readonly styles = balanceColors(PrismsModel.WHITE_WAVELENGTHS);

  constructor(spectrumProperty: ReadOnlyProperty<readonly TracedSegment[]>, modelViewTransform: ModelViewTransform2) {
    super();
    this.spectrumProperty = spectrumProperty;
    this.modelViewTransform = modelViewTransform;
    spectrumProperty.lazyLink(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    this.modelViewTransform.getMatrix().canvasAppendTransform(context);
    context.globalCompositeOperation = 'lighter';
    context.lineWidth = LINE_WIDTH;
    let styled = 0;
    for (const { tail, tip, power, wavelength } of this.spectrumProperty.value) {
      if (wavelength !== styled) {
        styled = wavelength;
        context.strokeStyle = this.styles.get(wavelength)!;
      }
      context.globalAlpha = power;
      context.beginPath();
      context.moveTo(tail.x, tail.y);
      context.lineTo(tip.x, tip.y);
      context.stroke();
    }
  }
}

/** Scales red, green and blue so that each has the same sum over these wavelengths. */
function balanceColors(wavelengths: readonly number[]): Map<number, string> {
  const colors = wavelengths.map((wavelength) => VisibleColor.wavelengthToColor(wavelength));
  const channels = (['red', 'green', 'blue'] as const).map((channel) => {
    const sum = colors.reduce((total, color) => total + color[channel], 0);
    return colors.map((color) => Math.round((255 * GAIN * color[channel]) / sum));
  });
  return new Map(
    wavelengths.map((wavelength, index) => [wavelength, `rgb(${channels.map((values) => values[index])})`]),
  );
}

export default WhiteLightNode;
