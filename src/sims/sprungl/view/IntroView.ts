// One spring in the middle of the stand, or two, numbered, one above the other.
import appliedForceNumberString from 'string!SPRUNGL/appliedForceNumber';
import introSummaryString from 'string!SPRUNGL/introSummary';
import springConstantNumberString from 'string!SPRUNGL/springConstantNumber';
import springForceString from 'string!SPRUNGL/springForce';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import ControlPanel, { type ControlRow } from '#sims/common/ControlPanel';
import SwitchedNode from '#sims/common/SwitchedNode';
import showOnly from '#sims/common/showOnly';
import type IntroModel from '#sims/sprungl/model/IntroModel';
import type SingleSpringSystem from '#sims/sprungl/model/SingleSpringSystem';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import IntroSceneControl from '#sims/sprungl/view/IntroSceneControl';
import IntroViewProperties from '#sims/sprungl/view/IntroViewProperties';
import SingleSpringSystemNode from '#sims/sprungl/view/SingleSpringSystemNode';
import SprunglIconFactory from '#sims/sprungl/view/SprunglIconFactory';
import SprunglScreenView from '#sims/sprungl/view/SprunglScreenView';
import StandNode from '#sims/sprungl/view/StandNode';
import settingRows from '#sims/sprungl/view/settingRows';

const { BULK, PANEL_OPTIONS } = SprunglConstants;

/**
 * View heights of the springs' axes. A spring alone lies at 330, the middle of a board from 174 to
 * 486. Two lie 250 apart on the board from 82 to 580, about 125 from its top and bottom edges.
 */
const ALONE_Y = 330;
const FIRST_Y = 207;
const SECOND_Y = 457;

class IntroView extends SprunglScreenView<IntroViewProperties> {
  constructor(model: IntroModel) {
    const properties = new IntroViewProperties();
    const { numberOfSystemsProperty } = properties;
    // Made before `super`, which needs it, and so it may use only local values and not `this`.
    const stand = new SwitchedNode(numberOfSystemsProperty, (count) =>
      count === 1 ? new StandNode(174, 486) : new StandNode(82, 580),
    );
    super(model, properties, { summary: introSummaryString, stand });
    const { system1, system2 } = model;

    // Null stands for no number: a spring alone has none, and becomes number 1 when the second
    // appears. The second is shown only beside the first, so its number stays 2.
    const numberProperty = new DerivedProperty([numberOfSystemsProperty], (count) => (count === 1 ? null : 1));
    // No `y` is given here, because the link at the end of the constructor sets it.
    const first = new SingleSpringSystemNode(system1, properties, { numberProperty, bulk: BULK });
    const second = new SingleSpringSystemNode(system2, properties, {
      numberProperty: new Property(2),
      bulk: BULK,
      y: SECOND_Y,
    });
    // Both are registered, also while the second is hidden, so that a reset reaches both.
    this.addSystems(first, second);

    const springForceRow = {
      flag: properties.springForceVectorVisibleProperty,
      label: springForceString,
      icon: SprunglIconFactory.createArrowIcon(SprunglColors.SINGLE_SPRING),
    };
    // The panel depends on the count in its rows and in their labels: two rows without numbers for
    // one spring, four numbered rows for two.
    const quantities = new SwitchedNode(
      numberOfSystemsProperty,
      (count) =>
        new ControlPanel(
          count === 1 ? quantityRows(system1) : [...quantityRows(system1, 1), ...quantityRows(system2, 2)],
          PANEL_OPTIONS,
        ),
    );
    this.addPanels('leftTop', new IntroSceneControl(numberOfSystemsProperty));
    const settings = new ControlPanel(settingRows(properties, [springForceRow]), PANEL_OPTIONS);
    this.addPanels('rightTop', settings, quantities);

    // Hiding the second node leaves `system2` as it is, so its values are still there when two
    // springs are chosen again.
    showOnly(numberOfSystemsProperty, 2, second);
    numberOfSystemsProperty.link((count) => first.setY(count === 1 ? ALONE_Y : FIRST_Y));
  }
}

/**
 * Rows for the spring constant and the driven value of one system. Without a number, the spread
 * adds no `label` key at all, rather than one that is undefined. With 2, the number is filled into
 * each pattern.
 */
function quantityRows(system: SingleSpringSystem, number?: number): ControlRow[] {
  const numbered = (pattern: string) => (number ? { label: StringUtils.fillIn(pattern, { number }) } : {});
  return [
    {
      quantity: system.springConstantProperty,
      color: SprunglColors.SINGLE_SPRING,
      ...numbered(springConstantNumberString),
    },
    { quantity: system.drivenProperty, color: SprunglColors.APPLIED_FORCE, ...numbered(appliedForceNumberString) },
  ];
}

sprungl.register('IntroView', IntroView);
export default IntroView;
