// A push button with a word, and before it a small picture if it has one: "Return lid". It is as high as a touch area.
import palette, { type Look } from '#sims/common/palette';
import FlatAppearanceStrategy from '#trell/buttons/appearance/FlatAppearanceStrategy';
import RectangularPushButton, { type RectangularPushButtonOptions } from '#trell/buttons/RectangularPushButton';
import HBox from '#vellar/nodes/HBox';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

export interface SimButtonOptions extends Omit<RectangularPushButtonOptions, 'content'> {
  icon?: Node;
  look?: Look;
}

const MOST_LABEL_WIDTH = 180;

class GentleAppearance extends FlatAppearanceStrategy {
  // More, and a dark button turns so pale under the mouse that its white word is hard to read.
  protected static override readonly shading = 0.15;
}

class SimButton extends RectangularPushButton {
  private readonly labelText: Text;

  constructor(label: string, { icon, look = palette.light, ...options }: SimButtonOptions = {}) {
    const text = new Text(label, { font: palette.boldFont, fill: look.text, maxWidth: MOST_LABEL_WIDTH });
    super({
      content: new HBox({ spacing: 8, children: icon ? [icon, text] : [text] }),
      innerContent: label,
      buttonAppearanceStrategy: GentleAppearance,
      baseColor: look.button,
      disabledBaseColor: look.button,
      stroke: look.accent,
      lineWidth: 1.5,
      cornerRadius: 12,
      xMargin: 14,
      minHeight: palette.touchSize,
      ...options,
    });
    this.labelText = text;
  }

  /** The button keeps its size: give it a `minWidth` that holds its longest word. */
  setLabel(label: string): this {
    this.labelText.text = label;
    this.innerContent = label;
    return this;
  }
}

export default SimButton;
