// The soft, rounded ground of a group of controls or a chart. `ControlPanel` is one that also makes its content.
import palette, { type Look } from '#sims/common/palette';
import Panel, { type PanelOptions } from '#trell/Panel';
import type Node from '#vellar/nodes/Node';

export interface SimPanelOptions extends PanelOptions {
  look?: Look;
}

class SimPanel extends Panel {
  private readonly content: Node;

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
    this.content = content;
  }

  /** A lower panel becomes so high, with its content in the middle. From then on it keeps its size. */
  stretchTo(height: number): this {
    const { content } = this;
    const room = height - this.height;
    if (room > 0) {
      content.localBounds = content.localBounds.dilatedY(room / 2);
    }
    return this;
  }
}

export default SimPanel;
