// Starts the wave over and keeps the settings. The button is low, so its touch area reaches far above and below it.

import restartString from 'string!STRUMMO/restart';
import palette from '#sims/common/palette';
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
      textFill: palette.light.text,
      buttonAppearanceStrategy: TextPushButton.FlatAppearanceStrategy,
      stroke: palette.light.accent,
      lineWidth: 1,
      cornerRadius: 8,
      xMargin: 7,
      minHeight: 29,
      listener: () => model.manualRestart(),
    });
    this.mutate(options);
    this.touchArea = this.localBounds.dilatedXY(5, 20);
  }
}

strummo.register('RestartButton', RestartButton);
export default RestartButton;
