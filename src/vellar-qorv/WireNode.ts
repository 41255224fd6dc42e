// A slack wire between two moving points, such as a meter and its probe. It leaves each end along that end's normal:
// the longer the normal, the stiffer the wire.

import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import vellarQorv from '#vellar-qorv/vellarQorv';

type VectorProperty = ReadOnlyProperty<Vector2>;

class WireNode extends Path {
  constructor(
    position1Property: VectorProperty,
    normal1Property: VectorProperty,
    position2Property: VectorProperty,
    normal2Property: VectorProperty,
    options?: PathOptions,
  ) {
    super(null);
    const multilink = Property.multilink(
      [position1Property, normal1Property, position2Property, normal2Property],
      (from, fromNormal, to, toNormal) => {
        this.shape = new Shape().moveToPoint(from).cubicCurveToPoint(from.plus(fromNormal), to.plus(toNormal), to);
      },
    );
    this.cleanup.own(multilink);
    this.mutate({ stroke: 'black', ...options });
  }
}

vellarQorv.register('WireNode', WireNode);
export default WireNode;
