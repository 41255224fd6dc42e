// The map of the potential where WebGL cannot draw it: a small picture with one pixel for each cell of a grid, scaled
// up smoothly over the canvas bounds. Only the charges that have changed are summed anew.
import Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type ChargedParticle from '#sims/voxen/model/ChargedParticle';
import ChargeTracker from '#sims/voxen/model/ChargeTracker';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import colors from '#sims/voxen/view/colors';
import keepMapPainted from '#sims/voxen/view/keepMapPainted';
import CanvasNode from '#vellar/nodes/CanvasNode';

/**
 * Sums the potential of the charges in a grid of numbers that lasts from paint to paint, and turns
 * it into a small picture. A paint first rebuilds the grid if the canvas bounds have changed, then
 * adds what the tracker reports, then colors the cells and draws the picture. The sums and the
 * tracker must start over together, or charges would be missing or counted twice.
 */
const { K, MIN_POTENTIAL_DISTANCE, HALF_COLOR_POTENTIAL } = VoxenConstants;

// View units. Larger: the seam between red and blue shows steps. A large window gets larger cells, to save time.
const CELL_SIZE = 8;
const MAX_CELLS = 15_000;

class ElectricPotentialCanvasNode extends CanvasNode {
  private readonly chargeTracker: ChargeTracker;
  private readonly modelViewTransform: ModelViewTransform2;

  private readonly picture = createLastingCanvas(1, 1);
  /**
   * Empty at first, so the first paint with an area builds the grid.
   */
  private gridBounds = Bounds2.NOTHING;
  private pixels = new ImageData(1, 1);
  private potentials = new Float64Array(1);

  constructor(
    particles: ObservableArray<ChargedParticle>,
    transform: ModelViewTransform2,
    isVisibleProperty: ReadOnlyProperty<boolean>,
  ) {
    super();
    this.modelViewTransform = transform;
    keepMapPainted(this, particles, isVisibleProperty);
    this.chargeTracker = this.cleanup.own(new ChargeTracker(particles));
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const bounds = this.canvasBounds;
    if (!bounds.hasNonzeroArea()) {
      return;
    }
    if (!bounds.equals(this.gridBounds)) {
      this.startOver(bounds);
    }
    for (const { charge, from, to } of this.chargeTracker.takeChanges()) {
      if (from) {
        // Takes away what this charge added at its old place. A new charge has no old place, and a
        // removed one no new place.
        this.addPotential(-charge, from);
      }
      if (to) {
        this.addPotential(charge, to);
      }
    }
    this.colorPixels();
    // Replaces the pixels without blending, so the last picture needs no clearing.
    this.picture.getContext('2d')!.putImageData(this.pixels, 0, 0);
    context.drawImage(this.picture, bounds.minX, bounds.minY, bounds.width, bounds.height);
  }

  private startOver(bounds: Bounds2): void {
    const { width, height } = bounds;
    // At 1600 by 900 the root of 1,440,000 / 15,000 is about 9.8, which gives 163 by 91 cells,
    // 14,833 in all. At 800 by 600 it is about 5.7, so CELL_SIZE holds: 100 by 75.
    const cellSize = Math.max(CELL_SIZE, Math.sqrt((width * height) / MAX_CELLS));
    const columns = Math.max(1, Math.floor(width / cellSize));
    const rows = Math.max(1, Math.floor(height / cellSize));
    this.picture.width = columns;
    this.picture.height = rows;
    this.pixels = new ImageData(columns, rows);
    this.potentials = new Float64Array(columns * rows);
    // A copy, so that bounds changed in place would still differ from it.
    this.gridBounds = bounds.copy();
    this.chargeTracker.startOver();
  }

  private addPotential(charge: number, position: Vector2): void {
    const { potentials } = this;
    const { width: columns, height: rows } = this.pixels;
    const area = this.modelViewTransform.viewToModelBounds(this.gridBounds);
    const cellWidth = area.width / columns;
    const cellHeight = area.height / rows;
    const firstDX = area.minX + cellWidth / 2 - position.x;
    for (let row = 0, cell = 0; row < rows; row++) {
      // Row 0 is the top of the picture and y grows upward in the model, so rows count down from
      // maxY. The half leads to the middle of a cell.
      const dy = area.maxY - (row + 0.5) * cellHeight - position.y;
      for (let column = 0; column < columns; column++, cell++) {
        const dx = firstDX + column * cellWidth;
        // The least distance keeps a cell right at the charge from dividing by zero.
        potentials[cell] += (K * charge) / Math.max(Math.sqrt(dx * dx + dy * dy), MIN_POTENTIAL_DISTANCE);
      }
    }
  }

  private colorPixels(): void {
    const { potentials } = this;
    const { data } = this.pixels;
    const positive = colors.positivePotentialProperty.value;
    const negative = colors.negativePotentialProperty.value;
    for (let cell = 0; cell < potentials.length; cell++) {
      const color = potentials[cell] > 0 ? positive : negative;
      const size = Math.abs(potentials[cell]);
      data[4 * cell] = color.r;
      data[4 * cell + 1] = color.g;
      data[4 * cell + 2] = color.b;
      // Opacity is 0 without potential, about 128 at HALF_COLOR_POTENTIAL and 191 at three times
      // that; it never passes 255.
      data[4 * cell + 3] = (255 * size) / (size + HALF_COLOR_POTENTIAL);
    }
  }
}

export default ElectricPotentialCanvasNode;
