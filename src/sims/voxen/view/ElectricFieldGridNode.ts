// The field as a grid of arrows over the canvas bounds. All are equally long; a weaker field gives a fainter one.
import Vector2 from '#mox/Vector2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type VoxenModel from '#sims/voxen/model/VoxenModel';
import VoxenConstants from '#sims/voxen/VoxenConstants';
import colors from '#sims/voxen/view/colors';
import ElectricFieldArrowShape from '#sims/voxen/view/ElectricFieldArrowShape';
import CanvasNode from '#vellar/nodes/CanvasNode';

// In meters.
const SPACING = 0.125;

// An arrow is invisible at 1 V/m, and solid so many powers of ten above that.
const DECADES = 2.5;

// At full size the arrows nearly touch, and hide the map.
const ARROW_SCALE = 0.8;

class ElectricFieldGridNode extends CanvasNode {
  private readonly model: VoxenModel;
  private readonly modelViewTransform: ModelViewTransform2;
  private readonly arrow = new Path2D(new ElectricFieldArrowShape().getSVGPath());

  constructor(model: VoxenModel, transform: ModelViewTransform2) {
    super();
    this.model = model;
    this.modelViewTransform = transform;
    model.isElectricFieldVisibleProperty.link((isVisible) => this.setVisible(isVisible));
    model.fieldChangedEmitter.addListener(() => this.invalidatePaint());
    colors.fieldArrowProperty.lazyLink(() => this.invalidatePaint());
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    const transform = this.modelViewTransform;
    const { minX, minY, maxX, maxY } = transform.viewToModelBounds(this.canvasBounds);
    const point = new Vector2(0, 0);
    context.fillStyle = colors.fieldArrowProperty.value.toCSS();

    for (let row = Math.round(minY / SPACING); row <= Math.round(maxY / SPACING); row++) {
      for (let column = Math.round(minX / SPACING); column <= Math.round(maxX / SPACING); column++) {
        const field = this.model.getElectricField(point.setXY(column * SPACING, row * SPACING));
        const strength = field.magnitude();
        if (strength > 1 && strength < VoxenConstants.MAX_EFIELD_MAGNITUDE) {
          const cos = (ARROW_SCALE * field.x) / strength;
          const sin = (-ARROW_SCALE * field.y) / strength;
          context.save();
          context.globalAlpha = Math.min(1, Math.log10(strength) / DECADES);
          context.transform(cos, sin, -sin, cos, transform.modelToViewX(point.x), transform.modelToViewY(point.y));
          context.fill(this.arrow, 'evenodd');
          context.restore();
        }
      }
    }
  }
}

export default ElectricFieldGridNode;
