// The label with the voltage of a battery, or the resistance of a resistor, a bulb or a switch. It stands to the left
// of the middle of the element's charge path: above an element that runs from left to right.
import resistanceOhmsSymbolString from 'string!ZAPPEL_COMMON/resistanceOhmsSymbol';
import voltageUnitsString from 'string!ZAPPEL_COMMON/voltageUnits';
import type Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import { toFixed } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Panel from '#trell/Panel';
import type Node from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';
import Battery from '#zappel-common/model/Battery';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import LightBulb from '#zappel-common/model/LightBulb';
import Resistor from '#zappel-common/model/Resistor';
import Switch from '#zappel-common/model/Switch';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

/** What a label shows, and how it is rewritten when one of the properties has changed. */
interface Content {
  node: Node;
  properties: ReadOnlyProperty<number>[];
  write(): void;
}

const TEXT_OPTIONS = { font: new QorvFont(22), maxWidth: 100 };
const INFINITY = '<font size="26px" face="serif"><b>∞</b></font>';

// A switch with more ohms is open.
const OPEN_RESISTANCE = 1e5;

// In the frame of the charge path.
const OFFSET = new Vector2(0, -24);

// The middle of a bulb's filament lies a little beyond the middle of its path.
const BULB_MIDDLE = 0.56;

const scratchMatrix = new Matrix3();

class ValueNode extends Panel {
  constructor(
    element: CircuitElement,
    showValuesProperty: ReadOnlyProperty<boolean>,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
  ) {
    const { node, properties, write } = createContent(element);
    write();
    super(node, {
      fill: 'rgba(255,255,255,0.6)',
      stroke: null,
      cornerRadius: 3,
      xMargin: 3,
      yMargin: 1,
      pickable: false,
      fennick,
    });

    const place = () => {
      if (showValuesProperty.value) {
        const fraction = element instanceof LightBulb ? BULB_MIDDLE : 0.5;
        element.updateMatrixForPoint(fraction * element.chargePathLength, scratchMatrix);
        this.center = scratchMatrix.timesVector2(OFFSET);
      }
    };
    for (const property of properties) {
      this.cleanup.lazyLink(property, () => {
        write();
        place();
      });
    }
    this.cleanup.listen(element.vertexMovedEmitter, place);
    this.cleanup.lazyLink(viewTypeProperty, place);
    this.cleanup.link(showValuesProperty, place);
  }
}

function createContent(element: CircuitElement): Content {
  if (element instanceof Battery) {
    return createBatteryContent(element);
  }
  if (element instanceof Resistor || element instanceof LightBulb) {
    const { resistanceProperty, numberOfDecimalPlaces } = element;
    const node = new Text('', TEXT_OPTIONS);
    const write = () => node.setText(inOhms(toFixed(resistanceProperty.value, numberOfDecimalPlaces)));
    return { node, properties: [resistanceProperty], write };
  }
  if (element instanceof Switch) {
    const node = new RichText('', TEXT_OPTIONS);
    const write = () => node.setText(inOhms(element.resistanceProperty.value > OPEN_RESISTANCE ? INFINITY : '0'));
    return { node, properties: [element.resistanceProperty], write };
  }
  throw new Error(`ValueNode cannot be shown for ${element.constructor.name}`);
}

/** A second line tells the internal resistance, while there is one. */
function createBatteryContent({
  voltageProperty,
  internalResistanceProperty,
  numberOfDecimalPlaces,
}: Battery): Content {
  const voltageText = new Text('', TEXT_OPTIONS);
  const resistanceText = new Text('', TEXT_OPTIONS);
  const node = new VBox({ align: 'right', children: [voltageText] });
  const write = () => {
    const voltage = toFixed(voltageProperty.value, numberOfDecimalPlaces);
    voltageText.text = StringUtils.fillIn(voltageUnitsString, { voltage });
    resistanceText.text = inOhms(toFixed(internalResistanceProperty.value, 1));
    ZAPKCUtil.setInSceneGraph(internalResistanceProperty.value > 0, node, resistanceText);
  };
  return { node, properties: [voltageProperty, internalResistanceProperty], write };
}

function inOhms(resistance: string): string {
  return StringUtils.fillIn(resistanceOhmsSymbolString, { resistance });
}

zappelCommon.register('ValueNode', ValueNode);
export default ValueNode;
