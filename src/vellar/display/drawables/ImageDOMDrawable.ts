// An image as an `img` element. It always shows the full picture and leaves the scaling to the browser.
import DOMSelfDrawable from '#vellar/display/DOMSelfDrawable';
import ImageStatefulDrawable from '#vellar/display/drawables/ImageStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Image from '#vellar/nodes/Image';

class ImageDOMDrawable extends ImageStatefulDrawable.over(DOMSelfDrawable<Image>) {
  readonly domElement = this.createElement('img');

  override dispose(): void {
    // An element goes on showing its picture until the next one has loaded, which would be another node's.
    this.domElement.removeAttribute('src');
    super.dispose();
  }

  protected updateDOM(node: Image): void {
    if (this.dirtyImage) {
      this.domElement.src = node.getImageURL();
    }
    if (this.dirtyImageOpacity) {
      this.domElement.style.opacity = node._imageOpacity === 1 ? '' : String(node._imageOpacity);
    }
    if (this.transformDirty) {
      this.placeElement(0, 0);
    }
  }
}

export default registerDrawable('ImageDOMDrawable', ImageDOMDrawable);
