// The round button that moves a paused simulation on by one step. It repeats while it is held.

import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import RoundPushButton, { type RoundPushButtonOptions } from '#trell/buttons/RoundPushButton';
import HBox from '#vellar/nodes/HBox';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';
import PlayIconShape from '#vellar-qorv/PlayIconShape';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

export interface StepButtonOptions extends Omit<RoundPushButtonOptions, 'content'> {
  direction?: 'forward' | 'backward';
  iconFill?: PaintValue;
  /** The button is disabled while this is true. */
  isPlayingProperty?: ReadOnlyProperty<boolean> | null;
}

/**
 * Also stands in for a radius of 0, because of the `||` below.
 */
const DEFAULT_RADIUS = 20;

class StepButton extends RoundPushButton {
  constructor({ direction = 'forward', iconFill = 'black', isPlayingProperty, ...options }: StepButtonOptions = {}) {
    // Settled before `super`, since every size of the icon is a share of it. It is passed again
    // after the caller's options, so that a radius of 0 or undefined there can't undo the default.
    const radius = options.radius || DEFAULT_RADIUS;
    const isForward = direction === 'forward';
    // With a radius of 20, the bar is 3 wide, the gap 3 and the triangle 13, all 18 high.
    // Backward, the whole row is turned by half a circle, which puts the bar on the right; the
    // content offset then changes from 1.5 to -3.
    const height = 0.9 * radius;
    const bar = new Rectangle(0, 0, 0.15 * radius, height, { fill: iconFill });
    const triangle = new Path(new PlayIconShape(0.65 * radius, height), { fill: iconFill });

    super({
      fireOnHold: true,
      xContentOffset: (isForward ? 0.075 : -0.15) * radius,
      containerTagName: 'div',
      innerContent: VellarQorvA11yStrings.stepString.value,
      descriptionContent: VellarQorvA11yStrings.stepDescriptionString.value,
      ...options,
      radius,
      content: new HBox({ children: [bar, triangle], spacing: 0.15 * radius, rotation: isForward ? 0 : Math.PI }),
    });

    // Without the property, nothing here touches the enabled state. With it, each change sets that
    // state anew, and so overrides what other code has set.
    if (isPlayingProperty) {
      this.cleanup.link(isPlayingProperty, () => this.setEnabled(!isPlayingProperty.value));
    }
  }
}

vellarQorv.register('StepButton', StepButton);
export default StepButton;
