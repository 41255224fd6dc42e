// The large button that takes a game one step on: "Check", "Next", "Continue". All have one size, so that each can take
// the place of the one before.
import prizo from '#prizo/prizo';
import TextPushButton, { type TextPushButtonOptions } from '#trell/buttons/TextPushButton';
import QorvFont from '#vellar-qorv/QorvFont';

const WIDTH = 200;
const X_MARGIN = 12;

class GameButton extends TextPushButton {
  constructor(label: string, options?: TextPushButtonOptions) {
    super(label, {
      font: new QorvFont({ size: 24, weight: 'bold' }),
      textFill: '#1c2b3f',
      maxTextWidth: WIDTH - 2 * X_MARGIN,
      buttonAppearanceStrategy: TextPushButton.FlatAppearanceStrategy,
      baseColor: '#ffd23f',
      disabledBaseColor: '#e3e8f0',
      stroke: 'white',
      lineWidth: 2,
      cornerRadius: 14,
      xMargin: X_MARGIN,
      minWidth: WIDTH,
      minHeight: 54,
      ...options,
    });
  }
}

prizo.register('GameButton', GameButton);
export default GameButton;
