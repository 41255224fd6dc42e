// What the views of all screens share: the stage, the layer of the rays, and the toolbox at the lower left.
import type Vector2 from '#mox/Vector2';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import Toolbox, { type SingleItem, type ToolboxItem } from '#sims/common/Toolbox';
import type LumbrelModel from '#sims/lumbrel/model/LumbrelModel';
import RaysNode from '#sims/lumbrel/view/RaysNode';
import Stage from '#sims/lumbrel/view/Stage';
import ToolIconListener from '#sims/lumbrel/view/ToolIconListener';
import type CustomPaintedNode from '#vellar/nodes/CustomPaintedNode';
import Node from '#vellar/nodes/Node';

export interface Tool {
  node: Node;
  item: SingleItem;
}

// Wide enough for three buttons, of which one says "Diamond".
const PANEL_WIDTH = 282;

class LumbrelView<Model extends LumbrelModel> extends SimScreenView {
  static readonly PANEL_WIDTH = PANEL_WIDTH;
  static readonly ROW_WIDTH = PANEL_WIDTH - 2 * palette.panelPadding;

  protected readonly lumbrelModel: Model;
  protected readonly stage: Stage;
  /** For the screen to put into its play area, over the ground. */
  protected readonly lightLayer = new Node({ pickable: false });
  protected readonly rayLayer = new Node();

  /** `origin` is where the model's origin is in the layout, and `scale` how much it is enlarged. */
  constructor(model: Model, origin: Vector2, summary: string, scale = 1) {
    super(model, { summary });
    this.lumbrelModel = model;
    this.stage = new Stage(origin, scale, this.visibleBoundsProperty);
  }

  addLightNodes(): void {
    this.rayLayer.addChild(this.fillWindow(new RaysNode(this.lumbrelModel.raysProperty, this.stage.transform)));
    this.lightLayer.addChild(this.rayLayer);
  }

  /** Light is drawn to the edges of the window. */
  protected fillWindow(node: CustomPaintedNode): Node {
    this.visibleBoundsProperty.link((bounds) => node.setCanvasBounds(bounds));
    return node;
  }

  /** `landingPoints` are where the keyboard puts the tools, in their order. */
  protected addToolbox(items: readonly SingleItem[], landingPoints: readonly Vector2[]): void {
    const stock = items.map(
      (item): ToolboxItem => ({
        ...item,
        createPointerListener: (takeOut) => new ToolIconListener(item.parts, takeOut),
      }),
    );
    const landingPoint = (item: ToolboxItem) => landingPoints[stock.indexOf(item)];
    this.addPanels(
      'leftBottom',
      new Toolbox(stock, { look: palette.dark, captions: true, cellWidth: 96, cellHeight: 76, landingPoint }),
    );
  }
}

export default LumbrelView;
