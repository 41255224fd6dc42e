// Makes the items of the element toolbox. Each takes its label, its new elements and what counts against its limit
// from a row of the table `kinds`.
import wireIconImage from 'image!ZAPPEL_COMMON/wire-icon.png';
import Fennick from '#fennick/Fennick';
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import type Battery from '#zappel-common/model/Battery';
import type Circuit from '#zappel-common/model/Circuit';
import type CircuitElement from '#zappel-common/model/CircuitElement';
import CircuitElementViewType from '#zappel-common/model/CircuitElementViewType';
import type ElementKind from '#zappel-common/model/ElementKind';
import kinds from '#zappel-common/model/kinds';
import type LightBulb from '#zappel-common/model/LightBulb';
import type Resistor from '#zappel-common/model/Resistor';
import type Vertex from '#zappel-common/model/Vertex';
import BatteryNode from '#zappel-common/view/BatteryNode';
import CircuitElementToolNode, { type ElementCreator } from '#zappel-common/view/CircuitElementToolNode';
import ResistorNode from '#zappel-common/view/ResistorNode';
import SwitchNode from '#zappel-common/view/SwitchNode';
import ZAPKCLightBulbNode from '#zappel-common/view/ZAPKCLightBulbNode';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * Turns rows of `kinds` into toolbox items. The public methods pick a row and a limit, and helpers
 * draw a sample element as the icon. `createItem` then adds the row's label, membership test and
 * way of making elements, and `createCircuitElementToolNode` scales the icon and assembles the
 * item. Nothing enters the circuit here: that happens when an item is pressed. All items share the
 * factory's circuit and properties.
 */
interface IconOptions {
  /** The icon's larger side, as a share of the usual size. */
  iconScale?: number;
}

/**
 * The last two arguments of an element view's constructor, spread into each call. `as const` keeps
 * it a tuple; TypeScript would refuse to spread a plain array into fixed parameters.
 */
const AS_ICON = [Fennick.optional, { isIcon: true }] as const;

class CircuitElementToolFactory {
  readonly circuit: Circuit;
  readonly showLabelsProperty: ReadOnlyProperty<boolean>;
  /**
   * Handed to samples, icons and new elements alike, so that they follow the same choice between
   * lifelike and schematic.
   */
  readonly viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>;
  /**
   * Items use it to turn the pointer's point into a place in the circuit, so that the new element
   * appears where the press was, whatever the layer's transform.
   */
  readonly globalToCircuitLayerNodePoint: (point: Vector2) => Vector2;

  constructor(
    circuit: Circuit,
    showLabelsProperty: ReadOnlyProperty<boolean>,
    viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>,
    globalToCircuitLayerNodePoint: (point: Vector2) => Vector2,
  ) {
    this.circuit = circuit;
    this.showLabelsProperty = showLabelsProperty;
    this.viewTypeProperty = viewTypeProperty;
    this.globalToCircuitLayerNodePoint = globalToCircuitLayerNodePoint;
  }

  /**
   * The wire's icon is a plain picture or line, so no sample element is made for it.
   */
  createWireToolNode(limit: number): CircuitElementToolNode {
    return this.createItem(kinds.wire, limit, createWireIcon(this.viewTypeProperty));
  }

  createRightBatteryToolNode(limit: number): CircuitElementToolNode {
    return this.createBatteryItem(kinds.battery, limit);
  }

  createHighVoltageBatteryToolNode(limit: number): CircuitElementToolNode {
    return this.createBatteryItem(kinds.highVoltageBattery, limit);
  }

  /**
   * The larger side of this icon comes to 85 percent of the usual size.
   */
  createLightBulbToolNode(limit: number): CircuitElementToolNode {
    return this.createBulbItem(kinds.lightBulb, limit, { iconScale: 0.85 });
  }

  createHighResistanceBulbToolNode(limit: number): CircuitElementToolNode {
    return this.createBulbItem(kinds.highResistanceBulb, limit);
  }

  createSwitchToolNode(limit: number): CircuitElementToolNode {
    const sample = kinds.switch.createSample(this.viewTypeProperty);
    // The two nulls stand where CircuitLayerNode passes the screen view and itself: an icon
    // belongs to no circuit.
    return this.createItem(kinds.switch, limit, new SwitchNode(null, null, sample, this.viewTypeProperty, ...AS_ICON));
  }

  createResistorToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.resistor, limit);
  }

  createHighResistanceResistorToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.highResistanceResistor, limit);
  }

  createDollarBillToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.dollarBill, limit);
  }

  createPaperClipToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.paperClip, limit);
  }

  createCoinToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.coin, limit);
  }

  createEraserToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.eraser, limit);
  }

  createPencilToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.pencil, limit);
  }

  createHandToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.hand, limit);
  }

  createDogToolNode(limit: number): CircuitElementToolNode {
    return this.createHouseholdItemToolNode(kinds.dog, limit);
  }

  /** For anything that acts as a resistor, the resistors too. */
  createHouseholdItemToolNode(kind: ElementKind<Resistor>, limit: number): CircuitElementToolNode {
    // The sample exists only to be drawn. It is not added to the circuit, so it does not use up
    // the limit.
    const sample = kind.createSample(this.viewTypeProperty);
    return this.createItem(kind, limit, new ResistorNode(null, null, sample, this.viewTypeProperty, ...AS_ICON));
  }

  /** The icon is scaled once, by the size that it has now. */
  createCircuitElementToolNode(
    labelText: string,
    limit: number,
    icon: Node,
    predicate: (element: CircuitElement) => boolean,
    createElement: ElementCreator,
    { iconScale = 1 }: IconOptions = {},
  ): CircuitElementToolNode {
    // One factor for both directions keeps the proportions. For a target size of 60, an icon of
    // 120 by 40 is scaled by 0.5 to 60 by 20. The icon must already have its content, since its
    // size is the divisor.
    icon.scale((iconScale * ZAPKCConstants.TOOLBOX_ICON_SIZE) / Math.max(icon.width, icon.height));
    // The predicate and `createElement` have to agree. If the predicate missed the elements made
    // here, the count would not rise and the item would not hide at its limit.
    return new CircuitElementToolNode(
      labelText,
      this.showLabelsProperty,
      this.viewTypeProperty,
      this.circuit,
      this.globalToCircuitLayerNodePoint,
      icon,
      limit,
      this.createCounter(predicate),
      createElement,
    );
  }

  /** What a black box hides did not come from the toolbox, and is not counted. */
  createCounter(predicate: (element: CircuitElement) => boolean): () => number {
    // Counts afresh at each call, so there is no tally to keep in step with the circuit. With a
    // limit of 5, the item still shows at a count of 4 and hides at 5.
    return () =>
      this.circuit.circuitElements.count((element) => predicate(element) && !element.insideTrueBlackBoxProperty.value);
  }

  createVertex(position: Vector2): Vertex {
    return this.circuit.createVertex(position);
  }

  /** Level, and centered on the position. */
  createVertexPair(position: Vector2, length: number): { startVertex: Vertex; endVertex: Vertex } {
    // For position (100, 50) and length 80, the start lies at (60, 50) and the end at (140, 50).
    return {
      startVertex: this.createVertex(position.plusXY(-length / 2, 0)),
      endVertex: this.createVertex(position.plusXY(length / 2, 0)),
    };
  }

  private createBatteryItem(kind: ElementKind<Battery>, limit: number): CircuitElementToolNode {
    const sample = kind.createSample(this.viewTypeProperty);
    return this.createItem(kind, limit, new BatteryNode(null, null, sample, this.viewTypeProperty, ...AS_ICON));
  }

  private createBulbItem(kind: ElementKind<LightBulb>, limit: number, options?: IconOptions): CircuitElementToolNode {
    const sample = kind.createSample(this.viewTypeProperty);
    // The constant true takes the place of the model's value depiction property, so the icon does
    // not change with that setting.
    const icon = new ZAPKCLightBulbNode(null, null, sample, new Property(true), this.viewTypeProperty, ...AS_ICON);
    return this.createItem(kind, limit, icon, options);
  }

  private createItem(kind: ElementKind, limit: number, icon: Node, options?: IconOptions): CircuitElementToolNode {
    // Runs at each press, so every press gets an element of its own, unlike the sample, which is
    // made once per item.
    const create = (position: Vector2) => kind.createAt(position, this.circuit, this.viewTypeProperty);
    // The arrow function keeps `includes` a call on its own row; passed bare, it would lose
    // `this`.
    return this.createCircuitElementToolNode(kind.label, limit, icon, (each) => kind.includes(each), create, options);
  }
}

function createWireIcon(viewTypeProperty: ReadOnlyProperty<CircuitElementViewType>): Node {
  const lifelike = new Image(wireIconImage);
  const schematic = new Line(0, 0, 120, 0, { stroke: 'black', lineWidth: 4.5 });
  const icon = new Node();
  // Linking fills the icon at once, which the scaling in `createCircuitElementToolNode` depends
  // on. Later changes swap the child inside the same node, so the scale stays.
  viewTypeProperty.link((type) => icon.setChildren([type === CircuitElementViewType.LIFELIKE ? lifelike : schematic]));
  return icon;
}

zappelCommon.register('CircuitElementToolFactory', CircuitElementToolFactory);
export default CircuitElementToolFactory;
