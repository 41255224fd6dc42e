// What every system has, on the axis y = 0: wall, nib, arm, equilibrium line, and the arrows of applied force and
// displacement. A subclass adds the springs and their forces.
import compressedString from 'string!SPRUNGL/compressed';
import displacementString from 'string!SPRUNGL/displacement';
import gripperString from 'string!SPRUNGL/gripper';
import gripperNumberString from 'string!SPRUNGL/gripperNumber';
import relaxedString from 'string!SPRUNGL/relaxed';
import stretchedString from 'string!SPRUNGL/stretched';
import Dimension2 from '#mox/Dimension2';
import type Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import CoilSpringNode from '#sims/common/CoilSpringNode';
import palette from '#sims/common/palette';
import type Quantity from '#sims/common/Quantity';
import SpokenText from '#sims/common/SpokenText';
import SpringSystem from '#sims/sprungl/model/SpringSystem';
import SprunglColors from '#sims/sprungl/SprunglColors';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import AppliedForceVectorNode from '#sims/sprungl/view/AppliedForceVectorNode';
import EquilibriumPositionNode from '#sims/sprungl/view/EquilibriumPositionNode';
import type { ForceVectorNodeOptions } from '#sims/sprungl/view/ForceVectorNode';
import NibNode from '#sims/sprungl/view/NibNode';
import RoboticArmNode from '#sims/sprungl/view/RoboticArmNode';
import SpringForceVectorNode from '#sims/sprungl/view/SpringForceVectorNode';
import VectorNode from '#sims/sprungl/view/VectorNode';
import type ViewProperties from '#sims/sprungl/view/ViewProperties';
import WallNode from '#sims/sprungl/view/WallNode';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/**
 * Builds the picture that the systems share and gives subclasses the means to add springs to it.
 * The constructor stores the layout values, makes the fixed and the moving parts, links them to
 * the model and sets the order of drawing. A subclass calls `super` first, then `addCoil` and
 * `addSpringForce`, which rely on those stored values. Places along the axis come from the model
 * in meters and pass through `TRANSFORM`; heights are view units, with negative y upward. After
 * that the links move the parts, so no redraw has to be asked for.
 */
export interface SystemNodeOptions extends Omit<NodeOptions, 'children'> {
  /** Stands on the wall, where there are several systems. */
  numberProperty?: ReadOnlyProperty<number | null>;
  /** From the axis to that of the outermost spring. Wall and arrows make room for it. */
  spread?: number;
  /** Makes coils, gripper and arrows stouter where there is room. Lengths along the axis keep their scale. */
  bulk?: number;
  /**
   * View units of arrow length for one newton. Applied and spring forces both take it, so their
   * arrows can be compared.
   */
  unitsPerNewton?: number;
}

interface CoilPlace {
  color: string;
  /** Its ends in meters from the wall: by default the wall and the nib. */
  from?: ReadOnlyProperty<number>;
  to?: ReadOnlyProperty<number>;
  /**
   * Height of the coil's own axis, 0 being that of the system.
   */
  y?: number;
  turns?: number;
}

export interface ForcePlace extends ForceVectorNodeOptions {
  visibleProperty: ReadOnlyProperty<boolean>;
  /** Of the tail, in meters from the wall: by default the nib. */
  at?: ReadOnlyProperty<number>;
  /**
   * Puts the arrow in the upper of two rows, for a second force that would otherwise cover the
   * first.
   */
  isRaised?: boolean;
}

const { TRANSFORM, UNITS_PER_METER, DISPLACEMENT_FORMAT } = SprunglConstants;

const COIL_RADIUS = 32;
const WALL_WIDTH = 30;
const WALL_HEIGHT = 90;
/**
 * These heights hold for a clearance of 0. The clearance is subtracted above the axis and added
 * below it, so both sides move outward.
 */
const FORCE_Y = -62;
const RAISED_FORCE_Y = -124;
const DISPLACEMENT_Y = 58;
const EQUILIBRIUM_LENGTH = 96;

class SystemNode extends Node {
  /** Moves with the free end. */
  protected readonly endNode = new Node({ pickable: false });

  /**
   * Its place among the children is fixed in the constructor. Coils that a subclass adds later
   * therefore still lie behind wall, nib and arm.
   */
  private readonly coilLayer = new Node();
  private readonly armNode: RoboticArmNode;
  private readonly endProperty: ReadOnlyProperty<number>;
  private readonly bulk: number = 1;
  /** How far wall and arrows move outward, from their places beside one slim coil. */
  private readonly clearance: number = 0;
  /**
   * Kept for `addSpringForce`, so that spring arrows match the applied force in scale, stoutness
   * and visibility of values.
   */
  private readonly forceOptions: ForceVectorNodeOptions;

