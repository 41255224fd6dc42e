// One force on an atom: an arrow from the origin along x, and a tag with its size. An arrow that would be too long is
// drawn with a break.
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import look from '#sims/phases/view/look';
import prefixedFormat from '#sims/phases/view/pair/prefixedFormat';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import ArrowNode from '#vellar-qorv/ArrowNode';

export interface ForceArrowOptions {
  color: string;
  y: number;
  /** From the arrow. Null for an arrow without a tag. */
  tagY: number | null;
}

const MAX_LENGTH = 170;
const ARROW = { tailWidth: 8, headWidth: 22, headHeight: 16, isHeadDynamic: true, fractionalHeadHeight: 0.7 };
const BROKEN_SHAPE = 'M0-4H112L106 4H0Z M120-4H154V-11L170 0 154 11V4H114Z';

// A weaker force has this arrow too: a shorter one is only a dash that points nowhere.
const MIN_LENGTH = 14;

// Piconewtons. Anything less reads as 0, and has no arrow.
const LEAST_FORCE = 0.005;

const TAG_GAP = 8;
const TAG_WIDTH = 82;
const TAG_HEIGHT = 23;

class ForceArrow extends Node {
  private readonly whole: ArrowNode;
  private readonly broken: Path;
  private readonly text = new Text('', { font: palette.font, fill: look.text, y: 6.5 });
  private readonly tag: Node;

  constructor({ color, y, tagY }: ForceArrowOptions) {
    super({ y, pickable: false });
    const style = { fill: color, stroke: look.panel, lineWidth: 1, lineJoin: 'round' } as const;
    this.whole = new ArrowNode(0, 0, 1, 0, { ...ARROW, ...style });
    this.broken = new Path(new Shape(BROKEN_SHAPE), style);
    this.tag = new Rectangle(0, -TAG_HEIGHT / 2, TAG_WIDTH, TAG_HEIGHT, {
      cornerRadius: TAG_HEIGHT / 2,
      fill: look.panel,
      stroke: color,
      lineWidth: 1.5,
      y: tagY ?? 0,
      visible: tagY !== null,
      children: [this.text],
    });
    this.children = [this.whole, this.broken, this.tag];
  }

  /** Right of an atom of this radius. */
  placeTagBeyond(radius: number): void {
    this.tag.x = radius + TAG_GAP;
  }

  /** `force` is in piconewtons, positive to the right. */
  show(force: number, unitsPerPiconewton: number): void {
    const length = Math.max(MIN_LENGTH, Math.abs(force) * unitsPerPiconewton);
    this.broken.visible = length > MAX_LENGTH;
    this.whole.visible = !this.broken.visible && Math.abs(force) >= LEAST_FORCE;
    if (this.broken.visible) {
      this.broken.rotation = force < 0 ? Math.PI : 0;
    } else if (this.whole.visible) {
      this.whole.setTailAndTip(0, 0, Math.sign(force) * length, 0);
    }
    if (this.tag.visible) {
      this.text.text = format.text(Math.abs(force), prefixedFormat.force(force));
      this.text.centerX = TAG_WIDTH / 2;
    }
  }

  /** A sample for a check box. */
  static createIcon(color: string): Node {
    return new ArrowNode(0, 0, 26, 0, { tailWidth: 6, headWidth: 15, fill: color, stroke: null });
  }
}

export default ForceArrow;
