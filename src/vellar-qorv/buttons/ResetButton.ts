// A round button with the reset arrow, for resetting a part of a screen.
import Matrix3 from '#mox/Matrix3';
import RoundPushButton, { type RoundPushButtonOptions } from '#trell/buttons/RoundPushButton';
import Path from '#vellar/nodes/Path';
import type { PaintValue } from '#vellar/util/PaintDef';
import ResetShape from '#vellar-qorv/ResetShape';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface ResetButtonOptions extends Omit<RoundPushButtonOptions, 'content'> {
  arrowColor?: PaintValue;
}

const DEFAULT_RADIUS = 24;

class ResetButton extends RoundPushButton {
  constructor({ arrowColor = 'black', ...options }: ResetButtonOptions = {}) {
    const radius = options.radius || DEFAULT_RADIUS;
    const shape = new ResetShape(radius);
    const arrow = new Path(shape, { fill: arrowColor });

    // The button centers its content's bounds, and it is the ring that has to be centered, not ring and head together.
    arrow.localBounds = shape.bounds.union(shape.bounds.transformed(Matrix3.scaling(-1, -1)));

    super({
      baseColor: 'white',
      minXMargin: 0.2 * radius,
      xContentOffset: -0.03 * radius,
      yContentOffset: -0.0125 * radius,
      ...options,
      radius,
      content: arrow,
    });
  }
}

vellarQorv.register('ResetButton', ResetButton);
export default ResetButton;
