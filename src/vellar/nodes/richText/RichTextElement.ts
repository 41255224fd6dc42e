// A line of a rich text, or as much of an element as stands on one line. It fills from x = 0 in its direction.
import Poolable from '#qorv-core/Poolable';
import Node from '#vellar/nodes/Node';
import { releaseChildren } from '#vellar/nodes/richText/pieces';
import vellar from '#vellar/vellar';

class RichTextElement extends Node {
  declare static createFromPool: (isLTR: boolean) => RichTextElement;
  declare freeToPool: () => void;

  isLTR = true;

  initialize(isLTR: boolean): this {
    this.isLTR = isLTR;
    return this;
  }

  /** Puts a piece behind those that are there, with a gap before it. */
  addElement(piece: Node, gap: number): void {
    if (this.isLTR) {
      piece.left = this.hasChildren() ? this.localBounds.maxX + gap : 0;
    } else {
      piece.right = this.hasChildren() ? this.localBounds.minX - gap : 0;
    }
    this.addChild(piece);
  }

  clean(): void {
    releaseChildren(this);
    this.resetTransform();
    this.freeToPool();
  }
}

Poolable.mixInto(RichTextElement, { initialize: RichTextElement.prototype.initialize, useDefaultConstruction: true });

vellar.register('RichTextElement', RichTextElement);
export default RichTextElement;
