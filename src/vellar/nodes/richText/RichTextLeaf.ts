// A run of a rich text in one style and one direction.
import Poolable from '#qorv-core/Poolable';
import { embed } from '#vellar/nodes/richText/markup';
import type { RichTextSettings } from '#vellar/nodes/richText/settings';
import type { Style } from '#vellar/nodes/richText/styling';
import Text from '#vellar/nodes/Text';
import vellar from '#vellar/vellar';

type LeafSettings = Pick<RichTextSettings, 'boundsMethod' | 'stroke'>;

class RichTextLeaf extends Text {
  declare static createFromPool: (content: string, style: Style, settings: LeafSettings) => RichTextLeaf;
  declare freeToPool: () => void;

  initialize(content: string, { font, fill, isLTR }: Style, { boundsMethod, stroke }: LeafSettings): this {
    return this.setText(embed(content, isLTR))
      .setBoundsMethod(boundsMethod)
      .setFont(font)
      .setFill(fill)
      .setStroke(stroke);
  }

  /** A paint may be a property, which the pool must not keep alive. */
  clean(): void {
    this.setFill(null).setStroke(null).resetTransform();
    this.freeToPool();
  }
}

Poolable.mixInto(RichTextLeaf, { initialize: RichTextLeaf.prototype.initialize, useDefaultConstruction: true });

vellar.register('RichTextLeaf', RichTextLeaf);
export default RichTextLeaf;
