// An SVG text that also has the direction of its node.
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import TextSVGDrawable from '#vellar/display/drawables/TextSVGDrawable';
import type EarlierText from '#vellar/earlier/EarlierText';

class EarlierTextSVGDrawable extends TextSVGDrawable {
  protected override updateSVGSelf(node: EarlierText): void {
    super.updateSVGSelf(node);
    // A new direction comes with new bounds.
    if (this.dirtyBounds) {
      this.setAttribute('direction', node.direction);
    }
  }
}

export default registerDrawable('EarlierTextSVGDrawable', EarlierTextSVGDrawable);
