// A force arrow from the origin to the right. One that is cut has a gap in its shaft; one that is too short to see is a
// hollow head.
import Shape from '#quask/Shape';
import type { ArrowMeasure } from '#sims/quadrix/view/measureArrows';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import type { ColorValue } from '#vellar/util/PaintDef';
import ArrowNode from '#vellar-qorv/ArrowNode';

export interface ForceArrowColors {
  arrowFill: ColorValue;
  arrowStroke: ColorValue;
  /** Behind texts, and in a hollow head: the color of the background. */
  backing: ColorValue;
}

const ARROW = { tailWidth: 16, headWidth: 38, headHeight: 28, isHeadDynamic: true, fractionalHeadHeight: 0.75 };

// Between the two parts of a cut arrow. Narrower: the shortest of them passes for a whole one.
const GAP = 24;

class ForceArrowNode extends Node {
  private readonly arrow: ArrowNode;
  private readonly hollowHead: Path;
  /** The part before the gap. */
  private readonly stub: Rectangle;
  private readonly gapEdges: Path;

  constructor({ arrowFill, arrowStroke, backing }: ForceArrowColors) {
    super();
    const paint = { fill: arrowFill, stroke: arrowStroke, lineJoin: 'round' } as const;
    const line = { stroke: arrowFill, lineJoin: 'round', lineCap: 'round' } as const;
    this.arrow = new ArrowNode(0, 0, 0, 0, { ...ARROW, ...paint });
    this.stub = new Rectangle(0, -ARROW.tailWidth / 2, 0, ARROW.tailWidth, paint);
    this.gapEdges = new Path(new Shape(`M-6 17L6 -17M${GAP - 6} 17L${GAP + 6} -17`), { ...line, lineWidth: 5 });
    this.hollowHead = new Path(new Shape('M0 -12L12 0L0 12Z'), { ...line, lineWidth: 2.5, fill: backing });
    this.children = [this.arrow, this.stub, this.gapEdges, this.hollowHead];
  }

  show({ kind, length }: ArrowMeasure): void {
    const isCut = kind === 'cut';
    const gapStart = (length - ARROW.headHeight - GAP) / 2;
    this.arrow.setTailAndTip(isCut ? gapStart + GAP : 0, 0, length, 0).setVisible(isCut || kind === 'whole');
    this.stub.setRectWidth(gapStart).setVisible(isCut);
    this.gapEdges.setX(gapStart).setVisible(isCut);
    this.hollowHead.visible = kind === 'hollow';
  }
}

export default ForceArrowNode;
