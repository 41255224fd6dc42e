// The cable from a meter's body to a probe. It leaves each of its ends in the direction of that end's offset.
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import Path from '#vellar/nodes/Path';
import zappelCommon from '#zappel-common/zappelCommon';

class ProbeWireNode extends Path {
  readonly bodyControlPointOffset: Vector2;
  readonly probeControlPointOffset: Vector2;
  bodyPosition = Vector2.ZERO;
  probePosition = Vector2.ZERO;

  constructor(color: string, bodyControlPointOffset: Vector2, probeControlPointOffset: Vector2) {
    // The box of the curve alone is good enough, and far cheaper at each move than that of its stroke.
    super(null, { stroke: color, lineWidth: 3, pickable: false, boundsMethod: 'unstroked' });
    this.bodyControlPointOffset = bodyControlPointOffset;
    this.probeControlPointOffset = probeControlPointOffset;
  }

  setBodyPosition(position: Vector2): this {
    this.bodyPosition = position;
    return this.redraw();
  }

  setProbePosition(position: Vector2): this {
    this.probePosition = position;
    return this.redraw();
  }

  private redraw(): this {
    const { bodyPosition: body, probePosition: probe } = this;
    return this.setShape(
      new Shape()
        .moveToPoint(body)
        .cubicCurveToPoint(body.plus(this.bodyControlPointOffset), probe.plus(this.probeControlPointOffset), probe),
    );
  }
}

zappelCommon.register('ProbeWireNode', ProbeWireNode);
export default ProbeWireNode;
