// A rod with its bob, which is dragged round the pivot. While it is held, its angle is shaded and written beside it.
import anglePattern from 'string!SWINGAL/anglePattern';
import bobPattern from 'string!SWINGAL/bobPattern';
import Bounds2 from '#mox/Bounds2';
import { toRadians } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import cylinderFade from '#sims/common/cylinderFade';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import Pendulum from '#sims/swingal/model/Pendulum';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import createBob from '#sims/swingal/view/createBob';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';

const { PIVOT, TRANSFORM, PENDULUM_COLORS } = SwingalConstants;
const ROD_WIDTH = 9;
const GRAB_RADIUS = 38;
const DEGREES = { unit: '°' };
/**
 * View coordinates have y pointing down, so a quarter turn from the x axis points straight down.
 */
const DOWN = Math.PI / 2;

// From the pivot to each pendulum's written angle. It stands opposite the middle of the shaded one: always above, where
// the other pendulum does not hang, and away from the finger.
const ANGLE_DISTANCES = [110, 180];

/**
 * Movement goes one way, through the model: a drag calls placeAt, the pendulum's angle changes,
 * and the links here move rod, bob and angle mark. A free swing takes the same path from the angle
 * on, so nothing here sets a position directly.
 */
class PendulumNode extends Node {
  readonly draggable: Draggable<number>;
  /** No child of this node: it belongs in front of the other pendulum and of the tools. */
  readonly angleLabel: Node;

  constructor(pendulum: Pendulum) {
    super();
    const { angleProperty, lengthProperty, massProperty, isHeldProperty } = pendulum;
    const steel = cylinderFade(ROD_WIDTH / 2, '#b4bfdc', '#ffffff', '#8e9ac2');
    const rod = new Rectangle({ fill: steel, translation: PIVOT, pickable: false });
    // The ball is a part of the bob's node. Only the ball is scaled with the mass, so the cue and
    // the grab area keep their size.
    const { node: bob, ball } = createBob(pendulum);
    const cue = new DragCue({ gap: 76, length: 24 });
    bob.addChild(cue);
    bob.touchArea = Shape.circle(0, 0, GRAB_RADIUS);
    bob.mouseArea = bob.touchArea;
    bob.focusHighlight = bob.touchArea;
    // Fixed bounds, half the cue's width to each side and 38 up and down, whatever the size of the
    // ball.
    bob.localBounds = new Bounds2(0, 0, 0, 0).dilatedXY(cue.width / 2, GRAB_RADIUS);
    const { sector, readout } = createAngleMark(pendulum);
    // The shaded angle lies behind the rod, and the bob covers the rod's end.
    this.children = [sector, rod, bob];
    this.angleLabel = readout;

    // The mass goes with the volume, so the radius grows with its cube root: 2 kg gives a scale of
    // about 1.26, and 1 kg gives 1.
    massProperty.link((mass) => ball.setScaleMagnitude(Math.cbrt(mass)));
    lengthProperty.link((length) => rod.setRect(-ROD_WIDTH / 2, 0, ROD_WIDTH, TRANSFORM.modelToViewDeltaX(length)));
    Property.multilink([angleProperty, lengthProperty], (degrees, length) => {
      const angle = toRadians(degrees);
      const radius = TRANSFORM.modelToViewDeltaX(length);
      // Positive angles swing to the right, which is a negative rotation when y points down. At
      // 90° the sine is 1 and the bob is level with the pivot, one rod length to its right.
      rod.rotation = -angle;
      bob.setTranslation(PIVOT.x + radius * Math.sin(angle), PIVOT.y + radius * Math.cos(angle));
    });

    this.draggable = makeDraggable(bob, {
      name: pendulum.name(bobPattern),
      transform: TRANSFORM,
      around: Vector2.ZERO,
      degrees: true,
      range: Pendulum.DRAG_RANGE,
      positionProperty: angleProperty,
      moveTo: (degrees) => pendulum.placeAt(degrees),
      isHeldProperty,
      keepHeld: true,
      keyStep: 5,
      shiftKeyStep: 1,
      // A function, so that the angle is read when it is spoken and not when the node is built.
      spokenPlace: () => `${pendulum.name(anglePattern)}: ${format.spoken(angleProperty.value, DEGREES)}`,
      cue,
    });
  }
}

/**
 * Sector and label are returned separately because they end up in different layers.
 */
function createAngleMark(pendulum: Pendulum): { sector: Node; readout: Node } {
  const { angleProperty, lengthProperty, isHeldProperty } = pendulum;
  // Pendulums are numbered from 1, arrays from 0.
  const color = PENDULUM_COLORS[pendulum.number - 1][1];
  const sector = new Path(null, { fill: color, opacity: 0.25, translation: PIVOT, pickable: false });
  // A copy that is written only during a hold, so the hidden readout is not updated throughout a
  // free swing.
  const heldAngleProperty = new Property(0);
  const readout = new Readout(heldAngleProperty, {
    format: DEGREES,
    spokenLabel: pendulum.name(anglePattern),
    font: palette.largeFont,
    align: 'center',
    backing: color,
  });

  Property.multilink([isHeldProperty, angleProperty, lengthProperty], (isHeld, degrees, length) => {
    sector.visible = isHeld;
    readout.visible = isHeld;
    // Skips rebuilding the shape at each change of angle while nothing of it can be seen.
    if (isHeld) {
      const angle = toRadians(degrees);
      const radius = TRANSFORM.modelToViewDeltaX(length);
      // The flag makes the arc take the short way. For 30° it runs from 90° back to 60°, on the
      // right; without the flag it would sweep the other 330°. For −30° it runs forward to 120°.
      sector.shape = new Shape()
        .moveTo(0, 0)
        .arc(0, 0, radius, DOWN, DOWN - angle, degrees > 0)
        .close();
      heldAngleProperty.value = degrees;
      // The negative radius points away from the middle of the sector. At 60° that middle lies at
      // a polar angle of 60°, down to the right, so the first label goes 55 left of the pivot and
      // about 95 above it.
      readout.center = Vector2.createPolar(-ANGLE_DISTANCES[pendulum.number - 1], DOWN - angle / 2).add(PIVOT);
    }
  });
  return { sector, readout };
}

export default PendulumNode;
