// The arm on the axis y = 0: a gripper that can be dragged, a rod of tubes that slide into one another, and a housing.
import gripperImage from 'image!SPRUNGL/gripper.svg';
import housingImage from 'image!SPRUNGL/housing.svg';
import displacementString from 'string!SPRUNGL/displacement';
import gripperString from 'string!SPRUNGL/gripper';
import DerivedProperty from '#pulvo/DerivedProperty';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import type SpringSystem from '#sims/sprungl/model/SpringSystem';
import SprunglConstants from '#sims/sprungl/SprunglConstants';
import sprungl from '#sims/sprungl/sprungl';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import LinearGradient from '#vellar/util/LinearGradient';

const { TRANSFORM, DISPLACEMENT_FORMAT } = SprunglConstants;

/**
 * Lengths in the gripper's picture at its own size. They are multiplied by `bulk` wherever they
 * are used, as the picture is.
 */
const GRIPPER_LENGTH = 60;
/**
 * From the gripper to the housing. Each tube is painted over the thinner one before it, which
 * seems to slide into its collar.
 */
const TUBE_THICKNESSES = [12, 19, 26];
const COLLAR_WIDTH = 6;
const GRIP_X = 45;

// An arrow key moves by so many steps of the driven value, and by one with Shift.
const STEPS_PER_KEY = 5;

class RoboticArmNode extends Node {
  private readonly draggable: Draggable<number>;

  /** `bulk` enlarges the gripper and thickens the rod. */
  constructor(system: SpringSystem, bulk: number) {
    // `right` is read once, so the housing stays where it is. Only the left end moves.
    const { leftProperty, right } = system.roboticArm;
    const housingX = TRANSFORM.modelToViewX(right);
    const tubes = TUBE_THICKNESSES.map((thickness) => new TubeNode(bulk * thickness));
    const housing = new Image(housingImage, { left: housingX - 8, centerY: 0 });
    const picture = new Image(gripperImage, { scale: bulk, centerY: 0 });
    const cue = new DragCue({ x: bulk * GRIP_X });
    // The cue and the picture share a node, so they move together. For touch, the area reaches 14
    // beyond the picture on each side.
    const gripper = new Node({
      children: [picture, cue],
      touchArea: picture.bounds.dilated(14),
      mouseArea: picture.bounds,
    });
    // The order is that of painting: the housing begins 8 left of `housingX` and covers the end of
    // the last tube, and the gripper lies over the rod.
    super({ children: [...tubes, housing, gripper] });

    leftProperty.link((left) => {
      gripper.x = TRANSFORM.modelToViewX(left);
      const rodX = gripper.x + bulk * GRIPPER_LENGTH;
      // The tubes share the rod equally. With `bulk` 1, the gripper at 400 and the housing at 700,
      // the rod starts at 460 and the tubes are 80 long, at 460, 540 and 620. The gripper's end
      // must stay left of the housing, or the length turns negative.
      const tubeLength = (housingX - rodX) / tubes.length;
      tubes.forEach((tube, index) => {
        tube.span(rodX + index * tubeLength, tubeLength);
      });
    });

    this.draggable = makeDraggable(gripper, {
      name: gripperString,
      cue,
      along: 'x',
      transform: TRANSFORM,
      positionProperty: leftProperty,
      // Held keys would otherwise run on beyond the end, and have to come back from there.
      range: system.armRangeProperty,
      // The wanted position goes to the model. The picture follows through the link to
      // `leftProperty` above.
      moveTo: (left) => system.moveArmTo(left),
      keyStep: new DerivedProperty([system.armStepProperty], (step) => STEPS_PER_KEY * step),
      shiftKeyStep: system.armStepProperty,
      // A function, so the displacement is read at the moment it is spoken. It is the displacement
      // that is named, not the arm's position.
      spokenPlace: () =>
        `${displacementString}: ${format.spoken(system.displacementProperty.value, DISPLACEMENT_FORMAT)}`,
    });
  }

  setGripperName(name: string): void {
    this.draggable.node.ariaLabel = name;
  }

  /**
   * Resets only the state of dragging. The arm's position belongs to the model.
   */
  reset(): void {
    this.draggable.reset();
  }
}

/** A steel tube with a collar at its mouth. */
class TubeNode extends Node {
  private readonly shadow: Rectangle;
  private readonly barrel: Rectangle;

  /**
   * Everything is centred on y = 0. A thickness of 19 gives a barrel from -9.5 to 9.5, a shadow 6
   * lower and a collar from -11 to 11. The gradients run only from top to bottom, so they still
   * fit when the length changes.
   */
  constructor(thickness: number) {
    super({ pickable: false });
    const top = -thickness / 2;
    const shade = (edge: string, shine: string, under: string) =>
      new LinearGradient(0, top, 0, -top).addColorStop(0, edge).addColorStop(0.28, shine).addColorStop(1, under);
    this.shadow = new Rectangle(0, top + 6, 0, thickness, { fill: palette.shadow });
    this.barrel = new Rectangle(0, top, 0, thickness, { fill: shade('#aab6ca', '#f7faff', '#74819e') });
    const collar = new Rectangle(0, top - 1.5, COLLAR_WIDTH, thickness + 3, 2, 2, {
      fill: shade('#66739a', '#b4bfd8', '#414878'),
    });
    this.children = [this.shadow, this.barrel, collar];
  }

  /**
   * Moves the whole tube but stretches only shadow and barrel, so the collar keeps its width.
   * Until the first call both have the width 0.
   */
  span(x: number, length: number): void {
    this.x = x;
    this.shadow.rectWidth = length;
    this.barrel.rectWidth = length;
  }
}

sprungl.register('RoboticArmNode', RoboticArmNode);
export default RoboticArmNode;
