// Says so while the charges are shown slower than their current would move them.
import animationSpeedLimitReachedString from 'string!ZAPPEL_COMMON/animationSpeedLimitReached';
import { toFixed } from '#mox/scalars';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import StringUtils from '#qorvcommon/StringUtils';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';
import zappelCommon from '#zappel-common/zappelCommon';

// From here on the notice would read "100%".
const FULL_SPEED_PERCENT = 99.5;

/**
 * Recomputes text and visibility together whenever the time scale or one of the two display
 * switches changes. The time scale is a fraction, with 1 for full speed. The notice needs all
 * three conditions at once: a slowed animation, current being shown and values being depicted.
 */
class ChargeSpeedThrottlingReadoutNode extends Text {
  constructor(
    timeScaleProperty: ReadOnlyProperty<number>,
    showCurrentProperty: ReadOnlyProperty<boolean>,
    isValueDepictionEnabledProperty: ReadOnlyProperty<boolean>,
  ) {
    super('', { font: new QorvFont(16), maxWidth: 530 });
    Property.multilink(
      [timeScaleProperty, showCurrentProperty, isValueDepictionEnabledProperty],
      (timeScale: number, showCurrent: boolean, isValueDepictionEnabled: boolean) => {
        // A time scale of 0.256 gives 25.6, which is shown as "26".
        const percent = 100 * timeScale;
        // Anything under one percent reads "< 1", since rounding 0.4 would claim that the charges
        // stand still. The text is filled in even while the node is hidden, so it is already right
        // when the node appears.
        this.text = StringUtils.fillIn(animationSpeedLimitReachedString, {
          percent: percent < 1 ? '< 1' : toFixed(percent, 0),
        });
        this.visible = percent < FULL_SPEED_PERCENT && showCurrent && isValueDepictionEnabled;
      },
    );
  }
}

zappelCommon.register('ChargeSpeedThrottlingReadoutNode', ChargeSpeedThrottlingReadoutNode);
export default ChargeSpeedThrottlingReadoutNode;
