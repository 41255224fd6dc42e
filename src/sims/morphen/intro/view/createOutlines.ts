// The outlines that a developer can ask for in the page's address.

import type Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import MRPHQueryParameters from '#sims/morphen/common/MRPHQueryParameters';
import colors from '#sims/morphen/common/view/colors';
import type MRPHIntroModel from '#sims/morphen/intro/model/MRPHIntroModel';
import type Thing from '#sims/morphen/intro/model/RectangularThermalMovableModelElement';
import introLayout from '#sims/morphen/intro/view/introLayout';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

export default function createOutlines(model: MRPHIntroModel): Node[] {
  // Takes anything that has bounds, so blocks, beakers, slices, burners and the air share it.
  const boundsOf = ({ bounds }: { bounds: Bounds2 }) => Shape.bounds(bounds);
  const helpersOf = (thing: Thing) => [thing.getProjectedShape(), ...thing.slices.map(boundsOf)];
  const outlines = [
    { isAsked: MRPHQueryParameters.show2DBlockBounds, getShapes: () => model.blocks.map(boundsOf) },
    { isAsked: MRPHQueryParameters.show2DBeakerBounds, getShapes: () => model.beakers.map(boundsOf) },
    { isAsked: MRPHQueryParameters.showAirBounds, getShapes: () => [boundsOf(model.air)] },
    {
      isAsked: MRPHQueryParameters.showHelperShapes,
      getShapes: () => [...model.things.flatMap(helpersOf), ...model.burners.map(boundsOf)],
    },
  ];
  // Filtering first means that an outline nobody asked for costs neither a path nor a listener.
  return outlines
    .filter(({ isAsked }) => isAsked)
    .map(({ getShapes }) => {
      // Joins the subpaths of the shapes into one, so each option needs a single path. The shapes
      // are fetched again on each call, as they move with the model.
      const draw = () =>
        introLayout.transform.modelToViewShape(new Shape(getShapes().flatMap(({ subpaths }) => subpaths)));
      const path = new Path(draw(), { stroke: colors.outline, pickable: false });
      // The listener is not removed here and lasts as long as the emitter, so this function is
      // meant to be called once for each model.
      model.chunksMovedEmitter.addListener(() => path.setShape(draw()));
      return path;
    });
}
