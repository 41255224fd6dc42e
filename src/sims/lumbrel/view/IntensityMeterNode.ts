// The meter for a beam's share of the laser's power.
import intensityString from 'string!LUMBREL/intensity';
import meterString from 'string!LUMBREL/intensityMeter';
import probeString from 'string!LUMBREL/intensityProbe';
import Bounds2 from '#mox/Bounds2';
import palette from '#sims/common/palette';
import SpokenText from '#sims/common/SpokenText';
import type IntensityMeter from '#sims/lumbrel/model/IntensityMeter';
import MeterNode from '#sims/lumbrel/view/MeterNode';
import type Stage from '#sims/lumbrel/view/Stage';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

/**
 * Puts a text that follows the meter's reading on the face of a `MeterNode`, and ties one probe to
 * the position that the meter keeps. The same reading also feeds a spoken text, so what is seen
 * and what is heard change together.
 */
const WIDTH = 136;
const HEIGHT = 82;
const DISPLAY = new Bounds2(9, 33, WIDTH - 9, HEIGHT - 9);

class IntensityMeterNode extends MeterNode {
  constructor(meter: IntensityMeter, stage: Stage) {
    const { readingProperty } = meter;
    // At most 110 wide: with its right edge at 120, the text starts no further left than 10, just
    // inside the display, which starts at 9.
    const value = new Text('', { font: palette.largeFont, maxWidth: DISPLAY.width - 8 });
    readingProperty.link((reading) => {
      const fill = reading.isHit() ? palette.light.text : palette.light.mutedText;
      // The right edge is set again with each text, as a new text has another width and would
      // otherwise grow out of its place.
      value.mutate({ text: reading.getString(), fill, right: DISPLAY.maxX - 7, centerY: DISPLAY.centerY });
    });

    super(meter, stage, {
      name: meterString,
      width: WIDTH,
      height: HEIGHT,
      color: '#ffb03a',
      face: [
        new Text(intensityString, {
          font: palette.boldFont,
          fill: palette.light.text,
          maxWidth: DISPLAY.width,
          centerX: WIDTH / 2,
          y: 24,
        }),
        new Rectangle(DISPLAY, { fill: '#fffaf0', cornerRadius: 7 }),
        value,
      ],
      probes: [{ name: probeString, color: '#ffb03a', positionProperty: meter.probePositionProperty }],
    });
    // Added only here because `this` does not exist before `super` returns, whereas `value` had to
    // be ready for the face.
    this.addChild(new SpokenText([readingProperty], () => `${intensityString}: ${readingProperty.value.getString()}`));
  }
}

export default IntensityMeterNode;
