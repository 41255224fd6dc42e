// An accordion box in the look of the circuit kit. It starts collapsed.
import type Fennick from '#fennick/Fennick';
import BooleanProperty from '#pulvo/BooleanProperty';
import AccordionBox from '#trell/AccordionBox';
import HBox from '#vellar/nodes/HBox';
import HStrut from '#vellar/nodes/HStrut';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

class ZAPKCAccordionBox extends AccordionBox {
  constructor(content: Node, title: string, fennick: Fennick) {
    const titleText = new Text(title, { font: new QorvFont(ZAPKCConstants.FONT_SIZE), maxWidth: 175 });
    super(content, {
      titleNode: new HBox({ children: [new HStrut(10), titleText] }),
      accessibleAccordionTitle: title,
      expandedProperty: new BooleanProperty(false),
      fill: ZAPKCConstants.PANEL_COLOR,
      lineWidth: ZAPKCConstants.PANEL_LINE_WIDTH,
      cornerRadius: ZAPKCConstants.CORNER_RADIUS,
      minWidth: ZAPKCConstants.RIGHT_SIDE_PANEL_MIN_WIDTH,
      // The content shares its width with panels that may be made later.
      resize: true,
      titleXMargin: 10,
      titleYMargin: 4,
      titleXSpacing: 14,
      buttonXMargin: 8,
      buttonYMargin: 8,
      contentYSpacing: 0,
      fennick,
    });

    // Collapsed, it takes only the room of its title bar, so that what stands below it moves up.
    const fit = () => this.setLocalBounds(this.expandedProperty.value ? null : this.collapsedBox.bounds.copy());
    this.expandedProperty.link(fit);
    this.collapsedBox.on('bounds', fit);
  }
}

zappelCommon.register('ZAPKCAccordionBox', ZAPKCAccordionBox);
export default ZAPKCAccordionBox;
