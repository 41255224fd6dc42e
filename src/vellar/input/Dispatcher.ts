// The half of `Input` that decides who hears an event: first the pointer's own listeners, then the nodes of the trail
// from the deepest up, then the display. It works with any pointer and any trail, and knows nothing of the page.
//
// A listener that throws ends the dispatch of that one event. The events that belong with it are still sent.
import type Display from '#vellar/display/Display';
import Event, { type DOMEvent } from '#vellar/input/Event';
import FirstError from '#vellar/input/FirstError';
import type { EventType, InputListener } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import type Node from '#vellar/nodes/Node';
import Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

type EventMethods = Readonly<Record<string, ((event: Event) => void) | undefined>>;

class Dispatcher {
  readonly display: Display;
  readonly rootNode: Node;

  /** The trail of a pointer that hits nothing: the root alone. A hit of the root itself is another object. */
  protected readonly missTrail: Trail;

  constructor(display: Display) {
    this.display = display;
    this.rootNode = display.rootNode;
    this.missTrail = new Trail(this.rootNode);
  }

  getPointerTrail(pointer: Pointer): Trail {
    return this.rootNode.trailUnderPointer(pointer) ?? this.missTrail;
  }

  /** Gives the pointer the trail that is under it now, and sends "move" if asked, then "out", "exit", "enter", "over". */
  branchChangeEvents(pointer: Pointer, domEvent: DOMEvent | null, withMove: boolean): Trail {
    const oldTrail = this.lastTrailOf(pointer);
    const trail = this.getPointerTrail(pointer);

    // First, so that a listener that has the pointers validated does not hear the same change again.
    pointer.trail = trail;

    const errors = new FirstError();
    if (withMove) {
      errors.attempt(() => this.dispatchEvent(trail, 'move', pointer, domEvent, true));
    }
    if (!trail.equals(oldTrail)) {
      const branchIndex = Trail.branchIndex(trail, oldTrail);
      const isNewTarget = trail.lastNode() !== oldTrail.lastNode();
      errors.attempt(() => this.exitEvents(pointer, domEvent, oldTrail, branchIndex, isNewTarget));
      errors.attempt(() => this.enterEvents(pointer, domEvent, trail, branchIndex, isNewTarget));
    }
    errors.rethrow();
    return trail;
  }

  /** "out", then "exit" for each node from `branchIndex` down. */
  exitEvents(pointer: Pointer, domEvent: DOMEvent | null, trail: Trail, branchIndex: number, withOut: boolean): void {
    const errors = new FirstError();
    if (withOut) {
      errors.attempt(() => this.dispatchEvent(trail, 'out', pointer, domEvent, true));
    }
    for (let index = branchIndex; index < trail.length; index++) {
      errors.attempt(() => this.dispatchEvent(trail.slice(0, index + 1), 'exit', pointer, domEvent, false));
    }
    errors.rethrow();
  }

  /** "enter" for each node from the deepest up to `branchIndex`, then "over". */
  enterEvents(pointer: Pointer, domEvent: DOMEvent | null, trail: Trail, branchIndex: number, withOver: boolean): void {
    const errors = new FirstError();
    for (let index = trail.length - 1; index >= branchIndex; index--) {
      errors.attempt(() => this.dispatchEvent(trail.slice(0, index + 1), 'enter', pointer, domEvent, false));
    }
    if (withOver) {
      errors.attempt(() => this.dispatchEvent(trail, 'over', pointer, domEvent, true));
    }
    errors.rethrow();
  }

  /** Each list of listeners is read when the event reaches it. */
  dispatchEvent(trail: Trail, type: EventType, pointer: Pointer, domEvent: DOMEvent | null, bubbles: boolean): void {
    vellarLog?.EventDispatch?.(`${pointer} ${type} ${trail.toDebugString()}`);
    const event = new Event(trail, type, pointer, domEvent);
    this.dispatchToListeners(pointer, pointer._inputListeners, type, event);
    this.dispatchToTargets(trail, type, pointer, event, bubbles);
    this.dispatchToListeners(pointer, this.display._inputListeners, type, event);
  }

  dispatchToListeners(pointer: Pointer, listeners: readonly InputListener[], type: EventType, event: Event): void {
    if (event.handled || listeners.length === 0) {
      return;
    }
    const prefixedType = pointer.type && pointer.type + type;
    for (const listener of listeners as readonly EventMethods[]) {
      if (prefixedType && !event.aborted) {
        listener[prefixedType]?.(event);
      }
      if (!event.aborted) {
        listener[type]?.(event);
      }
    }
  }

  /** No node at or below one without input is served. An event that does not bubble is for the last node or none. */
  dispatchToTargets(trail: Trail, type: EventType, pointer: Pointer, event: Event, bubbles: boolean): void {
    const topIndex = bubbles ? 0 : trail.length - 1;
    for (let index = trail.getLastInputEnabledIndex(); index >= topIndex && !event.handled && !event.aborted; index--) {
      const node = trail.nodes[index];
      if (!node.isDisposed) {
        event.currentTarget = node;
        this.dispatchToListeners(pointer, node._inputListeners, type, event);
      }
    }
  }

  protected lastTrailOf(pointer: Pointer): Trail {
    return pointer.trail ?? this.missTrail;
  }
}

vellar.register('Dispatcher', Dispatcher);
export default Dispatcher;
