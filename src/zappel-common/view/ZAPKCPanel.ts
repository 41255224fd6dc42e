// A panel in the look of the circuit kit.
import type Fennick from '#fennick/Fennick';
import Panel, { type PanelOptions } from '#trell/Panel';
import type Node from '#vellar/nodes/Node';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Supplies the kit's fill, border, corners and margins of 15 as defaults. The caller's options are
 * spread last, so each of them wins, even a key that is present with the value undefined.
 */
class ZAPKCPanel extends Panel {
  constructor(content: Node, fennick: Fennick, options?: PanelOptions) {
    super(content, {
      fill: ZAPKCConstants.PANEL_COLOR,
      lineWidth: ZAPKCConstants.PANEL_LINE_WIDTH,
      cornerRadius: ZAPKCConstants.CORNER_RADIUS,
      xMargin: 15,
      yMargin: 15,
      fennick,
      ...options,
    });
  }
}

zappelCommon.register('ZAPKCPanel', ZAPKCPanel);
export default ZAPKCPanel;
