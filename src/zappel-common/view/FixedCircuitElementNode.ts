// The view of an element of fixed length. A subclass brings a lifelike and a schematic drawing, each with the start
// vertex at the origin and the end vertex on the positive x axis. This class shows one of them, lays it between the
// vertices, lets it be dragged, frames it while it is selected and sets it on fire.
import fireImage from 'image!ZAPPEL_COMMON/fire.png';
import type Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Image from '#vellar/nodes/Image';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type FixedCircuitElement from '#zappel-common/model/FixedCircuitElement';
import Resistor from '#zappel-common/model/Resistor';
import CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import FixedCircuitElementHighlightNode from '#zappel-common/view/FixedCircuitElementHighlightNode';
import once from '#zappel-common/view/once';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

export interface FixedCircuitElementNodeOptions extends NodeOptions {
  /** An icon stays in its drawing's own frame, and has no drag, no highlight and no fire. */
  isIcon?: boolean;
  showHighlight?: boolean;
}

// In amperes.
const BURNING_CURRENT = 15;

// The share of the element's length that the fire spans.
const FIRE_SPAN = 0.8;

const scratchMatrix = new Matrix3();

const getSprites = once(() => [new Image(fireImage)]);

class FixedCircuitElementNode<E extends FixedCircuitElement = FixedCircuitElement> extends CircuitElementNode<E> {
  readonly lifelikeNode: Node;
  readonly schematicNode: Node;
  /** Holds one of the two drawings, and carries the element's transform. */
  readonly contentNode = this.disposeActions.own(new Node());
  readonly circuitLayerNode: CircuitLayerNode | null;
  readonly viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>;
  readonly isIcon: boolean;

  /** In the layer's `highlightLayer` while the element is selected. */
  highlightNode: FixedCircuitElementHighlightNode | null = null;
  fireNode: Image | null = null;

  /** Icons have neither screen view nor layer. A node that is made not pickable takes no keys and no drag either. */
  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    circuitElement: E,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    lifelikeNode: Node,
    schematicNode: Node,
    fennick: Fennick,
    { isIcon = false, showHighlight = true, pickable = true, ...options }: FixedCircuitElementNodeOptions = {},
  ) {
    super(layer && pickable && !isIcon ? layer.circuit : null, circuitElement);
    this.lifelikeNode = lifelikeNode;
    this.schematicNode = schematicNode;
    this.circuitLayerNode = layer;
    this.viewTypeProperty = viewTypeProperty;
    this.isIcon = isIcon;
    this.disposeActions.link(viewTypeProperty, (viewType) => this.setViewType(viewType));
    this.mutate({ cursor: 'pointer', children: [this.contentNode], pickable, fennick, ...options });

    if (!this.circuit || !screenView || !layer) {
      return;
    }
    this.addDragHandler(this.contentNode, () => [circuitElement.endVertexProperty.value], screenView, layer, fennick);
    for (const emitter of [circuitElement.connectedEmitter, circuitElement.vertexSelectedEmitter]) {
      this.disposeActions.listen(emitter, () => this.moveFixedCircuitElementNodeToFront());
    }
    if (showHighlight) {
      this.highlightNode = this.disposeActions.own(new FixedCircuitElementHighlightNode(this));
      this.disposeActions.link(this.circuit.selectedCircuitElementProperty, (selected) =>
        this.setSelectedCircuitElement(selected),
      );
    }
    if (circuitElement.isFlammable) {
      this.addFire(screenView.model.isValueDepictionEnabledProperty);
    }
  }

  /** One node for each picture that the class draws. */
  static get webglSpriteNodes(): readonly Node[] {
    return getSprites();
  }

  setViewType(viewType: CircuitElementViewType): void {
    this.contentNode.children = [viewType === CircuitElementViewType.LIFELIKE ? this.lifelikeNode : this.schematicNode];
    if (this.circuitElement.isSizeChangedOnViewChange) {
      this.highlightNode?.recomputeBounds(this);
    }
  }

  setSelectedCircuitElement(selected: CircuitElement | null): void {
    const { highlightNode, circuitLayerNode } = this;
    const isSelected = selected === this.circuitElement;
    if (highlightNode && circuitLayerNode) {
      ZAPKCUtil.setInSceneGraph(isSelected, circuitLayerNode.highlightLayer, highlightNode);
    }
    if (isSelected) {
      this.markAsDirty();
    }
  }

  updateRender(): void {
    const start = this.circuitElement.startPositionProperty.value;
    const length = start.distance(this.circuitElement.endPositionProperty.value);
    if (length === 0) {
      return;
    }
    const matrix = scratchMatrix.setToTranslationRotationPoint(start, this.getDrawingAngle());
    this.contentNode.setMatrix(matrix);
    this.highlightNode?.setMatrix(matrix);
    if (this.fireNode) {
      const scale = (FIRE_SPAN * length) / this.fireNode.imageWidth;
      this.fireNode.setMatrix(matrix);
      this.fireNode.translate(((1 - FIRE_SPAN) / 2) * length, -scale * this.fireNode.imageHeight);
      this.fireNode.scale(scale);
    }
  }

  /** What has no resistance does not heat up, whatever it carries. */
  updateFireVisible(current: number, resistance: number, isValueDepictionEnabled: boolean): void {
    const isHot = Math.abs(current) >= BURNING_CURRENT && resistance >= ZAPKCConstants.MINIMUM_RESISTANCE;
    this.fireNode?.setVisible(isHot && isValueDepictionEnabled);
  }

  moveFixedCircuitElementNodeToFront(): void {
    const element = this.circuitElement;
    if (element.interactiveProperty.value) {
      this.moveToFront();
      element.moveToFrontEmitter.emit();
      element.startVertexProperty.value.relayerEmitter.emit();
      element.endVertexProperty.value.relayerEmitter.emit();
    }
  }

  /** By how much the drawing is turned about the start vertex. */
  protected getDrawingAngle(): number {
    return this.circuitElement.getAngle();
  }

  private addFire(isDepictedProperty: ReadOnlyProperty<boolean>): void {
    this.fireNode = this.disposeActions.own(new Image(fireImage, { imageOpacity: 0.95, pickable: false }));
    this.addChild(this.fireNode);

    // A battery burns even when it is ideal.
    const element = this.circuitElement;
    const resistanceProperty = element instanceof Resistor ? element.resistanceProperty : new Property(1);
    this.updateOnceAFrame([element.currentProperty, resistanceProperty, isDepictedProperty], () =>
      this.updateFireVisible(element.currentProperty.value, resistanceProperty.value, isDepictedProperty.value),
    );
  }
}

zappelCommon.register('FixedCircuitElementNode', FixedCircuitElementNode);
export default FixedCircuitElementNode;
