// Starts the wave over and keeps the settings. The button is low, so its touch area reaches far above and below it.
import restartString from 'string!STRUMMO/restart';
import type STRMModel from '#sims/strummo/model/STRMModel';
import strummo from '#sims/strummo/strummo';
import TextPushButton from '#trell/buttons/TextPushButton';
import type { NodeOptions } from '#vellar/nodes/Node';
import QorvFont from '#vellar-qorv/QorvFont';

class RestartButton extends TextPushButton {
  constructor(model: Pick<STRMModel, 'manualRestart'>, options?: NodeOptions) {
    super(restartString, {
      font: new QorvFont(12),
      baseColor: 'hsl(210,0%,85%)',
      maxWidth: 250,
      listener: () => model.manualRestart(),
    });
    this.mutate(options);
    this.touchArea = this.localBounds.dilatedXY(5, 20);
  }
}

strummo.register('RestartButton', RestartButton);
export default RestartButton;
