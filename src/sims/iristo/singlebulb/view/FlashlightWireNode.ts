// The wire from the flashlight's end to its slider above: to the right, up, and back to the left.
import type Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import iristo from '#sims/iristo/iristo';
import Path from '#vellar/nodes/Path';

const RADIUS = 5;

class FlashlightWireNode extends Path {
  /** `width` is how far right of the start it runs upward. */
  constructor(start: Vector2, end: Vector2, width: number) {
    const bendX = start.x + width - RADIUS;
    const shape = new Shape()
      .moveTo(start.x, start.y)
      .arc(bendX, start.y - RADIUS, RADIUS, Math.PI / 2, 0, true)
      .arc(bendX, end.y + RADIUS, RADIUS, 0, -Math.PI / 2, true)
      .lineTo(end.x, end.y);
    super(shape, { lineWidth: 5, stroke: '#999999', lineJoin: 'round' });
  }
}

iristo.register('FlashlightWireNode', FlashlightWireNode);
export default FlashlightWireNode;
