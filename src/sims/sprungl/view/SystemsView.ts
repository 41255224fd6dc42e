// Two springs in parallel or in series, each pair with a panel of its own.
import componentsString from 'string!SPRUNGL/components';
import springForceString from 'string!SPRUNGL/springForce';
import springForceShownAsString from 'string!SPRUNGL/springForceShownAs';
import systemsSummaryString from 'string!SPRUNGL/systemsSummary';
import totalString from 'string!SPRUNGL/total';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import SwitchedNode from '#sims/common/SwitchedNode';
import showOnly from '#sims/common/showOnly';
import type SpringSystem from '#sims/sprungl/model/SpringSystem';
import type { Spring } from '#sims/sprungl/model/SpringSystem';
import type SystemsModel from '#sims/sprungl/model/SystemsModel';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';
import SprunglScreenView from '#sims/sprungl/view/SprunglScreenView';
import StandNode from '#sims/sprungl/view/StandNode';
import SystemsSceneControl from '#sims/sprungl/view/SystemsSceneControl';
import SystemsViewProperties from '#sims/sprungl/view/SystemsViewProperties';
import settingRows from '#sims/sprungl/view/settingRows';
import TwoSpringSystemNode from '#sims/sprungl/view/TwoSpringSystemNode';
import type Node from '#vellar/nodes/Node';

/**
 * Lays out the screen for two systems and lets one property, `seriesParallelProperty`, decide
 * which of them is seen. The scene buttons write it; the stand, the panel of quantities and the
 * two system nodes follow it. Both systems are built at the start from the same model and view
 * properties, so a setting such as a visible vector holds for both scenes.
 */
const { PANEL_OPTIONS } = SprunglConstants;

/**
 * Shared by both systems, so the axis stays in place when the scene changes.
 */
const AXIS_Y = 358;

class SystemsView extends SprunglScreenView<SystemsViewProperties> {
  constructor(model: SystemsModel) {
    const properties = new SystemsViewProperties();
    const { seriesParallelProperty } = properties;
    // Made before `super`, which takes it as an option. That is why the properties are held in
    // local constants up to here, as `this` can't be used yet.
    const stand = new SwitchedNode(seriesParallelProperty, (scene) =>
      scene === 'parallel' ? new StandNode(92, 558) : new StandNode(158, 492),
    );
    super(model, properties, { summary: systemsSummaryString, stand });
    const { parallelSystem: parallel, seriesSystem: series } = model;

    const parallelNode = new TwoSpringSystemNode(parallel, properties, { y: AXIS_Y });
    const seriesNode = new TwoSpringSystemNode(series, properties, { y: AXIS_Y });
    this.addSystems(parallelNode, seriesNode);

    // Each scene has its own panel, because its controls are bound to the springs of that system.
    // Changing a constant in one leaves the other scene's springs to their own quantities.
    const quantities = new SwitchedNode(seriesParallelProperty, (scene) =>
      scene === 'parallel'
        ? createQuantityPanel(parallel, parallel.topSpring, parallel.bottomSpring)
        : createQuantityPanel(series, series.leftSpring, series.rightSpring),
    );
    this.addPanels('leftTop', new SystemsSceneControl(seriesParallelProperty));
    const settings = new ControlPanel(settingRows(properties, springForceRows(properties)), PANEL_OPTIONS);
    this.addPanels('rightTop', settings, quantities);

    // The value named here must match the system node beside it, as it does in the stand and the
    // panel above.
    showOnly(seriesParallelProperty, 'parallel', parallelNode);
    showOnly(seriesParallelProperty, 'series', seriesNode);
  }
}

function springForceRows(properties: SystemsViewProperties): ControlRow[] {
  // One flag serves twice: the check box sets it, and the choice below is enabled by it. The
  // choice keeps its value while the box is off, so it returns as it was.
  const flag = properties.springForceVectorVisibleProperty;
  const items = [
    { value: 'total', label: totalString },
    { value: 'components', label: componentsString },
  ];
  return [
    { flag, label: springForceString, icon: SprunglIconFactory.createArrowIcon(SprunglColors.SINGLE_SPRING) },
    {
      choice: properties.springForceRepresentationProperty,
      label: springForceShownAsString,
      items,
      columns: 2,
      enabledProperty: flag,
    },
  ];
}

/**
 * The order of the springs matters: the first gets the color of the coil drawn as `FIRST_SPRING`
 * in `TwoSpringSystemNode`, the second that of the other. Top and left come first, bottom and
 * right second.
 */
function createQuantityPanel(system: SpringSystem, first: Spring, second: Spring): Node {
  const rows = [
    { quantity: first.springConstantProperty, color: SprunglColors.FIRST_SPRING },
    { quantity: second.springConstantProperty, color: SprunglColors.SECOND_SPRING },
    { quantity: system.drivenProperty, color: SprunglColors.APPLIED_FORCE },
  ];
  return new ControlPanel(rows, PANEL_OPTIONS);
}

sprungl.register('SystemsView', SystemsView);
export default SystemsView;
