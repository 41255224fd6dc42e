// A balloon with its electrons, its string, the weight that holds the string, and its shadow on the floor.
import weightImage from 'image!FRIZWELL/weight.svg';
import Fennick from '#fennick/Fennick';
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import ChargeSign from '#sims/common/ChargeSign';
import createShadow from '#sims/common/createShadow';
import DragCue from '#sims/common/DragCue';
import type Draggable from '#sims/common/drag/Draggable';
import makeDraggable from '#sims/common/makeDraggable';
import SpokenText from '#sims/common/SpokenText';
import showOnly from '#sims/common/showOnly';
import FRZWQueryParameters from '#sims/frizwell/FRZWQueryParameters';
import type BalloonModel from '#sims/frizwell/model/BalloonModel';
import BalloonAnnouncer from '#sims/frizwell/view/describers/BalloonAnnouncer';
import BalloonDescriber from '#sims/frizwell/view/describers/BalloonDescriber';
import TetherNode from '#sims/frizwell/view/TetherNode';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

export interface BalloonNodeOptions {
  /**
   * Also the key under which `BalloonAnnouncer` groups its waiting texts, so two balloons must not
   * share a name, or one would replace the texts of the other.
   */
  name: string;
  picture: HTMLImageElement;
  hasCue?: boolean;
}

const FLOOR_Y = 532;
const WEIGHT_HEIGHT = 26;
const KNOT_LENGTH = 6;

// Units a second. With Shift the kit's half speed would still count as a fast drag.
const KEY_SPEED = 200;
const SHIFT_KEY_SPEED = 50;

// Closer: the electrons overlap, and cannot be counted. Wider: 40 do not fit.
const ELECTRON_SPACING = 17;
/**
 * Two radii make 16, so neighbors 17 apart keep a gap of one unit.
 */
const ELECTRON_RADIUS = 8;
/**
 * Shared by the balloons: an electron's place depends only on its index.
 */
const ELECTRON_PLACES = createSpiral();

class BalloonNode extends Node {
  readonly describer: BalloonDescriber;

  private readonly announcer: BalloonAnnouncer;
  private readonly draggable: Draggable<Vector2>;

  constructor(balloon: BalloonModel, { name, picture, hasCue = false }: BalloonNodeOptions) {
    super();
    const { width, height, locationProperty, frizwellModel: model } = balloon;
    this.describer = new BalloonDescriber(model, balloon, name);
    this.announcer = new BalloonAnnouncer(this.describer);

    const middle = new Vector2(width / 2, height / 2);
    // The picture is not pickable. This oval takes the pointer instead, so the empty corners of
    // the picture do not.
    const outline = Shape.ellipse(middle.x, middle.y, width / 2, height / 2, 0);
    const cue = new DragCue({ gap: width + 20, length: 26, translation: middle });
    const body = new Node({
      children: [new Image(picture, { pickable: false }), createElectrons(balloon, middle), ...(hasCue ? [cue] : [])],
      mouseArea: outline,
      touchArea: outline,
      focusHighlight: Shape.ellipse(middle.x, middle.y + 3, width / 2 + 8, height / 2 + 12, 0),
    });
    if (FRZWQueryParameters.showBalloonChargeCenter) {
      body.addChild(new Circle(4, { fill: 'magenta', translation: middle }));
    }
    this.draggable = makeDraggable(body, {
      name,
      cue,
      positionProperty: locationProperty,
      bounds: balloon.locationBoundsProperty,
      moveTo: (location) => balloon.dragTo(location),
      isHeldProperty: balloon.isDraggedProperty,
      keepHeld: true,
      // The screen view gives the balloons a parent of their own, so the held one rises above the
      // other balloon and nothing else changes place.
      start: () => this.moveToFront(),
      keySpeed: KEY_SPEED,
      shiftKeySpeed: SHIFT_KEY_SPEED,
      // From units a second to units a millisecond: 200 becomes 0.2 and 50 becomes 0.05, on either
      // side of the 0.09 that `BalloonLocationDescriber` takes for fast.
      keyMove: (velocity) => balloon.setKeyVelocity(velocity.dividedScalar(1000)),
      keyMoveEnd: () => this.announcer.announceKeyMove(),
    });

    // Fixed at construction, at y 532 − 26 = 506. Only the other end of the string follows the
    // balloon.
    const anchor = new Vector2(balloon.center.x, FLOOR_Y - WEIGHT_HEIGHT);
    const shadow = createShadow(46, 7, { y: FLOOR_Y - 3 });
    locationProperty.link((location) => {
      body.translation = location;
      // Only sideways: the shadow stays on the floor while the balloon rises.
      shadow.x = location.x + middle.x;
    });

    const { playAreaColumnProperty, playAreaRowProperty, chargeProperty, velocityProperty } = balloon;
    const told = [playAreaColumnProperty, playAreaRowProperty, chargeProperty, velocityProperty];
    this.children = [
      shadow,
      new Image(weightImage, { centerTop: anchor.plusXY(0, -2), pickable: false }),
      new TetherNode(balloon, anchor, new Vector2(middle.x, height + KNOT_LENGTH), Fennick.optional),
      body,
      new SpokenText([...told, balloon.isDraggedProperty, model.showChargesProperty], () =>
        this.describer.getBalloonDescription(),
      ),
    ];
    showOnly(balloon.isVisibleProperty, true, this);
  }

  step(dt: number): void {
    this.announcer.step(dt);
  }

  reset(): void {
    this.draggable.reset();
  }
}

/** Those that it has taken. Its own pairs are not drawn: there would be no room to count the others. */
function createElectrons({ chargeProperty, frizwellModel }: BalloonModel, middle: Vector2): Node {
  const electrons = new Node({ translation: middle });
  chargeProperty.link((charge) => {
    // A charge of −12 gives 12 signs, and 0 gives none. Signs already there are kept: from −3 to
    // −5, indexes 0 to 2 reuse their nodes and only 3 and 4 are new.
    electrons.children = Array.from(
      { length: -charge },
      (_, index) =>
        electrons.children[index] ??
        new ChargeSign('-', { radius: ELECTRON_RADIUS, translation: ELECTRON_PLACES[index] }),
    );
  });
  frizwellModel.showChargesProperty.link((display) => electrons.setVisible(display !== 'none'));
  return electrons;
}

/** The points of a honeycomb, outward from the center in ovals like the balloon's. */
function createSpiral(): Vector2[] {
  const steps = [-4, -3, -2, -1, 0, 1, 2, 3, 4];
  // Odd rows are moved by half a space, and rows lie 17 · √3/2 ≈ 14.7 apart, so neighbors are 17
  // apart across rows as well as within one.
  const places = steps.flatMap((row) =>
    steps.map((column) => new Vector2(column + (row % 2) / 2, (row * Math.sqrt(3)) / 2).times(ELECTRON_SPACING)),
  );
  // Height counts for less than width, which makes the ovals tall, and their center is 3 units
  // above the middle. The point (0, 0) has a reach of 2.4 and comes first, then the two above it
  // at (±8.5, −14.7) with 12.7, then the two below with 16.5.
  const reach = ({ x, y }: Vector2) => Math.hypot(x, 0.8 * (y + 3));
  // Places mirrored left and right have the same reach, so the angle settles their order.
  return places.sort((a, b) => reach(a) - reach(b) || a.angle() - b.angle());
}

export default BalloonNode;
