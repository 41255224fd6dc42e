// The editor of a switch: it tells whether that is open or closed, and can remove it.
import theSwitchIsClosedString from 'string!ZAPPEL_COMMON/theSwitchIsClosed';
import theSwitchIsOpenString from 'string!ZAPPEL_COMMON/theSwitchIsOpen';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import type Circuit from '#zappel-common/model/Circuit';
import type Switch from '#zappel-common/model/Switch';
import TrashButton from '#zappel-common/view/TrashButton';
import zappelCommon from '#zappel-common/zappelCommon';

class SwitchReadoutNode extends Node {
  constructor(circuit: Circuit, circuitSwitch: Switch) {
    super();
    // Both texts keep the same place, and just one of them is visible at a time.
    const [closedText, openText] = [theSwitchIsClosedString, theSwitchIsOpenString].map(
      (text) => new Text(text, { font: new QorvFont(24), maxWidth: 300 }),
    );
    const trashButton = this.cleanup.own(new TrashButton(circuit, circuitSwitch));
    // Measured from the wider text, so that the button stays put when the switch toggles: right
    // edges at 180 and 165 put its left at 190 in both states.
    trashButton.mutate({ left: Math.max(closedText.right, openText.right) + 10, centerY: closedText.centerY });
    this.children = [closedText, openText, trashButton];

    // link also calls the listener at once, which hides the wrong text before the first toggle.
    this.cleanup.link(circuitSwitch.closedProperty, (isClosed) => {
      closedText.visible = isClosed;
      openText.visible = !isClosed;
    });
  }
}

zappelCommon.register('SwitchReadoutNode', SwitchReadoutNode);
export default SwitchReadoutNode;
