// A text as an SVG `text` element. Its letters are fitted to the width that was measured, since a browser may lay the
// same text out a little wider or narrower at each scale.
import platform from '#qorv-core/platform';
import PaintableSVGDrawable from '#vellar/display/drawables/PaintableSVGDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import TextStatefulDrawable from '#vellar/display/drawables/TextStatefulDrawable';
import type Instance from '#vellar/display/Instance';
import { setOptionalAttribute } from '#vellar/display/svgElements';
import type Text from '#vellar/nodes/Text';
import Gradient from '#vellar/util/Gradient';
import { prepareSVGText, setSVGFont, setSVGTextRendering } from '#vellar/util/textSetup';

const CAN_FIT_LETTERS = !platform.ie && !platform.edge;

class TextSVGDrawable extends TextStatefulDrawable.over(PaintableSVGDrawable<Text>) {
  protected readonly elementName = 'text';

  // Digits are equally wide, so a running number mostly keeps its length.
  private writtenLength: number | null = null;

  override initialize(renderer: number, instance: Instance): void {
    super.initialize(renderer, instance);
    this.writtenLength = null;
    prepareSVGText(this.svgElement);
    if (CAN_FIT_LETTERS) {
      this.setAttribute('lengthAdjust', 'spacingAndGlyphs');
    }
  }

  protected updateSVGSelf(node: Text): void {
    if (this.dirtyFont) {
      setSVGFont(this.svgElement, node._font);
    }
    if (this.dirtyFill || this.dirtyStroke) {
      setSVGTextRendering(this.svgElement, node._fill instanceof Gradient || node._stroke instanceof Gradient);
    }
    if (this.dirtyText) {
      this.svgElement.lastChild!.nodeValue = node.renderedText;
    }
    if (this.dirtyBounds && CAN_FIT_LETTERS && node.getAdvanceWidth() !== this.writtenLength) {
      this.writtenLength = node.getAdvanceWidth();
      setOptionalAttribute(this.svgElement, 'textLength', this.writtenLength);
    }
  }
}

export default registerDrawable('TextSVGDrawable', TextSVGDrawable);
