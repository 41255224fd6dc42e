// Puts scenes on the page for the length of one test.
import { onTestFinished } from 'vitest';
import Display, { type DisplayOptions } from '#vellar/display/Display';
import type { RendererName } from '#vellar/display/Renderer';
import Node from '#vellar/nodes/Node';

/** An updated display of 300 by 200 pixels on white. It is closed when the test ends, if the test has not done so. */
export function showRoot(root: Node, options?: DisplayOptions): Display {
  const display = new Display(root, { width: 300, height: 200, backgroundColor: 'white', ...options });
  document.body.append(display.domElement);
  onTestFinished(() => closeScene(display));
  display.updateDisplay();
  return display;
}

/** The same under a new root that asks for the renderer. */
export function showScene(renderer: RendererName, children: Node[], options?: DisplayOptions): Display {
  return showRoot(new Node({ renderer, children }), options);
}

export function closeScene(display: Display): void {
  if (display.domElement.isConnected) {
    display.domElement.remove();
    display.dispose();
  }
}

/** The attributes that the update after `change` writes, on the element and below it. */
export function writesOf(display: Display, element: Element, change: () => void): (string | null)[] {
  const observer = new MutationObserver(() => {});
  observer.observe(element, { attributes: true, subtree: true });
  change();
  display.updateDisplay();
  const records = observer.takeRecords();
  observer.disconnect();
  return records.map((record) => record.attributeName);
}
