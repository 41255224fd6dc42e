// A vertical line that sets groups of controls apart. It runs down from the origin.
import trell from '#trell/trell';
import Line, { type LineOptions } from '#vellar/nodes/Line';

class VSeparator extends Line {
  constructor(height: number, options?: LineOptions) {
    super(0, 0, 0, height, { stroke: 'rgb(100,100,100)', ...options });
  }
}

trell.register('VSeparator', VSeparator);
export default VSeparator;
