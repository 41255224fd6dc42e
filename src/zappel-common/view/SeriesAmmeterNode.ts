// The view of an ammeter that is built into the circuit. It looks the same in both views. Its readout stands in a
// layer above the charges, which would otherwise run across the digits.
import currentString from 'string!ZAPPEL_COMMON/current';
import questionMarkString from 'string!ZAPPEL_COMMON/questionMark';
import type Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Panel from '#trell/Panel';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type SeriesAmmeter from '#zappel-common/model/SeriesAmmeter';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import FixedCircuitElementNode, {
  type FixedCircuitElementNodeOptions,
} from '#zappel-common/view/FixedCircuitElementNode';
import once from '#zappel-common/view/once';
import toSprite from '#zappel-common/view/toSprite';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import ZAPKCUtil from '#zappel-common/ZAPKCUtil';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * The body runs from 0 to this along the horizontal axis, and the panel with the readout is
 * centered on half of it.
 */
const LENGTH = ZAPKCConstants.SERIES_AMMETER_LENGTH;
const HEIGHT = 40;
const BAND_HEIGHT = 20;
const CORNER_RADIUS = 4;
const ORANGE = '#f39033';

// Longer readouts are scaled down to the width of this one.
const WIDEST_READOUT = '99.99 A';

/**
 * Drawn once and shared by the ammeters. Everything is centered on the height 0, the line between
 * the vertices: the casing reaches from -20 to 20, the band from -10 to 10. The outline comes
 * last, so that the band does not cover it.
 */
const getBody = once(() => {
  const casing = { cornerRadius: CORNER_RADIUS };
  const children = [
    new Rectangle(0, -HEIGHT / 2, LENGTH, HEIGHT, { ...casing, fill: ORANGE }),
    new Rectangle(0, -BAND_HEIGHT / 2, LENGTH, BAND_HEIGHT, { fill: '#bcbdbf' }),
    new Rectangle(0, -HEIGHT / 2, LENGTH, HEIGHT, { ...casing, stroke: '#231f20', lineWidth: 2.4 }),
  ];
  return toSprite(new Node({ children }));
});

class SeriesAmmeterNode extends FixedCircuitElementNode<SeriesAmmeter> {
  /**
   * It starts with the widest readout so that the constructor can measure it; the real reading
   * replaces it later.
   */
  readonly readoutText = new Text(WIDEST_READOUT, { font: new QorvFont(15) });
  /** Holds the readout's panel, in the frame of the body. */
  readonly frontPanelContainer = this.disposeActions.own(new Node());

  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    ammeter: SeriesAmmeter,
    fennick: Fennick,
    options?: FixedCircuitElementNodeOptions,
  ) {
    // Each ammeter wraps the shared sprite in a node of its own, because an icon adds its readout
    // to this node, and a child of the sprite itself would turn up in the others.
    const body = new Node({ children: [getBody()] });
    // The same body serves as both views, and the view type is a fixed one of its own, so a change
    // of view does not touch this node.
    super(screenView, layer, ammeter, new Property(CircuitElementViewType.LIFELIKE), body, body, fennick, options);
    this.disposeActions.own(body);

    const { readoutText, frontPanelContainer } = this;
    // Taken while the text is still the widest readout; the box and the limit on the text's width
    // both depend on it.
    const { width, height } = readoutText;
    const box = new Rectangle(0, 0, width + 6, height + 2, {
      cornerRadius: CORNER_RADIUS,
      fill: 'white',
      stroke: 'black',
      lineWidth: 0.75,
    });
    // Kept from before the text becomes a child, so that it is the middle of the box alone.
    const center = box.center;
    box.addChild(readoutText.setMaxWidth(width));
    // However often the current changes within a frame, the readout is worked out once. The
    // returned function asks for the same update from outside.
    const markDue = this.updateOnceAFrame([ammeter.currentProperty], () => {
      const text = this.getReadout();
      // Many changes of current leave the rounded text as it was, and then neither text nor
      // position is touched.
      if (text !== readoutText.text) {
        readoutText.setText(text).setCenter(center);
      }
    });
    frontPanelContainer.addChild(this.disposeActions.own(createPanel(box)));

    if (layer) {
      // Joining or parting a neighbor can switch between a number and the question mark while the
      // current stays the same, so the current alone is not enough.
      this.disposeActions.listen(layer.circuit.circuitChangedEmitter, markDue);
      layer.seriesAmmeterNodeReadoutPanelLayer.addChild(frontPanelContainer);
    } else {
      // An icon has no layer above it, so the readout goes into the body, raised by 2.
      frontPanelContainer.centerY = -2;
      body.addChild(frontPanelContainer);
    }
  }

  /**
   * The container is not a descendant of the content node but lies in another layer, so it has to
   * copy the position and rotation. The base class must go first, or the panel would take over the
   * old matrix and lag behind the body.
   */
  override updateRender(): void {
    super.updateRender();
    this.frontPanelContainer.setMatrix(this.contentNode.getMatrix());
  }

  /** A current is shown only once both ends are joined to something. */
  private getReadout(): string {
    const { startVertexProperty, endVertexProperty, currentProperty } = this.circuitElement;
    // The ammeter itself accounts for one element at each vertex, so more than one means a
    // neighbor. With counts of 2 and 1 one end is still open, and the question mark is shown; the
    // same holds without a circuit.
    const isJoined = [startVertexProperty, endVertexProperty].every(
      ({ value }) => this.circuit && this.circuit.countCircuitElements(value) > 1,
    );
    return isJoined ? ZAPKCUtil.createCurrentReadout(currentProperty.value) : questionMarkString;
  }
}

/** It keeps its size, whatever the box shows later. */
function createPanel(box: Node): Panel {
  const title = new Text(currentString, { font: new QorvFont(12), maxWidth: 54 });
  // Neither the box of title and reading nor the panel is laid out again, so a shorter reading
  // does not make the panel shrink or shift. It is not pickable, so it does not catch presses
  // meant for the body below.
  return new Panel(new VBox({ children: [title, box], resize: false }), {
    fill: ORANGE,
    stroke: null,
    xMargin: 4,
    yMargin: 0,
    resize: false,
    pickable: false,
    center: new Vector2(LENGTH / 2, 0),
  });
}

zappelCommon.register('SeriesAmmeterNode', SeriesAmmeterNode);
export default SeriesAmmeterNode;
