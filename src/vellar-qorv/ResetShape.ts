// The sign for "reset": an arrow that runs counterclockwise, almost once around the origin.
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import vellarQorv from '#vellar-qorv/vellarQorv';

// Angles grow clockwise on screen, from the positive x axis.
const TAIL_ANGLE = -0.35 * Math.PI;
const NECK_ANGLE = TAIL_ANGLE - 1.7 * Math.PI;
const TIP_ANGLE = NECK_ANGLE - 0.18 * Math.PI;

// In widths of the ring.
const HEAD_WIDTH = 2.25;

class ResetShape extends Shape {
  /** Takes the radius of the button that the sign is to stand on. */
  constructor(radius: number) {
    super();
    const inner = 0.4 * radius;
    const outer = 0.625 * radius;
    const overhang = ((HEAD_WIDTH - 1) * (outer - inner)) / 2;
    const polar = Vector2.createPolar;

    this.moveToPoint(polar(inner, TAIL_ANGLE))
      .lineToPoint(polar(outer, TAIL_ANGLE))
      .arc(0, 0, outer, TAIL_ANGLE, NECK_ANGLE, true)
      .lineToPoint(polar(outer + overhang, NECK_ANGLE))
      .lineToPoint(polar(0.55 * (inner + outer), TIP_ANGLE))
      .lineToPoint(polar(inner - overhang, NECK_ANGLE))
      .lineToPoint(polar(inner, NECK_ANGLE))
      .arc(0, 0, inner, NECK_ANGLE, TAIL_ANGLE, false)
      .close();
  }
}

vellarQorv.register('ResetShape', ResetShape);
export default ResetShape;
