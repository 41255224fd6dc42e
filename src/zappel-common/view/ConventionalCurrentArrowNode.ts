// The red arrow that stands for conventional current. It points along the x axis.
import type Fennick from '#fennick/Fennick';
import ArrowNode from '#vellar-qorv/ArrowNode';
import zappelCommon from '#zappel-common/zappelCommon';

const LENGTH = 23;

class ConventionalCurrentArrowNode extends ArrowNode {
  constructor(fennick: Fennick) {
    super(0, 0, LENGTH, 0, { headHeight: 10, headWidth: 12, tailWidth: 3, fill: 'red', stroke: 'white', fennick });
  }
}

zappelCommon.register('ConventionalCurrentArrowNode', ConventionalCurrentArrowNode);
export default ConventionalCurrentArrowNode;
