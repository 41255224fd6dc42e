// What `makeDraggable` attaches to a node. One hand holds the thing at a time: a pointer, or the keyboard.
//
// The position that the hand asks for is kept here, as it is, and handed to the model. Were each move to start from
// the model's position, a model with a grid would round every small move back.
import helpString from 'string!COMMON/drag.help';
import keepHeldHelpString from 'string!COMMON/drag.keepHeldHelp';
import ScreenView from '#garrow/ScreenView';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import BooleanProperty from '#pulvo/BooleanProperty';
import Cleanup from '#pulvo/Cleanup';
import Emitter from '#pulvo/Emitter';
import type Property from '#pulvo/Property';
import timer, { type StepListener } from '#qorv-core/timer';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import type { Course } from '#sims/common/drag/Course';
import ToolLayer from '#sims/common/drag/ToolLayer';
import format from '#sims/common/format';
import type { HasHelpTopics } from '#sims/common/KeyboardHelp';
import live, { type Live } from '#sims/common/live';
import palette from '#sims/common/palette';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import type { InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import DragListener from '#vellar/listeners/DragListener';
import type Node from '#vellar/nodes/Node';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import KeyboardDragListener from '#vellar-qorv/accessibility/listeners/KeyboardDragListener';

export type Direction = 'left' | 'right' | 'up' | 'down';

export interface DragEnd {
  byKey: boolean;
  /** The drag was broken off, by a reset or by the system, and not let go. */
  interrupted: boolean;
}

/** `T` is the kind of position: a point, or a number. */
export interface DraggableOptions<T> {
  /** For screen readers, who get it without its markup. The node's `ariaLabel` changes it later. */
  name: string;
  /** By default it names the keys. */
  helpText?: string;

  /** Read when a drag begins. The node's place on the screen is the page's business: it follows the model. */
  positionProperty: Pick<Property<T>, 'value'>;
  /** Gets the unrounded position, within its limits. By default the property is set, a `Quantity` on its steps. */
  moveTo?: (position: T) => void;

  /** From the model to the view. Without it, positions are in view units. */
  transform?: Live<ModelViewTransform2>;
  /** The node in whose frame that view is: by default the parent. A knob on a body that turns names one further up. */
  frame?: Node;

  /**
   * What must not stay on a control, in a `ToolLayer`: by default the node itself. A thing with a knob beside it names
   * the node that holds both, and one with a part that gives way by itself names the rest. Null for what can't leave.
   */
  outline?: Node | null;

  /** Is true while the thing is held. */
  isHeldProperty?: Property<boolean>;
  start?: (how: { byKey: boolean }) => void;
  end?: (how: DragEnd) => void;
  /** Such as a `DragCue`. It is hidden at the first move, and `reset` shows it again. */
  cue?: Node;

  /** False for a node that takes keys in its own way, as a slider does. It then also names itself. */
  keys?: boolean;
  /** Of a held key, in view units a second: 200, and half of that with Shift. A press moves a twentieth of it. */
  keySpeed?: number;
  shiftKeySpeed?: number;
  /** Milliseconds from a press until the held key moves on: 400. With 0, strokes to and fro follow without a halt. */
  keyDelay?: number;
  /** In place of a speed: each press moves by so much of the position's unit. A negative step goes the other way. */
  keyStep?: Live<number>;
  shiftKeyStep?: Live<number>;
  /** In place of both: where a key leads from here, or null if nowhere. */
  nextPlace?: (direction: Direction, position: T) => T | null;
  /** For a thing that would fall or fly off between two presses: keys hold it until Enter, Space or the focus leaves. */
  keepHeld?: boolean;
  /**
   * Where the thing is, in a sentence at most. Screen readers hear it when keys have moved the thing and rest. A
   * `Quantity` says its value by default. Null if the page itself tells of the move.
   */
  spokenPlace?: () => string | null;
  /** Before each move by key: where it heads on the screen, at the key's speed. */
  keyMove?: (viewVelocity: Vector2) => void;
  /** The last arrow key has come up. With `keepHeld`, the thing is still held. */
  keyMoveEnd?: () => void;
  /** Enter or Space, unless that lets go. */
  activate?: () => void;
}

/** A draggable with any kind of position, as a toolbox sees it. */
export type AnyDraggable = Pick<Draggable<never>, keyof Draggable<never>>;

const KEY_SPEED = 200;
const PRESS_SECONDS = 0.05;

// Milliseconds between the moves of a held key. Shorter: one cannot stop at the step or the place that one means.
const STEP_INTERVAL = 50;
const PLACE_INTERVAL = 250;

// Milliseconds from the release of the last key. Shorter: each press of a row is told. Longer: it answers another key.
const SPEECH_DELAY = 400;

const IDENTITY = ModelViewTransform2.createIdentity();

class Draggable<T> {
  readonly node: Node;
  readonly outline: Node | null;
  readonly isHeldProperty: Property<boolean>;

  /** After `end`, when a pointer has held the thing: where that pointer last was, in the global frame. */
  readonly droppedEmitter = new Emitter<[point: Vector2]>();

  private readonly course: Course<T>;
  private readonly options: DraggableOptions<T> & { moveTo: (position: T) => void };
  private readonly pointerListener: DragListener;
  private readonly cleanup = new Cleanup();

  private hand: Pointer | 'keys' | null = null;

  /** From the holding pointer's point to the position. */
  private positionAt: ((globalPoint: Vector2) => T) | null = null;
  private lastPoint = Vector2.ZERO;

  constructor(node: Node, course: Course<T>, options: DraggableOptions<T> & { moveTo: (position: T) => void }) {
    this.node = node;
    this.course = course;
    this.options = options;
    // What would fall, or has places of its own, does not stay where it is let go.
    const { outline = node, keepHeld, nextPlace } = options;
    this.outline = keepHeld || nextPlace ? null : outline;
    this.isHeldProperty = options.isHeldProperty ?? new BooleanProperty(false);
    // No part of the thing: neither the focus ring nor the outline leaves room for it.
    options.cue?.setLocalBounds(Bounds2.NOTHING);

    this.pointerListener = this.cleanup.own(this.createPointerListener());
    this.listen({ interrupt: () => this.letGo(true) });
    this.listen(this.pointerListener);
    if (options.keys ?? true) {
      this.takeKeys();
    }
    node.cursor ??= 'grab';
    if (!node.touchArea) {
      this.cleanup.on(node, 'localBounds', () => growTouchArea(node));
      growTouchArea(node);
    }
  }

  /** Starts a drag with a press on another node: on a bucket, or on a backdrop that picks the nearest thing. */
  press(event: Event): boolean {
    return this.pointerListener.press(event, this.node);
  }

  /** Drags the thing from one global point to another, as keys would: for a toolbox that is worked by keys. */
  carry(from: Vector2, to: Vector2): void {
    this.letGo(true);
    this.holdByKeys();
    this.move(this.grabAt(from)(to));
    if (!(this.options.keepHeld && this.node.focused)) {
      this.letGo(false);
    }
  }

  // A drag that another listener follows. Several things can go with one pointer in this way.

  /** With a global point, the thing jumps to bring that point of it under the pointer. */
  handleForwardedStartEvent(event: Event, grabbed?: Vector2): void {
    if (this.isHeldByPointer) {
      return;
    }
    this.letGo(false);
    this.hand = event.pointer;
    this.lastPoint = event.pointer.point!;
    this.begin();
    this.positionAt = this.grabAt(grabbed ?? this.lastPoint);
    if (grabbed) {
      this.handleForwardedDragEvent(event);
    }
  }

  handleForwardedDragEvent({ pointer }: Event): void {
    if (pointer === this.hand && this.positionAt) {
      this.lastPoint = pointer.point!;
      this.move(this.positionAt(this.lastPoint));
    }
  }

  handleForwardedEndEvent({ pointer, type }: Event): void {
    if (pointer === this.hand) {
      this.letGo(type === 'cancel');
    }
  }

  /** Breaks off a drag, and shows the cue again. */
  reset(): void {
    this.node.interruptInput();
    this.options.cue?.setVisible(true);
  }

  /** Drops a drag in progress without a callback. */
  dispose(): void {
    this.hand = null;
    this.droppedEmitter.removeAllListeners();
    this.cleanup.dispose();
  }

  private get isHeldByPointer(): boolean {
    return this.hand !== null && this.hand !== 'keys';
  }

  private listen(listener: InputListener): void {
    this.node.addInputListener(listener);
    this.cleanup.add(() => this.node.removeInputListener(listener));
  }

  private createPointerListener(): DragListener {
    let pointer: Pointer | null = null;
    return new DragListener({
      allowTouchSnag: false,
      pressCursor: 'grabbing',
      canStartPress: () => !this.isHeldByPointer,
      start: (event) => {
        pointer = event.pointer;
        this.handleForwardedStartEvent(event);
      },
      drag: (event) => this.handleForwardedDragEvent(event),
      end: ({ interrupted }) => {
        if (pointer === this.hand) {
          this.letGo(interrupted);
        }
      },
    });
  }

  private takeKeys(): void {
    const { node } = this;
    const { name, keepHeld, activate, helpText = keepHeld ? keepHeldHelpString : helpString } = this.options;

    // Screen readers keep the arrow keys for themselves, except in an "application".
    node.mutate({ tagName: 'div', ariaRole: 'application', focusable: true, ariaLabel: format.plain(name), helpText });
    node.setAccessibleAttribute('aria-roledescription', 'movable');
    if (keepHeld) {
      Object.assign(node, { helpTopics: ['holding'] } satisfies HasHelpTopics);
    }

    const arrows = this.cleanup.own(this.createArrowListener());
    const pressEnter = ({ domEvent }: Event<KeyboardEvent>) => {
      domEvent.preventDefault();
      if (domEvent.repeat) {
        return;
      }
      if (this.hand === 'keys') {
        this.letGo(false);
      } else {
        activate?.();
      }
    };
    this.listen({
      keydown: (event) => {
        // The keys of a knob or a button on the thing come by here too.
        if (event.target !== node || this.isHeldByPointer) {
          return;
        }
        const { keyCode } = event.domEvent;
        if (keyCode === KeyboardUtil.KEY_ENTER || keyCode === KeyboardUtil.KEY_SPACE) {
          pressEnter(event);
        } else {
          arrows.keydown(event);
        }
      },
      keyup: (event) => event.target === node && arrows.keyup(event),
      interrupt: () => arrows.interrupt(),
    });

    // It comes before the interrupt that follows every loss of the focus.
    this.cleanup.listen(node.focusChangedEmitter, (isFocused) => {
      if (!isFocused && this.hand === 'keys') {
        this.letGo(false);
      }
    });
  }

  private createArrowListener(): KeyboardDragListener {
    const { positionProperty, nextPlace, keepHeld, keyStep, shiftKeyStep = keyStep } = this.options;
    const { keySpeed = KEY_SPEED, shiftKeySpeed = keySpeed / 2, keyMove, keyMoveEnd, spokenPlace } = this.options;
    let wanted = positionProperty.value;
    let speech: StepListener | null = null;
    const stopSpeech = () => speech && timer.clearTimeout(speech);
    this.cleanup.add(stopSpeech);

    const arrows: KeyboardDragListener = new KeyboardDragListener({
      dragVelocity: keySpeed,
      shiftDragVelocity: shiftKeySpeed,
      downDelta: keySpeed * PRESS_SECONDS,
      shiftDownDelta: shiftKeySpeed * PRESS_SECONDS,
      moveOnHoldDelay: this.options.keyDelay,
      moveOnHoldInterval: nextPlace ? PLACE_INTERVAL : keyStep ? STEP_INTERVAL : 0,
      start: () => {
        stopSpeech();
        this.holdByKeys();
        wanted = positionProperty.value;
      },
      drag: (viewDelta) => {
        if (this.hand !== 'keys') {
          return;
        }
        const step = live.get(arrows.shiftKeyDown() ? shiftKeyStep : keyStep);
        const next = nextPlace
          ? nextPlace(directionOf(viewDelta), positionProperty.value)
          : this.course.nudge(wanted, this.transform.viewToModelDelta(viewDelta), viewDelta, step);
        if (next !== null) {
          wanted = this.course.limit(next);
          keyMove?.(viewDelta.withMagnitude(arrows.shiftKeyDown() ? shiftKeySpeed : keySpeed));
          this.move(wanted);
        }
      },
      end: () => {
        if (this.hand === 'keys') {
          keyMoveEnd?.();
          if (spokenPlace) {
            speech = timer.setTimeout(() => {
              const place = spokenPlace();
              if (place !== null) {
                ariaHerald.announcePolite(place);
              }
            }, SPEECH_DELAY);
          }
          if (!keepHeld) {
            this.letGo(false);
          }
        }
      },
    });
    return arrows;
  }

  private get transform(): ModelViewTransform2 {
    return live.get(this.options.transform ?? IDENTITY);
  }

  /** The frame is taken as it stands on the screen now, since the drag itself may move it. The screen may move too. */
  private grabAt(globalPoint: Vector2): (globalPoint: Vector2) => T {
    const { frame = this.node.parents[0], positionProperty } = this.options;
    const screen = findScreen(frame);
    const toView = frame.getGlobalToLocalMatrix().timesMatrix(screen.getLocalToGlobalMatrix());
    const toModel = (point: Vector2) =>
      this.transform.viewToModelPosition(toView.timesVector2(screen.globalToLocalPoint(point)));
    const follow = this.course.grab(positionProperty.value, toModel(globalPoint));
    return (point) => follow(toModel(point));
  }

  private holdByKeys(): void {
    if (this.hand === null) {
      this.hand = 'keys';
      this.begin();
    }
  }

  private begin(): void {
    const byKey = this.hand === 'keys';
    this.isHeldProperty.value = true;
    this.options.start?.({ byKey });
  }

  private move(position: T): void {
    this.options.cue?.setVisible(false);
    this.options.moveTo(this.course.limit(position));
  }

  private letGo(interrupted: boolean): void {
    if (this.hand === null) {
      return;
    }
    const byKey = this.hand === 'keys';
    this.hand = null;
    this.positionAt = null;
    this.isHeldProperty.value = false;
    this.options.end?.({ byKey, interrupted });
    if (!byKey) {
      this.droppedEmitter.emit(this.lastPoint);
    }
    ToolLayer.of(this.node)?.receive(this);
  }
}

/** What a new layout moves: the screen that holds the node, or the root of a scene without screens. */
function findScreen(node: Node): Node {
  const parent = node.parents[0];
  return parent && !(node instanceof ScreenView) ? findScreen(parent) : node;
}

function directionOf({ x, y }: Vector2): Direction {
  return x < 0 ? 'left' : x > 0 ? 'right' : y < 0 ? 'up' : 'down';
}

/** A thing that is large enough is hit by its own outline, so that its corners do not cover its neighbors. */
function growTouchArea(node: Node): void {
  const { localBounds } = node;
  const scale = node.getScaleVector();
  const lackX = Math.max(0, palette.touchSize / Math.abs(scale.x) - localBounds.width);
  const lackY = Math.max(0, palette.touchSize / Math.abs(scale.y) - localBounds.height);
  const area = localBounds.isFinite() && lackX + lackY > 0 ? localBounds.dilatedXY(lackX / 2, lackY / 2) : null;
  node.touchArea = area;
  node.mouseArea = area;
}

export default Draggable;
