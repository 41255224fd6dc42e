/*
 * Paints a landscape, then the hole of a bucket, then a wire, each over the one before. The bucket
 * is given in model units and reaches the view through a transform, while the wire and the
 * background are given in view units.
 */
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import BucketHole from '#vellar-qorv/bucket/BucketHole';
import OutsideBackgroundNode from '#vellar-qorv/OutsideBackgroundNode';
import WireNode from '#vellar-qorv/WireNode';
import { INK } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Outdoors',
  description: 'Sky and ground, the opening of a bucket, and a slack wire.',
  renderers: ['svg', 'canvas'],
  create() {
    const bucket = { holeShape: Shape.ellipse(0, 0, 4, 1, 0), position: new Vector2(7, 13) };
    // Ten view units to one of the model put the bucket at (70, 130), which is also the first
    // point of the wire.
    const transform = ModelViewTransform2.createOffsetScaleMapping(Vector2.ZERO, 10);
    const at = (x: number, y: number) => new Property(new Vector2(x, y));
    return [
      new OutsideBackgroundNode(120, 100, 240, 100, 60),
      new BucketHole(bucket, transform),
      new WireNode(at(70, 130), at(0, -140), at(210, 40), at(-40, 120), { stroke: INK, lineWidth: 3 }),
    ];
  },
} satisfies Scene;
