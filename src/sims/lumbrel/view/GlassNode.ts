// A prism seen from above: a clear body with a bevel, through which the light on the table shows.
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import type Prism from '#sims/lumbrel/model/Prism';
import type { Substance } from '#sims/lumbrel/model/substances';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';

/**
 * Draws the prism's corners as two stacked polygons: a body whose fill follows the substance, and
 * a smaller top face with a fixed sheen. The corners are read once, at construction, so only the
 * color changes afterward.
 */
const BEVEL = 7;

class GlassNode extends Node {
  constructor(prism: Prism, substanceProperty: ReadOnlyProperty<Substance>, { lineWidth = 1.5 } = {}) {
    // The model's y grows upward and the view's downward. The flip also reverses the order of
    // turning, which `inset` tolerates because it takes the size of the cross product.
    const corners = prism.corners.map(({ x, y }) => new Vector2(x, -y));
    const outline = Shape.polygon(corners);
    const { minX, minY, maxX, maxY } = outline.bounds;
    const body = new Path(outline, { stroke: 'rgba(205, 232, 255, 0.9)', lineWidth, lineJoin: 'round' });
    const sheen = new LinearGradient(minX, minY, maxX, maxY)
      .addColorStop(0, 'rgba(255, 255, 255, 0.24)')
      .addColorStop(0.65, 'rgba(255, 255, 255, 0)');
    const top = new Path(Shape.polygon(inset(corners)), { fill: sheen, stroke: 'rgba(205, 232, 255, 0.16)' });
    super({ children: [body, top] });
    substanceProperty.link(({ tint }) => body.setFill(new Color(tint).colorUtilsBrightness(0.25).withAlpha(0.36)));
  }
}

/** Moves each side inward by the bevel. */
function inset(corners: readonly Vector2[]): Vector2[] {
  return corners.map((corner, index) => {
    // A step of length − 1 is one step back without a negative index.
    const [a, b] = [1, corners.length - 1].map((step) =>
      corners[(index + step) % corners.length].minus(corner).normalize(),
    );
    // The divisor is the sine of the corner's angle. At 60°, a + b is 1.73 long and the sine 0.87,
    // so the corner moves 14 along the bisector, and both sides 7 inward. This holds for convex
    // corners; a straight one would divide by zero.
    return corner.plus(a.plus(b).multiplyScalar(BEVEL / Math.abs(a.crossScalar(b))));
  });
}

export default GlassNode;
