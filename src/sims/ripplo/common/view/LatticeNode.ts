// The field of a lattice: an image of one pixel a cell, scaled up smoothly over the square.
import Bounds2 from '#mox/Bounds2';
import { linear } from '#mox/scalars';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import type Lattice from '#sims/ripplo/common/model/Lattice';
import RipploConstants from '#sims/ripplo/common/RipploConstants';
import type { FieldColors } from '#sims/ripplo/common/view/fieldColors';
import CanvasNode from '#vellar/nodes/CanvasNode';

const { WAVE_AREA_WIDTH } = RipploConstants;

// A value u is drawn with the strength u/√(KNEE² + u²). Larger: far waves are faint. Smaller: near ones are flat bands.
const KNEE = 0.6;

// From still to the full color of a crest, and as many to that of a trough.
const SHADES = 255;

class LatticeNode extends CanvasNode {
  private readonly lattice: Lattice;
  private readonly buffer: CanvasRenderingContext2D;
  private readonly image: ImageData;
  private readonly pixels: Uint32Array;
  private readonly overlay?: HTMLImageElement;
  private shades: Uint32Array = new Uint32Array();
  private isStale = true;

  /** The `overlay`, the light and shade of a vessel, has a pixel a cell too: laid on before the scaling, it costs little. */
  constructor(lattice: Lattice, colorsProperty: ReadOnlyProperty<FieldColors>, overlay?: HTMLImageElement) {
    super({ canvasBounds: new Bounds2(0, 0, WAVE_AREA_WIDTH, WAVE_AREA_WIDTH), pickable: false });
    const { width, height } = lattice;
    this.lattice = lattice;
    this.overlay = overlay;
    this.buffer = createLastingCanvas(width, height, () => {
      this.isStale = true;
    }).getContext('2d')!;
    this.image = this.buffer.createImageData(width, height);
    this.pixels = new Uint32Array(this.image.data.buffer);

    const invalidate = () => {
      this.isStale = true;
      this.invalidatePaint();
    };
    lattice.changedEmitter.addListener(invalidate);
    colorsProperty.link((colors) => {
      this.shades = createShades(colors);
      invalidate();
    });
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    if (this.isStale) {
      this.isStale = false;
      this.updateBuffer();
    }
    // The square's edges run through the middles of the outer cells.
    const { width, height } = this.lattice;
    context.drawImage(this.buffer.canvas, 0.5, 0.5, width - 1, height - 1, 0, 0, WAVE_AREA_WIDTH, WAVE_AREA_WIDTH);
  }

  private updateBuffer(): void {
    const { lattice, pixels, shades } = this;
    for (let y = 0, index = 0; y < lattice.height; y++) {
      for (let x = 0; x < lattice.width; x++, index++) {
        const u = lattice.getValue(x, y);
        const strength = u / Math.sqrt(KNEE * KNEE + u * u);
        pixels[index] = shades[(SHADES * (1 + strength) + 0.5) | 0];
      }
    }
    this.buffer.putImageData(this.image, 0, 0);
    if (this.overlay) {
      this.buffer.drawImage(this.overlay, 0, 0);
    }
  }
}

/** Whole pixels, from the deepest trough to the highest crest. */
function createShades({ trough, still, crest, shareOf = (strength) => strength }: FieldColors): Uint32Array {
  const bytes = new Uint8ClampedArray(4 * (2 * SHADES + 1));
  for (let shade = -SHADES; shade <= SHADES; shade++) {
    const full = shade < 0 ? trough : crest;
    const share = shareOf(Math.abs(shade) / SHADES);
    const mix = (channel: 'red' | 'green' | 'blue') => linear(0, 1, still[channel], full[channel], share);
    bytes.set([mix('red'), mix('green'), mix('blue'), 255], 4 * (shade + SHADES));
  }
  return new Uint32Array(bytes.buffer);
}

export default LatticeNode;
