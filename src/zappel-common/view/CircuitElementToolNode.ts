// One item of a toolbox: an icon over its label. A press makes a new element under the pointer and goes on as that
// element's drag. The item hides while the circuit holds as many of its kind as it may.
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Event from '#vellar/input/Event';
import SimpleDragHandler from '#vellar/input/SimpleDragHandler';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

export interface CircuitElementToolNodeOptions extends Omit<LayoutBoxOptions, 'orientation' | 'children'> {
  /** How far beyond the item a finger or the mouse still takes it. */
  touchAreaExpansionLeft?: number;
  touchAreaExpansionTop?: number;
  touchAreaExpansionRight?: number;
  touchAreaExpansionBottom?: number;
}

/** Makes an element at a point of the circuit, and leaves it to the caller to add it. */
export type ElementCreator = (position: Vector2, event: Event) => CircuitElement;

// A new element appears this far above a finger, which would hide it.
const TOUCH_LIFT = 28;

class CircuitElementToolNode extends VBox {
  constructor(
    labelText: string,
    showLabelsProperty: ReadOnlyProperty<boolean>,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    circuit: Circuit,
    globalToCircuitLayerNodePoint: (point: Vector2) => Vector2,
    iconNode: Node,
    limit: number,
    count: () => number,
    createElement: ElementCreator,
    {
      touchAreaExpansionLeft: left = 10,
      touchAreaExpansionTop: top = 13,
      touchAreaExpansionRight: right = 10,
      touchAreaExpansionBottom: bottom = 3,
      ...options
    }: CircuitElementToolNodeOptions = {},
  ) {
    super({ spacing: 6, cursor: 'pointer', ...options, children: [iconNode] });
    if (labelText !== '') {
      const label = new Text(labelText, { font: new QorvFont(12), maxWidth: ZAPKCConstants.TOOLBOX_ICON_SIZE });
      showLabelsProperty.link((isShown) => label.setVisible(isShown));
      this.addChild(label);
    }

    const takeOut = (event: Event) => {
      const { point, type } = event.pointer;
      const position = globalToCircuitLayerNodePoint(point!).minusXY(0, type === 'touch' ? TOUCH_LIFT : 0);
      const element = createElement(position, event);
      circuit.circuitElements.add(element);
      element.startDragEmitter.emit(event);
    };
    this.addInputListener(SimpleDragHandler.createForwardingListener(takeOut, { allowTouchSnag: true }));

    circuit.circuitElements.lengthProperty.link(() => this.setVisible(count() < limit));
    viewTypeProperty.link(() => {
      const area = this.localBounds.withOffsets(left, top, right, bottom);
      this.mutate({ touchArea: area, mouseArea: area });
    });
  }
}

zappelCommon.register('CircuitElementToolNode', CircuitElementToolNode);
export default CircuitElementToolNode;
