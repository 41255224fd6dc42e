// Two thin upright bars that fade out at their ends. They stand on either side of a button of the navigation bar.
import garrow from '#garrow/garrow';
import HBox, { type HBoxOptions } from '#vellar/nodes/HBox';
import Rectangle from '#vellar/nodes/Rectangle';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';

export interface HighlightNodeOptions extends HBoxOptions {
  fill?: Color | string;
  /** Of each bar. */
  highlightWidth?: number;
}

class HighlightNode extends HBox {
  /** `width` is the gap between the bars. */
  constructor(width: number, height: number, options: HighlightNodeOptions = {}) {
    const { fill = 'white', highlightWidth = 1, ...boxOptions } = options;
    const clear = Color.toColor(fill).withAlpha(0);
    const fade = new LinearGradient(0, 0, 0, height)
      .addColorStop(0, clear)
      .addColorStop(0.5, fill)
      .addColorStop(1, clear);
    const createBar = () => new Rectangle(0, 0, highlightWidth, height, { fill: fade });
    super({ pickable: false, ...boxOptions, spacing: width, children: [createBar(), createBar()] });
  }
}

garrow.register('HighlightNode', HighlightNode);
export default HighlightNode;
