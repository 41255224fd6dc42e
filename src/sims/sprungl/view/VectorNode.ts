// A level arrow from the origin, with its signed value. A short upright bar marks the tail, so that 0 is seen too.

import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { NumberFormat } from '#sims/common/format';
import Readout from '#sims/common/Readout';
import SprunglColors from '#sims/sprungl/SprunglColors';
import sprungl from '#sims/sprungl/sprungl';
import SprunglFont from '#sims/sprungl/view/SprunglFont';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Color from '#vellar/util/Color';
import ArrowNode from '#vellar-qorv/ArrowNode';

export interface VectorNodeOptions extends Omit<NodeOptions, 'children'> {
  fill: string;
  format: NumberFormat;
  /** View units for one unit of the value. */
  unitLength: number;
  /** Short arrows are lengthened, to no less than this. By default all are to scale. */
  shortest?: number;
  valueVisibleProperty?: ReadOnlyProperty<boolean>;
  spokenLabel?: string;
  /** A broader arrow and a larger value. */
  isStout?: boolean;
  valueSide?: 'above' | 'below';
  /** The edge of the value that meets the tail at 0. Otherwise the value stays on the arrow's side of the tail. */
  alignZero?: 'left' | 'center' | 'right';
}

const ARROW = { isHeadDynamic: true, fractionalHeadHeight: 0.7, stroke: null };
const SLIM = {
  arrow: { tailWidth: 10, headWidth: 24, headHeight: 18 },
  font: new SprunglFont({ size: 20, weight: 'bold' }),
  baseline: { above: -18, below: 32 },
};
const STOUT = {
  arrow: { tailWidth: 15, headWidth: 32, headHeight: 24 },
  font: new SprunglFont({ size: 24, weight: 'bold' }),
  baseline: { above: -21, below: 39 },
};
const SIDE_AT_ZERO = { left: 1, center: 0, right: -1 };
const TAIL_GAP = 7;

// The arrows' own colors are too light for text.
const TEXT_DARKNESS = 0.38;

class VectorNode extends Node {
  constructor(property: ReadOnlyProperty<number>, options: VectorNodeOptions) {
    super();
    const { fill, format, unitLength, shortest = 0, spokenLabel, valueSide = 'above', alignZero = 'left' } = options;
    const size = options.isStout ? STOUT : SLIM;
    const arrow = new ArrowNode(0, 0, 0, 0, { ...ARROW, ...size.arrow, fill });
    const tail = new Line(0, -10, 0, 10, { stroke: SprunglColors.DISPLACEMENT, lineWidth: 2, lineCap: 'round' });
    const readout = new Readout(property, {
      format,
      spokenLabel,
      align: 'center',
      font: size.font,
      fill: new Color(fill).colorUtilsDarker(TEXT_DARKNESS),
      y: size.baseline[valueSide],
    });

    property.link((value) => {
      const tipX = Math.sign(value) * Math.hypot(shortest, value * unitLength);
      const side = Math.sign(value) || SIDE_AT_ZERO[alignZero];
      arrow.setTailAndTip(0, 0, tipX, 0);
      readout.x = side * Math.max(Math.abs(tipX) / 2, readout.width / 2 + TAIL_GAP);
    });
    options.valueVisibleProperty?.link((isVisible) => readout.setVisible(isVisible));
    this.mutate({ pickable: false, ...options, children: [arrow, tail, readout] });
  }
}

sprungl.register('VectorNode', VectorNode);
export default VectorNode;
