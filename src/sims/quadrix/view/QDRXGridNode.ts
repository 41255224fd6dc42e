// Upright lines across the bounds, `spacing` model units apart. They count from one view unit left of the bounds, not
// from the model's origin.
import type Bounds2 from '#mox/Bounds2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import quadrix from '#sims/quadrix/quadrix';
import Path, { type PathOptions } from '#vellar/nodes/Path';

class QDRXGridNode extends Path {
  constructor(
    spacing: number,
    { minX, maxX, minY, maxY }: Bounds2,
    transform: ModelViewTransform2,
    { stroke = 'rgba( 0, 0, 0, 0.6 )' }: Pick<PathOptions, 'stroke'> = {},
  ) {
    const lines = new Shape();
    for (let x = transform.viewToModelX(minX - 1); x <= transform.viewToModelX(maxX); x += spacing) {
      const viewX = transform.modelToViewX(x);
      lines.moveTo(viewX, minY).lineTo(viewX, maxY);
    }
    super(lines, { stroke, lineWidth: 1 });
  }
}

quadrix.register('QDRXGridNode', QDRXGridNode);
export default QDRXGridNode;
