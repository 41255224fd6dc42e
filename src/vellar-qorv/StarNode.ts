// A star for scores: yellow from the left as far as its value says, and gray beyond.

import type { LineJoin } from '#quask/util/LineStyles';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';
import StarShape, { type StarShapeOptions } from '#vellar-qorv/StarShape';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * `children` is left out because the constructor sets them itself.
 */
export interface StarNodeOptions extends Omit<NodeOptions, 'children'>, StarShapeOptions {
  filledFill?: PaintValue;
  filledStroke?: PaintValue;
  filledLineWidth?: number;
  filledLineJoin?: LineJoin;
  emptyFill?: PaintValue;
  emptyStroke?: PaintValue;
  emptyLineWidth?: number;
  emptyLineJoin?: LineJoin;
}

const DEFAULTS = {
  filledFill: '#fcff03',
  filledStroke: 'black',
  filledLineWidth: 1.5,
  filledLineJoin: 'round',
  emptyFill: '#e1e1e1',
  emptyStroke: '#d3d1d1',
  emptyLineWidth: 1.5,
  emptyLineJoin: 'round',
} satisfies StarNodeOptions;

class StarNode extends Node {
  constructor(providedOptions?: StarNodeOptions) {
    super();
    // A key that is present but undefined still replaces its default here.
    const options = { ...DEFAULTS, ...providedOptions };
    // Takes the radii from the options but fixes the value at 1, so the gray star and the bounds
    // below fit the filled part at any value.
    const whole = new StarShape({ ...options, value: 1 });
    const empty = new Path(whole, {
      fill: options.emptyFill,
      stroke: options.emptyStroke,
      lineWidth: options.emptyLineWidth,
      lineJoin: options.emptyLineJoin,
    });
    // At a value of 0 or less this shape has no points and only the gray star shows. Without a
    // value it is a whole star.
    const filled = new Path(new StarShape(options), {
      fill: options.filledFill,
      stroke: options.filledStroke,
      lineWidth: options.filledLineWidth,
      lineJoin: options.filledLineJoin,
    });

    // Stars in a row keep their places whatever their values.
    empty.localBounds = whole.bounds;
    // At value 0.5 the shape is only half as wide, and without this line its bounds would follow
    // the value. The strokes are not counted in these bounds.
    filled.localBounds = whole.bounds;
    // The filled star comes second, so that it covers the gray one.
    this.mutate({ ...options, children: [empty, filled] });
  }
}

vellarQorv.register('StarNode', StarNode);
export default StarNode;
