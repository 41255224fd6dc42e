// A dashed line that marks a height beside a spring, with its name. The origin is on the spring's axis.
import BouncelConstants from '#sims/bouncel/BouncelConstants';
import palette from '#sims/common/palette';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/** Lines can coincide, so each has its name in a corner of its own. */
export type NameCorner = 'leftAbove' | 'leftBelow' | 'rightBelow';

const LEFT = -160;
const RIGHT = 64;
const NAME_START = 54;

// In meters. Under a lower line the name would meet the masses on the floor, or the period of the trace.
const LEAST_ROOM_BELOW = 0.35;

class LevelLine extends Node {
  private readonly label: Text;
  private readonly corner: NameCorner;

  constructor(name: string, color: string, corner: NameCorner) {
    const label = new Text(name, { font: palette.font, fill: color, x: corner === 'rightBelow' ? NAME_START : LEFT });
    const [from, to] = corner === 'rightBelow' ? [-RIGHT, label.right] : [LEFT, RIGHT];
    const line = new Line(from, 0, to, 0, { stroke: color, lineWidth: 2, lineDash: [7, 5] });
    super({ children: [line, label], pickable: false });
    this.label = label;
    this.corner = corner;
  }

  /** In meters above the floor. */
  setLevel(height: number): void {
    this.y = BouncelConstants.TRANSFORM.modelToViewY(height);
    this.label.y = this.corner === 'leftAbove' || height < LEAST_ROOM_BELOW ? -7 : 20;
  }
}

export default LevelLine;
