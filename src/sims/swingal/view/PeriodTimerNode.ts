// The period timer in its case, with the button that makes it measure once more.
import caseImage from 'image!SWINGAL/periodTimer.svg';
import measureAgainString from 'string!SWINGAL/measureAgain';
import periodString from 'string!SWINGAL/period';
import periodPattern from 'string!SWINGAL/periodPattern';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import type PeriodTimer from '#sims/swingal/model/PeriodTimer';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

class PeriodTimerNode extends Node {
  constructor(timer: PeriodTimer) {
    const body = new Image(caseImage);
    // Title and button are both centered on the case by this value.
    const { centerX } = body;
    const title = new Text('', { font: palette.boldFont, fill: palette.light.text, y: 22 });
    // The width of the title changes with the pendulum's name, so it is centered again with each
    // new text.
    timer.pendulumProperty.link((pendulum) => title.mutate({ text: pendulum.name(periodPattern), centerX }));

    // Shows the published time, which stands at 0 while the timer waits, runs during a period and
    // then stays. Aligned at the right, the digits keep their places as the number grows.
    const readout = new Readout(timer.elapsedTimeProperty, {
      format: { unit: 's', decimals: 3 },
      spokenLabel: periodString,
      font: palette.largeFont,
      align: 'right',
      x: body.right - 24,
      y: 53,
    });
    // Clearing sets the timer back to waiting, and the next pass through the bottom starts it.
    const button = new SimButton(measureAgainString, { listener: () => timer.clear(), stroke: null, centerX, top: 67 });
    super({ children: [body, title, readout, button] });
  }
}

export default PeriodTimerNode;
