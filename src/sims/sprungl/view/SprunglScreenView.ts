// What the three screens share: the table with the stand on it, and a reset that reaches the settings and the systems.
import SimScreenView, { type SimScreenViewOptions } from '#sims/common/SimScreenView';
import verticalFade from '#sims/common/verticalFade';
import sprungl from '#sims/sprungl/sprungl';
import StandNode from '#sims/sprungl/view/StandNode';
import type SystemNode from '#sims/sprungl/view/SystemNode';
import type ViewProperties from '#sims/sprungl/view/ViewProperties';

interface SprunglScreenViewOptions extends SimScreenViewOptions {
  /** By default it leaves room for a scene control. */
  standTop?: number;
}

const TABLE_Y = 586;

class SprunglScreenView<Properties extends ViewProperties> extends SimScreenView {
  readonly viewProperties: Properties;

  private readonly systemNodes: SystemNode[] = [];

  constructor(
    model: { reset(): void },
    viewProperties: Properties,
    { standTop = 78, ...options }: SprunglScreenViewOptions,
  ) {
    super(model, options);
    this.viewProperties = viewProperties;
    // The arm sweeps the whole stand: a layer that followed its bounds would be resized in every frame of a drag.
    this.playArea.preventFit = true;
    const wood = verticalFade(TABLE_Y, TABLE_Y + 60, '#e2b980', '#f1d3a4');
    this.addBackground(wood, { top: TABLE_Y });
    this.playArea.addChild(new StandNode(standTop));
  }

  protected addSystems(...nodes: SystemNode[]): void {
    for (const node of nodes) {
      this.systemNodes.push(node);
      this.playArea.addChild(node);
    }
  }

  protected override resetView(): void {
    this.viewProperties.reset();
    for (const node of this.systemNodes) {
      node.reset();
    }
  }
}

sprungl.register('SprunglScreenView', SprunglScreenView);
export default SprunglScreenView;
