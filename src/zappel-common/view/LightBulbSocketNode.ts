// A bulb's socket once more, in a layer above the charges: so they pass under it, and are seen only in the glass.
import type Fennick from '#fennick/Fennick';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Rectangle from '#vellar/nodes/Rectangle';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type LightBulb from '#zappel-common/model/LightBulb';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import CustomLightBulbNode from '#zappel-common/view/CustomLightBulbNode';
import FixedCircuitElementNode, {
  type FixedCircuitElementNodeOptions,
} from '#zappel-common/view/FixedCircuitElementNode';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Both views of the base class are filled, but just the lifelike one paints anything, so in a
 * diagram this node adds nothing to the picture.
 */
class LightBulbSocketNode extends FixedCircuitElementNode<LightBulb> {
  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    bulb: LightBulb,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: FixedCircuitElementNodeOptions,
  ) {
    // The resistance flag is read from the bulb once, here, so the socket keeps the shape it was
    // built with.
    const socket = new CustomLightBulbNode(new Property(0), { baseOnly: true, highResistance: bulb.highResistance });
    // A rectangle with neither fill nor stroke paints nothing; it fills the place of the schematic
    // view.
    const nothing = new Rectangle(0, 0, 10, 10);
    // The flag comes after the spread options, so a caller cannot turn picking on, and presses go
    // to what lies beneath.
    super(screenView, layer, bulb, viewTypeProperty, socket, nothing, fennick, { ...options, pickable: false });
    this.disposeActions.own(socket);
  }

  /** Always opaque, like its bulb. */
  override updateOpacityOnInteractiveChange(): void {}

  /**
   * Takes the direction between the vertices off the bulb's own angle: with 1.5 and 0.5 radians
   * the socket is turned by 1, and where both agree by 0.
   */
  protected override getDrawingAngle(): number {
    return this.circuitElement.getAngle() - this.circuitElement.vertexDelta.angle();
  }
}

zappelCommon.register('LightBulbSocketNode', LightBulbSocketNode);
export default LightBulbSocketNode;
