// Elements and vertices are Tab stops, and all that a key can do there is to delete.
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import type { NodeOptions } from '#vellar/nodes/Node';

export function tabStopOptions(name: string): NodeOptions {
  return { tagName: 'div', ariaRole: 'group', ariaLabel: name, focusable: true, focusHighlight: 'invisible' };
}

/** Whether the key is Delete or Backspace. If so the browser may not act on it, as some would leave the page. */
export function takeDeleteKey({ domEvent }: Event<KeyboardEvent>): boolean {
  const isDelete = domEvent.keyCode === KeyboardUtil.KEY_DELETE || domEvent.keyCode === KeyboardUtil.KEY_BACKSPACE;
  if (isDelete) {
    domEvent.preventDefault();
  }
  return isDelete;
}
