// The switch that puts the two columns under the plank. A switch takes no keys, so to the keyboard this is a check box.
import columnsString from 'string!TILTRUM/columns';
import Dimension2 from '#mox/Dimension2';
import type Property from '#pulvo/Property';
import palette from '#sims/common/palette';
import type { ColumnState } from '#sims/tiltrum/model/ColumnState';
import tiltrum from '#sims/tiltrum/tiltrum';
import ColumnControlIcon from '#sims/tiltrum/view/ColumnControlIcon';
import ABSwitch from '#trell/ABSwitch';
import checkedInput from '#trell/accessibility/checkedInput';
import Panel from '#trell/Panel';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

const ICON_WIDTH = 60;
const SWITCH_SIZE = new Dimension2(32, 16);

class ColumnOnOffController extends Node {
  constructor(columnStateProperty: Property<ColumnState>, options?: NodeOptions) {
    super({ tagName: 'input', inputType: 'checkbox', accessibleName: columnsString });
    const columnSwitch = new ABSwitch(
      columnStateProperty,
      'doubleColumns',
      new ColumnControlIcon(ICON_WIDTH, true),
      'noColumns',
      new ColumnControlIcon(ICON_WIDTH, false),
      { switchSize: SWITCH_SIZE },
    );
    const { onOffSwitch } = columnSwitch;
    // Dilating by a picture's width and 8 more on each side carries the area out over the
    // pictures. The vertical part brings the height to touchSize: half of what the switch's 16
    // lacks is added above and below.
    onOffSwitch.touchArea = onOffSwitch.localBounds.dilatedXY(
      ICON_WIDTH + 8,
      (palette.touchSize - SWITCH_SIZE.height) / 2,
    );
    onOffSwitch.mouseArea = onOffSwitch.touchArea;
    this.addChild(
      new Panel(columnSwitch, { fill: 'rgb( 240, 240, 240 )', stroke: palette.light.border, cornerRadius: 5 }),
    );

    // 'singleColumn' counts as unchecked here, and a toggle from it leads to 'doubleColumns'.
    const hasColumns = () => columnStateProperty.value === 'doubleColumns';
    const toggle = () => columnStateProperty.set(hasColumns() ? 'noColumns' : 'doubleColumns');
    this.addInputListener(checkedInput.listener({ enabled: true }, toggle));
    // The box is set from the property, not in toggle, so it also follows the switch and changes
    // made elsewhere.
    columnStateProperty.link(() => checkedInput.show(this, hasColumns()));
    // The options come last because centerX and bottom can be resolved only against the bounds of
    // the finished panel.
    this.mutate(options);
  }
}

tiltrum.register('ColumnOnOffController', ColumnOnOffController);
export default ColumnOnOffController;
