// The board behind the string: a grid, a rule of meters along its foot, centimeters on the red bead's line, and the
// dashed rest line.
import Bounds2 from '#mox/Bounds2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import verticalFade from '#sims/common/verticalFade';
import TautString from '#sims/strummo/model/TautString';
import stage from '#sims/strummo/view/stage';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

const LABEL = { font: new QorvFont(14), fill: palette.light.text };
const GRID = { stroke: '#d5e4f5' };
const HEIGHT_LABEL = { ...LABEL, fill: palette.light.mutedText };
const LABEL_GAP = 16;
const FRAME_WIDTH = 5;

// Centimeters. The string's greatest swing stays under the last.
const HEIGHT_SPACING = 5;
/**
 * A multiple of the spacing, so that the loop from −50 in steps of 5 meets 0 exactly, where the
 * label is left out.
 */
const MOST_HEIGHT = 50;

// A label nearer than this to the board's edge would be cut.
const LABEL_CLEARANCE = 7;

/**
 * The board, the meters and their grid lines are placed once, since the transform's horizontal
 * scale is constant. The height lines and the ticks at the bead follow the transform, whose
 * vertical scale changes with the string's reach.
 */
class ScalesNode extends Node {
  constructor(transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    super({ pickable: false });
    const { left, right, top, bottom, restY, ruleY, benchY } = stage;

    // With the stage from 100 to 700, the paper runs from x = 15 to 753. The left margin is the
    // wider one, as the readouts stand in it.
    const paper = new Bounds2(left - 85, top - 5, right + 53, ruleY);
    const frame = paper.dilated(FRAME_WIDTH).withMaxY(benchY);
    // The rule is the foot of the frame, from y = 327 down to the bench at 349, and as wide as the
    // frame.
    const rule = frame.withMinY(ruleY);
    // From back to front: each rectangle covers part of the one before, and what stays in sight of
    // the frame is its edge.
    this.children = [
      new Rectangle(frame.shifted(4, 3), { fill: palette.shadow, cornerRadius: 9 }),
      new Rectangle(frame, { fill: verticalFade(top, bottom, '#5f8fd6', '#35589e'), cornerRadius: 9 }),
      new Rectangle(paper, { fill: verticalFade(top, bottom, '#ffffff', '#eef6ff'), cornerRadius: 4 }),
      new Rectangle(rule, { fill: verticalFade(rule.minY, rule.maxY, '#ffe680', '#f5b535'), cornerRadius: 3 }),
    ];

    // Counting half meters keeps the index whole, so the test for a label is exact: 3 is 1.5 m and
    // gets a line alone, 4 is 2 m and gets a label too.
    for (let half = 0; half <= 2 * TautString.LENGTH; half++) {
      const x = transformProperty.value.modelToViewX(half / 2);
      this.addChild(new Line(x, top, x, bottom, GRID));
      this.addChild(new Line(x, rule.minY, x, rule.minY + 5, { stroke: LABEL.fill }));
      if (half % 2 === 0) {
        this.addChild(new Text(format.text(half / 2, { unit: 'm' }), { ...LABEL, centerX: x, y: rule.maxY - 4 }));
      }
    }

    for (let height = -MOST_HEIGHT; height <= MOST_HEIGHT; height += HEIGHT_SPACING) {
      // The line is at 0 within its own node, so a new transform has to move the node alone, and
      // the label goes with it.
      const level = new Node({ children: [new Line(left, 0, right, 0, GRID)] });
      if (height !== 0) {
        const x = transformProperty.value.modelToViewX(stage.redBeadX) + LABEL_GAP;
        level.addChild(new Text(format.text(height, { unit: 'cm' }), { ...HEIGHT_LABEL, x, y: 5 }));
      }
      transformProperty.link((transform) => {
        level.y = transform.modelToViewY(height);
        // With 17 cm at the top, the line of 15 cm is at y = 169 − 135 = 34 and shows, as the
        // limit is 16 + 7 = 23. The line of 20 cm would be at −11 and is hidden until the scale
        // shrinks.
        level.visible = level.y > top + LABEL_CLEARANCE && level.y < bottom - LABEL_CLEARANCE;
      });
      this.addChild(level);
    }

    const beadScale = new Path(null, { stroke: '#8299b8' });
    transformProperty.link((transform) => beadScale.setShape(createBeadTicks(transform)));
    this.addChild(beadScale);
    this.addChild(new Line(left, restY, right, restY, { stroke: '#8299b8', lineWidth: 1.5, lineDash: [5, 6] }));
  }
}

/**
 * A tick for each centimeter that fits, equally far up and down because the rest line is in the
 * middle of the stage. With 17 cm at the top, the limit is (169 − 23) / 9 = 16.2, so the ticks go
 * from −16 to 16.
 */
function createBeadTicks(transform: ModelViewTransform2): Shape {
  const x = transform.modelToViewX(stage.redBeadX);
  const most = Math.floor(transform.viewToModelY(stage.top + LABEL_CLEARANCE));
  const ticks = new Shape();
  for (let height = -most; height <= most; height++) {
    // The remainder of a negative height can be −0, which still equals 0, so −15 gets a long tick
    // as 15 does.
    const reach = height % HEIGHT_SPACING === 0 ? 12 : 5;
    ticks.moveTo(x - reach, transform.modelToViewY(height)).lineToRelative(2 * reach, 0);
  }
  return ticks;
}

export default ScalesNode;
