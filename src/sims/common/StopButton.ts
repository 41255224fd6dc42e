// The button with a stop sign, which brings something that swings to rest.
import stopString from 'string!COMMON/stop';
import Fennick from '#fennick/Fennick';
import palette from '#sims/common/palette';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import StopSignNode from '#vellar-qorv/StopSignNode';

export interface StopButtonOptions extends RectangularPushButtonOptions {
  /** Of the sign, which is 64 across. */
  signScale?: number;
}

class StopButton extends RectangularPushButton {
  /** `innerContent` is its name for screen readers. */
  constructor({ signScale = 0.56, ...options }: StopButtonOptions = {}) {
    const fennick = (options.fennick ?? Fennick.optional).createFennick('stopSignNode');
    super({
      content: new StopSignNode({ scale: signScale, fennick }),
      innerContent: stopString,
      baseColor: palette.light.button,
      stroke: palette.light.track,
      lineWidth: 1,
      buttonAppearanceStrategy: RectangularPushButton.FlatAppearanceStrategy,
      cornerRadius: 10,
      xMargin: 8,
      yMargin: 4,
      ...options,
    });
  }
}

export default StopButton;
