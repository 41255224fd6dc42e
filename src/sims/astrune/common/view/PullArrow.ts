// The net force on one body, as an arrow that begins at a dot on it. A small body is such a dot itself. An arrow that
// reaches the other body ends there, and grows thicker instead of longer: beyond it, it would seem to point outward.
import { clamp } from '#mox/scalars';
import type BodyNode from '#sims/astrune/common/view/BodyNode';
import palette from '#sims/common/palette';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import ArrowNode from '#vellar-qorv/ArrowNode';

// So that the weakest pull still shows its way, and the strongest ends in the window.
const SHORTEST = 18;
const LONGEST = 300;

// Nearer to the other body a strong arrow keeps this length, and begins behind its own. Shorter, it would be all head.
const LEAST_WAY = 60;
const MOST_THICKNESS = 2.6;

const ARROW = { fill: palette.force, stroke: null, tailWidth: 5.5, headWidth: 16, headHeight: 14 };

// Of a third body, whose arrow points at a near and small one, and would hide it. None comes toward it on its axis.
const SLENDER = { ...ARROW, tailWidth: 3.5, headWidth: 10, headHeight: 9 };
const SHORTEST_SLENDER = 12;

// On a smaller body the dot would hide it, and on one that is little larger it shrinks.
const LEAST_RADIUS_FOR_DOT = 8;
const LEAST_RADIUS_FOR_WHOLE_DOT = 16;
const GAP_WITHOUT_DOT = 3;

// How far an arrow moves aside for another, as a multiple of its thickness. The other's head then clears its shaft.
// Without dots the heads clear each other too, and a thin arrow clears a small body.
const ASIDE = 6.5;
const ASIDE_WITHOUT_DOT = 8.5;
const LEAST_ASIDE_WITHOUT_DOT = 11;

class PullArrow extends Node {
  private readonly bodyNode: BodyNode;
  private readonly others: readonly BodyNode[];
  private readonly dot = new Circle(4.5, { fill: 'white', stroke: palette.force, lineWidth: 3.5 });
  private readonly arrow: ArrowNode;
  private readonly content: Node;
  private readonly isSlender: boolean;

  /** The arrow ends at the first of the others that has not exploded. */
  constructor(bodyNode: BodyNode, others: readonly BodyNode[], isSlender: boolean) {
    super();
    this.bodyNode = bodyNode;
    this.others = others;
    this.isSlender = isSlender;
    this.arrow = new ArrowNode(0, 0, SHORTEST, 0, isSlender ? SLENDER : ARROW);
    this.content = new Node({ children: [this.arrow, this.dot] });
    this.addChild(this.content);
  }

  /** For a check box. */
  static createIcon(): Node {
    return new ArrowNode(0, 0, 40, 0, ARROW);
  }

  /** `scale` is in view units a newton. The bodies are at their places already. */
  update(scale: number): void {
    const { isSlender } = this;
    const { body, radius, translation } = this.bodyNode;
    const { exploded, mass, acceleration } = body.state;
    const force = mass * Math.hypot(acceleration.x, acceleration.y);
    this.visible = force > 0 && !exploded;
    this.translation = translation;
    this.rotation = Math.atan2(-acceleration.y, acceleration.x);
    const hasDot = radius >= LEAST_RADIUS_FOR_DOT;
    this.dot.visible = hasDot;

    const other = this.others.find(({ visible }) => visible);
    const distance = other ? translation.distance(other.translation) : Infinity;
    const gap = hasDot ? 0 : radius + GAP_WITHOUT_DOT;
    const shortest = isSlender ? SHORTEST_SLENDER : SHORTEST;
    // Of two bodies that pull each other the arrows are equal, though one may be large and the other small.
    const way = isSlender ? Math.max(shortest, distance - gap) : Math.max(LEAST_WAY, distance);
    const length = clamp(scale * force, shortest, Math.min(way, LONGEST));
    const thickness = clamp(Math.cbrt((scale * force) / way), 1, MOST_THICKNESS);
    const tail = Math.min(gap, distance - length);
    const tip = tail + length;
    this.arrow.setScaleMagnitude(thickness);
    this.arrow.setTailAndTip(tail / thickness, 0, tip / thickness, 0);
    // Smaller, the blunt end of a thick arrow would show behind the dot.
    this.dot.setScaleMagnitude(Math.max(thickness / 2, Math.min(1, radius / LEAST_RADIUS_FOR_WHOLE_DOT)));

    // Two bodies pull each other along one line, equally hard. Where the arrows would meet on it, each keeps to its left.
    const room = isSlender ? Infinity : distance - 2 * tip;
    const aside = hasDot ? ASIDE * thickness : Math.max(LEAST_ASIDE_WITHOUT_DOT, ASIDE_WITHOUT_DOT * thickness);
    this.content.y = -aside * clamp(1 - room / (2 * ARROW.headHeight), 0, 1);
  }
}

export default PullArrow;
