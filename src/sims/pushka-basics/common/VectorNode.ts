// A level arrow that follows a signed value, with its name and its size beside it.
import toTheLeftString from 'string!PUSHKA_BASICS/toTheLeft';
import toTheRightString from 'string!PUSHKA_BASICS/toTheRight';
import DerivedProperty from '#pulvo/DerivedProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { NumberFormat } from '#sims/common/format';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import Node from '#vellar/nodes/Node';
import ArrowNode from '#vellar-qorv/ArrowNode';

export interface VectorNodeOptions {
  label: string;
  /** View units for one unit of the value. */
  unitLength: number;
  y: number;
  /** From x = 0 to the tail, to keep clear of the body. */
  gap?: number;
  /** From the arrow to the middle of the label. */
  labelY?: number;
  /** A value of 0 keeps its label: that a sum is nothing is worth reading. */
  showsZero?: boolean;
  format?: NumberFormat;
  fill?: string;
}

const BASELINE = 7;

// Short arrows are lengthened, to no less than this: a smaller one is a scratch that points nowhere.
const SHORTEST = 18;

class VectorNode extends Node {
  constructor(valueProperty: ReadOnlyProperty<number>, options: VectorNodeOptions) {
    super();
    const { label, unitLength, y, gap = 0, labelY = -31, showsZero, fill = palette.force } = options;
    const arrow = new ArrowNode(0, 0, 0, 0, {
      fill,
      stroke: 'white',
      lineWidth: 1,
      lineJoin: 'round',
      tailWidth: 13,
      headWidth: 28,
      headHeight: 20,
      isHeadDynamic: true,
      scaleTailToo: true,
      fractionalHeadHeight: 0.7,
    });
    const readout = new Readout(new DerivedProperty([valueProperty], Math.abs), {
      label,
      format: options.format ?? { unit: 'N' },
      spokenSuffix: new DerivedProperty([valueProperty], describeDirection),
      backing: 'rgba(255, 255, 255, 0.88)',
      y: labelY + BASELINE,
    });
    this.mutate({ children: [arrow, readout], y, pickable: false });

    valueProperty.link((value) => {
      const tailX = value < 0 ? -gap : gap;
      this.visible = value !== 0 || showsZero === true;
      arrow.setTailAndTip(tailX, 0, tailX + Math.sign(value) * Math.hypot(SHORTEST, value * unitLength), 0);
      if (value === 0 && gap === 0) {
        readout.centerX = 0;
      } else {
        readout[value < 0 ? 'right' : 'left'] = tailX;
      }
    });
  }
}

function describeDirection(value: number): string {
  return value < 0 ? toTheLeftString : value > 0 ? toTheRightString : '';
}

export default VectorNode;
