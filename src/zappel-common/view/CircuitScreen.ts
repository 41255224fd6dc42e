// What the circuit layer and its nodes need of the screen view that shows them.
import type Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Node from '#vellar/nodes/Node';
import type ZappelModel from '#zappel-common/model/ZappelModel';
import type CircuitElementNode from '#zappel-common/view/CircuitElementNode';

/** The first three are read when the layer is made, the others only once the user acts. */
export interface CircuitScreen {
  readonly model: ZappelModel;
  /** In the frame of the layer's parent. */
  readonly visibleBoundsProperty: ReadOnlyProperty<Bounds2>;
  /** Behind all controls, and placed like the layer. It takes the rays of the bulbs. */
  readonly circuitLayerNodeBackLayer: Node;

  /** A press in here keeps an element selected. */
  readonly circuitElementEditContainerNode: Node;
  canNodeDropInToolbox(node: CircuitElementNode): boolean;
}
