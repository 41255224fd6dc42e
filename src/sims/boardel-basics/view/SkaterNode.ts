// The skater. He looks the way he rolls, and can be picked up at any time.
import leftPicture from 'image!BOARDEL_BASICS/skater-left.png';
import rightPicture from 'image!BOARDEL_BASICS/skater-right.png';
import skaterString from 'string!BOARDEL_BASICS/skater';
import type Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import BoardelBasicsModel from '#sims/boardel-basics/model/BoardelBasicsModel';
import describePlace from '#sims/boardel-basics/view/describePlace';
import scene from '#sims/boardel-basics/view/scene';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

// Meters a second. Without it he would look round at each tremor of a nearly still board.
const TURNING_SPEED = 0.05;

// He is a moving target.
const TOUCH_MARGIN = 12;

/**
 * Shows the skater at the model's position and angle, and passes drags back to the model. The
 * picture never moves by itself: a drag calls carrySkater, and the node follows when
 * skaterProperty changes. Of the two pictures one is visible at a time, chosen from the speed
 * along the board.
 */
class SkaterNode extends Node {
  readonly draggable: Draggable<Vector2>;

  constructor(model: BoardelBasicsModel) {
    const [left, right] = [leftPicture, rightPicture].map(
      (picture) => new Image(picture, { scale: 0.5, centerX: 0, bottom: -scene.railWidth / 2 }),
    );
    const cue = new DragCue({ along: 'both', length: 23, scale: 0.8, y: right.top - 24 });
    const body = new Node({ children: [left, right] });
    super({ children: [body, cue] });
    // Measured on the body alone, so that the cue beside it does not widen the area.
    this.touchArea = body.bounds.dilated(TOUCH_MARGIN);
    this.mouseArea = this.touchArea;

    // A heavier skater is a little larger.
    model.massProperty.link((mass) => body.setScaleMagnitude((mass / model.massProperty.initialValue) ** 0.2));
    model.skaterProperty.link(({ positionX, positionY, velocityX, velocityY, angle }) => {
      // The velocity projected on the direction of the board. At angle 0 a velocity of (-1, 0)
      // gives -1, and he looks left.
      const forward = velocityX * Math.cos(angle) + velocityY * Math.sin(angle);
      // Between the two cases, at 0.03 m/s for instance, the last picture stays. At exactly 0 the
      // slope decides: a positive angle rises to the right, so he looks left, and on level ground
      // right.
      if (Math.abs(forward) > TURNING_SPEED || forward === 0) {
        // At rest he looks downhill.
        left.visible = (forward || -angle) < 0;
        right.visible = !left.visible;
      }
      // Cancels the rotation of the whole node, so that the cue stays upright on a slope.
      cue.rotation = angle;
      // The angle changes its sign because y points up in the model and down in the view.
      this.setRotation(-angle).setTranslation(scene.transform.modelToViewXY(positionX, positionY));
    });

    this.draggable = makeDraggable(this, {
      name: skaterString,
      transform: scene.transform,
      positionProperty: new DerivedProperty([model.skaterProperty], (state) => state.getPosition()),
      bounds: BoardelBasicsModel.SKATER_BOUNDS,
      isHeldProperty: model.isSkaterHeldProperty,
      keepHeld: true,
      keyStep: 0.2,
      shiftKeyStep: 0.02,
      spokenPlace: () => describePlace(model.skaterProperty.value.getPosition()),
      cue,
      // Picks him up at the place where he already is, so that the grab itself does not make him
      // jump.
      start: () => model.carrySkater(model.skaterProperty.value.getPosition()),
      moveTo: (position) => model.carrySkater(position),
      end: () => model.releaseSkater(),
    });
  }
}

export default SkaterNode;
