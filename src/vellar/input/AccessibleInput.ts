// The share of `Input` that serves the parallel document. It turns the page events of its elements into events of the
// `A11yPointer`, and lets Tab go on from where the user last pressed.
import Emitter from '#pulvo/Emitter';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import A11yPointer from '#vellar/input/A11yPointer';
import Dispatcher from '#vellar/input/Dispatcher';
import type { RebuiltDOMEvent } from '#vellar/input/domEventRecords';
import type { DOMEvent } from '#vellar/input/Event';
import type { A11yEventType } from '#vellar/input/InputListener';
import type Pointer from '#vellar/input/Pointer';
import pageInput from '#vellar/input/pageInput';
import FullScreen from '#vellar/util/FullScreen';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

type PageEventType = (typeof AccessibilityUtil.DOM_EVENTS)[number];

abstract class AccessibleInput extends Dispatcher {
  /** Made by the first event of the parallel document. */
  a11yPointer: A11yPointer | null = null;

  readonly focusinEmitter = this.emitterOf('focus');
  readonly focusoutEmitter = this.emitterOf('blur');
  readonly clickEmitter = this.emitterOf('click');
  readonly inputEmitter = this.emitterOf('input');
  readonly changeEmitter = this.emitterOf('change');
  readonly keydownEmitter = this.emitterOf('keydown');
  readonly keyupEmitter = this.emitterOf('keyup');

  private readonly rootListener = (event: DOMEvent) => {
    // Elements that are replaced or moved lose and regain the focus, which is no news for the nodes.
    if (!(pageInput.isKeepingFocus && event instanceof FocusEvent)) {
      this[`${event.type as PageEventType}Emitter`].emit(event);
    }
  };

  private readonly bodyListener = (event: DOMEvent) => this.handleDocumentKeydown(event as KeyboardEvent);

  abstract addPointer(pointer: Pointer): void;

  initA11yPointer(): void {
    this.a11yPointer = new A11yPointer(this.display);
    this.addPointer(this.a11yPointer);
  }

  /** Hears every key of the page, wherever the focus is. */
  handleDocumentKeydown(event: KeyboardEvent): void {
    pageInput.userGestureEmitter.emit();
    if (event.keyCode !== KeyboardUtil.KEY_TAB) {
      return;
    }
    const resumed = this.resumeFocus();
    if (resumed || (FullScreen.isFullScreen() && this.wouldLeaveDocument(event))) {
      event.preventDefault();
    }
  }

  /** For a focused element that left the page, or was hidden, while its own events were ignored. */
  dispatchBlur(trail: Trail): void {
    this.getA11yPointer().trail = trail;
    this.dispatchA11yEvent(trail, 'blur', new FocusEvent('focusout'));
  }

  protected listenToParallelDocument(operation: 'addEventListener' | 'removeEventListener'): void {
    if (this.display._accessible) {
      for (const type of AccessibilityUtil.DOM_EVENTS) {
        this.display.accessibleDOMElement[operation](type, this.rootListener);
      }
      document.body[operation]('keydown', this.bodyListener);
    }
  }

  /** A press in the scene ends the keyboard's focus, and marks where the next Tab will begin. */
  protected takeFocusByPress(pointer: Pointer): void {
    const { display } = this;
    const hasContent = display._accessible && !this.rootNode._rendererSummary.isNotAccessible();
    if (hasContent && pointer.point && display.bounds.containsPoint(pointer.point)) {
      display.pointerFocus =
        this.getPointerTrail(pointer)
          .nodes.filter((node) => node.focusable)
          .pop() ?? null;
      pageInput.focus = null;
    }
  }

  private emitterOf(type: A11yEventType): Emitter<[event: DOMEvent]> {
    const listener = (event: DOMEvent) => {
      const trailId = trailIdOf(event);
      if (trailId) {
        this.dispatchA11yEvent(this.getA11yPointer().updateTrail(trailId), type, event);
      }
    };
    return new Emitter({ listener });
  }

  private dispatchA11yEvent(trail: Trail, type: A11yEventType, event: DOMEvent): void {
    const pointer = this.getA11yPointer();
    this.dispatchEvent(trail, type, pointer, event, type !== 'focus' && type !== 'blur');
    if (type === 'blur') {
      pointer.trail = null;
    }
  }

  private getA11yPointer(): A11yPointer {
    if (!this.a11yPointer) {
      this.initA11yPointer();
    }
    return this.a11yPointer!;
  }

  /** Focuses the node that was last pressed, or that had the focus before a pause. Whether there was one. */
  private resumeFocus(): boolean {
    const { display } = this;
    const node = display.pointerFocus ?? display.activeNode;
    const instances = node?.accessibleInstances ?? [];
    if (!display.interactive || !node?.focusable || instances.length !== 1 || !instances[0].isGloballyVisible()) {
      return false;
    }
    display.pointerFocus = display.activeNode = null;
    node.focus();
    return node.focused;
  }

  private wouldLeaveDocument({ shiftKey, target }: KeyboardEvent): boolean {
    const search = shiftKey ? AccessibilityUtil.getPreviousFocusable : AccessibilityUtil.getNextFocusable;
    return search(this.display.accessibleDOMElement) === target;
  }
}

/** An event inside a formatted text belongs to the element around it. Labels, descriptions and containers have no id. */
function trailIdOf({ target, targetSubstitute }: RebuiltDOMEvent): string | null | undefined {
  return targetSubstitute
    ? targetSubstitute['data-trail-id']
    : (target as Element | null)?.closest('[data-focusable]')?.getAttribute('data-trail-id');
}

vellar.register('AccessibleInput', AccessibleInput);
export default AccessibleInput;
