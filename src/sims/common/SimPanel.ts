// The soft, rounded ground of a group of controls or a chart. `ControlPanel` is one that also makes its content.
import palette, { type Look } from '#sims/common/palette';
import Panel, { type PanelOptions } from '#trell/Panel';
import type Node from '#vellar/nodes/Node';

export interface SimPanelOptions extends PanelOptions {
  look?: Look;
}

class SimPanel extends Panel {
  constructor(content: Node, { look = palette.light, ...options }: SimPanelOptions = {}) {
    super(content, {
      fill: look.panel,
      stroke: look.border,
      cornerRadius: palette.cornerRadius,
      xMargin: palette.panelPadding,
      yMargin: 6,
      // A press that misses a control must not grab what lies behind the panel.
      backgroundPickable: true,
      ...options,
    });
  }
}

export default SimPanel;
