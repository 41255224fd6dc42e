/*
 * Gathers light sources and tools in one still picture. Both lasers get a property that is false,
 * so they are shown switched off, and nothing here changes them later.
 */
import measuringTape from 'image!VELLAR_QORV/measuringTape.png';
import Property from '#pulvo/Property';
import Image from '#vellar/nodes/Image';
import LaserPointerNode from '#vellar-qorv/LaserPointerNode';
import LightRaysNode from '#vellar-qorv/LightRaysNode';
import SpectrumNode from '#vellar-qorv/SpectrumNode';
import VisibleColor from '#vellar-qorv/VisibleColor';
import type { Scene } from '../Scene.ts';

export default {
  title: 'Light and tools',
  description: 'Lasers with and without a button, the case of a tape, rays, and the visible spectrum.',
  renderers: ['svg', 'canvas'],
  // The calls chained to the rays and the spectrum must return the node itself, since their
  // results become the children. The spectrum is 220 wide from x = 10, which leaves 10 free on the
  // right as well.
  create: () => [
    new LaserPointerNode(new Property(false), { x: 138, y: 36 }),
    new LaserPointerNode(new Property(false), { hasButton: false, scale: 0.5, x: 74, y: 94 }),
    new Image(measuringTape, { scale: 0.5, x: 86, y: 68 }),
    new LightRaysNode(10, { raysStroke: 'darkorange', maxRayLength: 50, x: 190, y: 64 }).setBrightness(0.6),
    new SpectrumNode(220, 22, VisibleColor.MIN_WAVELENGTH, VisibleColor.MAX_WAVELENGTH, 1).mutate({ x: 10, y: 128 }),
  ],
} satisfies Scene;
