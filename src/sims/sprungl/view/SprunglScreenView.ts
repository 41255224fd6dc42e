// What the three screens share: the bench with the stand on it, and a reset that reaches the settings and the systems.
import addWorkbench from '#sims/common/addWorkbench';
import SimScreenView, { type SimScreenViewOptions } from '#sims/common/SimScreenView';
import sprungl from '#sims/sprungl/sprungl';
import type SystemNode from '#sims/sprungl/view/SystemNode';
import type ViewProperties from '#sims/sprungl/view/ViewProperties';
import type Node from '#vellar/nodes/Node';

interface SprunglScreenViewOptions extends SimScreenViewOptions {
  /** A `StandNode`, or one for each scene. */
  stand: Node;
}

const BENCH = { back: 562, front: 611 };

class SprunglScreenView<Properties extends ViewProperties> extends SimScreenView {
  readonly viewProperties: Properties;

  private readonly systemNodes: SystemNode[] = [];

  constructor(model: { reset(): void }, viewProperties: Properties, { stand, ...options }: SprunglScreenViewOptions) {
    super(model, options);
    this.viewProperties = viewProperties;
    // The arm sweeps the whole stand: a layer that followed its bounds would be resized in every frame of a drag.
    this.playArea.preventFit = true;
    addWorkbench(this, BENCH.back, BENCH.front);
    this.playArea.addChild(stand);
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
