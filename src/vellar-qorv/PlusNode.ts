// A plus sign that looks the same in every font. It fills a square from the origin.
import Dimension2 from '#mox/Dimension2';
import Shape from '#quask/Shape';
import Path, { type PathOptions } from '#vellar/nodes/Path';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface PlusNodeOptions extends PathOptions {
  /** The length of a bar, and its thickness. */
  size?: Dimension2;
}

class PlusNode extends Path {
  constructor({ size = new Dimension2(20, 5), ...options }: PlusNodeOptions = {}) {
    const end = size.width;
    const near = (end - size.height) / 2;
    const far = (end + size.height) / 2;

    // One outline, so that a stroke does not cross the middle.
    const outline = new Shape()
      .moveTo(near, 0)
      .lineTo(far, 0)
      .lineTo(far, near)
      .lineTo(end, near)
      .lineTo(end, far)
      .lineTo(far, far)
      .lineTo(far, end)
      .lineTo(near, end)
      .lineTo(near, far)
      .lineTo(0, far)
      .lineTo(0, near)
      .lineTo(near, near)
      .close();
    super(outline, { fill: 'black', ...options });
  }
}

vellarQorv.register('PlusNode', PlusNode);
export default PlusNode;
