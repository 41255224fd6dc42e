// The button that hangs the pendulums straight.
import CommonStopButton, { type StopButtonOptions } from '#sims/common/StopButton';
import swingal from '#sims/swingal/swingal';

/**
 * The caller's options are spread last, so they win over these defaults. SwingalScreenView adds
 * its listener and scale this way.
 */
class StopButton extends CommonStopButton {
  constructor(options?: StopButtonOptions) {
    super({
      signScale: 0.4,
      xMargin: 7,
      yMargin: 3,
      touchAreaXDilation: 6,
      touchAreaYDilation: 6,
      baseColor: 'rgb( 231, 232, 233 )',
      ...options,
    });
  }
}

swingal.register('StopButton', StopButton);
export default StopButton;
