// The second form of a display's scene: ordinary page elements in reading order, out of sight, which a screen reader
// speaks and Tab walks through. This is its root, and what the display remembers for the keyboard.
import AccessibilityTree from '#vellar/accessibility/AccessibilityTree';
import AccessibleInstance from '#vellar/accessibility/AccessibleInstance';
import keepFocus from '#vellar/accessibility/keepFocus';
import type Display from '#vellar/display/Display';
import pageInput from '#vellar/input/pageInput';
import Trail from '#vellar/util/Trail';
import VellarStyle from '#vellar/util/VellarStyle';
import vellar from '#vellar/vellar';

// Out of sight, but not hidden: screen readers pass over what is.
const STYLE_RULE =
  '.accessibility, .accessibility * { position: relative; left: -1000px; top: 0; width: 250px; height: 0; ' +
  'clip: rect(0,0,0,0); pointer-events: none; list-style: none; }';

let hasStyleRule = false;

class ParallelDocument {
  /** Null once disposed: the instance may serve another display by then. */
  rootInstance: AccessibleInstance | null;
  readonly element: HTMLElement;

  private readonly display: Display;
  private readonly unsortedInstances: AccessibleInstance[] = [];

  constructor(display: Display) {
    if (!hasStyleRule) {
      VellarStyle.addRule(STYLE_RULE);
      hasStyleRule = true;
    }
    if (display.options.isApplication) {
      display.domElement.setAttribute('role', 'application');
    }
    this.display = display;
    this.rootInstance = AccessibleInstance.createFromPool(null, display, new Trail());
    this.element = this.rootInstance.peer.primarySibling;

    // The margins of its paragraphs add up. If they reached below the display, Tab would scroll the page down to them.
    this.element.style.overflow = 'hidden';
    this.element.style.height = '1px';

    AccessibilityTree.rebuildInstanceTree(this.rootInstance);
    display.domElement.append(this.element);
  }

  setInteractive(interactive: boolean): void {
    if (!interactive) {
      this.display.activeNode = pageInput.focusedNode;
      this.display.activeNode?.blur();
    }
    this.element.hidden = !interactive;
  }

  markUnsorted(instance: AccessibleInstance): void {
    this.unsortedInstances.push(instance);
  }

  sort(): void {
    keepFocus(() => {
      for (const instance of this.unsortedInstances.splice(0)) {
        if (!instance.disposed) {
          instance.sortChildren();
        }
      }
    });
  }

  dispose(): void {
    keepFocus(() => {
      this.rootInstance?.dispose();
      this.rootInstance = null;
    });
    if (pageInput.focus?.display === this.display) {
      pageInput.focus = null;
    }
    this.element.remove();
  }
}

vellar.register('ParallelDocument', ParallelDocument);
export default ParallelDocument;
