// An upright rectangle at one depth of a block or a beaker, with the chunks that lie in it.

import type Bounds2 from '#mox/Bounds2';
import type Vector2 from '#mox/Vector2';
import ObservableArray from '#pulvo/ObservableArray';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type EnergyChunk from '#sims/morphen/common/model/EnergyChunk';
import morphen from '#sims/morphen/morphen';

class EnergyChunkContainerSlice {
  readonly bounds: Bounds2;
  readonly zPosition: number = 0;
  readonly energyChunkList = new ObservableArray<EnergyChunk>();

  /** Bounds and chunks go along with the anchor, which is the position of their thing. */
  constructor(bounds: Bounds2, zPosition: number, anchorProperty: ReadOnlyProperty<Vector2>) {
    this.bounds = bounds;
    this.zPosition = zPosition;
    anchorProperty.lazyLink((anchor, oldAnchor) => {
      const { x, y } = anchor.minus(oldAnchor!);
      bounds.shift(x, y);
      for (const chunk of this.energyChunkList.getArray()) {
        chunk.translate(x, y);
      }
    });
  }

  get area(): number {
    return this.bounds.width * this.bounds.height;
  }
}

morphen.register('EnergyChunkContainerSlice', EnergyChunkContainerSlice);
export default EnergyChunkContainerSlice;
