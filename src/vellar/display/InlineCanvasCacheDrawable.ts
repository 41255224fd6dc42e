// Stands for a subtree cached in a canvas of its own. No hint leads to such a cache, so a display never makes one.
import Drawable from '#vellar/display/Drawable';
import type Instance from '#vellar/display/Instance';
import vellar from '#vellar/vellar';

class InlineCanvasCacheDrawable extends Drawable {
  readonly instance: Instance;

  constructor(renderer: number, instance: Instance) {
    super();
    this.initializeDrawable(renderer);
    this.instance = instance;
  }

  stitch(): void {}
}

vellar.register('InlineCanvasCacheDrawable', InlineCanvasCacheDrawable);
export default InlineCanvasCacheDrawable;
