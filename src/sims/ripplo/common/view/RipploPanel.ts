// The ground of the controls and the readouts.
import ripplo from '#sims/ripplo/ripplo';
import Panel, { type PanelOptions } from '#trell/Panel';
import type Node from '#vellar/nodes/Node';

/**
 * Sets margins and colors that panels share. The caller's options are spread last, so they replace
 * single values and leave the others.
 */
class RipploPanel extends Panel {
  constructor(content: Node, options?: PanelOptions) {
    super(content, { yMargin: 7, xMargin: 10, stroke: 'gray', fill: 'rgb(230,231,232)', cornerRadius: 6, ...options });
  }
}

ripplo.register('RipploPanel', RipploPanel);
export default RipploPanel;
