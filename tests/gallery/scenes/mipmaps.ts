// Fine rings at falling scales. In the DOM the browser shrinks them, and WebGL makes smaller copies of its own.
import rings from 'image!GALLERY/rings.png';
import ringLevels from 'mipmap!GALLERY/rings.png';
import HBox from '#vellar/nodes/HBox';
import Image, { type ImageSource } from '#vellar/nodes/Image';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Image with mipmaps',
  description:
    'A picture shown small is drawn from a smaller copy. Above: copies from the build. Below: the node’s own.',
  renderers: ['svg', 'canvas', 'dom', 'webgl'],
  create() {
    const createRow = (source: ImageSource, y: number) =>
      new HBox({
        children: [0.28, 0.2, 0.14, 0.1, 0.05].map((scale) => new Image(source, { mipmap: true, scale })),
        spacing: 6,
        centerX: 120,
        centerY: y,
      });
    return [createRow(ringLevels, 42), createRow(rings, 118)];
  },
} satisfies Scene;
