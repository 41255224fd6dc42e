// A coil in two halves, both centered on the origin, so that the magnet can pass between them.
import fourBack from 'image!INDUXA/four-loop-back.svg';
import fourBackSmall from 'image!INDUXA/four-loop-back-small.svg';
import fourFront from 'image!INDUXA/four-loop-front.svg';
import fourFrontSmall from 'image!INDUXA/four-loop-front-small.svg';
import twoBack from 'image!INDUXA/two-loop-back.svg';
import twoBackSmall from 'image!INDUXA/two-loop-back-small.svg';
import twoFront from 'image!INDUXA/two-loop-front.svg';
import twoFrontSmall from 'image!INDUXA/two-loop-front-small.svg';
import Vector2 from '#mox/Vector2';
import type { CoilEnds } from '#sims/induxa/view/Aligner';
import CoilTypeEnum, { type CoilType } from '#sims/induxa/view/CoilTypeEnum';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

/**
 * Each pair has the back half first: the constructor takes them apart in that order, and an icon
 * paints the front over the back. The ends count from the coil's center, so the four-loop coil at
 * (530, 310) has its top end at (470, 244).
 */
const KINDS = {
  [CoilTypeEnum.TWO_COIL]: {
    halves: [twoBack, twoFront],
    smallHalves: [twoBackSmall, twoFrontSmall],
    ends: { topEnd: new Vector2(-44, -66), bottomEnd: new Vector2(36, 76) },
  },
  [CoilTypeEnum.FOUR_COIL]: {
    halves: [fourBack, fourFront],
    smallHalves: [fourBackSmall, fourFrontSmall],
    ends: { topEnd: new Vector2(-60, -66), bottomEnd: new Vector2(52, 76) },
  },
};

class CoilPictures {
  readonly back: Node;
  readonly front: Node;
  /** Where the wire leaves the pictures. */
  readonly ends: CoilEnds;

  constructor(type: CoilType) {
    [this.back, this.front] = KINDS[type].halves.map(createHalf);
    this.ends = KINDS[type].ends;
  }

  /**
   * `InduxaView` hands this to `map` as a bare function, so it must not use `this`.
   */
  static createIcon(type: CoilType): Node {
    return new Node({ children: KINDS[type].smallHalves.map(createHalf) });
  }
}

/**
 * The outer node is there to be moved: a translation set on the image itself would undo its
 * centering. Neither half takes the pointer, or the front one would keep it from the magnet
 * behind.
 */
function createHalf(image: HTMLImageElement): Node {
  return new Node({ children: [new Image(image, { center: Vector2.ZERO })], pickable: false });
}

export default CoilPictures;
