// A horizontal line that sets groups of controls apart. It runs right from the origin.
import trell from '#trell/trell';
import Line, { type LineOptions } from '#vellar/nodes/Line';

class HSeparator extends Line {
  constructor(width: number, options?: LineOptions) {
    super(0, 0, width, 0, { stroke: 'rgb(100,100,100)', ...options });
  }
}

trell.register('HSeparator', HSeparator);
export default HSeparator;
