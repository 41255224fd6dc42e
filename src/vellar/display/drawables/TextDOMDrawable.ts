// A text as a `div` of one line. The line is exactly as high as the font and is placed by the font's top, so that the
// baseline is on y = 0 whatever the bounds method and the font's own line height.
import DOMSelfDrawable from '#vellar/display/DOMSelfDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import TextStatefulDrawable from '#vellar/display/drawables/TextStatefulDrawable';
import type Text from '#vellar/nodes/Text';
import TextBounds from '#vellar/util/TextBounds';
import { DOM_TEXT_STYLE } from '#vellar/util/textSetup';

class TextDOMDrawable extends TextStatefulDrawable.over(DOMSelfDrawable<Text>) {
  readonly domElement = this.createElement('div');

  constructor() {
    super();
    this.domElement.dir = 'ltr';
    Object.assign(this.domElement.style, DOM_TEXT_STYLE);
  }

  protected updateDOM(node: Text): void {
    const { style } = this.domElement;
    const fontBounds = TextBounds.getVerticalBounds(node._font);
    if (this.dirtyFont) {
      // A font that the browser cannot read is ignored, and would leave that of the element's last text in force.
      style.font = '';
      style.font = node.getFont();
      style.lineHeight = `${fontBounds.height}px`;
    }
    if (this.dirtyFill) {
      style.color = node.getCSSFill();
    }
    if (this.dirtyBounds) {
      const { width, height } = node.getSelfBounds();
      style.width = `${width}px`;
      style.height = `${height}px`;
    }
    if (this.dirtyText) {
      this.domElement.replaceChildren(node.getDOMTextNode());
    }
    if (this.transformDirty || this.dirtyFont) {
      this.placeElement(0, fontBounds.minY);
    }
  }
}

export default registerDrawable('TextDOMDrawable', TextDOMDrawable);
