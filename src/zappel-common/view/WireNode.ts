// The view of a wire: a copper strip with round ends, or a black line. Either is one shared picture, stretched from
// vertex to vertex.
import type Fennick from '#fennick/Fennick';
import Bounds2 from '#mox/Bounds2';
import Matrix3 from '#mox/Matrix3';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import LinearGradient from '#vellar/util/LinearGradient';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type Wire from '#zappel-common/model/Wire';
import CircuitElementNode from '#zappel-common/view/CircuitElementNode';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import highlightStyle from '#zappel-common/view/highlightStyle';
import once from '#zappel-common/view/once';
import showOnly from '#zappel-common/view/showOnly';
import toSprite from '#zappel-common/view/toSprite';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

const PICTURE_LENGTH = 100;
const RADIUS = 8;
const TOUCH_RADIUS = 11.5;
const HIGHLIGHT_RADIUS = 13;

// A picture that is stretched to nothing would have no inverse transform.
const SHORTEST = 1e-8;

const COPPER_STOPS = [
  [0, '#993f35'],
  [0.2, '#cd7767'],
  [0.3, '#f6bda0'],
  [1, '#3c0c08'],
] as const;

// A wire that points against this direction is drawn mirrored, so that the light always comes from the same side. It
// is slanted, so that wires which are nearly upright do not flicker between the two.
const FORWARD = new Vector2(0.916, 0.4);

const scratchMatrix = new Matrix3();
const scratchStretch = new Matrix3();

const getPictures = once(() => ({
  copper: drawCopper(-RADIUS),
  mirroredCopper: drawCopper(RADIUS),
  schematicLine: toSprite(
    new Line(0, 0, PICTURE_LENGTH, 0, { stroke: 'black', lineWidth: ZAPKCConstants.SCHEMATIC_LINE_WIDTH }),
    around(RADIUS),
  ),
}));

class WireNode extends CircuitElementNode<Wire> {
  readonly wire: Wire;
  readonly viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>;
  readonly circuitLayerNode: CircuitLayerNode | null;

  readonly lineNode = this.disposeActions.own(new Node());
  /** It is stretched along the wire, and its touch area with it. */
  readonly lineNodeParent = new Node({ children: [this.lineNode], cursor: 'pointer', touchArea: around(TOUCH_RADIUS) });
  readonly startCapParent = this.disposeActions.own(new Node());
  readonly endCapParent = this.disposeActions.own(new Node());
  /** In the layer's `highlightLayer` while the wire is selected. */
  readonly highlightNode = this.disposeActions.own(new Path(null, highlightStyle));

  /** Without a screen view it cannot be dragged. Without a layer to step it, it redraws at every change. */
  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    wire: Wire,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
  ) {
    super(layer?.circuit ?? null, wire, { fennick });
    this.wire = wire;
    this.viewTypeProperty = viewTypeProperty;
    this.circuitLayerNode = layer;
    this.children = [this.startCapParent, this.endCapParent, this.lineNodeParent];

    this.disposeActions.link(viewTypeProperty, () => this.markAsDirty());
    this.disposeActions.link(wire.interactiveProperty, (isInteractive) => this.setPickable(isInteractive));
    this.disposeActions.listen(wire.connectedEmitter, () => {
      if (wire.interactiveProperty.value) {
        this.moveToBack();
      }
    });
    if (layer) {
      this.disposeActions.lazyLink(layer.circuit.selectedCircuitElementProperty, (selected, previous) => {
        if (selected === wire || previous === wire) {
          this.markAsDirty();
        }
      });
    }
    if (layer && screenView) {
      const getEnds = () => [wire.startVertexProperty.value, wire.endVertexProperty.value];
      this.addDragHandler(this, getEnds, screenView, layer, fennick);
    }
  }

  static get webglSpriteNodes(): readonly Node[] {
    const { schematicLine, copper, mirroredCopper } = getPictures();
    return [schematicLine, copper.strip, mirroredCopper.strip, copper.cap];
  }

  override markAsDirty(): void {
    super.markAsDirty();
    if (!this.circuitLayerNode) {
      this.step();
    }
  }

  updateRender(): void {
    const start = this.wire.startPositionProperty.value;
    const end = this.wire.endPositionProperty.value;
    const length = Math.max(start.distance(end), SHORTEST);
    const angle = this.wire.getAngle();
    this.showPictures(end.dot(FORWARD) < start.dot(FORWARD));

    this.endCapParent.setMatrix(scratchMatrix.setToTranslationRotationPoint(end, angle));
    this.startCapParent.setMatrix(scratchMatrix.setToTranslationRotationPoint(start, angle));
    this.lineNodeParent.setMatrix(scratchMatrix.multiplyMatrix(scratchStretch.setToScale(length / PICTURE_LENGTH, 1)));
    this.updateHighlight(length);
  }

  private showPictures(isMirrored: boolean): void {
    const { copper, mirroredCopper, schematicLine } = getPictures();
    const { strip, cap } = isMirrored ? mirroredCopper : copper;
    const isLifelike = this.viewTypeProperty.value === CircuitElementViewType.LIFELIKE;
    showOnly(this.lineNode, isLifelike ? strip : schematicLine);
    showOnly(this.startCapParent.setVisible(isLifelike), cap);
    showOnly(this.endCapParent.setVisible(isLifelike), cap);
  }

  private updateHighlight(length: number): void {
    const layer = this.circuitLayerNode;
    if (!layer) {
      return;
    }
    const isSelected = layer.circuit.selectedCircuitElementProperty.value === this.wire;
    ZAPKCUtil.setInSceneGraph(isSelected, layer.highlightLayer, this.highlightNode);
    if (isSelected) {
      const radius = HIGHLIGHT_RADIUS;
      this.highlightNode.setShape(Shape.roundRect(-radius, -radius, length + 2 * radius, 2 * radius, radius, radius));
      this.highlightNode.setMatrix(this.startCapParent.getMatrix());
    }
  }
}

/** The box that reaches so far to both sides of the picture's axis. */
function around(distance: number): Bounds2 {
  return new Bounds2(0, -distance, PICTURE_LENGTH, distance);
}

/** The bright band lies near the edge at that y. */
function drawCopper(brightEdge: number): { strip: Node; cap: Node } {
  const gradient = new LinearGradient(0, brightEdge, 0, -brightEdge);
  for (const [ratio, color] of COPPER_STOPS) {
    gradient.addColorStop(ratio, color);
  }
  return {
    strip: toSprite(new Line(0, 0, PICTURE_LENGTH, 0, { stroke: gradient, lineWidth: 2 * RADIUS }), around(RADIUS + 2)),
    cap: toSprite(new Circle(RADIUS, { fill: gradient })),
  };
}

zappelCommon.register('WireNode', WireNode);
export default WireNode;
