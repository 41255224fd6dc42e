// One shot: its path so far, with a dot at every quarter of a second, and the object at its end.
import ballImage from 'image!LOBBIT/ball.png';
import Shape from '#quask/Shape';
import Shot from '#sims/lobbit/common/model/Shot';
import field from '#sims/lobbit/common/view/field';
import objectPictures from '#sims/lobbit/common/view/objectPictures';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';

const STEPS_PER_DOT = Math.round(0.25 / Shot.STEP);
const DOT_RADIUS = 3.5;

// More, and the end of the path shows behind the object.
const STEPS_PER_SEGMENT = 3;

// In view units. To scale a golf ball would be less than one.
const LEAST_WIDTH = 16;

// From the pivot, in meters. Nearer to it, a car sticks out of the cannon's back.
const LEAST_SEEN_DISTANCE = 1;

class ShotNode extends Node {
  private readonly shot: Shot;
  private readonly line = new Shape();
  private readonly dots = new Node();
  private readonly object: Node;
  private readonly fliesNoseFirst: boolean;
  private drawnSteps = 0;

  constructor(shot: Shot) {
    super();
    const { pictureKey, diameter, height } = shot.launch;
    const { image, length } = pictureKey ? objectPictures[pictureKey] : { image: ballImage, length: undefined };
    const width = pictureKey
      ? Math.max(LEAST_WIDTH, (length ?? 1) * diameter * field.SCALE)
      : ShotNode.findBallWidth(diameter);
    this.shot = shot;
    this.fliesNoseFirst = length !== undefined;
    this.object = new Node({ children: [new Image(image, { scale: width / image.width, centerX: 0, centerY: 0 })] });
    this.line.moveToPoint(field.transform.modelToViewXY(0, height));
    this.children = [
      new Path(this.line, { ...this.style, lineJoin: 'round', boundsMethod: 'safePadding' }),
      this.dots,
      this.object,
    ];

    shot.stateProperty.link(() => this.update());
  }

  /** Of the plain ball. To scale it would hardly ever pass the least width, and its size would not show. */
  static findBallWidth(diameter: number): number {
    return 0.75 * (LEAST_WIDTH + diameter * field.SCALE);
  }

  private get style() {
    return this.shot.launch.hasAir ? field.pathWithAir : field.pathWithoutAir;
  }

  private update(): void {
    const { states, state, isFlying, launch } = this.shot;
    const { transform } = field;
    while (this.drawnSteps < states.length - 1) {
      const step = ++this.drawnSteps;
      const { x, y } = states[step];
      const point = transform.modelToViewXY(x, y);
      if (step % STEPS_PER_SEGMENT === 0 || y === 0) {
        this.line.lineToPoint(point);
      }
      if (step % STEPS_PER_DOT === 0 && y > 0) {
        this.dots.addChild(new Circle(DOT_RADIUS, { fill: this.style.stroke, translation: point }));
      }
    }
    this.object.translation = transform.modelToViewXY(state.x, state.y);
    this.object.visible = !isFlying || Math.hypot(state.x, state.y - launch.height) > LEAST_SEEN_DISTANCE;
    if (this.fliesNoseFirst) {
      this.object.rotation = isFlying ? -Math.atan2(state.vy, state.vx) : 0;
    }
  }
}

export default ShotNode;
