// Dashed outlines of what is otherwise not seen. They are all made anew in every frame: this is for debugging only.
import type Matrix3 from '#mox/Matrix3';
import type Shape from '#quask/Shape';
import type Display from '#vellar/display/Display';
import { createSVGElement } from '#vellar/display/svgElements';
import type Node from '#vellar/nodes/Node';
import DebugOverlay from '#vellar/overlays/DebugOverlay';
import vellar from '#vellar/vellar';

abstract class ShapeBasedOverlay extends DebugOverlay<SVGElement> {
  constructor(display: Display, rootNode: Node, className: string) {
    super(display, rootNode, createSVGElement('svg', { class: className }));
  }

  get svg(): SVGElement {
    return this.domElement;
  }

  /** The shape is in the display's frame. The dashes of an offset outline show in the gaps of one that is not. */
  addShape(shape: Shape, color: string, isOffset: boolean): void {
    const dashes = `stroke-dasharray: 5, 3; stroke-dashoffset: ${isOffset ? 5 : 0}`;
    const style = `fill: none; stroke: ${color}; ${dashes}; stroke-width: 3;`;
    this.svg.append(createSVGElement('path', { d: shape.getSVGPath() || 'M0 0', style }));
  }

  update(): void {
    this.svg.replaceChildren();
    this.addShapes();
  }

  abstract addShapes(): void;

  /** In paint order, once for each trail. The matrix leads from the node's frame to the display's. */
  protected eachVisibleNode(visit: (node: Node, matrix: Matrix3) => void): void {
    const walk = (node: Node, matrix: Matrix3) => {
      if (node.visible) {
        visit(node, matrix);
        for (const child of node.children) {
          walk(child, matrix.timesMatrix(child.getMatrix()));
        }
      }
    };
    walk(this.rootNode, this.rootNode.getMatrix());
  }
}

vellar.register('ShapeBasedOverlay', ShapeBasedOverlay);
export default ShapeBasedOverlay;
