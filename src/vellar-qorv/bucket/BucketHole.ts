// The opening of a bucket. It is a node of its own, so that what lies in the bucket can be drawn over it.

import Matrix3 from '#mox/Matrix3';
import type Vector2 from '#mox/Vector2';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type Shape from '#quask/Shape';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LinearGradient from '#vellar/util/LinearGradient';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface Bucket {
  /** In model units, around the position. */
  holeShape: Shape;
  position: Vector2;
}

class BucketHole extends Node {
  constructor({ holeShape, position }: Bucket, transform: ModelViewTransform2) {
    const matrix = transform.getMatrix();
    const shape = holeShape.transformed(Matrix3.scaling(matrix.m00, matrix.m11));
    const fill = new LinearGradient(shape.bounds.minX, 0, shape.bounds.maxX, 0)
      .addColorStop(0, 'black')
      .addColorStop(1, '#c0c0c0');
    super({
      children: [new Path(shape, { fill, stroke: '#777' })],
      translation: transform.modelToViewPosition(position),
    });
  }
}

vellarQorv.register('BucketHole', BucketHole);
export default BucketHole;
