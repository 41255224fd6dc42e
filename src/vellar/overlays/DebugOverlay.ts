// What the developer's overlays share: an element that covers the display, follows its size and takes no input.
import type Display from '#vellar/display/Display';
import type { Overlay } from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import vellar from '#vellar/vellar';

type DebugOverlayKind = new (display: Display, rootNode: Node) => DebugOverlay;

abstract class DebugOverlay<E extends HTMLElement | SVGElement = HTMLElement | SVGElement> implements Overlay {
  protected static readonly ELEMENT_STYLE = { position: 'absolute', top: '0', left: '0', pointerEvents: 'none' };

  readonly display: Display;
  readonly rootNode: Node;
  readonly domElement: E;

  /**
   * An arrow function in a field, so that `on` and `off` get the same reference and `this` stays
   * bound.
   */
  private readonly resize = () => {
    const { width, height } = this.display;
    this.domElement.setAttribute('width', String(width));
    this.domElement.setAttribute('height', String(height));
    // `clip` works only on an absolutely positioned element, which ELEMENT_STYLE makes this one.
    // Its order is top, right, bottom, left: 800 by 600 gives `rect(0px,800px,600px,0px)`.
    this.domElement.style.clip = `rect(0px,${width}px,${height}px,0px)`;
  };

  constructor(display: Display, rootNode: Node, domElement: E) {
    this.display = display;
    this.rootNode = rootNode;
    this.domElement = domElement;
    Object.assign(domElement.style, DebugOverlay.ELEMENT_STYLE);
    display.on('displaySize', this.resize);
    // The listener hears only of later changes, so the first size is applied by hand.
    this.resize();
  }

  /** Gives the display one overlay of the kind, or takes it away. */
  static setShown(display: Display, Kind: DebugOverlayKind, isShown: boolean): void {
    // An instance of a subclass counts as well. Asking for the state that already holds does
    // nothing, so repeated calls never stack overlays.
    const overlay = display._overlays.find((each) => each instanceof Kind);
    if (isShown && !overlay) {
      display.addOverlay(new Kind(display, display.rootNode));
    } else if (!isShown && overlay) {
      display.removeOverlay(overlay);
      overlay.dispose();
    }
  }

  abstract update(): void;

  /**
   * A subclass that overrides this must call it too, or the display keeps the overlay reachable
   * through its listener.
   */
  dispose(): void {
    this.display.off('displaySize', this.resize);
  }
}

vellar.register('DebugOverlay', DebugOverlay);
export default DebugOverlay;
