// The editor of an element's voltage or resistance, with a button that removes it, and one that reverses a battery.
import type Property from '#pulvo/Property';
import StringUtils from '#qorvcommon/StringUtils';
import HBox from '#vellar/nodes/HBox';
import NumberControl from '#vellar-qorv/NumberControl';
import QorvFont from '#vellar-qorv/QorvFont';
import Battery from '#zappel-common/model/Battery';
import type Circuit from '#zappel-common/model/Circuit';
import type LightBulb from '#zappel-common/model/LightBulb';
import type Resistor from '#zappel-common/model/Resistor';
import RotateBatteryButton from '#zappel-common/view/RotateBatteryButton';
import TrashButton from '#zappel-common/view/TrashButton';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Lays out one row of controls around a number control that writes straight into the element's
 * value. The element supplies the range, step and decimal places, while the caller supplies the
 * title, pattern and property. All controls and the listener belong to the node's cleanup, so
 * disposing the row releases them together.
 */
const FONT = new QorvFont(ZAPKCConstants.FONT_SIZE);

class CircuitElementEditNode extends HBox {
  /** The pattern has "{0}" where the number goes. */
  constructor(
    title: string,
    valuePattern: string,
    valueProperty: Property<number>,
    circuit: Circuit,
    element: Battery | Resistor | LightBulb,
  ) {
    super({ spacing: 40, align: 'bottom' });
    // Two forms of the pattern are passed on: "{0} V" stays as the visible one, and formatting it
    // gives "{{value}} V" for the accessible one.
    const numberControl = new NumberControl(title, valueProperty, element.editableRange, {
      valuePattern,
      accessibleValuePattern: StringUtils.format(valuePattern, '{{value}}'),
      decimalPlaces: element.numberOfDecimalPlaces,
      delta: element.editorDelta,
      titleFont: FONT,
      valueFont: FONT,
      titleMaxWidth: 140,
      valueMaxWidth: 140,
      thumbTouchAreaYDilation: 5,
    });
    // The order here is the order on screen. An element that may not go back to a toolbox gets no
    // trash button, just as only a battery gets the reversing one.
    this.children = [
      ...(element instanceof Battery ? [new RotateBatteryButton(circuit, element)] : []),
      numberControl,
      ...(element.canBeDroppedInToolbox ? [new TrashButton(circuit, element)] : []),
    ].map((control) => this.cleanup.own(control));

    // Lazy, so that merely opening the editor does not count as an edit. The property comes from
    // outside, so the listener has to go when the row does.
    this.cleanup.lazyLink(valueProperty, () => circuit.componentEditedEmitter.emit());
  }
}

zappelCommon.register('CircuitElementEditNode', CircuitElementEditNode);
export default CircuitElementEditNode;
