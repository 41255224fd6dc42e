// The view of a light bulb, which is the brighter the more power it takes. It also owns what it shows in other layers:
// its socket above the charges, and its rays behind everything on the screen.

import highResistanceIcon from 'mipmap!ZAPPEL_COMMON/high-resistance-bulb.png';
import bulbIcon from 'mipmap!ZAPPEL_COMMON/lightbulb-middle.png';
import type Fennick from '#fennick/Fennick';
import Matrix3 from '#mox/Matrix3';
import type Vector2 from '#mox/Vector2';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import LightBulb from '#zappel-common/model/LightBulb';
import type CircuitLayerNode from '#zappel-common/view/CircuitLayerNode';
import type { CircuitScreen } from '#zappel-common/view/CircuitScreen';
import CustomLightBulbNode from '#zappel-common/view/CustomLightBulbNode';
import FixedCircuitElementNode, {
  type FixedCircuitElementNodeOptions,
} from '#zappel-common/view/FixedCircuitElementNode';
import LightBulbSocketNode from '#zappel-common/view/LightBulbSocketNode';
import once from '#zappel-common/view/once';
import toSymbol from '#zappel-common/view/toSymbol';
import zappelCommon from '#zappel-common/zappelCommon';

// Brightness grows with the logarithm of the power, as it does for the eye. The gain is per watt.
const GAIN = 0.35;
const FULL_POWER = 2000;

// Less is the solver's rounding, and would draw a wreath of rays without length.
const LEAST_BRIGHTNESS = 1e-6;

// The symbol is a ring between two leads, which rise from the vertices of an upright bulb.
const LEAD_SPACING = LightBulb.LENGTH * Math.SQRT1_2;
const RING_Y = -73;
const HUMP_RADIUS = 5;

const getSymbol = once(() =>
  toSymbol(traceRing().moveTo(0, 0).lineTo(0, RING_Y).moveTo(LEAD_SPACING, RING_Y).lineTo(LEAD_SPACING, -LEAD_SPACING)),
);

class ZAPKCLightBulbNode extends FixedCircuitElementNode<LightBulb> {
  readonly brightnessProperty: NumberProperty;
  readonly rayNodeContainer = this.disposeActions.own(new Node({ pickable: false }));
  readonly socketNode: LightBulbSocketNode | null = null;

  constructor(
    screenView: CircuitScreen | null,
    layer: CircuitLayerNode | null,
    bulb: LightBulb,
    isValueDepictionEnabledProperty: ReadOnlyProperty<boolean>,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    fennick: Fennick,
    options?: FixedCircuitElementNodeOptions,
  ) {
    const brightnessProperty = new NumberProperty(0);
    const [lifelike, schematic] = options?.isIcon
      ? createIcons(bulb)
      : [new CustomLightBulbNode(brightnessProperty), getSymbol()];
    super(screenView, layer, bulb, viewTypeProperty, lifelike, schematic, fennick, options);
    this.brightnessProperty = brightnessProperty;
    this.disposeActions.own(lifelike);
    this.updateOnceAFrame([bulb.currentProperty, bulb.resistanceProperty, isValueDepictionEnabledProperty], () =>
      brightnessProperty.set(brightnessAt(bulb.currentProperty.value ** 2 * bulb.resistanceProperty.value)),
    );

    if (lifelike instanceof CustomLightBulbNode) {
      this.rayNodeContainer.addChild(lifelike.raysNode!);
    }
    if (layer) {
      const socketFennick = fennick.createFennick('socketNode');
      this.socketNode = new LightBulbSocketNode(screenView, layer, bulb, viewTypeProperty, socketFennick, options);
      layer.lightBulbSocketLayer.addChild(this.disposeActions.own(this.socketNode));

      layer.addChildToBackground(this.rayNodeContainer);
      this.disposeActions.add(() => layer.removeChildFromBackground(this.rayNodeContainer));
      this.disposeActions.link(viewTypeProperty, (viewType) =>
        this.rayNodeContainer.setVisible(viewType === CircuitElementViewType.LIFELIKE),
      );
    }
  }

  override updateRender(): void {
    super.updateRender();
    this.rayNodeContainer.setMatrix(this.contentNode.getMatrix());
    this.socketNode?.updateRender();
  }

  /** Its pictures are mostly empty, so a probe feels what the mouse does. */
  override containsSensorPoint(point: Vector2): boolean {
    this.step();
    return this.hitTest(point, true) !== null;
  }

  /** Always opaque: faded, it would look dimmer than it is. */
  override updateOpacityOnInteractiveChange(): void {}

  protected override getDrawingAngle(): number {
    return this.circuitElement.getAngle() - this.circuitElement.vertexDelta.angle();
  }
}

/** From watts to a number between 0 and 1. */
function brightnessAt(power: number): number {
  const brightness = Math.log1p(GAIN * Math.abs(power)) / Math.log1p(GAIN * FULL_POWER);
  return brightness < LEAST_BRIGHTNESS ? 0 : Math.min(brightness, 1);
}

/** The ring of the symbol, and the filament across it. */
function traceRing(): Shape {
  const radius = LEAD_SPACING / 2;
  return Shape.circle(radius, RING_Y, radius)
    .moveTo(0, RING_Y)
    .arc(radius, RING_Y, HUMP_RADIUS, Math.PI, 0)
    .lineTo(LEAD_SPACING, RING_Y);
}

function createIcons(bulb: LightBulb): [lifelike: Node, schematic: Node] {
  const picture = new Image(bulb.highResistance ? highResistanceIcon : bulbIcon, { scale: 0.37 });
  const ring = traceRing().transformed(Matrix3.scaling(1.75));
  return [picture, new Path(ring, { stroke: 'black', lineWidth: 5, center: picture.center.plusXY(0, 22) })];
}

zappelCommon.register('ZAPKCLightBulbNode', ZAPKCLightBulbNode);
export default ZAPKCLightBulbNode;
