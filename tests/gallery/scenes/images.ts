// One picture with a transparent surround, over a stripe that shows through it.
import planet from 'image!GALLERY/planet.png';
import Vector2 from '#mox/Vector2';
import Image from '#vellar/nodes/Image';
import Rectangle from '#vellar/nodes/Rectangle';
import { MIST } from '../palette.ts';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Image',
  description: 'A picture at its own size, turned, mirrored and translucent.',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  // The stripe comes first, so the pictures are painted over it. A scale of -1 across mirrors the
  // last one about its own origin, so it extends to the left of x = 168 instead of to the right.
  create: () => [
    new Rectangle(0, 100, 240, 32, { fill: MIST }),
    new Image(planet, { x: 8, y: 8 }),
    new Image(planet, { rotation: 0.9, scale: 0.8, centerX: 180, centerY: 46 }),
    new Image(planet, { scale: new Vector2(-1, 1), imageOpacity: 0.4, x: 168, y: 76 }),
  ],
} satisfies Scene;
