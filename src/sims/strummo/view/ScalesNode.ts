// The grid behind the string: metres along the table's edge, centimetres at the left, single ones on the red bead's
// line, and the dashed rest line.
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import Shape from '#quask/Shape';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import TautString from '#sims/strummo/model/TautString';
import stage from '#sims/strummo/view/stage';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

const LABEL = { font: new QorvFont(14), fill: palette.light.text };
const GRID = { stroke: '#e6df8f' };
const LABEL_RIGHT = 54;

// Centimetres. The string's greatest swing stays under the last.
const HEIGHT_SPACING = 5;
const MOST_HEIGHT = 50;

// A label nearer than this to the top or the table would be cut.
const LABEL_CLEARANCE = 7;

class ScalesNode extends Node {
  constructor(transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    super({ pickable: false });
    const { left, right, top, bottom, restY } = stage;

    for (let half = 0; half <= 2 * TautString.LENGTH; half++) {
      const x = transformProperty.value.modelToViewX(half / 2);
      this.addChild(new Line(x, top, x, bottom, GRID));
      this.addChild(new Line(x, bottom, x, bottom + 4, { stroke: LABEL.fill }));
      if (half % 2 === 0) {
        this.addChild(new Text(format.text(half / 2, { unit: 'm' }), { ...LABEL, centerX: x, y: bottom + 17 }));
      }
    }

    for (let height = -MOST_HEIGHT; height <= MOST_HEIGHT; height += HEIGHT_SPACING) {
      const label = new Text(format.text(height, { unit: 'cm' }), { ...LABEL, right: LABEL_RIGHT, centerY: 0 });
      const level = new Node({ children: [new Line(LABEL_RIGHT + 4, 0, right, 0, GRID), label] });
      transformProperty.link((transform) => {
        level.y = transform.modelToViewY(height);
        level.visible = level.y > top + LABEL_CLEARANCE && level.y < bottom - LABEL_CLEARANCE;
      });
      this.addChild(level);
    }

    const beadScale = new Path(null, { stroke: '#b3a850' });
    transformProperty.link((transform) => beadScale.setShape(createBeadTicks(transform)));
    this.addChild(beadScale);
    this.addChild(new Line(left, restY, right, restY, { stroke: '#7d7f78', lineWidth: 1.5, lineDash: [5, 6] }));
  }
}

function createBeadTicks(transform: ModelViewTransform2): Shape {
  const x = transform.modelToViewX(stage.redBeadX);
  const most = Math.floor(transform.viewToModelY(stage.top + LABEL_CLEARANCE));
  const ticks = new Shape();
  for (let height = -most; height <= most; height++) {
    const reach = height % HEIGHT_SPACING === 0 ? 12 : 5;
    ticks.moveTo(x - reach, transform.modelToViewY(height)).lineToRelative(2 * reach, 0);
  }
  return ticks;
}

export default ScalesNode;
