// The glow around a charged sphere, which goes along with it. A greater charge glows farther.
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { Sphere } from '#sims/quadrix/model/BenchModel';
import layout from '#sims/quadrix/view/layout';
import Circle from '#vellar/nodes/Circle';
import type Node from '#vellar/nodes/Node';
import type Color from '#vellar/util/Color';
import RadialGradient from '#vellar/util/RadialGradient';

// Beyond the surface, at the greatest charge. Wider: it washes over the arrows.
const GREATEST_WIDTH = 110;

export default function createGlow(sphere: Sphere, colorProperty: ReadOnlyProperty<Color>): Node {
  const { quantity, radiusProperty, positionProperty } = sphere;
  const withAlpha = (alpha: number) => new DerivedProperty([colorProperty], (color) => color.withAlpha(alpha));
  const inner = radiusProperty.value * layout.unitWidth;
  const outer = inner + GREATEST_WIDTH;
  const fill = new RadialGradient(0, 0, 0, 0, 0, outer)
    .addColorStop(0.2, withAlpha(0.5))
    .addColorStop(0.5, withAlpha(0.24))
    .addColorStop(0.75, withAlpha(0.07))
    .addColorStop(1, withAlpha(0));
  const glow = new Circle(outer, { fill, y: layout.axisY, pickable: false });

  positionProperty.link((position) => glow.setX(layout.transform.modelToViewX(position)));
  quantity.link((charge) => {
    const width = GREATEST_WIDTH * Math.sqrt(Math.abs(charge) / quantity.range.max);
    glow.setScaleMagnitude((inner + width) / outer).setVisible(charge !== 0);
  });
  return glow;
}
