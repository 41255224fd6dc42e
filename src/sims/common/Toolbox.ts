// Things are dragged out of it in one gesture, and put back by dropping them on it. Enter takes one out, Delete puts it
// back. The things are nodes of the page, made draggable, usually in the screen's `toolLayer`:
//
//   new Toolbox([
//     { name: tapeString, icon, isOutProperty: model.tape.isActiveProperty, parts: [tapeNode.draggable] },
//     { name: chargeString, icon, create: () => addCharge().draggable },
//   ]);
//
// The toolbox moves a thing to the hand through its draggable, so it knows nothing of the model's coordinates.
import toolboxString from 'string!COMMON/toolbox';
import takeOutPattern from 'string!COMMON/toolbox.takeOutPattern';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import type { AnyDraggable } from '#sims/common/drag/Draggable';
import format from '#sims/common/format';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import palette, { type Look } from '#sims/common/palette';
import SimPanel, { type SimPanelOptions } from '#sims/common/SimPanel';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import forwardingListener from '#vellar/input/forwardingListener';
import type { InputListener } from '#vellar/input/InputListener';
import PointerFollower from '#vellar/input/PointerFollower';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';

interface Item {
  /** Rich text. It is only spoken, unless the toolbox has `captions`. */
  name: string;
  /** It shrinks to fit. */
  icon: Node;
}

/** One thing, which the page shows while it is out. */
export interface SingleItem extends Item {
  isOutProperty: Property<boolean>;
  /** They come out together, lying to one another as they do, with the middle of the first under the hand. */
  parts: readonly AnyDraggable[];
  /** Before it comes out: to lay its parts out afresh. */
  prepare?: () => void;
  /** In place of the toolbox's own. It calls `takeOut` at the press, and forwards the drag to the parts. */
  createPointerListener?: (takeOut: (event: Event) => void) => InputListener;
}

/** A supply of things. The page hands each of them to `accept`, also those that are out from the start. */
export interface SupplyItem extends Item {
  /** Puts a new thing on the screen, anywhere. */
  create: () => AnyDraggable;
  isEmptyProperty?: ReadOnlyProperty<boolean>;
}

export type ToolboxItem = SingleItem | SupplyItem;

export interface ToolboxOptions extends SimPanelOptions {
  /** Of the place of one icon. */
  cellWidth?: number;
  cellHeight?: number;
  /** Writes its name under each icon. */
  captions?: boolean;
  /**
   * Where Enter puts a thing, in the frame of the toolbox's parent. By default under its icon, or over it. A function
   * is asked each time, before the thing comes out.
   */
  landingPoint?: Vector2 | ((item: ToolboxItem) => Vector2);
}

const CELL_GAP = 6;
const ICON_MARGIN = 6;
const CAPTION_HEIGHT = 18;
const EMPTY_OPACITY = 0.25;

// From the toolbox's edge to the middle of a thing that Enter takes out.
const LANDING_DISTANCE = 90;

class Toolbox extends SimPanel implements HasHelpTopics {
  readonly helpTopics = ['toolbox', 'dragging'] as const;

  private readonly slots: Node[];
  private readonly slotOfPart = new WeakMap<AnyDraggable, Node>();
  private readonly landingPoint: ToolboxOptions['landingPoint'];

  constructor(items: readonly ToolboxItem[], options: ToolboxOptions = {}) {
    const { cellWidth = 64, cellHeight = 64, captions = false, look = palette.light } = options;
    const slots = items.map((item, index) =>
      createSlot(item, new Bounds2(0, 0, cellWidth, cellHeight), captions, look).setX(index * (cellWidth + CELL_GAP)),
    );
    super(new Node({ children: slots }), {
      xMargin: CELL_GAP,
      yMargin: CELL_GAP,
      align: 'center',
      tagName: 'div',
      ariaRole: 'group',
      ariaLabel: toolboxString,
      ...options,
    });
    this.slots = slots;
    this.landingPoint = options.landingPoint;
    for (const [index, item] of items.entries()) {
      this.stock(slots[index], item);
    }
  }

  /** Lets a thing be put back. `putBack` takes it off the screen. */
  accept(part: AnyDraggable, putBack: () => void): void {
    part.droppedEmitter.addListener((point) => {
      if (this.visible && this.localBounds.containsPoint(this.globalToLocalPoint(point))) {
        putBack();
      }
    });
    part.node.addInputListener({
      keydown: ({ target, domEvent: { keyCode } }) => {
        if (target === part.node && (keyCode === KeyboardUtil.KEY_DELETE || keyCode === KeyboardUtil.KEY_BACKSPACE)) {
          part.node.interruptInput();
          (this.slotOfPart.get(part) ?? this.slots[0]).focus();
          putBack();
        }
      },
    });
  }

