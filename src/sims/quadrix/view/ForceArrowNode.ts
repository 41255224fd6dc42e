// A force arrow from the origin to the right. One that is cut has a break in its shaft; one that is too short to see is
// a hollow head.
import Shape from '#quask/Shape';
import type { ArrowMeasure } from '#sims/quadrix/view/measureArrows';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import type { ColorValue } from '#vellar/util/PaintDef';
import ArrowNode from '#vellar-qorv/ArrowNode';

export interface ForceArrowColors {
  arrowFill: ColorValue;
  arrowStroke: ColorValue;
  /** Behind texts, and in the break of an arrow: the color of the background. */
  backing: ColorValue;
}

const ARROW = { tailWidth: 16, headWidth: 38, headHeight: 28, isHeadDynamic: true, fractionalHeadHeight: 0.75 };

class ForceArrowNode extends Node {
  private readonly arrow: ArrowNode;
  private readonly hollowHead: Path;
  private readonly breakMark: Node;

  constructor({ arrowFill, arrowStroke, backing }: ForceArrowColors) {
    super();
    const line = { stroke: arrowFill, lineWidth: 2.5, lineJoin: 'round', lineCap: 'round' } as const;
    this.arrow = new ArrowNode(0, 0, 0, 0, { ...ARROW, fill: arrowFill, stroke: arrowStroke, lineJoin: 'round' });
    this.hollowHead = new Path(new Shape('M0 -12L12 0L0 12Z'), { ...line, fill: backing });
    this.breakMark = new Node({
      children: [
        new Path(new Shape('M0 -15L-10 15H0L10 -15Z'), { fill: backing }),
        new Path(new Shape('M0 -15L-10 15M0 15L10 -15'), line),
      ],
    });
    this.children = [this.arrow, this.breakMark, this.hollowHead];
  }

  show({ kind, length }: ArrowMeasure): void {
    this.arrow.setTailAndTip(0, 0, length, 0).setVisible(kind === 'whole' || kind === 'cut');
    this.breakMark.setX((length - ARROW.headHeight) / 2).setVisible(kind === 'cut');
    this.hollowHead.visible = kind === 'hollow';
  }
}

export default ForceArrowNode;
