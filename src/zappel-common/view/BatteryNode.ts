// The view of a battery. Its plus, the long plate of the symbol, is at its end.
import batteryImage from 'image!ZAPPEL_COMMON/battery.png';
import highVoltageImage from 'image!ZAPPEL_COMMON/high-voltage-battery.png';
import type Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Image from '#vellar/nodes/Image';
import type Node from '#vellar/nodes/Node';
import type Battery from '#zappel-common/model/Battery';
import type BatteryType from '#zappel-common/model/BatteryType';
import type CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import FixedCircuitElementNode, {
  type FixedCircuitElementNodeOptions,
} from '#zappel-common/view/FixedCircuitElementNode';
import once from '#zappel-common/view/once';
import toSymbol from '#zappel-common/view/toSymbol';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Typed as a full record, so a new battery type without a picture doesn't compile.
 */
const PICTURES: Record<BatteryType, HTMLImageElement> = { NORMAL: batteryImage, HIGH_VOLTAGE: highVoltageImage };

// A lead and the short plate, then the long plate and a lead.
const SYMBOL = 'M0 0H77.5 M77.5 25V-25 M110.5 52V-52 M110.5 0H188';
/**
 * The x at which the path above ends. If the path changes, this must follow, or the symbol's leads
 * would miss the battery's length.
 */
const SYMBOL_WIDTH = 188;

/**
 * The scaling is the same in both directions, so the plates shrink or grow along with the leads.
 */
const getSymbol = once(() =>
  toSymbol(new Shape(SYMBOL).transformed(Matrix3.scaling(ZAPKCConstants.BATTERY_LENGTH / SYMBOL_WIDTH))),
);
/**
 * One for each battery type, so that either picture is among the sprites whichever battery is
 * shown.
 */
const getSprites = once(() => Object.values(PICTURES).map((picture) => new Image(picture)));

/**
 * Supplies the two looks of a battery, picture and symbol, and leaves the rest to the base class.
 */
class BatteryNode extends FixedCircuitElementNode<Battery> {
  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    battery: Battery,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: FixedCircuitElementNodeOptions,
  ) {
    const picture = new Image(PICTURES[battery.batteryType]);
    // The width is fitted to the gap between the vertices: a picture 300 wide over a gap of 100 is
    // scaled by a third. Its middle then lies at y = 0, the line on which the symbol's leads run.
    picture.mutate({ scale: battery.distanceBetweenVertices / picture.width, centerY: 0 });
    super(screenView, layer, battery, viewTypeProperty, picture, getSymbol(), fennick, options);
    // The picture is made anew for each node, which therefore has to dispose of it. It can be
    // handed over only now, as `this` doesn't exist before `super` returns.
    this.disposeActions.own(picture);
  }

  static override get webglSpriteNodes(): readonly Node[] {
    return getSprites();
  }
}

zappelCommon.register('BatteryNode', BatteryNode);
export default BatteryNode;