  private stock(slot: Node, item: ToolboxItem): void {
    const isSingle = 'parts' in item;
    const isEmptyProperty = isSingle ? item.isOutProperty : item.isEmptyProperty;
    if (isEmptyProperty) {
      this.cleanup.link(isEmptyProperty, (isEmpty) => showEmpty(slot, isEmpty));
    }
    for (const part of isSingle ? item.parts : []) {
      this.slotOfPart.set(part, slot);
      this.accept(part, () => isSingle && item.isOutProperty.set(false));
    }

    const takeOut = (): readonly AnyDraggable[] => {
      if (isEmptyProperty?.value) {
        return [];
      }
      if (isSingle) {
        item.prepare?.();
        item.isOutProperty.value = true;
        return item.parts;
      }
      const part = item.create();
      this.slotOfPart.set(part, slot);
      return [part];
    };
    slot.inputListeners = [
      isSingle && item.createPointerListener
        ? item.createPointerListener((event) => handOver(takeOut(), event))
        : forwardingListener((event) => follow(handOver(takeOut(), event), event)),
      { click: () => this.land(this.findLandingPoint(slot, item), takeOut()) },
    ];
  }

  private findLandingPoint(slot: Node, item: ToolboxItem): Vector2 {
    if (typeof this.landingPoint === 'function') {
      return this.landingPoint(item);
    }
    const y = this.top > 2 * LANDING_DISTANCE ? this.top - LANDING_DISTANCE : this.bottom + LANDING_DISTANCE;
    return this.landingPoint ?? new Vector2(this.globalToParentPoint(globalCenterOf(slot)).x, y);
  }

  private land(point: Vector2, parts: readonly AnyDraggable[]): void {
    if (parts.length === 0) {
      return;
    }
    const from = globalCenterOf(parts[0].node);
    const to = this.parentToGlobalPoint(point);
    parts[0].node.focus();
    for (const part of parts) {
      part.carry(from, to);
    }
  }
}

function createSlot({ name, icon }: Item, cell: Bounds2, hasCaption: boolean, look: Look): Node {
  const room = cell.eroded(ICON_MARGIN);
  const iconRoom = hasCaption ? room.withMaxY(room.maxY - CAPTION_HEIGHT) : room;
  const { width: maxWidth, height: maxHeight, center } = iconRoom;
  const face = new Node({ pickable: false, children: [new Node({ children: [icon], maxWidth, maxHeight, center })] });
  if (hasCaption) {
    const caption = new RichText(name, { font: palette.tickFont, fill: look.text, maxWidth: cell.width - ICON_MARGIN });
    face.addChild(caption.setCenterBottom(room.centerBottom.plusXY(0, ICON_MARGIN / 2)));
  }
  return new Node({
    children: [new Rectangle(cell, { fill: look.button, cornerRadius: palette.cornerRadius - CELL_GAP }), face],
    cursor: 'grab',
    tagName: 'button',
    innerContent: StringUtils.fillIn(takeOutPattern, { name: format.plain(name) }),
  });
}

/** An empty slot keeps its place, and can keep the focus. */
function showEmpty(slot: Node, isEmpty: boolean): void {
  slot.children[1].opacity = isEmpty ? EMPTY_OPACITY : 1;
  slot.pickable = isEmpty ? false : null;
  slot.setAccessibleAttribute('aria-disabled', isEmpty);
}

function globalCenterOf(node: Node): Vector2 {
  return node.parentToGlobalPoint(node.center);
}

function handOver(parts: readonly AnyDraggable[], press: Event): readonly AnyDraggable[] {
  const grabbed = parts[0] && globalCenterOf(parts[0].node);
  for (const part of parts) {
    part.handleForwardedStartEvent(press, grabbed);
  }
  return parts;
}

/** Each gesture has a follower of its own, so that two fingers can take two things from one supply. */
function follow(parts: readonly AnyDraggable[], { pointer }: Event): void {
  const end = (event: Event) => {
    follower.letGo();
    for (const part of parts) {
      part.handleForwardedEndEvent(event);
    }
  };
  const follower: PointerFollower = new PointerFollower({
    move(event) {
      for (const part of parts) {
        part.handleForwardedDragEvent(event);
      }
    },
    up: end,
    cancel: end,
    interrupt: () => end(PointerFollower.emptyEvent(pointer, null)),
  });
  if (parts.length > 0) {
    follower.follow(pointer, { attach: true, cursor: 'grabbing' });
  }
}

export default Toolbox;
