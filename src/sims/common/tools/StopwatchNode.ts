// A stopwatch that is dragged over the screen, with a button that starts and stops it, and one that sets it to 0.
import stopwatchString from 'string!COMMON/stopwatch';
import resetString from 'string!COMMON/stopwatch.reset';
import startString from 'string!COMMON/stopwatch.start';
import stopString from 'string!COMMON/stopwatch.stop';
import timeString from 'string!COMMON/stopwatch.time';
import Vector2 from '#mox/Vector2';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import roundButtonLook from '#sims/common/roundButtonLook';
import MovableNode, { type MovableNodeOptions } from '#sims/common/tools/MovableNode';
import type Stopwatch from '#sims/common/tools/Stopwatch';
import verticalFade from '#sims/common/verticalFade';
import BooleanRoundToggleButton from '#trell/buttons/BooleanRoundToggleButton';
import RoundPushButton from '#trell/buttons/RoundPushButton';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import PauseIconShape from '#vellar-qorv/PauseIconShape';
import PlayIconShape from '#vellar-qorv/PlayIconShape';
import ResetShape from '#vellar-qorv/ResetShape';

const WIDTH = 144;
const HEIGHT = 124;
const PADDING = 10;
const CROWN_HEIGHT = 9;
const DISPLAY_TOP = 28;
const DISPLAY_HEIGHT = 38;
const BUTTON_RADIUS = 19;
/**
 * The center of the buttons: 124 - 10 - 19 = 95. They reach from 76 to 114, which leaves 10 below
 * the display, whose lower edge is at 28 + 38 = 66, and 10 above the lower edge of the case.
 */
const BUTTON_Y = HEIGHT - PADDING - BUTTON_RADIUS;

/**
 * Only the case is the body that `MovableNode` measures and drags. The time advances in the
 * model's `step`; this node shows it, and changes it only through `clear`.
 */
class StopwatchNode extends MovableNode {
  constructor(stopwatch: Stopwatch, options: MovableNodeOptions) {
    super(stopwatch, createCase(), { name: stopwatchString, ...options });
    const { isRunningProperty, elapsedTimeProperty } = stopwatch;
    const fill = palette.light.text;
    // The dilation fills the touch area up to `palette.touchSize` across, whatever the radius is.
    const buttonOptions = {
      ...roundButtonLook,
      radius: BUTTON_RADIUS,
      touchAreaDilation: palette.touchSize / 2 - BUTTON_RADIUS,
      stroke: null,
      y: BUTTON_Y,
    };

    const startButton = new BooleanRoundToggleButton(
      new Path(new PauseIconShape(12, 17), { fill }),
      new Path(new PlayIconShape(14, 17), { fill }),
      isRunningProperty,
      { ...buttonOptions, x: WIDTH / 2 - 28 },
    );
    // The label names what a press will do, not the present state: stop while it runs, start while
    // it stands.
    this.cleanup.link(isRunningProperty, (isRunning) => {
      startButton.innerContent = isRunning ? stopString : startString;
    });
    const clearButton = new RoundPushButton({
      ...buttonOptions,
      content: new Path(new ResetShape(16), { fill }),
      innerContent: resetString,
      // Not `reset`, which would also move the stopwatch back to its initial location and restore
      // its first visibility.
      listener: () => stopwatch.clear(),
      x: WIDTH / 2 + 28,
    });
    // The display spans x from 10 to 134. The text ends at 124 and is at most 104 wide, so it
    // keeps 10 free on both sides.
    const readout = new Readout(elapsedTimeProperty, {
      format: { unit: 's', decimals: 2 },
      spokenLabel: timeString,
      font: palette.largeFont,
      align: 'right',
      maxWidth: WIDTH - 4 * PADDING,
      translation: new Vector2(WIDTH - 2 * PADDING, DISPLAY_TOP + DISPLAY_HEIGHT - PADDING),
    });
    // Added after the handle and beside it, they lie over the case without being part of what is
    // dragged.
    for (const child of [readout, startButton, clearButton]) {
      this.addChild(this.cleanup.own(child));
    }
  }
}

/**
 * The order is from back to front: the case starts at 9 and covers the lower half of the crown,
 * which reaches down to 18. Its upper left corner is the origin, as `MovableNode` expects of its
 * body.
 */
function createCase(): Node {
  const slate = verticalFade(0, HEIGHT, '#6973ad', '#323a6e');
  return new Node({
    children: [
      new Rectangle(WIDTH / 2 - 17, 0, 34, 2 * CROWN_HEIGHT, { fill: '#ffc53d', cornerRadius: 4 }),
      new Rectangle(0, CROWN_HEIGHT, WIDTH, HEIGHT - CROWN_HEIGHT, { fill: slate, cornerRadius: 18 }),
      new Path(`M${WIDTH / 2 - 16} 16h32m-32 5h32`, {
        stroke: 'rgba(255, 255, 255, 0.5)',
        lineWidth: 2,
        lineCap: 'round',
      }),
      new Rectangle(PADDING, DISPLAY_TOP, WIDTH - 2 * PADDING, DISPLAY_HEIGHT, { fill: '#f2f7ee', cornerRadius: 9 }),
    ],
  });
}

export default StopwatchNode;
