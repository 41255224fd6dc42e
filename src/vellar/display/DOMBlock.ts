// The block of a single drawable that brings its own page element: a node drawn through the DOM, or a nested layer.
import Poolable from '#qorv-core/Poolable';
import type BackboneDrawable from '#vellar/display/BackboneDrawable';
import Block from '#vellar/display/Block';
import type Drawable from '#vellar/display/Drawable';
import vellar from '#vellar/vellar';

export interface DOMDrawable extends Drawable {
  readonly domElement: HTMLElement;
}

class DOMBlock extends Block<DOMDrawable> {
  /**
   * Only a type: `mixInto` below supplies the function. It accepts any Drawable, but `initialize`
   * reads `domElement`, so callers must pass a drawable that has one.
   */
  declare static createFromPool: (backbone: BackboneDrawable, drawable: Drawable) => DOMBlock;

  domElement: HTMLElement = null!;

  override initialize(backbone: BackboneDrawable, drawable: DOMDrawable): void {
    super.initialize(backbone, drawable);
    this.domElement = drawable.domElement;
  }

  get domDrawable(): DOMDrawable {
    return this.firstDrawable;
  }

  /**
   * The drawable is updated only when the base class reports that there was something to do;
   * otherwise false goes straight back to the caller.
   */
  override update(): boolean {
    if (!super.update()) {
      return false;
    }
    this.domDrawable.update();
    vellarLog?.DOMBlock?.(`updated ${this}`);
    return true;
  }

  override dispose(): void {
    // Drops the reference so that a pooled block does not hold on to the drawable's element;
    // `initialize` sets it again.
    this.domElement = null!;
    super.dispose();
  }
}

Poolable.mixInto(DOMBlock, { initialize: DOMBlock.prototype.initialize, useDefaultConstruction: true });
vellar.register('DOMBlock', DOMBlock);
export default DOMBlock;
