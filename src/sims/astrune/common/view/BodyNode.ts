// A body at its place: its picture, or a dot where that would be too small, and to scale its name.
import Bounds2 from '#mox/Bounds2';
import { clamp } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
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
const NAME_HEIGHT = 14;

// From the axis to a name left of it, and to one that stands clear of an arrow at the right.
const AXIS_GAP = 3;
const ARROW_REACH = 14;

// Nearer to the star than this, the planet's arrow is thick and begins behind the planet, and a name gives way to it.
const NEAR = 70;
const MOST_WAY_GIVEN = 32;

// A planet's name stands left of the axis, and its moon's at the right. Only a moon that is farther left than this takes
// its name along, and holds it as far off. Less, and the two names meet.
const LEFT_OF_NAME = 24;

// A body larger than this needs no name.
const LARGE_RADIUS = 100;

// The drawings' moon shows its face to the left, where the planet is when the moon starts on the x axis.
function findStartingTurn({ kind, configuration: { x, y } }: Body): number {
  return kind === 'moon' ? Math.atan2(y, x) : 0;
}

class BodyNode extends Node {
  readonly body: Body;
  /** As it is drawn, without glow. */
  radius = 0;

  private readonly mode: Mode;
  private readonly picture: Node;
  private readonly nameText: Text;
  private readonly startingTurn: number = 0;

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

  /** On the outer side, left of the axis on which the bodies pull: a thick arrow may begin there, at its right. */
  private placeName(): void {
    const { body, nameText, radius } = this;
    const { bodies, planet, scale } = this.mode;
    const { position } = body.state;
    const other = bodies[body === bodies[0] ? 1 : 0];
    const outward = Vector2.createPolar(1, position.minus(other.state.position).angle());
    const [cos, sin] = [outward.x, -outward.y];

    // The text's half reach along the axis, and across it.
    const [halfWidth, halfHeight] = [nameText.width / 2, NAME_HEIGHT / 2];
    const reach = halfWidth * Math.abs(sin) + halfHeight * Math.abs(cos);

    let across = -AXIS_GAP - reach;
    if (body.kind === 'moon' && planet !== bodies[0]) {
      const leftOfPlanet = outward.crossScalar(position.minus(planet.state.position)) * scale;
      const starDistance = position.distance(other.state.position) * scale;
      const arrowReach = ARROW_REACH + clamp(NEAR - starDistance, 0, MOST_WAY_GIVEN);
      across =
        leftOfPlanet > LEFT_OF_NAME ? -LEFT_OF_NAME - reach : Math.max(arrowReach, leftOfPlanet + AXIS_GAP) + reach;
    }
    const along = radius + NAME_GAP + halfWidth * Math.abs(cos) + halfHeight * Math.abs(sin);
    nameText.centerX = along * cos - across * sin;
    nameText.centerY = along * sin + across * cos;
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
