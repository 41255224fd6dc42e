// A girl on a bicycle that is jacked up. She faces right, and the origin is the floor under the crank.
import bicycleImage from 'image!MORPHEN/bicycle.png';
import bicycleWheelImage from 'image!MORPHEN/bicycleWheel.png';
import faceFreshImage from 'image!MORPHEN/faceFresh.png';
import faceSpentImage from 'image!MORPHEN/faceSpent.png';
import faceTiredImage from 'image!MORPHEN/faceTired.png';
import faceWarmImage from 'image!MORPHEN/faceWarm.png';
import headImage from 'image!MORPHEN/head.png';
import shinImage from 'image!MORPHEN/shin.png';
import shoeImage from 'image!MORPHEN/shoe.png';
import thighImage from 'image!MORPHEN/thigh.png';
import torsoImage from 'image!MORPHEN/torso.png';
import Vector2 from '#mox/Vector2';
import createSharpImage from '#sims/common/createSharpImage';
import scene from '#sims/morphen/systems/model/scene';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';

const CRANK = new Vector2(0, -62);
const CRANK_LENGTH = 24;
const HIP = new Vector2(-30, -186);
const THIGH_LENGTH = 74;
const SHIN_LENGTH = 70;
const PEDAL_TO_ANKLE = new Vector2(-8, -15);

// Turns of the rear wheel for one of the crank.
const GEAR = 1.3;

const FACES = [faceFreshImage, faceWarmImage, faceTiredImage, faceSpentImage];
// In radians: by so much her head sinks with each face.
const DROOP = 0.11;

/** A picture whose origin is at this point of it, so that it turns around that. */
function pinned(picture: HTMLImageElement, x: number, y: number, options?: NodeOptions): Node {
  return new Node({ children: [createSharpImage(picture, { x: -x, y: -y })], ...options });
}

class Leg extends Node {
  private readonly crank = new Line(CRANK, CRANK, { stroke: '#d5ddee', lineWidth: 6, lineCap: 'round' });
  private readonly thigh = pinned(thighImage, 18, 18, { translation: HIP });
  private readonly shin = pinned(shinImage, 12, 14);
  private readonly shoe = pinned(shoeImage, 20, 20);

  constructor() {
    super();
    this.children = [this.crank, this.shin, this.shoe, this.thigh];
  }

  /** The knee is where thigh and shin meet, in front of the line from hip to ankle. */
  setCrankAngle(angle: number): void {
    const pedal = Vector2.createPolar(CRANK_LENGTH, angle).add(CRANK);
    const ankle = pedal.plus(PEDAL_TO_ANKLE);
    const reach = ankle.distance(HIP);
    const bend = Math.acos((THIGH_LENGTH ** 2 + reach ** 2 - SHIN_LENGTH ** 2) / (2 * THIGH_LENGTH * reach));
    const thighAngle = ankle.minus(HIP).angle() - bend;
    const knee = Vector2.createPolar(THIGH_LENGTH, thighAngle).add(HIP);

    this.crank.setPoint2(pedal);
    this.shoe.translation = pedal;
    this.thigh.rotation = thighAngle;
    this.shin.translation = knee;
    this.shin.rotation = ankle.minus(knee).angle();
  }
}

class CyclistFigure extends Node {
  static readonly FACE_COUNT = FACES.length;

  private readonly farLeg = new Leg();
  private readonly nearLeg = new Leg();
  private readonly rearWheel = pinned(bicycleWheelImage, 63, 63, { x: -85, y: -70 });
  private readonly face = createSharpImage(FACES[0], { x: -58, y: -62 });
  private readonly head = pinned(headImage, 58, 62, { x: 38, y: -282 });

  constructor(options?: NodeOptions) {
    super();
    this.head.addChild(this.face);
    this.rearWheel.addChild(new Circle(scene.rearPulleyRadius, { fill: '#aab5cd' }));
    this.children = [
      this.farLeg,
      this.rearWheel,
      pinned(bicycleWheelImage, 63, 63, { x: 115, y: -70 }),
      pinned(bicycleImage, 130, 204),
      pinned(torsoImage, 60, 296),
      this.head,
      this.nearLeg,
    ];
    this.setWheelAngle(0);
    this.mutate(options);
  }

  /** In radians, forward. */
  setWheelAngle(angle: number): void {
    this.rearWheel.rotation = angle;
    this.nearLeg.setCrankAngle(angle / GEAR);
    this.farLeg.setCrankAngle(angle / GEAR + Math.PI);
  }

  /** 0 is fresh. */
  setTiredness(faceIndex: number): void {
    this.face.image = FACES[faceIndex];
    this.head.rotation = DROOP * faceIndex;
  }
}

export default CyclistFigure;
