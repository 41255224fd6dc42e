// Outlines the mouse areas of the visible nodes in blue, and their touch areas in red.
import type Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import type Display from '#vellar/display/Display';
import type Node from '#vellar/nodes/Node';
import ShapeBasedOverlay from '#vellar/overlays/ShapeBasedOverlay';
import vellar from '#vellar/vellar';

/**
 * Bounds that are not valid become an empty shape, for which `addShape` writes a path that draws
 * nothing.
 */
function toShape(area: Shape | Bounds2): Shape {
  if (area instanceof Shape) {
    return area;
  }
  return area.isValid() ? Shape.bounds(area) : new Shape();
}

class PointerAreaOverlay extends ShapeBasedOverlay {
  constructor(display: Display, rootNode: Node) {
    super(display, rootNode, 'mouseTouchAreaOverlay');
  }

  addShapes(): void {
    this.eachVisibleNode(({ mouseArea, touchArea }, matrix) => {
      if (mouseArea) {
        // Where both areas share an edge, the two colors alternate. The dash pattern is 5 on and 3
        // off: red paints 0 to 5 of each 8 units, while blue, offset by 5, starts in its gap and
        // paints 3 to 8. Red is added later and lies on top, so blue shows clearly from 5 to 8.
        this.addShape(toShape(mouseArea).transformed(matrix), 'rgba(0,0,255,0.8)', true);
      }
      if (touchArea) {
        this.addShape(toShape(touchArea).transformed(matrix), 'rgba(255,0,0,0.8)', false);
      }
    });
  }
}

vellar.register('PointerAreaOverlay', PointerAreaOverlay);
export default PointerAreaOverlay;
