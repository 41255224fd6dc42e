// A puller with the force that he or she gives. A pointer carries the puller; keys choose a knot without carrying.
import helpString from 'string!PUSHKA_BASICS/puller.help';
import knotPattern from 'string!PUSHKA_BASICS/puller.knot';
import pullingPattern from 'string!PUSHKA_BASICS/puller.pulling';
import waitingPattern from 'string!PUSHKA_BASICS/puller.waiting';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import Multilink from '#pulvo/Multilink';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import createShadow from '#sims/common/createShadow';
import createSharpImage from '#sims/common/createSharpImage';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import createTag from '#sims/pushka-basics/common/createTag';
import type NetForceModel from '#sims/pushka-basics/netforce/model/NetForceModel';
import type Puller from '#sims/pushka-basics/netforce/model/Puller';
import pullerPictures from '#sims/pushka-basics/netforce/view/pullerPictures';
import teams from '#sims/pushka-basics/netforce/view/teams';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import type Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';

/**
 * In meters. It holds the homes, down to y = -2.85, and the outermost knot with the cart at a
 * stopper, at 2 + 3.8 = 5.8.
 */
const DRAG_BOUNDS = new Bounds2(-6.3, -3.1, 6.3, 2.3);

// In view units: how far the body leans back from the hands, and half the way from knot to knot.
const LEAN = 24;
/**
 * Knots are 0.8 m apart, or 60.8 units at the screen's 76 a meter, so press areas 60 wide do not
 * overlap on neighboring knots.
 */
const HALF_WIDTH = 30;
const TAG_Y = 20;

// Each team looks toward the cart.
const FACING = { left: 1, right: -1 };

/**
 * The origin is on the ground: under the hands on the rope, under the feet elsewhere. Model
 * changes drive the drawing, so pointer and keys only have to change the model.
 */
class PullerNode extends Node {
  private readonly puller: Puller;
  private readonly model: NetForceModel;
  private readonly picture: Image;
  /** What stands under the body, wherever the hands are. */
  private readonly base: Node;

  constructor(puller: Puller, model: NetForceModel, transform: ModelViewTransform2, cue?: Node) {
    super();
    this.puller = puller;
    this.model = model;
    this.picture = createSharpImage(pullerPictures[puller.type][puller.size].standing, { pickable: false });
    // The left team's pictures stay as they are, and the right team's are mirrored.
    this.picture.scale(FACING[puller.type], 1);
    const shadow = createShadow(HALF_WIDTH, 5);
    const tag = createTag(format.text(puller.force, { unit: 'N' }), teams[puller.type].color).setY(TAG_Y);
    this.base = new Node({ children: [shadow, tag], pickable: false });
    this.children = [this.base, this.picture];

    // The pose depends on both, so either change redraws. The picture and the base must exist by
    // now, since the redraw places them.
    new Multilink([puller.knotProperty, model.resultProperty], () => this.redraw());
    // The cart's position is listed just to run this when the cart moves. The place itself comes
    // from the knot, which already adds its offset.
    new Multilink([puller.knotProperty, puller.positionProperty, model.positionProperty], (knot, position, _cartX) => {
      this.translation = transform.modelToViewPosition(knot ? new Vector2(knot.xProperty.value, 0) : position);
    });
    // Lazy, so that the cue survives the building of the node and goes at the first change of
    // knot.
    puller.knotProperty.lazyLink(() => cue?.setVisible(false));

    makeDraggable(this, {
      name: this.spokenText,
      helpText: helpString,
      transform,
      cue,
      positionProperty: puller.positionProperty,
      bounds: DRAG_BOUNDS,
      // A key must not pick the puller up, which would take him or her off the rope before a knot
      // is chosen.
      start: ({ byKey }) => {
        if (!byKey) {
          this.moveToFront();
          model.pickUp(puller);
        }
      },
      moveTo: (position) => model.carry(puller, position),
      // Someone on the rope has no lit knot, so a drop after a key would send the puller home.
      end: ({ byKey }) => {
        if (!byKey) {
          model.drop(puller);
        }
      },
      // The arrow has done its work by choosing a knot, so no place is returned to move to. Up and
      // down do nothing.
      nextPlace: (direction) => {
        if (direction === 'left' || direction === 'right') {
          this.chooseKnot(direction === 'left' ? -1 : 1);
        }
        return null;
      },
      activate: () => this.toggleHold(),
    });
    // A knot lit by keys but not yet taken goes dark when the focus changes.
    this.focusChangedEmitter.addListener(() => puller.targetKnotProperty.reset());
  }

  private get spokenText(): string {
    const { type, force, knotProperty } = this.puller;
    return StringUtils.fillIn(knotProperty.value ? pullingPattern : waitingPattern, {
      team: teams[type].name,
      force: format.spoken(force, { unit: 'N' }),
      number: knotProperty.value?.number ?? 0,
    });
  }

  private redraw(): void {
    const { picture, puller } = this;
    const isOnRope = puller.knotProperty.value !== null;
    // True for the whole winning team, even for those at home. The pose therefore asks first
    // whether the puller is on the rope.
    const hasWon = this.model.resultProperty.value?.winner === puller.type;
    const pose = !isOnRope ? 'standing' : hasWon ? 'cheering' : 'pulling';
    // Away from the cart: -24 for the left team, 24 for the right.
    const bodyX = isOnRope ? -FACING[puller.type] * LEAN : 0;

    picture.image = pullerPictures[puller.type][puller.size][pose];
    // After the new image, whose size decides the placing. A pulling picture is centered on the
    // hands, a cheering one on the body, as the hands have let go.
    picture.mutate({ centerX: hasWon ? bodyX : 0, bottom: 0 });
    this.base.x = bodyX;

    // Legs reach past the next knot, whose own puller must get the press.
    this.mouseArea = new Bounds2(bodyX - HALF_WIDTH, picture.top, bodyX + HALF_WIDTH, this.base.bottom);
    this.touchArea = this.mouseArea;
    this.ariaLabel = this.spokenText;
  }

  /** On the rope the puller moves; off it, the light does. */
  private chooseKnot(direction: number): void {
    const { model, puller } = this;
    const { knotProperty, targetKnotProperty } = puller;
    const lit = targetKnotProperty.value;
    // Three cases: a holder looks from the held knot, a waiting puller from the lit one, and with
    // none lit either arrow starts at the innermost open knot.
    const knot = knotProperty.value
      ? model.getClosestOpenKnotInDirection(puller, direction)
      : lit
        ? model.getNextOpenKnotInDirection(lit, puller, direction)
        : model.getInnermostOpenKnot(puller);
    // At the last open knot of the team the search gives null, and both the puller and the light
    // stay.
    if (knot) {
      (knotProperty.value ? knotProperty : targetKnotProperty).value = knot;
      ariaHerald.announcePolite(StringUtils.fillIn(knotPattern, { number: knot.number }));
    }
  }

  private toggleHold(): void {
    const { model, puller } = this;
    if (puller.knotProperty.value) {
      puller.goHome();
    } else {
      // Keeps a knot that the arrows have lit. With four knots and three pullers a team, there is
      // an open one for whoever waits.
      puller.targetKnotProperty.value ??= model.getInnermostOpenKnot(puller);
      model.drop(puller);
    }
    // Comes last, because the text is put together from the knot held at this moment.
    ariaHerald.announcePolite(this.spokenText);
  }
}

pushkaBasics.register('PullerNode', PullerNode);
export default PullerNode;
