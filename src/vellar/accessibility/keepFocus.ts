// A browser drops the focus of an element that is replaced or moved. `keepFocus` stands around every change of the
// parallel document, and settles the focus afterwards, when the scene is whole again and listeners may be called:
//
// - The node's element at the same place takes it, or else its first shown one. The node notices nothing.
// - If the focused element was only hidden, or the node has none left, the node hears one "blur".
import AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import type Display from '#vellar/display/Display';
import pageInput from '#vellar/input/pageInput';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

/** Who had the focus. Instances are recycled, so none is held across an operation. */
interface Holder {
  display: Display;
  trail: Trail;
  element: HTMLElement;
  /** False if only `Display.focus` named it. */
  wasActive: boolean;
}

function keepFocus(operation: () => void): void {
  const holder = pageInput.isKeepingFocus ? null : findHolder();
  if (!holder) {
    operation();
    return;
  }

  let heir: AccessibleInstance | undefined;
  pageInput.isKeepingFocus = true;
  try {
    operation();
    heir = handOn(holder);
  } finally {
    pageInput.isKeepingFocus = false;
  }
  if (heir) {
    followHeir(heir);
  } else {
    endFocus(holder);
  }
}

function findHolder(): Holder | null {
  const { focus } = pageInput;
  const active = AccessiblePeer.focusedPeer;
  const peer = active ?? (focus && instanceAt(focus.display, focus.accessibleTrail)?.peer);
  return peer ? { display: peer.display, trail: peer.trail, element: peer.primarySibling, wasActive: !!active } : null;
}

/** Moves the page's focus. Returns the instance that has it now. */
function handOn(holder: Holder): AccessibleInstance | undefined {
  const heir = findHeir(holder);
  if (!holder.wasActive) {
    return heir;
  }
  heir?.peer.focus();
  if (heir?.peer.isFocused()) {
    return heir;
  }
  holder.element.blur();
  return undefined;
}

function findHeir({ display, trail, element }: Holder): AccessibleInstance | undefined {
  const successor = instanceAt(display, trail);
  if (successor?.isGloballyVisible()) {
    return successor;
  }
  const wasOnlyHidden = successor?.peer.primarySibling === element;
  return wasOnlyHidden ? undefined : trail.lastNode().accessibleInstances.find((it) => it.isGloballyVisible());
}

/** Only the property changes, so that the highlight follows and the node hears nothing. */
function followHeir({ node, display, trail }: AccessibleInstance): void {
  const old = pageInput.focus;
  if (old && pageInput.focusedNode === node) {
    const focus = AccessibleInstance.focusAt(display, trail);
    if (display !== old.display || !trail.equals(old.accessibleTrail) || !focus.trail.equals(old.trail)) {
      pageInput.focusProperty.value = focus;
    }
  }
}

function endFocus({ display, trail, wasActive }: Holder): void {
  if (wasActive && display._input) {
    display._input.dispatchBlur(trail);
  } else {
    pageInput.focus = null;
  }
}

function instanceAt(display: Display, trail: Trail): AccessibleInstance | undefined {
  return trail.lastNode().accessibleInstances.find((it) => it.display === display && it.trail.equals(trail));
}

vellar.register('keepFocus', keepFocus);
export default keepFocus;
