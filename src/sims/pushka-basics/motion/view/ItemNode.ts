// An item with its mass. Dropped above the road it joins the stack; keys put it on and take it off at one stroke.
import helpString from 'string!PUSHKA_BASICS/item.help';
import stackedPattern from 'string!PUSHKA_BASICS/item.stacked';
import stackFullString from 'string!PUSHKA_BASICS/item.stackFull';
import waitingPattern from 'string!PUSHKA_BASICS/item.waiting';
import Bounds2 from '#mox/Bounds2';
import Multilink from '#pulvo/Multilink';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import createTag from '#sims/pushka-basics/common/createTag';
import MotionConstants from '#sims/pushka-basics/motion/MotionConstants';
import type Item from '#sims/pushka-basics/motion/model/Item';
import type MotionModel from '#sims/pushka-basics/motion/model/MotionModel';
import itemLooks from '#sims/pushka-basics/motion/view/itemLooks';
import pushkaBasics from '#sims/pushka-basics/pushkaBasics';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';

const DRAG_BOUNDS = new Bounds2(0, 0, 940, 520);
/**
 * At 400, above every waiting place: the highest picture there, the adult's, begins at 445. An
 * item let go where it waits therefore goes home.
 */
const DROP_LINE = MotionConstants.GROUND_Y + 40;

// From the picture's lower edge to the middle of the tag.
const TAG_BELOW = 17;
/**
 * Negative: above the lower edge, on the picture itself.
 */
const TAG_ON_SHIRT = -22;

/**
 * The node only shows the item and passes gestures on. Its translation follows positionProperty,
 * while stacking, gliding and mass are the model's work; picture and tag are placed relative to
 * the node.
 */
class ItemNode extends Node {
  private readonly item: Item;
  private readonly model: MotionModel;
  private readonly picture: Image;
  private readonly tag: Node;

  constructor(item: Item, model: MotionModel) {
    super();
    this.item = item;
    this.model = model;
    this.picture = new Image(itemLooks[item.name].standing);
    this.tag = createTag(format.text(item.mass, { unit: 'kg' }));
    this.children = [this.picture, this.tag];

    item.positionProperty.link((position) => this.setTranslation(position));
    // The length matters because an item's pose depends on what lies on top of it, which its own
    // Properties don't tell. It also corrects the pose of a new item, whose onBoardProperty turns
    // true before it is in the array.
    new Multilink([item.onBoardProperty, item.interactionScaleProperty, model.stack.lengthProperty], () =>
      this.redraw(),
    );

    makeDraggable(this, {
      name: this.spokenText,
      helpText: helpString,
      positionProperty: item.positionProperty,
      bounds: DRAG_BOUNDS,
      // With keys there is no carrying: toggle picks up and drops in one go, so start and end
      // leave them out.
      start: ({ byKey }) => {
        if (!byKey) {
          this.moveToFront();
          model.pickUp(item);
        }
      },
      end: ({ byKey }) => {
        if (!byKey) {
          // The middle of the picture decides, not the pointer.
          model.drop(item, this.y + this.picture.centerY < DROP_LINE ? 'stack' : 'home');
        }
      },
      // Up puts a waiting item on the stack and down takes a stacked one off; other directions do
      // nothing. No place is returned, since the model's glide sets the position.
      nextPlace: (direction) => {
        if (direction === (item.onBoardProperty.value ? 'down' : 'up')) {
          this.toggle();
        }
        return null;
      },
      activate: () => this.toggle(),
    });
  }

  private get spokenText(): string {
    const { name, mass, onBoardProperty } = this.item;
    return StringUtils.fillIn(onBoardProperty.value ? stackedPattern : waitingPattern, {
      name: itemLooks[name].label,
      mass: format.spoken(mass, { unit: 'kg' }),
    });
  }

  /**
   * In a stack of crate, adult and child, the adult has index 1 of 3 and is holding, while the
   * child on top is sitting. Image and scale must be set before the tag, which is placed by the
   * picture's edges.
   */
  private redraw(): void {
    const { item, picture } = this;
    const { stack } = this.model;
    const isStacked = item.onBoardProperty.value;
    const pose = !isStacked ? 'standing' : stack.indexOf(item) < stack.length - 1 ? 'holding' : 'sitting';
    const look = itemLooks[item.name];
    picture.image = look[pose];
    picture.setScaleMagnitude(MotionConstants.PICTURE_SCALE * item.interactionScaleProperty.value);
    // The model shifts a lopsided picture by centeringOffset. Taking it off again keeps the tag on
    // the middle line of the stack.
    this.tag.x = picture.centerX - item.centeringOffset;
    const stackedTagY = look.isPerson ? picture.bottom + TAG_ON_SHIRT : picture.centerY;
    this.tag.y = isStacked ? stackedTagY : picture.bottom + TAG_BELOW;
    this.ariaLabel = this.spokenText;
  }

  private toggle(): void {
    const { item, model } = this;
    // Goal and refusal must be read before the model acts: pickUp clears onBoardProperty, and an
    // item that takes the third place makes the stack full although it was accepted.
    const goal = item.onBoardProperty.value ? 'home' : 'stack';
    const isRefused = goal === 'stack' && model.isStackFull;
    this.moveToFront();
    model.pickUp(item);
    model.drop(item, goal);
    // Read after the drop, spokenText tells the new state. A refused item has gone home, and the
    // message says why.
    ariaHerald.announcePolite(isRefused ? stackFullString : this.spokenText);
  }
}

pushkaBasics.register('ItemNode', ItemNode);
export default ItemNode;
