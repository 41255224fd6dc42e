// The base of every screen's view: its layers, the reset button in its corner, and the order in which a screen reader
// and Tab meet things: summary, play area, controls, reset.
import controlsString from 'string!COMMON/controls';
import playAreaString from 'string!COMMON/playArea';
import ScreenView, { type ScreenViewOptions } from '#garrow/ScreenView';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import ToolLayer from '#sims/common/drag/ToolLayer';
import palette from '#sims/common/palette';
import SimPanel from '#sims/common/SimPanel';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';
import ResetAllButton from '#vellar-qorv/buttons/ResetAllButton';

export interface SimScreenViewOptions extends Omit<ScreenViewOptions, 'children' | 'addScreenSummaryNode'> {
  /** For screen readers: what is on the screen and what can be done there, in two or three sentences. */
  summary: string;
}

export type Corner = 'leftTop' | 'rightTop' | 'leftBottom' | 'rightBottom';

class SimScreenView extends ScreenView {
  /** The phenomenon. */
  readonly playArea = new Node({ tagName: 'section', labelTagName: 'h2', labelContent: playAreaString });
  /** Panels and buttons, in front of it. */
  readonly controlArea = new Node({ tagName: 'section', labelTagName: 'h2', labelContent: controlsString });
  /** What is dragged over the panels, such as a tool out of its toolbox. It is read with the play area. */
  readonly toolLayer = new ToolLayer(this);
  readonly resetButton: ResetAllButton;

  /** 1 on the usual layout. On a smaller one, what keeps controls at their usual size on the glass. */
  readonly controlScale: number = 1;

  // A screen fills the window anyway. Fitting its layer would take the bounds of all that moves, in every frame.
  private readonly backgroundLayer = new Node({ pickable: false, preventFit: true });

  private readonly invitations: Node[] = [];

  constructor(model: { reset(): void }, { summary, ...options }: SimScreenViewOptions) {
    super({ ...options, addScreenSummaryNode: true });
    this.controlScale = this.layoutBounds.height / ScreenView.DEFAULT_LAYOUT_BOUNDS.height;
    this.screenSummaryNode!.addChild(new Node({ tagName: 'p', innerContent: summary }));

    this.resetButton = new ResetAllButton({
      listener: () => {
        // A drag that went on would move its thing away again.
        this.interruptSubtreeInput();
        model.reset();
        for (const invitation of this.invitations) {
          invitation.visible = true;
        }
        this.resetView();
      },
      scale: this.controlScale,
      rightBottom: this.layoutBounds.eroded(this.margin).rightBottom,
    });

    for (const layer of [this.backgroundLayer, this.playArea, this.controlArea, this.resetButton, this.toolLayer]) {
      this.addChild(layer);
    }
    this.playArea.accessibleOrder = [null, this.toolLayer];
  }

  /**
   * Adds panels to the control area, at the margins of a corner: in a column at the top, in a row at the bottom, where
   * they are equally high and leave room for the reset button. They are placed once, in the order in which they are read.
   */
  addPanels(corner: Corner, ...panels: Node[]): void {
    const { margin } = this;
    const isRow = corner.endsWith('Bottom');
    if (isRow) {
      const framed = panels.filter((panel) => panel instanceof SimPanel);
      const height = Math.max(...framed.map((panel) => panel.height));
      for (const panel of framed) {
        panel.stretchTo(height);
      }
    }
    const scale = isRow ? Math.min(this.controlScale, this.scaleToFitRow(panels)) : this.controlScale;
    for (const panel of panels) {
      panel.scale(scale);
      this.controlArea.addChild(panel);
    }

    let point = this.layoutBounds.eroded(margin)[corner];
    if (corner === 'rightBottom') {
      const rowWidth = panels.reduce((sum, { width }) => sum + width + margin, 0);
      point = new Vector2(this.resetButton.left - rowWidth, point.y);
    }
    for (const panel of panels) {
      panel[isRow ? 'leftBottom' : corner] = point;
      point = isRow ? point.plusXY(panel.width + margin, 0) : point.plusXY(0, panel.height + margin);
    }
  }

  /** A band of sky, ground or water behind everything, from edge to edge of the window. Later ones lie on top. */
  addBackground(fill: PaintValue, { top = -Infinity, bottom = Infinity } = {}): Rectangle {
    const band = new Rectangle({ fill });
    this.visibleBoundsProperty.link(({ minX, minY, maxY, width }) => {
      const y = Math.max(top, minY);
      band.setRect(minX, y, width, Math.max(0, Math.min(bottom, maxY) - y));
    });
    this.backgroundLayer.addChild(band);
    return band;
  }

  /** Shows what invites to a first step, such as a `Hint`, until one of these changes, and again after a reset. */
  protected invite(invitation: Node, ...properties: ReadOnlyProperty<unknown>[]): void {
    this.invitations.push(invitation);
    for (const property of properties) {
      property.lazyLink(() => invitation.setVisible(false));
    }
  }

  /** A view that has state of its own puts it back here. The model is reset already. */
  protected resetView(): void {}

  /** Longer texts than the English ones can make a row wider than the screen. */
  private scaleToFitRow(panels: Node[]): number {
    const room = this.resetButton.left - this.layoutBounds.minX - (panels.length + 1) * this.margin;
    return room / panels.reduce((sum, { width }) => sum + width, 0);
  }

  private get margin(): number {
    return palette.margin * this.controlScale;
  }
}

export default SimScreenView;
