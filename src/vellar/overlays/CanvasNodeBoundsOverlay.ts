// Outlines in green the bounds that the visible canvas nodes have promised to paint within.
import Shape from '#quask/Shape';
import type Display from '#vellar/display/Display';
import CanvasNode from '#vellar/nodes/CanvasNode';
import type Node from '#vellar/nodes/Node';
import ShapeBasedOverlay from '#vellar/overlays/ShapeBasedOverlay';
import vellar from '#vellar/vellar';

class CanvasNodeBoundsOverlay extends ShapeBasedOverlay {
  constructor(display: Display, rootNode: Node) {
    super(display, rootNode, 'canvasNodeBoundsOverlay');
  }

  addShapes(): void {
    this.eachVisibleNode((node, matrix) => {
      // Self bounds are in the node's own frame. The shape made from them is what gets
      // transformed, so a rotated node shows a rotated rectangle and not a larger upright one.
      // Bounds that are not valid have no rectangle to outline.
      if (node instanceof CanvasNode && node.selfBounds.isValid()) {
        this.addShape(Shape.bounds(node.selfBounds).transformed(matrix), 'rgba(0,255,0,0.8)', true);
      }
    });
  }
}

vellar.register('CanvasNodeBoundsOverlay', CanvasNodeBoundsOverlay);
export default CanvasNodeBoundsOverlay;
