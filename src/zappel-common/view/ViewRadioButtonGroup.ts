// Chooses between the lifelike drawing and the circuit diagram. Each button shows a battery in its own style.
import drawCircuitAsString from 'string!ZAPPEL_COMMON/drawCircuitAs';
import lifelikeString from 'string!ZAPPEL_COMMON/lifelike';
import schematicString from 'string!ZAPPEL_COMMON/schematic';
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import Battery from '#zappel-common/model/Battery';
import BatteryType from '#zappel-common/model/BatteryType';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import Vertex from '#zappel-common/model/Vertex';
import BatteryNode from '#zappel-common/view/BatteryNode';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

class ViewRadioButtonGroup extends RadioButtonGroup<CircuitElementViewType> {
  constructor(viewTypeProperty: Property<CircuitElementViewType>, fennick = Fennick.optional) {
    // The ends lie half a battery length to either side of the origin, the right one first.
    const [right, left] = [1, -1].map((side) => new Vertex(new Vector2((side * ZAPKCConstants.BATTERY_LENGTH) / 2, 0)));
    // Both icons share this one battery, which starts at the right vertex and belongs to no
    // circuit.
    const battery = new Battery(right, left, new Property(0), BatteryType.NORMAL, Fennick.optional, {
      initialOrientation: 'left',
    });
    // Each icon gets a view type property of its own that nobody changes, so it keeps its style
    // whichever button is chosen. The negative vertical scale mirrors the turned picture: the half
    // turn takes (1, 1) to (-1, -1), and the scale takes that to (-0.58, 0.58), which leaves it
    // reversed from left to right but upright.
    const createItem = (value: CircuitElementViewType, labelContent: string) => {
      const node = new BatteryNode(null, null, battery, new Property(value), Fennick.optional, { isIcon: true });
      node.step();
      // A battery that points left is turned by half a turn, and would be lit from below.
      node.scale(0.58, -0.58);
      return { value, node, labelContent };
    };

    const { LIFELIKE, SCHEMATIC } = CircuitElementViewType;
    // The group works on the caller's property, and the value in each item is what its button
    // stands for.
    super(viewTypeProperty, [createItem(LIFELIKE, lifelikeString), createItem(SCHEMATIC, schematicString)], {
      labelContent: drawCircuitAsString,
      orientation: 'horizontal',
      spacing: 13.5,
      buttonContentXMargin: 14,
      buttonContentYMargin: 7,
      baseColor: ZAPKCConstants.PANEL_COLOR,
      cornerRadius: ZAPKCConstants.CORNER_RADIUS,
      deselectedButtonOpacity: 0.4,
      overButtonOpacity: 0.7,
      fennick,
    });
  }
}

zappelCommon.register('ViewRadioButtonGroup', ViewRadioButtonGroup);
export default ViewRadioButtonGroup;
