// Half of the filter's disc, so that the light can be drawn between the two halves and is seen to go through.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import iristo from '#sims/iristo/iristo';
import Path from '#vellar/nodes/Path';
import VisibleColor from '#vellar-qorv/VisibleColor';

class FilterHalfEllipse extends Path {
  /** Clockwise it is the right half, counterclockwise the left. */
  constructor(
    wavelengthProperty: ReadOnlyProperty<number>,
    visibleProperty: ReadOnlyProperty<boolean>,
    centerX: number,
    centerY: number,
    radiusX: number,
    radiusY: number,
    anticlockwise: boolean,
  ) {
    super(
      new Shape()
        .moveTo(centerX, centerY - radiusY)
        .ellipticalArc(centerX, centerY, radiusX, radiusY, 0, -Math.PI / 2, Math.PI / 2, anticlockwise)
        .close(),
    );
    wavelengthProperty.link((wavelength) => this.setFill(VisibleColor.wavelengthToColor(wavelength)));
    visibleProperty.link((isVisible) => this.setVisible(isVisible));
  }
}

iristo.register('FilterHalfEllipse', FilterHalfEllipse);
export default FilterHalfEllipse;
