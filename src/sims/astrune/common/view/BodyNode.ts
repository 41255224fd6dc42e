// A body at its place: its picture, or a dot where that would be too small, and to scale its name.
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import AstruneColorProfile from '#sims/astrune/common/AstruneColorProfile';
import type Body from '#sims/astrune/common/model/Body';
import type Mode from '#sims/astrune/common/model/Mode';
import createBodyPicture from '#sims/astrune/common/view/createBodyPicture';
import palette from '#sims/common/palette';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

const DOT_RADIUS = 3;
const NAME_GAP = 6;
const LINE_HEIGHT = 20;

// A body larger than this needs no name.
const LARGE_RADIUS = 100;

// The drawings' moon shows its face to the left, where the planet is when the moon starts on the x axis.
function findStartingTurn({ kind, configuration: { x, y } }: Body): number {
  return kind === 'moon' ? Math.atan2(y, x) : 0;
}

class BodyNode extends Node {
  readonly body: Body;

  private readonly mode: Mode;
  private readonly picture: Node;
  private readonly nameText: Text;
  private readonly startingTurn: number = 0;
  private radius = 0;

  constructor(body: Body, mode: Mode) {
    super();
    this.body = body;
    this.mode = mode;
    this.startingTurn = findStartingTurn(body);

    const fill = AstruneColorProfile[`${body.kind}Property`];
    const dot = new Circle(DOT_RADIUS, { fill });
    this.nameText = new Text(body.name, { font: palette.font, fill });
    const sized = new Node({ children: createPictures(body) });
    this.picture = new Node({ children: [sized] });
    this.addChild(new Node({ children: [this.picture, dot, this.nameText], pickable: false }));

    mode.zoomProperty.link(() => {
      const radius = Math.max(DOT_RADIUS, body.configuration.radius * mode.scale);
      dot.visible = radius === DOT_RADIUS;
      sized.visible = !dot.visible;
      sized.setScaleMagnitude(radius);
      this.nameText.visible = mode.config.isToScale && radius < LARGE_RADIUS;
      this.radius = radius;

      const reach = Math.max(radius, palette.touchSize / 2 + NAME_GAP);
      this.localBounds = new Bounds2(-reach, -reach, reach, reach);
      this.touchArea = Shape.circle(0, 0, reach);
      this.mouseArea = this.touchArea;
    });
  }

  update(): void {
    const { origin, scale } = this.mode;
    const { position, rotation, exploded } = this.body.state;
    this.visible = !exploded;
    this.setTranslation((position.x - origin.x) * scale, (origin.y - position.y) * scale);
    this.picture.rotation = -this.startingTurn - rotation;
    if (this.nameText.visible) {
      this.placeName();
    }
  }

  /** On the outer side, clear of the force arrow. A planet and its moon can be at one spot, and take a line each. */
  private placeName(): void {
    const { body, nameText, radius } = this;
    const { bodies } = this.mode;
    const { x, y } = body.state.position;
    const other = bodies[body === bodies[0] ? 1 : 0].state.position;
    const angle = Math.atan2(other.y - y, x - other.x);
    const shift = bodies.length < 3 || body === bodies[0] ? 0 : (body.kind === 'moon' ? -0.5 : 0.5) * LINE_HEIGHT;

    // Onto a box around the body: on an ellipse, the text's corner would touch it.
    const cos = Math.cos(angle);
    const sin = Math.sin(angle);
    const stretch = 1 / Math.max(Math.abs(cos), Math.abs(sin));
    nameText.centerX = stretch * cos * (radius + NAME_GAP + nameText.width / 2);
    nameText.centerY = stretch * sin * (radius + LINE_HEIGHT / 2 + Math.abs(shift)) + shift;
  }
}

/** Of radius 1. At another mass than its own, the planet is not the earth. */
function createPictures({ kind, massFactorProperty }: Body): Node[] {
  const picture = createBodyPicture(kind, 1);
  if (kind !== 'planet') {
    return [picture];
  }
  const other = createBodyPicture('otherPlanet', 1);
  massFactorProperty.link((factor) => {
    picture.visible = factor === 1;
    other.visible = factor !== 1;
  });
  return [picture, other];
}

export default BodyNode;
