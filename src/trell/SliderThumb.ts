// The knob of a slider. It lights up under a pointer and turns gray when disabled; its slider moves it.
import Dimension2 from '#mox/Dimension2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import trell from '#trell/trell';
import ButtonListener from '#vellar/input/ButtonListener';
import Line from '#vellar/nodes/Line';
import Rectangle, { type RectangleOptions } from '#vellar/nodes/Rectangle';
import type { PaintValue } from '#vellar/util/PaintDef';

export interface SliderThumbOptions extends RectangleOptions {
  size?: Dimension2;
  fillEnabled?: PaintValue;
  fillHighlighted?: PaintValue;
  fillDisabled?: PaintValue;
  centerLineStroke?: PaintValue;
}

const CENTER_LINE_MARGIN = 3;

class SliderThumb extends Rectangle {
  constructor(enabledProperty: ReadOnlyProperty<boolean>, options: SliderThumbOptions = {}) {
    const {
      size: { width, height } = new Dimension2(22, 45),
      fillEnabled = 'rgb(50,145,184)',
      fillHighlighted = 'rgb(71,207,255)',
      fillDisabled = '#F0F0F0',
      centerLineStroke = 'white',
      stroke = 'black',
    } = options;
    const x = width / 2;
    super(0, 0, width, height, {
      cornerRadius: width / 4,
      cachedPaints: [fillHighlighted, fillEnabled, fillDisabled],
      children: [new Line(x, CENTER_LINE_MARGIN, x, height - CENTER_LINE_MARGIN, { stroke: centerLineStroke })],
      ...options,
      stroke,
    });

    const paint = (fill: PaintValue) => {
      this.fill = enabledProperty.value ? fill : fillDisabled;
    };
    this.cleanup.link(enabledProperty, () => paint(fillEnabled));

    // A press changes nothing, so the thumb stays lit through a drag that slips off it.
    this.addInputListener(
      this.cleanup.own(new ButtonListener({ over: () => paint(fillHighlighted), up: () => paint(fillEnabled) })),
    );
  }
}

trell.register('SliderThumb', SliderThumb);
export default SliderThumb;
