// The girl, put together from her pictures. Those of trunk and standing leg are drawn in the room's coordinates, those
// of the limbs around their joints; each is placed at the corner of its view box.
import armImage from 'image!ZAPFOOT/arm.svg';
import bodyImage from 'image!ZAPFOOT/body.svg';
import legImage from 'image!ZAPFOOT/leg.svg';
import shoeImage from 'image!ZAPFOOT/shoe.svg';
import standingLegImage from 'image!ZAPFOOT/standingLeg.svg';
import startledFaceImage from 'image!ZAPFOOT/startledFace.svg';
import armString from 'string!ZAPFOOT/arm';
import legString from 'string!ZAPFOOT/leg';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import createShadow from '#sims/common/createShadow';
import DragCue from '#sims/common/DragCue';
import showOnly from '#sims/common/showOnly';
import type Appendage from '#sims/zapfoot/model/Appendage';
import type ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import AppendageNode from '#sims/zapfoot/view/AppendageNode';
import AppendageRangeMap from '#sims/zapfoot/view/AppendageRangeMap';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

/**
 * Builds the figure from a fixed trunk and standing leg and two movable limbs. Each limb is an
 * AppendageNode that turns with its model, while this code links what must follow the leg besides:
 * the shoe's bend and the shadow on the floor. The startled face depends on the property passed
 * in, not on the model. The ankle is given in the leg's frame, from the hip, and serves both shoe
 * and shadow.
 */
const ANKLE = new Vector2(0, 191);

// The share of the leg's turn that the ankle takes back. Less: the toes still touch the rug when the foot is in the air.
const ANKLE_BEND = 0.55;

const SHADOW_COLOR = 'rgba(60, 25, 120, 0.25)';

class PersonNode extends Node {
  private readonly appendageNodes: AppendageNode[];

  constructor(model: ZapfootModel, isStartledProperty: ReadOnlyProperty<boolean>) {
    super();
    const leg = createLeg(model.leg);
    const arm = createArm(model.arm);
    this.appendageNodes = [leg, arm];

    // Lies over the body's own face and is shown only while the property is true.
    const startledFace = place(startledFaceImage, 410, 89);
    showOnly(isStartledProperty, true, startledFace);

    const swingingShadow = createShadow(48, 7, { fill: SHADOW_COLOR, y: 554 });
    // Only x follows the ankle; the shadow stays at its height on the floor when the foot rises.
    // With the leg straight down, x is 400 + 18 = 418.
    model.leg.angleProperty.link(() => swingingShadow.setX(model.leg.toRoom(ANKLE).x + 18));

    // Later children cover earlier ones: the body comes after both limbs and hides their upper
    // ends, and the startled face must come after the body.
    this.children = [
      createShadow(48, 7, { fill: SHADOW_COLOR, x: 464, y: 548 }),
      swingingShadow,
      place(standingLegImage, 370, 316),
      createShoe(new Vector2(444, 520)),
      leg,
      arm,
      place(bodyImage, 290, 20),
      startledFace,
    ];
  }

  /**
   * Call it after the model's reset, since each node describes the position that it then finds.
   * Shadow and shoe need nothing here, as they follow the angle.
   */
  reset(): void {
    for (const node of this.appendageNodes) {
      node.reset();
    }
  }
}

function createLeg(leg: Appendage): AppendageNode {
  const shoe = createShoe(ANKLE);
  // The shoe is a child of the leg and turns with it, so this bend is relative. At 45° the leg's
  // rotation is -45°, the shoe turns back by 24.75°, and in the room it is tilted by -20.25°.
  leg.angleProperty.link(() => shoe.setRotation(-ANKLE_BEND * leg.rotation));
  return new AppendageNode(leg, {
    name: legString,
    rangeMap: AppendageRangeMap.leg,
    pictures: [place(legImage, -34, -32), shoe],
    cue: new DragCue({ gap: 60, length: 28, y: 140 }),
    grabArea: new Bounds2(-44, 16, 66, 236),
  });
}

function createArm(arm: Appendage): AppendageNode {
  return new AppendageNode(arm, {
    name: armString,
    rangeMap: AppendageRangeMap.arm,
    pictures: [place(armImage, -24, -24)],
    cue: new DragCue({ along: 'y', gap: 52, length: 28, x: 124, y: 5 }),
    grabArea: new Bounds2(20, -34, 226, 44),
  });
}

/**
 * The picture is shifted so that the ankle falls on the node's origin, the point about which a
 * rotation turns the shoe.
 */
function createShoe(ankle: Vector2): Node {
  return new Node({ children: [place(shoeImage, -22, -14)], translation: ankle });
}

/**
 * Pictures do not take the pointer themselves; a limb is grabbed by its grabArea.
 */
function place(picture: HTMLImageElement, x: number, y: number): Node {
  return new Image(picture, { x, y, pickable: false });
}

export default PersonNode;
