// Removes an element from its circuit, unless another finger is dragging it.
import removeString from 'string!ZAPPEL_COMMON/remove';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

class TrashButton extends RoundPushButton {
  constructor(circuit: Circuit, element: CircuitElement) {
    super({
      content: new FontAwesomeNode('trash', { scale: ZAPKCConstants.FONT_AWESOME_ICON_SCALE }),
      baseColor: QorvColorScheme.BUTTON_YELLOW,
      minXMargin: 10,
      minYMargin: 10,
      innerContent: removeString,
      // The end vertices are read when the button fires, since the element's properties may hold
      // others than at construction. VertexDragHandler keeps isDragged set from press to release
      // on all that moves along, so one marked end is enough to refuse. A refused press is dropped
      // and not made up for when the drag ends.
      listener: () => {
        if (!element.startVertexProperty.value.isDragged && !element.endVertexProperty.value.isDragged) {
          circuit.circuitElements.remove(element);
        }
      },
    });
  }
}

zappelCommon.register('TrashButton', TrashButton);
export default TrashButton;
