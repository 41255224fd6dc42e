// Outlines in red the elements of the blocks that are fitted to what they draw.
import Matrix3 from '#mox/Matrix3';
import Shape from '#quask/Shape';
import type Display from '#vellar/display/Display';
import FittedBlock from '#vellar/display/FittedBlock';
import type Node from '#vellar/nodes/Node';
import ShapeBasedOverlay from '#vellar/overlays/ShapeBasedOverlay';
import vellar from '#vellar/vellar';

class FittedBlockBoundsOverlay extends ShapeBasedOverlay {
  constructor(display: Display, rootNode: Node) {
    super(display, rootNode, 'fittedBlockBoundsOverlay');
  }

  addShapes(): void {
    // Without a backbone there are no blocks yet, and the frame gets no outlines.
    for (const block of this.display._rootBackbone?.getAllBlocks() ?? []) {
      // A block that covers the full display has no fit of its own to show.
      if (block instanceof FittedBlock && block.fit !== FittedBlock.FULL_DISPLAY) {
        const { isDisplayRoot, trail } = block.transformRootInstance;
        // The fit bounds are in the frame of the block's transform root. If that is the display's
        // root, they are already in the display's frame; otherwise the matrix of the root's trail
        // takes them there.
        const matrix = isDisplayRoot ? Matrix3.IDENTITY : trail.getMatrix();
        this.addShape(Shape.bounds(block.fitBounds).transformed(matrix), 'rgba(255,0,0,0.8)', true);
      }
    }
  }
}

vellar.register('FittedBlockBoundsOverlay', FittedBlockBoundsOverlay);
export default FittedBlockBoundsOverlay;
