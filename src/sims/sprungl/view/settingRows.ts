// The check boxes of a screen's settings, each with a sample of what it shows.
import appliedForceString from 'string!SPRUNGL/appliedForce';
import displacementString from 'string!SPRUNGL/displacement';
import equilibriumPositionString from 'string!SPRUNGL/equilibriumPosition';
import valuesString from 'string!SPRUNGL/values';
import type { ControlRow } from '#sims/common/ControlPanel';
import SprunglColors from '#sims/sprungl/SprunglColors';
import EquilibriumPositionNode from '#sims/sprungl/view/EquilibriumPositionNode';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';
import type ViewProperties from '#sims/sprungl/view/ViewProperties';

/** `springForceRows` stand under the box of the applied force. */
function settingRows(properties: ViewProperties, springForceRows: ControlRow[] = []): ControlRow[] {
  const { APPLIED_FORCE, DISPLACEMENT } = SprunglColors;
  // Called below without the factory in front, so `createArrowIcon` must not depend on `this`.
  const { createArrowIcon } = SprunglIconFactory;
  // The order here is that of the rows. Without `springForceRows` there are four; the two of
  // `SystemsView` make six and stand second and third. Each flag is the very property to which the
  // system nodes are linked, so a check box needs no further code to show or hide its part. The
  // values have no icon.
  return [
    {
      flag: properties.appliedForceVectorVisibleProperty,
      label: appliedForceString,
      icon: createArrowIcon(APPLIED_FORCE),
    },
    ...springForceRows,
    {
      flag: properties.displacementVectorVisibleProperty,
      label: displacementString,
      icon: createArrowIcon(DISPLACEMENT),
    },
    {
      flag: properties.equilibriumPositionVisibleProperty,
      label: equilibriumPositionString,
      icon: new EquilibriumPositionNode(21),
    },
    { flag: properties.valuesVisibleProperty, label: valuesString },
  ];
}

export default settingRows;
