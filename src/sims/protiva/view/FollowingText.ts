// A text that follows properties and keeps its place: its baseline is at y, and its middle or one of its ends at x.
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Text from '#vellar/nodes/Text';
import type { ColorValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';

export interface FollowingTextOptions {
  size: number;
  fill: ColorValue;
  x?: number;
  y: number;
  anchor?: 'left' | 'centerX' | 'right';
}

class FollowingText extends Text {
  constructor(
    properties: readonly ReadOnlyProperty<number>[],
    getText: () => string,
    { size, fill, x = 0, y, anchor = 'centerX' }: FollowingTextOptions,
  ) {
    super('', { font: new QorvFont({ size, weight: 'bold' }), fill, x, y });
    Property.multilink<number[]>([...properties], () => {
      this.text = getText();
      if (this.text) {
        this[anchor] = x;
      }
    });
  }
}

export default FollowingText;
