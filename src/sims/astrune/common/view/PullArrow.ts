// The net force on one body, as an arrow that begins at a dot on it. A small body is such a dot itself.
import { clamp } from '#mox/scalars';
import type BodyNode from '#sims/astrune/common/view/BodyNode';
import palette from '#sims/common/palette';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import ArrowNode from '#vellar-qorv/ArrowNode';

// So that the weakest pull still shows its way, and the strongest mostly ends in the window.
const SHORTEST = 18;
const LONGEST = 300;

const ARROW = { fill: palette.force, stroke: null, tailWidth: 5.5, headWidth: 16, headHeight: 14 };

// Of a third body, whose arrow points at a near and small one, and would hide it.
const SLENDER = { ...ARROW, tailWidth: 3.5, headWidth: 10, headHeight: 9 };
const SHORTEST_SLENDER = 12;

// On a smaller body the dot would hide it, and on one that is little larger it shrinks.
const LEAST_RADIUS_FOR_DOT = 8;
const LEAST_RADIUS_FOR_WHOLE_DOT = 16;
const GAP_WITHOUT_DOT = 3;

// How far an arrow moves aside for another, whose head then clears its shaft, and a small body too.
const MOST_ASIDE = 6.5;
const MOST_ASIDE_WITHOUT_DOT = 11;

class PullArrow extends Node {
  private readonly bodyNode: BodyNode;
  private readonly dot = new Circle(4.5, { fill: 'white', stroke: palette.force, lineWidth: 3.5 });
  private readonly arrow: ArrowNode;
  private readonly content: Node;
  private readonly shortest: number = 0;

  constructor(bodyNode: BodyNode, isSlender: boolean) {
    super();
    this.bodyNode = bodyNode;
    this.shortest = isSlender ? SHORTEST_SLENDER : SHORTEST;
    this.arrow = new ArrowNode(0, 0, this.shortest, 0, isSlender ? SLENDER : ARROW);
    this.content = new Node({ children: [this.arrow, this.dot] });
    this.addChild(this.content);
  }

  /** For a check box. */
  static createIcon(): Node {
    return new ArrowNode(0, 0, 40, 0, ARROW);
  }

  /** Two bodies pull each other along one line. Where their arrows would meet on it, each keeps to its own right. */
  static separate(a: PullArrow, b: PullArrow): void {
    const room = a.translation.distance(b.translation) - a.arrow.tipX - b.arrow.tipX;
    const share = clamp(1 - room / (2 * ARROW.headHeight), 0, 1);
    for (const { content, dot } of [a, b]) {
      content.y = share * (dot.visible ? MOST_ASIDE : MOST_ASIDE_WITHOUT_DOT);
    }
  }

  /** `scale` is in view units a newton. */
  update(scale: number): void {
    const { body, radius, translation } = this.bodyNode;
    const { exploded, mass, acceleration } = body.state;
    const force = mass * Math.hypot(acceleration.x, acceleration.y);
    this.visible = force > 0 && !exploded;
    this.translation = translation;
    this.rotation = Math.atan2(-acceleration.y, acceleration.x);
    this.dot.visible = radius >= LEAST_RADIUS_FOR_DOT;
    this.dot.setScaleMagnitude(Math.min(1, radius / LEAST_RADIUS_FOR_WHOLE_DOT));
    const tail = this.dot.visible ? 0 : radius + GAP_WITHOUT_DOT;
    this.arrow.setTailAndTip(tail, 0, tail + clamp(scale * force, this.shortest, LONGEST), 0);
  }
}

export default PullArrow;
