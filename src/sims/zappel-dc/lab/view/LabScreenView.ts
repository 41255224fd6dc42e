// The view of the lab screen: the kit's, with everything in its toolboxes.
import hintString from 'string!ZAPPEL_DC/hint';
import summaryString from 'string!ZAPPEL_DC/summary';
import Property from '#pulvo/Property';
import Hint from '#sims/common/Hint';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import type LabScreenModel from '#sims/zappel-dc/lab/model/LabScreenModel';
import addTable from '#sims/zappel-dc/lab/view/addTable';
import zappelDc from '#sims/zappel-dc/zappelDc';
import Node from '#vellar/nodes/Node';
import CircuitElementToolFactory from '#zappel-common/view/CircuitElementToolFactory';
import ZAPKCScreenView, { type ZAPKCScreenViewOptions } from '#zappel-common/view/ZAPKCScreenView';

class LabScreenView extends ZAPKCScreenView implements HasHelpTopics {
  readonly helpTopics = ['deleting'] as const;

  constructor(model: LabScreenModel, options?: ZAPKCScreenViewOptions) {
    // The last argument uses `this` before `super` has run. That works only because it is an arrow
    // function that is called later; a call during the construction of the factory would throw.
    const factory = new CircuitElementToolFactory(
      model.circuit,
      model.showLabelsProperty,
      model.viewTypeProperty,
      (point) => this.circuitLayerNode.globalToLocalPoint(point),
    );
    const items = createItems(factory);
    // The caller's options come last and so win over the two defaults.
    super(model, items, { showResetAllButton: true, showSeriesAmmeters: true, ...options });
    this.screenSummaryNode!.addChild(new Node({ tagName: 'p', innerContent: summaryString }));
    addTable(this);
    // Index 1 is the battery, right after the wire. A change in the order of `createItems` moves
    // the hint to another item.
    this.addHint(items[1]);
  }

  /** At an item on the toolbox's first page, while that shows and the table is empty. */
  private addHint(item: Node): void {
    const { carousel } = this.circuitElementToolbox;
    // The item's first child gives the height, so the item must have one. Its centre goes through
    // global coordinates into those of the carousel, where the hint will be a child.
    const { y } = carousel.globalToLocalPoint(item.children[0].globalBounds.center);
    const hint = new Hint(hintString, { side: 'right', textWidth: 160, x: carousel.localBounds.maxX + 4, y });
    const { lengthProperty } = this.model.circuit.circuitElements;
    Property.multilink([carousel.pageNumberProperty, lengthProperty], (page, elementCount) => {
      // Detaching first keeps the hint from being added twice when the listener runs again while
      // both conditions still hold.
      hint.detach();
      if (page === 0 && elementCount === 0) {
        carousel.addChild(hint);
      }
    });
  }
}

/** Each with the most that a circuit may hold of it. Every page begins with the wire, which is one item in four places. */
function createItems(factory: CircuitElementToolFactory): Node[] {
  // The limit of 25 is for all four places together, since they show this same node.
  const wire = factory.createWireToolNode(25);
  // A new parent around the shared wire makes a separate item for the list, without a second tool.
  const wireAgain = () => new Node({ children: [wire] });
  // The groups have 5, 5, 5 and 3 items, so the wire stands at indices 0, 5, 10 and 15. An item
  // added to one of the first three groups would push the later wires off the start of their
  // pages.
  return [
    wire,
    factory.createRightBatteryToolNode(10),
    factory.createLightBulbToolNode(10),
    factory.createResistorToolNode(10),
    factory.createSwitchToolNode(5),

    wireAgain(),
    factory.createHighVoltageBatteryToolNode(4),
    factory.createHighResistanceBulbToolNode(4),
    factory.createHighResistanceResistorToolNode(4),
    factory.createDollarBillToolNode(1),

    wireAgain(),
    factory.createPaperClipToolNode(1),
    factory.createCoinToolNode(1),
    factory.createEraserToolNode(1),
    factory.createPencilToolNode(1),

    wireAgain(),
    factory.createHandToolNode(1),
    factory.createDogToolNode(1),
  ];
}

zappelDc.register('LabScreenView', LabScreenView);
export default LabScreenView;
