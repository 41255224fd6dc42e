// A block with rounded corners that looks raised: its two edges toward the light are bright, the other two dark.

import type Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import RadialGradient from '#vellar/util/RadialGradient';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ShadedRectangleOptions extends Omit<NodeOptions, 'children'> {
  baseColor?: Color | string;
  /** How much brighter the lit side edge is than the face, and how much more the lit top or bottom. Sum: 0 to 1. */
  lightFactor?: number;
  lighterFactor?: number;
  /** The same for the edges in the shade. */
  darkFactor?: number;
  darkerFactor?: number;
  cornerRadius?: number;
  lightSource?: keyof typeof CORNER_ROTATIONS;
  /** The width of a lit edge and of a shaded one, in corner radii. */
  lightOffset?: number;
  darkOffset?: number;
}

interface Edge {
  color: Color;
  width: number;
}

/** What turns the upper right quarter of a disc into each corner. */
const CORNER_ROTATIONS = { leftTop: -Math.PI / 2, rightTop: 0, rightBottom: Math.PI / 2, leftBottom: Math.PI };

class ShadedRectangle extends Node {
  constructor(bounds: Bounds2, options: ShadedRectangleOptions = {}) {
    super();
    const {
      baseColor = new Color(80, 130, 230),
      lightFactor = 0.5,
      lighterFactor = 0.1,
      darkFactor = 0.5,
      darkerFactor = 0.1,
      cornerRadius = 10,
      lightSource = 'leftTop',
      lightOffset = 0.525,
      darkOffset = 0.375,
    } = options;

    const face = Color.toColor(baseColor);
    const light = { color: face.colorUtilsBrighter(lightFactor), width: lightOffset * cornerRadius };
    const lighter = { ...light, color: face.colorUtilsBrighter(lightFactor + lighterFactor) };
    const dark = { color: face.colorUtilsDarker(darkFactor), width: darkOffset * cornerRadius };
    const darker = { ...dark, color: face.colorUtilsDarker(darkFactor + darkerFactor) };

    const isLitFromLeft = lightSource.includes('left');
    const isLitFromTop = lightSource.includes('Top');
    const [left, right] = isLitFromLeft ? [light, dark] : [dark, light];
    const [top, bottom] = isLitFromTop ? [lighter, darker] : [darker, lighter];

    const { minX, minY, maxX, maxY, width, height } = bounds;
    const across = shade(new LinearGradient(minX, 0, maxX, 0), width, left, right, () => face);
    const down = shade(new LinearGradient(0, minY, 0, maxY), height, top, bottom, (color) => color.withAlpha(0));
    const layer = (paints: RectangleOptions) => Rectangle.roundedBounds(bounds, cornerRadius, cornerRadius, paints);

    const inner = bounds.eroded(cornerRadius);
    const corner = (color: Color, offset: number, isLeft: boolean, isTop: boolean, rotation: number) =>
      new Path(
        new Shape()
          .moveTo(0, 0)
          .arc(0, 0, cornerRadius, -Math.PI / 2, 0)
          .close(),
        {
          fill: new RadialGradient(0, 0, 0, 0, 0, cornerRadius)
            .addColorStop(0, face)
            .addColorStop(1 - offset, face)
            .addColorStop(1, color),
          x: isLeft ? inner.minX : inner.maxX,
          y: isTop ? inner.minY : inner.maxY,
          rotation,
          pickable: false,
        },
      );
    const lightRotation = CORNER_ROTATIONS[lightSource];

    this.children = [
      layer({ fill: across, pickable: false }),
      layer({ fill: down, pickable: false }),
      corner(lighter.color, lightOffset, isLitFromLeft, isLitFromTop, lightRotation),
      corner(darker.color, darkOffset, !isLitFromLeft, !isLitFromTop, lightRotation + Math.PI),
      layer({ stroke: right.color.withAlpha(0.4) }),
    ];
    this.mutate(options);
  }
}

/** Each edge's color fades to `inside` of it. Edges that are too wide for the length meet where their widths say. */
function shade(gradient: LinearGradient, length: number, from: Edge, to: Edge, inside: (edge: Color) => Color) {
  const span = Math.max(length, from.width + to.width) || 1;
  const fromEnd = from.width / span;
  return gradient
    .addColorStop(0, from.color)
    .addColorStop(fromEnd, inside(from.color))
    .addColorStop(Math.max(fromEnd, 1 - to.width / span), inside(to.color))
    .addColorStop(1, to.color);
}

vellarQorv.register('ShadedRectangle', ShadedRectangle);
export default ShadedRectangle;
