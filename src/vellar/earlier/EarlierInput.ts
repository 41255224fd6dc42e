// What the earliest input had beyond an `Input`, which still keeps the pointers, the queue and the page's listeners: a
// log in text lines, pointers for keys, and a focus of its own. That focus is one trail for the whole page; it knows
// nothing of the page's focus, and only its callers move it.
import type Vector2 from '#mox/Vector2';
import Emitter from '#pulvo/Emitter';
import Property from '#pulvo/Property';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Display from '#vellar/display/Display';
import Key from '#vellar/earlier/Key';
import type Contact from '#vellar/input/Contact';
import { type DOMEventRecord, serializeDomEvent } from '#vellar/input/domEventRecords';
import type { DOMEvent } from '#vellar/input/Event';
import type Input from '#vellar/input/Input';
import type { EventType } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/** A subtree that holds the focus, such as a popup. */
export interface FocusContext {
  trail: Trail;
  /** The trail that had the focus before. */
  previousFocusedNode: Trail | null;
}

/** An id, a point and the page event, or the last two of them, or the last. */
type LoggedValues = (number | Vector2 | DOMEvent)[];

/** By the names that begin their lines. */
const LOGGED_EMITTERS = {
  mouseDown: 'mouseDownEmitter',
  mouseUp: 'mouseUpEmitter',
  mouseMove: 'mouseMovedEmitter',
  mouseOver: 'mouseOverEmitter',
  mouseOut: 'mouseOutEmitter',
  wheel: 'wheelScrolledEmitter',
  touchStart: 'touchStartedEmitter',
  touchEnd: 'touchEndedEmitter',
  touchMove: 'touchMovedEmitter',
  touchCancel: 'touchCanceledEmitter',
  penStart: 'penStartedEmitter',
  penEnd: 'penEndedEmitter',
  penMove: 'penMovedEmitter',
  penCancel: 'penCanceledEmitter',
} as const;

const LOGGED_KEY_EVENTS = { keyDown: 'keydown', keyUp: 'keyup' };

/** The one that was made last, until it is disposed. */
let currentInput: EarlierInput | null = null;

class EarlierInput {
  static readonly KEY_SPACE = KeyboardUtil.KEY_SPACE;
  static readonly KEY_ENTER = KeyboardUtil.KEY_ENTER;
  static readonly KEY_TAB = KeyboardUtil.KEY_TAB;
  static readonly KEY_RIGHT_ARROW = KeyboardUtil.KEY_RIGHT_ARROW;
  static readonly KEY_LEFT_ARROW = KeyboardUtil.KEY_LEFT_ARROW;
  static readonly KEY_UP_ARROW = KeyboardUtil.KEY_UP_ARROW;
  static readonly KEY_DOWN_ARROW = KeyboardUtil.KEY_DOWN_ARROW;
  static readonly KEY_SHIFT = KeyboardUtil.KEY_SHIFT;
  static readonly KEY_ESCAPE = KeyboardUtil.KEY_ESCAPE;

  static readonly focusedTrailProperty = new Property<Trail | null>(null);
  static readonly focusContexts: FocusContext[] = [];

  readonly display: Display;
  readonly input: Input;

  /** One line after each event, for people to read: `mouseDown(new mox.Vector2(10,20),{button:0});` */
  readonly emitter = new Emitter<[line: string]>();

  private readonly removers: (() => void)[] = [];

  constructor(display: Display) {
    if (!display._input) {
      throw new Error('An EarlierInput stands beside an Input: call initializeEvents on the display first');
    }
    this.display = display;
    this.input = display._input;
    this.logPointers();
    this.logKeys();
    currentInput = this;
  }

  findTouchById(id: number): Contact | undefined {
    return this.input.findPointerById(id) ?? undefined;
  }

  /** Among the keys that were added to the input's pointers. */
  findKeyByEvent({ keyCode, charCode }: KeyboardEvent): Key | undefined {
    const keys = this.input.pointers.filter((pointer) => pointer instanceof Key);
    return keys.find(({ event }) => event.keyCode === keyCode && event.charCode === charCode);
  }

  dispatchEvent(trail: Trail, type: EventType, pointer: Pointer, domEvent: DOMEvent | null, bubbles: boolean): void {
    const isKeyStroke = pointer instanceof Key && (type === 'down' || type === 'up');
    this.input.dispatchEvent(trail, isKeyStroke ? `key${type}` : type, pointer, domEvent, bubbles);
  }

