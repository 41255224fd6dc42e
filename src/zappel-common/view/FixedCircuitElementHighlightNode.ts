// The frame around a selected element of fixed length, in the frame of that element's drawing.
import Rectangle from '#vellar/nodes/Rectangle';
import type FixedCircuitElementNode from '#zappel-common/view/FixedCircuitElementNode';
import highlightStyle from '#zappel-common/view/highlightStyle';
import zappelCommon from '#zappel-common/zappelCommon';

const PADDING = 10;

class FixedCircuitElementHighlightNode extends Rectangle {
  constructor(elementNode: FixedCircuitElementNode) {
    super(0, 0, 0, 0, { ...highlightStyle, cornerRadius: 8 });
    this.recomputeBounds(elementNode);
  }

  recomputeBounds(elementNode: FixedCircuitElementNode): void {
    this.setRectBounds(elementNode.contentNode.localBounds.dilated(PADDING));
  }
}

zappelCommon.register('FixedCircuitElementHighlightNode', FixedCircuitElementHighlightNode);
export default FixedCircuitElementHighlightNode;
