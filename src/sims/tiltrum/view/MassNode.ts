// A mass with its value over it. One that has a home can be dragged, and goes from place to place by the arrow keys.
import helpString from 'string!TILTRUM/mass.help';
import Bounds2 from '#mox/Bounds2';
import Emitter from '#pulvo/Emitter';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import palette from '#sims/common/palette';
import withBacking from '#sims/common/withBacking';
import type BalanceModel from '#sims/tiltrum/model/BalanceModel';
import HumanMass from '#sims/tiltrum/model/HumanMass';
import type Mass from '#sims/tiltrum/model/Mass';
import tiltrum from '#sims/tiltrum/tiltrum';
import createMassPicture from '#sims/tiltrum/view/createMassPicture';
import describe from '#sims/tiltrum/view/describe';
import MassDragHandler from '#sims/tiltrum/view/MassDragHandler';
import RasterizedTextNode from '#sims/tiltrum/view/RasterizedTextNode';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';

const { KEY_LEFT_ARROW, KEY_RIGHT_ARROW, KEY_DELETE, KEY_BACKSPACE } = KeyboardUtil;

// In meters: wherever a mass is held, some of it shows.
const DRAG_BOUNDS = new Bounds2(-2.05, -0.6, 3.45, 2.2);

const TAG_GAP = 3;

// On the plank a larger tag would meet that of the next place.
const TAG_SCALE_ON_PLANK = 0.9;

// People wait a few steps back, where they look smaller. At full size four would stand shoulder to shoulder.
const WAITING_SCALE = 0.82;

class MassNode extends Node implements HasHelpTopics {
  readonly helpTopics = ['places'] as const;

  /** A key has sent the mass home. */
  readonly takenOffEmitter = new Emitter();

  private readonly mass: Mass;
  private readonly model: BalanceModel;
  private readonly shadow = new Circle(1, { fill: palette.shadow });
  private dragHandler: MassDragHandler | null = null;

  constructor(mass: Mass, model: BalanceModel, transform: ModelViewTransform2) {
    super();
    this.mass = mass;
    this.model = model;
    if (mass.home) {
      this.takeInput(transform);
    } else {
      this.mutate({ tagName: 'p', pickable: false });
    }

    const { cleanup } = this;
    cleanup.link(mass.positionProperty, (position) => {
      this.translation = transform.modelToViewPosition(position);
      this.shadow.visible = position.y === 0;
    });
    cleanup.link(mass.rotationAngleProperty, (angle) => this.setRotation(-angle));
    cleanup.own(mass.multilink(['onPlank', 'userControlled', 'isMystery'], () => this.redraw()));
  }

  /** With a press on another node. */
  startDrag(event: Event): void {
    if (!this.dragHandler?.press(event, this)) {
      this.model.sendHome(this.mass);
    }
  }

  private redraw(): void {
    const { mass } = this;
    const isWaiting = mass instanceof HumanMass && !mass.onPlank && !mass.userControlled;
    const picture = createMassPicture(mass).setScaleMagnitude(isWaiting ? WAITING_SCALE : 1);
    const tag = createTag(mass).setScaleMagnitude(mass.onPlank ? TAG_SCALE_ON_PLANK : 1);
    tag.mutate({ centerX: 0, bottom: picture.top - TAG_GAP });
    this.shadow.setScaleMagnitude(0.55 * picture.width, 6).setX(picture.centerX);
    this.children = [this.shadow, picture, tag];
    for (const child of this.children) {
      child.pickable = false;
    }

    // On the plank a person's legs reach over the next place, whose own mass must get the press.
    const column = new Bounds2(-palette.touchSize / 2, tag.top, palette.touchSize / 2, 6);
    this.mouseArea = mass.onPlank ? column : column.union(picture.bounds);
    this.touchArea = this.mouseArea;
    this.focusHighlight = Shape.bounds(picture.bounds.union(tag.bounds).dilated(4));
    this[mass.home ? 'ariaLabel' : 'innerContent'] = this.spokenText;
  }

  private get spokenText(): string {
    return `${describe.mass(this.mass)}, ${describe.place(this.model.plank.distanceOf(this.mass))}`;
  }

  private takeInput(transform: ModelViewTransform2): void {
    this.dragHandler = this.cleanup.own(new MassDragHandler(this.mass, transform, DRAG_BOUNDS));
    this.mutate({
      cursor: 'grab',
      inputListeners: [this.dragHandler, { keydown: ({ domEvent }) => this.pressKey(domEvent) }],
      tagName: 'div',
      // Screen readers keep the arrow keys for themselves, except in an "application".
      ariaRole: 'application',
      focusable: true,
      helpText: helpString,
    });
    this.setAccessibleAttribute('aria-roledescription', 'movable');
  }

  private pressKey(event: KeyboardEvent): void {
    const { mass, model } = this;
    const { keyCode } = event;
    const isArrow = keyCode === KEY_LEFT_ARROW || keyCode === KEY_RIGHT_ARROW;
    if (mass.userControlled || (isArrow && KeyboardUtil.isShortcut(event))) {
      return;
    }
    if (isArrow) {
      model.placeNext(mass, keyCode === KEY_LEFT_ARROW ? 'left' : 'right');
    } else if (keyCode === KEY_DELETE || keyCode === KEY_BACKSPACE) {
      model.sendHome(mass);
      this.takenOffEmitter.emit();
    } else {
      return;
    }
    event.preventDefault();
    ariaHerald.announcePolite(this.spokenText);
  }
}

/** That of a mass which can be moved has the color of all things that can. */
function createTag({ massValue, isMystery, home }: Mass): Node {
  const { accent, panel, text } = palette.light;
  const style = { font: palette.font, fill: home ? panel : text };
  const label = new RasterizedTextNode(describe.kilograms(isMystery ? null : massValue), style);
  return withBacking(label, home ? accent : panel, { xMargin: 2, yMargin: 2 });
}

tiltrum.register('MassNode', MassNode);
export default MassNode;