  dispose(): void {
    for (const remove of this.removers.splice(0)) {
      remove();
    }
    if (currentInput === this) {
      currentInput = null;
    }
  }

  // The texts of the log

  static serializeVector2({ x, y }: Vector2): string {
    return `new mox.Vector2(${x},${y})`;
  }

  static serializeDomEvent(event: DOMEvent): string {
    return describeRecord(serializeDomEvent(event));
  }

  // The focus

  static get focusedTrail(): Trail | null {
    return EarlierInput.focusedTrailProperty.value;
  }

  static set focusedTrail(trail: Trail | null) {
    EarlierInput.focusedTrailProperty.value = trail;
  }

  /** Appends the trails that fit, from `start` on in render order, as far as they are `root` or lie below it. */
  static flattenTrails(root: Trail, start: Trail, list: Trail[], fits: (trail: Trail) => boolean): void {
    for (let trail: Trail | null = start; trail; trail = trail.next()) {
      if (trail.isExtensionOf(root, true) && fits(trail)) {
        list.push(trail);
      }
    }
  }

  /** Those of the topmost context, or else of the display whose `EarlierInput` was made last. */
  static getAllFocusableTrails(): Trail[] {
    const context = EarlierInput.focusContexts.at(-1);
    const trails: Trail[] = [];
    for (const root of context ? [context.trail] : (currentInput?.display.rootNode.getTrails() ?? [])) {
      EarlierInput.flattenTrails(root, root, trails, (trail) => trail.lastNode().focusable && trail.isVisible());
    }
    return trails;
  }

  /** That many steps from the focused trail, going round at the ends. The first one while none is focused. */
  static getNextFocusableTrail(delta: number): Trail | null {
    const { focusedTrail } = EarlierInput;
    const trails = EarlierInput.getAllFocusableTrails();
    const index = focusedTrail ? trails.findIndex((trail) => trail.equals(focusedTrail)) + delta : 0;
    return trails.at(index % trails.length) ?? null;
  }

  static moveFocus(delta: number): void {
    EarlierInput.focusedTrail = EarlierInput.getNextFocusableTrail(delta);
  }

  /** Where nothing is focused, neither this nor `popFocusContext` focuses anything. */
  static pushFocusContext(trail: Trail): void {
    EarlierInput.focusContexts.push({ trail, previousFocusedNode: EarlierInput.focusedTrail });
    EarlierInput.focusedTrail &&= EarlierInput.getAllFocusableTrails()[0] ?? null;
  }

  /** Ends the topmost context, whichever trail is named. */
  static popFocusContext(_trail?: Trail): void {
    const context = EarlierInput.focusContexts.pop();
    EarlierInput.focusedTrail &&= context?.previousFocusedNode ?? null;
  }

  private logPointers(): void {
    for (const [name, key] of Object.entries(LOGGED_EMITTERS)) {
      const emitter = this.input[key];
      const listener = (...values: LoggedValues) => this.log(name, values);
      emitter.addListener(listener);
      this.removers.push(() => emitter.removeListener(listener));
    }
  }

  /** The `Input` hears only the keys of the parallel document. */
  private logKeys(): void {
    const target = this.input.attachToWindow ? window : this.display.domElement;
    for (const [name, type] of Object.entries(LOGGED_KEY_EVENTS)) {
      const listener = (event: DOMEvent) => this.display.interactive && this.log(name, [event]);
      target.addEventListener(type, listener);
      this.removers.push(() => target.removeEventListener(type, listener));
    }
  }

  private log(name: string, values: LoggedValues): void {
    if (this.emitter.hasListeners()) {
      this.emitter.emit(`${name}(${values.map(describeValue).join(',')});`);
    }
  }
}

function describeValue(value: LoggedValues[number], index: number, { length }: LoggedValues): string {
  if (typeof value === 'number') {
    return `'${value}'`;
  }
  return index === length - 1
    ? EarlierInput.serializeDomEvent(value as DOMEvent)
    : EarlierInput.serializeVector2(value as Vector2);
}

/** Like JSON without the quotes of its keys, and without the target. */
function describeRecord({ target: _, ...members }: DOMEventRecord): string {
  const describe = (value: unknown) =>
    Array.isArray(value) ? `[${value.map(describeRecord).join(',')}]` : JSON.stringify(value);
  return `{${Object.entries(members)
    .map(([key, value]) => `${key}:${describe(value)}`)
    .join(',')}}`;
}

vellar.register('EarlierInput', EarlierInput);
export default EarlierInput;
