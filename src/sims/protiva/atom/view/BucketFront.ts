// The labeled wall of a bucket. It takes the presses on the whole bucket with its pile, and is its stop for the keyboard.
import helpString from 'string!PROTIVA/bucket.help';
import Bounds2 from '#mox/Bounds2';
import Shape from '#quask/Shape';
import cylinderFade from '#sims/common/cylinderFade';
import palette from '#sims/common/palette';
import type Bucket from '#sims/protiva/atom/model/Bucket';
import colors from '#sims/protiva/view/colors';
import particleLooks from '#sims/protiva/view/particleLooks';
import KeyboardUtil from '#vellar/accessibility/KeyboardUtil';
import type Event from '#vellar/input/Event';
import forwardingListener from '#vellar/input/forwardingListener';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';

/**
 * The pointer uses only press, which gets the event so that a drag can begin from it. The keyboard
 * has no position to give, so add and takeBack take nothing.
 */
export interface BucketActions {
  press(event: Event): void;
  add(): void;
  takeBack(): void;
}

// The near half of the opening, and the wall that hangs from it.
const RIM = 'M-80 0A80 13 0 0 0 80 0';
/**
 * It begins with the rim's own path, so the wall and the bright edge drawn over it cannot drift
 * apart. The bottom curve is lowest halfway, at (56 + 3 × 74 + 3 × 74 + 56) / 8 = 69.5.
 */
const WALL = `${RIM}L68 56C64 74 -64 74 -68 56Z`;
/**
 * Reaches up to −56 to take in the pile above the rim, and down to 72, just past the wall's lowest
 * point. Mouse, touch and the focus outline share it.
 */
const AREA = new Bounds2(-88, -56, 88, 72);

class BucketFront extends Node {
  constructor({ type, position }: Bucket, { press, add, takeBack }: BucketActions) {
    const { plural } = particleLooks[type];
    const [lit, shaded] = colors.bucket[type];
    // The 80 is half the width of the rim, so the two must change together.
    const fill = cylinderFade(80, shaded, lit, shaded);
    super({
      children: [
        new Path(new Shape(WALL), { fill }),
        new Path(new Shape(RIM), { stroke: '#dfe5f3', lineWidth: 3, lineCap: 'round' }),
        new Text(plural, { font: palette.largeFont, fill: 'white', maxWidth: 124, centerX: 0, y: 49 }),
      ],
      translation: position,
      cursor: 'grab',
      mouseArea: AREA,
      touchArea: AREA,
      focusHighlight: Shape.bounds(AREA),
      tagName: 'button',
      innerContent: plural,
      helpText: helpString,
    });
    // Pointers come through the forwarded press. A focused button turns Enter and Space into a
    // click, which adds.
    this.inputListeners = [
      forwardingListener(press),
      {
        click: add,
        keydown({ domEvent: { keyCode } }) {
          if (keyCode === KeyboardUtil.KEY_DELETE || keyCode === KeyboardUtil.KEY_BACKSPACE) {
            takeBack();
          }
        },
      },
    ];
  }
}

export default BucketFront;