  constructor(system: SpringSystem, properties: ViewProperties, options: SystemNodeOptions = {}) {
    super();
    const { numberProperty, spread = 0, bulk = 1, unitsPerNewton = 1 } = options;
    const valueVisibleProperty = properties.valuesVisibleProperty;
    this.endProperty = system.roboticArm.leftProperty;
    // With a spread of 66 and a bulk of 1.25 this is 66 + 0.25 · 32 = 74: the wall becomes 90 +
    // 148 = 238 high, and the applied force moves from -62 to -136. One slim coil gives 0.
    const clearance = spread + (bulk - 1) * COIL_RADIUS;
    this.bulk = bulk;
    this.clearance = clearance;
    this.forceOptions = { unitLength: unitsPerNewton, valueVisibleProperty, isStout: bulk > 1 };
    this.endNode.addChild(new NibNode({ scale: bulk, centerY: 0 }));
    this.armNode = new RoboticArmNode(system, bulk);

    const wall = new WallNode(new Dimension2(WALL_WIDTH, WALL_HEIGHT + 2 * clearance), {
      right: TRANSFORM.modelToViewX(0),
      centerY: 0,
    });
    // The line and the tail of the displacement arrow share this x. Neither follows the free end.
    const x = TRANSFORM.modelToViewX(SpringSystem.LENGTH);
    const equilibrium = new EquilibriumPositionNode(EQUILIBRIUM_LENGTH + 2 * clearance, {
      x,
      centerY: 0,
      pickable: false,
    });
    const appliedForce = new AppliedForceVectorNode(system.appliedForceProperty, {
      ...this.forceOptions,
      y: FORCE_Y - clearance,
    });
    // A meter of displacement is drawn as long as a meter of coil, whatever the bulk, so only the
    // thickness may depend on `isStout`.
    const displacement = new VectorNode(system.displacementProperty, {
      fill: SprunglColors.DISPLACEMENT,
      format: DISPLACEMENT_FORMAT,
      unitLength: UNITS_PER_METER,
      valueVisibleProperty,
      spokenLabel: displacementString,
      isStout: bulk > 1,
      valueSide: 'below',
      alignZero: 'center',
      x,
      y: DISPLACEMENT_Y + clearance,
    });
    const state = new SpokenText([system.displacementProperty], () => describe(system.displacementProperty.value));

    this.follow(this.endNode);
    this.follow(appliedForce);
    properties.equilibriumPositionVisibleProperty.linkAttribute(equilibrium, 'visible');
    properties.appliedForceVectorVisibleProperty.linkAttribute(appliedForce, 'visible');
    properties.displacementVectorVisibleProperty.linkAttribute(displacement, 'visible');

    // Later children are drawn over earlier ones. What a subclass adds with `addChild` comes after
    // all of these and so lies on top.
    const children = [equilibrium, this.coilLayer, wall, this.endNode, this.armNode, state, displacement, appliedForce];
    this.mutate({ ...options, children });
    // Comes after the children are set, so that the number is drawn over the wall.
    if (numberProperty) {
      this.addNumber(numberProperty, wall.center);
    }
  }

  /** Shows the drag cue again. */
  reset(): void {
    this.armNode.reset();
  }

  /** A stiffer spring has a thicker wire: a coil's constant grows with the fourth power of that. */
  protected addCoil(constant: Quantity, { color, from, to = this.endProperty, y = 0, turns = 8 }: CoilPlace): void {
    const coil = new CoilSpringNode({ color, turns, radius: this.bulk * COIL_RADIUS, y });
    // 100 N/m gives a thickness of 4 at bulk 1, and 1600 N/m gives 8, since the fourth root of 16
    // is 2.
    constant.link((k) => coil.setThickness(this.bulk * 4 * (k / 100) ** 0.25));
    // Without `from`, the left end is a constant 0, the wall. Length and place are set together
    // because a move of the left end changes both.
    Property.multilink([from ?? new Property(0), to], (left, right) => {
      coil.setLength((right - left) * UNITS_PER_METER).setX(TRANSFORM.modelToViewX(left));
    });
    this.coilLayer.addChild(coil);
  }

  protected addSpringForce(
    force: ReadOnlyProperty<number>,
    { visibleProperty, at, isRaised, ...options }: ForcePlace,
  ): void {
    // The two rows stay 62 apart at any clearance: with 74 they lie at -136 and -198.
    const y = (isRaised ? RAISED_FORCE_Y : FORCE_Y) - this.clearance;
    // The caller's options come last and win over the shared ones, for instance with a `fill` of
    // their own.
    const vector = new SpringForceVectorNode(force, { ...this.forceOptions, y, ...options });
    // An `at` that is left out arrives as undefined, so the default of `follow` applies and the
    // tail sits at the free end.
    this.follow(vector, at);
    visibleProperty.link((isVisible) => vector.setVisible(isVisible));
    this.addChild(vector);
  }

  /**
   * Sets x alone, so a node keeps the height it was given. The default reads `endProperty`, which
   * the constructor must have assigned before the first call.
   */
  protected follow(node: Node, placeProperty = this.endProperty): void {
    placeProperty.link((meters) => node.setX(TRANSFORM.modelToViewX(meters)));
  }

  private addNumber(numberProperty: ReadOnlyProperty<number | null>, center: Vector2): void {
    const text = new Text('', { font: palette.largeFont, fill: 'white' });
    numberProperty.link((number) => {
      // Centered anew after each change, because another text has another width. For null the text
      // is empty.
      text.setText(String(number ?? '')).setCenter(center);
      this.armNode.setGripperName(number ? StringUtils.fillIn(gripperNumberString, { number }) : gripperString);
    });
    this.addChild(text);
  }
}

function describe(displacement: number): string {
  // Just an exact 0 counts as relaxed; the smallest positive value is already stretched.
  return displacement > 0 ? stretchedString : displacement < 0 ? compressedString : relaxedString;
}

sprungl.register('SystemNode', SystemNode);
export default SystemNode;
