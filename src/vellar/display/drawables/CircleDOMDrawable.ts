// A circle as a square CSS box whose corners are rounded all the way.
import BoxDOMDrawable from '#vellar/display/drawables/BoxDOMDrawable';
import CircleStatefulDrawable from '#vellar/display/drawables/CircleStatefulDrawable';
import { registerDrawable } from '#vellar/display/drawables/registerDrawable';
import type Circle from '#vellar/nodes/Circle';

class CircleDOMDrawable extends CircleStatefulDrawable.over(BoxDOMDrawable<Circle>) {
  protected updateDOM({ _radius: radius }: Circle): void {
    this.updateBox(2 * radius, 2 * radius, radius, this.dirtyRadius);
    if (this.transformDirty || this.dirtyRadius) {
      this.placeElement(-radius, -radius);
    }
  }
}

export default registerDrawable('CircleDOMDrawable', CircleDOMDrawable);
