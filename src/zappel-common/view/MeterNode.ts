// What the views of the voltmeter and the ammeter share: a body and probes that are dragged within the view, and a
// reading that is taken once a frame, if the circuit or a probe has changed. They lie in the circuit's frame.
import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type Event from '#vellar/input/Event';
import Node from '#vellar/nodes/Node';
import MovableDragHandler from '#vellar-qorv/input/MovableDragHandler';
import type Meter from '#zappel-common/model/Meter';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

export interface MeterNodeOptions {
  /** An icon only shows the meter as it is: it is not dragged, measures nothing, and needs no circuit layer. */
  isIcon?: boolean;
  /** In the circuit's frame. */
  visibleBoundsProperty?: ReadOnlyProperty<Bounds2>;
  /** While it is false the readout is blank. */
  showResultsProperty?: ReadOnlyProperty<boolean>;
}

export interface Probe {
  node: Node;
  positionProperty: Property<Vector2>;
}

abstract class MeterNode extends Node {
  readonly meter: Meter;
  readonly circuitLayerNode: CircuitLayerNode | null;
  /** That of the body. An icon has none. */
  dragHandler: MovableDragHandler | null = null;

  private isReadingStale = true;

  constructor(meter: Meter, circuitLayerNode: CircuitLayerNode | null) {
    super({ pickable: true, cursor: 'pointer' });
    this.meter = meter;
    this.circuitLayerNode = circuitLayerNode;
  }

  /** Puts the meter under the pointer, which goes on to drag it with its probes. */
  takeOut(event: Event): void {
    const { meter } = this;
    meter.draggingProbesWithBodyProperty.value = true;
    meter.visibleProperty.value = true;
    meter.bodyPositionProperty.value = this.globalToParentPoint(event.pointer.point!);
    this.dragHandler!.startDrag(event);
  }

  step(): void {
    if (this.isReadingStale && this.meter.visibleProperty.value) {
      this.isReadingStale = false;
      this.takeReading();
    }
  }

  /** Writes what the probes touch into the model. */
  protected abstract takeReading(): void;

  /** The last step of a subclass's constructor, when its parts are in place. */
  protected makeLive(body: Node, probes: Probe[], { isIcon, visibleBoundsProperty }: MeterNodeOptions): void {
    if (isIcon) {
      const area = this.localBounds.copy();
      this.mutate({ touchArea: area, mouseArea: area });
      return;
    }
    this.makeDraggable(body, probes, visibleBoundsProperty);

    const markStale = () => {
      this.isReadingStale = true;
    };
    this.circuitLayerNode!.circuit.circuitChangedEmitter.addListener(markStale);
    this.circuitLayerNode!.viewTypeProperty.lazyLink(markStale);
    for (const { positionProperty } of probes) {
      positionProperty.lazyLink(markStale);
    }
  }

  private makeDraggable(body: Node, probes: Probe[], visibleBoundsProperty?: ReadOnlyProperty<Bounds2>): void {
    const { meter } = this;
    const probeHandlers = probes.map(({ node, positionProperty }) => {
      const handler = new MovableDragHandler(positionProperty);
      node.addInputListener(handler);
      return handler;
    });

    this.dragHandler = new MovableDragHandler(meter.bodyPositionProperty, {
      // A drag that begins on the toolbox's icon must move the body in the circuit's frame too.
      targetNode: this,
      endDrag: () => {
        meter.droppedEmitter.emit(body.globalBounds);
        meter.draggingProbesWithBodyProperty.value = false;
        for (const handler of probeHandlers) {
          handler.constrainToBounds();
        }
      },
    });
    body.addInputListener(this.dragHandler);

    const handlers = [this.dragHandler, ...probeHandlers];
    visibleBoundsProperty?.link((bounds) => {
      for (const handler of handlers) {
        handler.dragBounds = bounds.eroded(ZAPKCConstants.DRAG_BOUNDS_EROSION);
      }
    });
    meter.visibleProperty.link((isVisible) => {
      this.visible = isVisible;
      // Another finger may have put the meter away, or pressed the reset button.
      if (!isVisible) {
        this.interruptSubtreeInput();
      }
    });
  }
}

zappelCommon.register('MeterNode', MeterNode);
export default MeterNode;
