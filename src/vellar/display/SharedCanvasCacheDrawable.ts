// Stands for a subtree cached in a canvas that all its instances share. No hint leads to such a cache, so a display
// never makes one.
import Drawable from '#vellar/display/Drawable';
import type Instance from '#vellar/display/Instance';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

class SharedCanvasCacheDrawable extends Drawable {
  readonly instance: Instance;
  readonly sharedInstance: Instance;

  constructor(_trail: Trail, renderer: number, instance: Instance, sharedInstance: Instance) {
    super();
    this.initializeDrawable(renderer);
    this.instance = instance;
    this.sharedInstance = sharedInstance;
  }
}

vellar.register('SharedCanvasCacheDrawable', SharedCanvasCacheDrawable);
export default SharedCanvasCacheDrawable;
