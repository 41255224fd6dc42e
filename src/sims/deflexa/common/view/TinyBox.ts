// Marks the spot of the foil that the window enlarges: a square that lies flat, seen from the front.
import Dimension2 from '#mox/Dimension2';
import Shape from '#quask/Shape';
import deflexa from '#sims/deflexa/deflexa';
import Node from '#vellar/nodes/Node';
import Path, { type PathOptions } from '#vellar/nodes/Path';

const SIZE = new Dimension2(10, 4);

// Of the width, at each end of the far edge.
const INSET = 0.1;

class TinyBox extends Node {
  constructor({ fill = 'black', stroke = 'white', lineWidth = 1, ...options }: PathOptions = {}) {
    const { width, height } = SIZE;
    const shape = new Shape()
      .moveTo(INSET * width, 0)
      .lineTo((1 - INSET) * width, 0)
      .lineTo(width, height)
      .lineTo(0, height)
      .close();
    super({ ...options, children: [new Path(shape, { fill, stroke, lineWidth })] });
  }
}

deflexa.register('TinyBox', TinyBox);
export default TinyBox;
