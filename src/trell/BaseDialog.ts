// What makes a panel a dialog, whatever it looks like: it shows above the simulation, follows the window, and gives the
// keyboard's focus back. A subclass builds its parts, and calls `updateLayout` when it is done.
import Fennick from '#fennick/Fennick';
import type Bounds2 from '#mox/Bounds2';
import BooleanProperty from '#pulvo/BooleanProperty';
import type PushButtonModel from '#trell/buttons/PushButtonModel';
import Panel, { type PanelOptions } from '#trell/Panel';
import popupHost, { type PopupHost } from '#trell/popupHost';
import trell from '#trell/trell';
import AccessibilityUtil from '#vellar/accessibility/AccessibilityUtil';
import AccessiblePeer from '#vellar/accessibility/AccessiblePeer';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import FullScreen from '#vellar/util/FullScreen';

/** Places a dialog. The bounds are the window's, with and without the navigation bar; its layer has the scale. */
export type LayoutStrategy = (dialog: BaseDialog, simBounds: Bounds2, screenBounds: Bounds2, scale: number) => void;

export interface BaseDialogOptions extends PanelOptions {
  /** A modal dialog has a barrier behind it, which takes all presses. True by default. */
  modal?: boolean;
  layoutStrategy?: LayoutStrategy;
  /** Takes the focus when the keyboard closes the dialog. By default, the node that had it at the first `show`. */
  focusOnCloseNode?: Node | null;
  showCallback?: (() => void) | null;
  hideCallback?: (() => void) | null;
}

// The views behind the dialogs are hidden from the keyboard and from screen readers while this is not 0.
let showingCount = 0;

abstract class BaseDialog extends Panel {
  /** The side of a close button's touch area. Smaller: a finger misses it. Larger: it covers the content beside it. */
  static readonly CLOSE_TOUCH_SIZE = 44;

  static readonly DEFAULT_LAYOUT_STRATEGY: LayoutStrategy = (dialog, simBounds, _screenBounds, scale) => {
    dialog.center = simBounds.center.timesScalar(1 / scale);
  };

  readonly sim: PopupHost;
  readonly isModal: boolean;
  readonly isShowingProperty: BooleanProperty;
  showCallback: (() => void) | null;
  hideCallback: (() => void) | null;

  /** Takes the focus when the keyboard closes the dialog. Once it is set, `show` keeps it. */
  activeElement: Node | null;

  private readonly layoutStrategy: LayoutStrategy;

  constructor(content: Node, options: BaseDialogOptions = {}) {
    if (!popupHost.current) {
      throw new Error('a Dialog needs a running simulation: make it at its first use, or set popupHost.current');
    }
    super(content, { backgroundPickable: true, tagName: 'div', ariaRole: 'dialog', ...options });
    this.sim = popupHost.current;
    this.isModal = options.modal ?? true;
    this.showCallback = options.showCallback ?? null;
    this.hideCallback = options.hideCallback ?? null;
    this.activeElement = options.focusOnCloseNode ?? null;
    this.layoutStrategy = options.layoutStrategy ?? BaseDialog.DEFAULT_LAYOUT_STRATEGY;

    const fennick = (options.fennick ?? Fennick.optional).createFennick('isShowingProperty');
    this.isShowingProperty = this.cleanup.own(new BooleanProperty(false, { fennick }));
    this.cleanup.listen(this.sim.resizedEmitter, () => this.updateLayout());
    this.addInputListener({ keydown: (event) => this.onKeyDown(event.domEvent) });
  }

  get isShowing(): boolean {
    return this.isShowingProperty.value;
  }

  /** Leaves the focus alone: an opener that was used by keyboard moves it into the dialog. */
  show(): void {
    if (this.isShowing) {
      return;
    }
    this.sim.showPopup(this, this.isModal);
    this.activeElement ??= Display.focusedNode;
    this.setShowing(true);
    this.updateLayout();
    this.showCallback?.();
  }

  hide(): void {
    if (!this.isShowing) {
      return;
    }
    this.sim.hidePopup(this, this.isModal);
    this.setShowing(false);
    this.hideCallback?.();
  }

  /** Runs the layout strategy, unless the simulation has no size yet. */
  updateLayout(): void {
    const simBounds = this.sim.boundsProperty.value;
    const screenBounds = this.sim.screenBoundsProperty.value;
    if (simBounds && screenBounds) {
      this.layoutStrategy(this, simBounds, screenBounds, this.sim.scaleProperty.value);
    }
  }

  closeByKey(): void {
    this.hide();
    this.focusActiveElement();
  }

  /** For the listener of a button inside: it closes the dialog, and gives the focus back if a key pressed it. */
  closeBy(button: { readonly buttonModel: PushButtonModel }, close = () => this.hide()): void {
    const isByKeyboard = button.buttonModel.isA11yClicking();
    close();
    if (isByKeyboard) {
      this.focusActiveElement();
    }
  }

  focusActiveElement(): void {
    this.activeElement?.focus();
  }

  override dispose(): void {
    this.hide();
    super.dispose();
  }

  /** Called at each `show` and `hide`, with whether the keyboard and screen readers may now reach the simulation. */
  protected setAccessibleViewsVisible(visible: boolean): void {
    this.sim.setAccessibleViewsVisible(visible);
  }

  /** Lets a title that has an accessible element name the dialog. */
  protected labelBy(title: Node | null): void {
    if (title?.tagName) {
      const { PRIMARY_SIBLING } = AccessiblePeer;
      this.addAriaLabelledbyAssociation({
        thisElementName: PRIMARY_SIBLING,
        otherNode: title,
        otherElementName: PRIMARY_SIBLING,
      });
    }
  }

  private setShowing(isShowing: boolean): void {
    showingCount += isShowing ? 1 : -1;
    this.isShowingProperty.value = isShowing;
    this.setAccessibleViewsVisible(showingCount === 0);
  }

  private onKeyDown(event: KeyboardEvent): void {
    if (event.keyCode === KeyboardUtil.KEY_TAB && FullScreen.isFullScreen() && isFocusAlone()) {
      // The focus would leave the page, for parts of the browser that cannot be seen.
      event.preventDefault();
    }
  }
}

function isFocusAlone(): boolean {
  const neighbors = [AccessibilityUtil.getNextFocusable(), AccessibilityUtil.getPreviousFocusable()];
  return neighbors.every((element) => element === document.activeElement);
}

trell.register('BaseDialog', BaseDialog);
export default BaseDialog;
