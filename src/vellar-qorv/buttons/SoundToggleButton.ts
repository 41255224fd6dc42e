// The square speaker button of a game. To a screen reader it is a mute button, pressed while the sound is off.
import type Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import BooleanRectangularToggleButton, {
  type BooleanRectangularToggleButtonOptions,
} from '#trell/buttons/BooleanRectangularToggleButton';
import FontAwesomeNode from '#trell/FontAwesomeNode';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

const { soundToggleLabelString, simSoundOnString, simSoundOffString } = VellarQorvA11yStrings;

const SIZE = 45;
/**
 * Room on each side of the speaker: the drawing that is fitted below is 45 - 2 * 4 = 37 wide.
 */
const MARGIN = 4;
const CROSS_SIZE = SIZE / 4;
const CROSS_GAP = 5;
const FOCUS_HIGHLIGHT_DILATION = 5;

class SoundToggleButton extends BooleanRectangularToggleButton {
  constructor(soundEnabledProperty: Property<boolean>, options?: BooleanRectangularToggleButtonOptions) {
    // The speaker with waves is scaled to the room between the margins, and the same factor goes
    // to the crossed speaker. Fitting each picture by its own width would make the loudspeaker
    // change size at every press.
    const speaker = new FontAwesomeNode('volume_up');
    const scale = (SIZE - 2 * MARGIN) / speaker.width;
    speaker.scale(scale);

    super(speaker, createCrossedSpeaker(scale), soundEnabledProperty, {
      baseColor: QorvColorScheme.QORV_LOGO_YELLOW,
      minWidth: SIZE,
      minHeight: SIZE,
      xMargin: MARGIN,
      yMargin: MARGIN,
      innerContent: soundToggleLabelString.value,
      ...options,
    });
    // Built from the finished button's bounds, so it has to come after `super`. It is made once,
    // and replaces a focus highlight given in the options.
    this.focusHighlight = Shape.bounds(this.localBounds.dilated(FOCUS_HIGHLIGHT_DILATION));

    // `link` also runs at once, so the attribute is right before the first press: with the sound
    // on, `aria-pressed` starts as false. The announcement below uses `lazyLink`, since creating
    // the button is no change to report.
    this.cleanup.link(soundEnabledProperty, (isOn) => this.setAccessibleAttribute('aria-pressed', !isOn));
    this.cleanup.lazyLink(soundEnabledProperty, (isOn) =>
      ariaHerald.announcePolite(isOn ? simSoundOnString.value : simSoundOffString.value),
    );
  }
}

function createCrossedSpeaker(scale: number): Node {
  const speaker = new FontAwesomeNode('volume_off', { scale });
  // Two separate diagonals of a square of 11.25. The second `moveTo` lifts the pen, or a side of
  // the square would be drawn too.
  const strokes = new Shape().moveTo(0, 0).lineTo(CROSS_SIZE, CROSS_SIZE).moveTo(0, CROSS_SIZE).lineTo(CROSS_SIZE, 0);
  const cross = new Path(strokes, {
    stroke: 'black',
    lineWidth: 3,
    left: speaker.right + CROSS_GAP,
    centerY: speaker.centerY,
  });
  return new Node({ children: [speaker, cross] });
}

vellarQorv.register('SoundToggleButton', SoundToggleButton);
export default SoundToggleButton;
