// An arrow of the field's grid, pointing along x. It turns about the origin, which a small hole marks.
import voxen from '#sims/voxen/voxen';
import ArrowShape from '#vellar-qorv/ArrowShape';

const HOLE_RADIUS = 2;

class ElectricFieldArrowShape extends ArrowShape {
  constructor() {
    super(-16, 0, 24, 0, { headHeight: 10, headWidth: 16, tailWidth: 8 });
    this.moveTo(HOLE_RADIUS, 0)
      .arc(0, 0, HOLE_RADIUS, 0, 2 * Math.PI, false)
      .close();
  }
}

voxen.register('ElectricFieldArrowShape', ElectricFieldArrowShape);
export default ElectricFieldArrowShape;
