// The edit area at the bottom of the screen. It shows the editor of the selected element, and a hint while there is none.
import resistanceString from 'string!ZAPPEL_COMMON/resistance';
import resistanceOhmsValuePatternString from 'string!ZAPPEL_COMMON/resistanceOhmsValuePattern';
import tapCircuitElementToEditString from 'string!ZAPPEL_COMMON/tapCircuitElementToEdit';
import voltageString from 'string!ZAPPEL_COMMON/voltage';
import voltageVoltsValuePatternString from 'string!ZAPPEL_COMMON/voltageVoltsValuePattern';
import type Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import Battery from '#zappel-common/model/Battery';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import type InteractionMode from '#zappel-common/model/InteractionMode';
import LightBulb from '#zappel-common/model/LightBulb';
import Resistor from '#zappel-common/model/Resistor';
import Switch from '#zappel-common/model/Switch';
import CircuitElementEditNode from '#zappel-common/view/CircuitElementEditNode';
import SwitchReadoutNode from '#zappel-common/view/SwitchReadoutNode';
import TrashButton from '#zappel-common/view/TrashButton';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Swaps a single child as the selection changes: an editor made for the selected element, or the
 * one lasting hint. Each change disposes the old editor, builds the next, widens the press area
 * and places the node again, in that order. The choice of editor rests on the element's class and
 * on whether its resistance can be edited. The hint decides by itself whether it is visible, from
 * events of the circuit and the mode.
 */
const { VERTICAL_MARGIN } = ZAPKCConstants;

// A press that misses the editor by less than this does not end the selection.
const SIDE_TOLERANCE = 20;

class CircuitElementEditContainerNode extends Node {
  constructor(
    circuit: Circuit,
    visibleBoundsProperty: ReadOnlyProperty<Bounds2>,
    modeProperty: ReadOnlyProperty<InteractionMode>,
  ) {
    super();
    const hint = createHint(circuit, modeProperty);
    // It aligns by the node's present size, so it has to run again after the children change as
    // well as after the visible bounds do.
    const place = () => {
      this.centerBottom = visibleBoundsProperty.value.centerBottom.minusXY(0, VERTICAL_MARGIN);
    };

    // The editor on show, owned here; null while nothing is selected.
    let editor: Node | null = null;
    circuit.selectedCircuitElementProperty.link((element) => {
      // An editor listens to its element's value. Without this, each selection would leave another
      // listener behind.
      editor?.dispose();
      editor = element && createEditor(circuit, element);
      this.children = [editor ?? hint];
      // Measured after the new child is in, or it would fit the previous editor. With no editor
      // the area is null, so the hint gets no widened area.
      const area = editor && this.localBounds.dilatedXY(SIDE_TOLERANCE, VERTICAL_MARGIN);
      this.mutate({ mouseArea: area, touchArea: area });
      place();
    });
    // Lazy, because the selection link above has already placed the node once.
    visibleBoundsProperty.lazyLink(place);
  }
}

/** It shows once there is something to edit and the finger that brought it has let go. */
function createHint(circuit: Circuit, modeProperty: ReadOnlyProperty<InteractionMode>): Text {
  const hint = new Text(tapCircuitElementToEditString, { font: new QorvFont(24), maxWidth: 300 });
  // Being in the circuit is not enough: a fixed element that is not interactive at the moment does
  // not bring up the hint.
  const isEditable = (element: CircuitElement) =>
    element instanceof FixedCircuitElement && element.interactiveProperty.value;
  const update = () => hint.setVisible(circuit.circuitElements.getArray().some(isEditable));
  // CircuitLayerNode emits this at the end of a drag. Listening for added elements instead would
  // show the hint while a new one is still under the finger.
  circuit.vertexDroppedEmitter.addListener(update);
  circuit.vertices.addItemRemovedListener(update);
  circuit.circuitElements.addItemRemovedListener(update);
  // Linking also runs the update now, which sets the first visibility.
  modeProperty.link(update);
  return hint;
}

function createEditor(circuit: Circuit, element: CircuitElement): Node {
  if (element instanceof Battery) {
    // Only the name of the placeholder is replaced: a pattern such as "{{voltage}} V" becomes "{0}
    // V", the form that CircuitElementEditNode expects.
    const pattern = StringUtils.fillIn(voltageVoltsValuePatternString, { voltage: '{0}' });
    return new CircuitElementEditNode(voltageString, pattern, element.voltageProperty, circuit, element);
  }
  // A resistor or bulb whose resistance is fixed fails the second test and falls through to the
  // plain trash button.
  if ((element instanceof Resistor || element instanceof LightBulb) && element.isResistanceEditable()) {
    const pattern = StringUtils.fillIn(resistanceOhmsValuePatternString, { resistance: '{0}' });
    return new CircuitElementEditNode(resistanceString, pattern, element.resistanceProperty, circuit, element);
  }
  return element instanceof Switch ? new SwitchReadoutNode(circuit, element) : new TrashButton(circuit, element);
}

zappelCommon.register('CircuitElementEditContainerNode', CircuitElementEditContainerNode);
export default CircuitElementEditContainerNode;
