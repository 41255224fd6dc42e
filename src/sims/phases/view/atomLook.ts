// An atom is a ball that is lit from the upper left, as a node and on a canvas alike.
import createLastingCanvas from '#qorv-core/createLastingCanvas';
import type Node from '#vellar/nodes/Node';
import Color from '#vellar/util/Color';
import ShadedSphereNode from '#vellar-qorv/ShadedSphereNode';

const LIGHT = new Color('white');
const SHADE = new Color('#141a4a');

function shadesOf(color: Color | string) {
  const mainColor = Color.toColor(color);
  return { highlightColor: mainColor.blend(LIGHT, 0.7), mainColor, shadowColor: mainColor.blend(SHADE, 0.95) };
}

const atomLook = {
  createNode(radius: number, color: Color | string): Node {
    return new ShadedSphereNode(2 * radius, { ...shadesOf(color), highlightDiameter: 0.8 * radius });
  },

  /** The ball fills a square of this many pixels. */
  createSprite(size: number, color: Color | string): HTMLCanvasElement {
    return createLastingCanvas(size, size, (canvas) => {
      const context = canvas.getContext('2d')!;
      const { highlightColor, mainColor, shadowColor } = shadesOf(color);
      const gradient = context.createRadialGradient(0.3 * size, 0.3 * size, 0, 0.3 * size, 0.3 * size, size);
      gradient.addColorStop(0, highlightColor.toCSS());
      gradient.addColorStop(0.4, mainColor.toCSS());
      gradient.addColorStop(1, shadowColor.toCSS());
      context.fillStyle = gradient;
      context.arc(size / 2, size / 2, size / 2, 0, 2 * Math.PI);
      context.fill();
    });
  },
};

export default atomLook;
