// A round push button with the letter i, for opening an explanation.

import RoundPushButton, { type RoundPushButtonOptions } from '#trell/buttons/RoundPushButton';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import type { PaintValue } from '#vellar/util/PaintDef';
import nameByDefault from '#vellar-qorv/buttons/nameByDefault';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

/**
 * A caller can color the icon but not exchange it, so `content` is not offered.
 */
export interface InfoButtonOptions extends Omit<RoundPushButtonOptions, 'content'> {
  iconFill?: PaintValue;
}

class InfoButton extends RoundPushButton {
  /**
   * `iconFill` is taken out here, so it goes to the icon and is not passed on to the round button.
   */
  constructor({ iconFill = 'black', ...options }: InfoButtonOptions = {}) {
    // The margins and the base color stand before the caller's options and can be replaced; the
    // icon comes after them and cannot.
    super({
      minXMargin: 10,
      minYMargin: 10,
      baseColor: 'rgb( 238, 238, 238 )',
      ...options,
      ...nameByDefault(VellarQorvA11yStrings.information.value, options),
      content: new FontAwesomeNode('info_circle', { fill: iconFill }),
    });
  }
}

vellarQorv.register('InfoButton', InfoButton);
export default InfoButton;
