// The arrow of a weight, with its size in newtons. It starts under the plank, so that it hides no mark.
import weightPattern from 'string!TILTRUM/mass.weight';
import unknownString from 'string!TILTRUM/unknown';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import palette from '#sims/common/palette';
import withBacking from '#sims/common/withBacking';
import type MassForceVector from '#sims/tiltrum/model/MassForceVector';
import Plank from '#sims/tiltrum/model/Plank';
import scene from '#sims/tiltrum/view/scene';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import ArrowNode from '#vellar-qorv/ArrowNode';

// View units a newton. More: the man's arrow leaves the screen when his end is down.
const SCALE = 0.255;
const MYSTERY_LENGTH = 62;
// Under a longer arrow there may be no room for the number, which then rides on the shaft.
const LONG_ARROW = 130;

const TAIL_Y = Plank.THICKNESS * scene.SCALE + 1;

class WeightNode extends Node {
  constructor(force: MassForceVector, transform: ModelViewTransform2) {
    super();
    const newtons = force.isObfuscated() ? null : force.forceVectorProperty.value.vector.magnitude();
    const length = newtons === null ? MYSTERY_LENGTH : newtons * SCALE;
    const tipY = TAIL_Y + length;
    const arrow = new ArrowNode(0, TAIL_Y, 0, tipY, {
      fill: palette.force,
      stroke: 'white',
      tailWidth: 8,
      headWidth: 20,
      headHeight: 14,
      isHeadDynamic: true,
      fractionalHeadHeight: 0.8,
    });

    // In one line it would reach into that of the next place.
    const lines = [newtons === null ? unknownString : format.number(newtons), 'N'];
    const label = new VBox({
      spacing: -3,
      children: lines.map((line) => new Text(line, { font: palette.font, fill: palette.light.text })),
      centerX: 0,
      ...(length > LONG_ARROW ? { bottom: tipY - 24 } : { top: tipY + 2 }),
    });
    this.children = [arrow, withBacking(label, 'rgba(255, 255, 255, 0.92)', { xMargin: 3, yMargin: 0 })];

    if (newtons !== null) {
      const weight = StringUtils.fillIn(weightPattern, { weight: format.spoken(newtons, { unit: 'N' }) });
      this.mutate({ tagName: 'p', innerContent: `${force.mass.name}, ${weight}` });
    }
    this.cleanup.link(force.forceVectorProperty, ({ origin }) => {
      this.translation = transform.modelToViewPosition(origin);
    });
  }
}

export default WeightNode;
