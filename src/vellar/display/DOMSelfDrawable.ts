// A drawable that is a page element of its own, placed by a CSS transform. It keeps the element for its next life, so
// its first update must write every style that it ever writes.
import Matrix3 from '#mox/Matrix3';
import type Instance from '#vellar/display/Instance';
import SelfDrawable from '#vellar/display/SelfDrawable';
import type Node from '#vellar/nodes/Node';
import Util from '#vellar/util/Util';
import vellar from '#vellar/vellar';

const ELEMENT_STYLE = { display: 'block', position: 'absolute', left: '0', top: '0', pointerEvents: 'none' };

const scratchPlacement = new Matrix3();
const scratchOffset = new Matrix3();

abstract class DOMSelfDrawable<N extends Node = Node> extends SelfDrawable<N> {
  /** A kind makes it with `createElement`. */
  abstract readonly domElement: HTMLElement;

  /** The instance has moved since `placeElement`. */
  protected transformDirty = true;

  private visibilityDirty = true;

  private readonly transformListener = () => {
    this.transformDirty = true;
    this.markDirty();
  };

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    this.transformDirty = true;
    this.visibilityDirty = true;
    Util.prepareForTransform(this.domElement);
    instance.relativeTransform.addListener(this.transformListener);
  }

  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.updateDOM(this.node);
    if (this.visibilityDirty) {
      this.visibilityDirty = false;
      this.domElement.style.visibility = this.visible ? '' : 'hidden';
    }
    return true;
  }

  override updateSelfVisibility(): void {
    super.updateSelfVisibility();
    this.visibilityDirty = true;
    this.markDirty();
  }

  override dispose(): void {
    this.instance.relativeTransform.removeListener(this.transformListener);
    super.dispose();
  }

  /** Writes what the flags name, and calls `placeElement` if `transformDirty` is set or the element's corner moved. */
  protected abstract updateDOM(node: N): void;

  protected createElement<Name extends keyof HTMLElementTagNameMap>(name: Name): HTMLElementTagNameMap[Name] {
    const element = document.createElement(name);
    Object.assign(element.style, ELEMENT_STYLE);
    return element;
  }

  /** Puts the element's top left corner on this point of the node's local frame. */
  protected placeElement(x: number, y: number): void {
    this.transformDirty = false;
    scratchPlacement.set(this.instance.getDrawingMatrix()).multiplyMatrix(scratchOffset.setToTranslation(x, y));
    Util.applyPreparedTransform(scratchPlacement, this.domElement);
  }
}

vellar.register('DOMSelfDrawable', DOMSelfDrawable);
export default DOMSelfDrawable;
