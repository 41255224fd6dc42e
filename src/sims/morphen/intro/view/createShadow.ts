// The shadow at the foot of a thing, for as long as that stands on the table.
import type Shape from '#quask/Shape';
import type Thing from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import Path from '#vellar/nodes/Path';

export default function createShadow({ supportProperty }: Thing, shape: Shape): Path {
  const shadow = new Path(shape, { fill: 'rgba(29, 18, 56, 0.22)', pickable: false });
  supportProperty.link((support) => shadow.setVisible(support === 'table'));
  return shadow;
}
