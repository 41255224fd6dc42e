// The pusher, who leans more the harder he pushes and runs with the stack. Without a force he stands where he was left.
import firmImage from 'image!PUSHKA_BASICS/pusher-firm.png';
import firmStepImage from 'image!PUSHKA_BASICS/pusher-firm-step.png';
import hardImage from 'image!PUSHKA_BASICS/pusher-hard.png';
import hardStepImage from 'image!PUSHKA_BASICS/pusher-hard-step.png';
import lightImage from 'image!PUSHKA_BASICS/pusher-light.png';
import lightStepImage from 'image!PUSHKA_BASICS/pusher-light-step.png';
import lowImage from 'image!PUSHKA_BASICS/pusher-low.png';
import lowStepImage from 'image!PUSHKA_BASICS/pusher-low-step.png';
import standingImage from 'image!PUSHKA_BASICS/pusher-standing.png';
import Matrix3 from '#mox/Matrix3';
import createSharpImage from '#sims/common/createSharpImage';
import MotionConstants from '#sims/pushka-basics/motion/MotionConstants';
import type MotionModel from '#sims/pushka-basics/motion/model/MotionModel';
import itemLooks from '#sims/pushka-basics/motion/view/itemLooks';
import Node from '#vellar/nodes/Node';

const { MAX_FORCE, POSITION_SCALE } = MotionConstants;

// Meters. Shorter: his legs flicker at speed. Longer: he glides.
const STRIDE = 1.1;

// Meters by which he stands nearer to the stack than in the model, where he would look like a passer-by.
const APPROACH = 0.7;

// View units from the stack, beyond which no window shows him.
const OUT_OF_SIGHT = 1500;

/** The origin is on the ground under the stack. */
class PusherNode extends Node {
  constructor(model: MotionModel) {
    super({ pickable: false });
    const standing = createSharpImage(standingImage, { centerX: 0, bottom: 0 });
    const [stoop, ...leans] = [
      [lowImage, lowStepImage],
      [lightImage, lightStepImage],
      [firmImage, firmStepImage],
      [hardImage, hardStepImage],
    ].map((images) => images.map((image) => createSharpImage(image, { right: 0, bottom: 0 })));

    // All poses stay in the scene: a picture that is swapped in mid-run would blink.
    const poses = [standing, ...stoop, ...leans.flat()];
    const body = new Node({ children: poses });
    this.addChild(body);

    // He faces the way he pushes. The same step of the model puts him in his place.
    model.pushDirectionProperty.lazyLink((direction) => body.setMatrix(Matrix3.scaling(direction, 1)));

    const update = () => {
      const force = model.appliedForceProperty.value;
      const position = model.positionProperty.value;
      const direction = model.pushDirectionProperty.value;
      let shown: Node | null;
      if (force === 0) {
        const x = (model.pusherPositionProperty.value + direction * APPROACH - position) * POSITION_SCALE;
        shown = Math.abs(x) < OUT_OF_SIGHT ? standing : null;
        body.x = shown ? x : body.x;
      } else {
        const lean = Math.ceil((Math.abs(force) / MAX_FORCE) * leans.length) - 1;
        const isMidStep = model.velocityProperty.value !== 0 && Math.abs(position) % STRIDE > STRIDE / 2;
        const { grip, isPerson } = itemLooks[model.stack.get(0).name];

        // Someone who sits on the ground has the head where his hands would be.
        shown = (isPerson && !model.skateboard ? stoop : leans[lean])[isMidStep ? 1 : 0];
        body.x = -direction * grip;
      }
      for (const pose of poses) {
        pose.visible = pose === shown;
      }
    };
    model.stepEmitter.addListener(update);
    update();
  }
}

export default PusherNode;
