// A focus ring around the bounds of a node. As the `focusHighlight` of another node it moves with its source: that is
// how the ring of a slider lies on the thumb. It does not follow changes of the source's bounds.
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import FocusHighlightPath, { type FocusHighlightPathOptions } from '#vellar/accessibility/FocusHighlightPath';
import type Node from '#vellar/nodes/Node';
import type Trail from '#vellar/util/Trail';
import vellar from '#vellar/vellar';

export interface FocusHighlightFromNodeOptions extends FocusHighlightPathOptions {
  /** False: the bounds in the frame of the node's parent. */
  useLocalBounds?: boolean;
  /** The gap between bounds and ring. Null or 0: by the node's scale. */
  dilationCoefficient?: number | null;
  useGroupDilation?: boolean;
}

class FocusHighlightFromNode extends FocusHighlightPath {
  readonly sourceNode: Node | null;
  useLocalBounds: boolean;
  useGroupDilation: boolean;
  dilationCoefficient: number | null;
  outerLineWidth: number | null;
  innerLineWidth: number | null;

  /** What the ring was last laid around. */
  nodeBounds: Bounds2 = Bounds2.NOTHING;

  constructor(node: Node | null = null, options: FocusHighlightFromNodeOptions = {}) {
    super(null, options);
    this.sourceNode = node;
    this.useLocalBounds = options.useLocalBounds ?? true;
    this.useGroupDilation = options.useGroupDilation ?? false;
    this.dilationCoefficient = options.dilationCoefficient ?? null;
    this.outerLineWidth = options.outerLineWidth ?? null;
    this.innerLineWidth = options.innerLineWidth ?? null;
    if (node) {
      this.setShapeFromNode(node);
    }
  }

  /** A node that is empty or scaled to nothing gets no ring. */
  setShapeFromNode(node: Node): void {
    this.nodeBounds = (this.useLocalBounds ? node.localBounds : node.bounds).copy();
    const hasExtent = this.nodeBounds.isValid() && FocusHighlightPath.getWidthMagnitudeFromTransform(node) > 0;
    this.updateLineWidthFromNode(node);
    this.setShape(hasExtent ? Shape.bounds(this.nodeBounds.dilated(this.getMargin(node))) : null);
  }

  updateLineWidthFromNode(node: Node): void {
    this.setLineWidth(this.outerLineWidth || FocusHighlightPath.getOuterLineWidthFromNode(node));
    this.innerHighlightPath.setLineWidth(this.innerLineWidth || FocusHighlightPath.getInnerLineWidthFromNode(node));
  }

  /** The trail to the source node, if there is a source. */
  getUniqueHighlightTrail(): Trail | null {
    return this.sourceNode?.getUniqueTrail() ?? null;
  }

  private getMargin(node: Node): number {
    return (
      this.dilationCoefficient ||
      (this.useGroupDilation
        ? FocusHighlightPath.getGroupDilationCoefficient(node)
        : FocusHighlightPath.getDilationCoefficient(node))
    );
  }
}

vellar.register('FocusHighlightFromNode', FocusHighlightFromNode);
export default FocusHighlightFromNode;
