// Lets Escape close the topmost popup. The whole page is listened to, since a popup that a pointer has opened does not
// have the focus, and several can be open.
import type { Popup, PopupHost } from '#trell/popupHost';
import trell from '#trell/trell';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Node from '#vellar/nodes/Node';

function closeOnEscape({ display }: PopupHost, popupLayer: Node): void {
  document.addEventListener('keydown', (event) => {
    const topmost = popupLayer.children[popupLayer.children.length - 1] as Popup | undefined;
    if (event.keyCode === KeyboardUtil.KEY_ESCAPE && display.interactive && topmost?.closeByKey) {
      event.preventDefault();
      topmost.closeByKey();
    }
  });
}

trell.register('closeOnEscape', closeOnEscape);
export default closeOnEscape;
