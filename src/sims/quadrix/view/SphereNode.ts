// A sphere with what goes along with it: its post, and the dotted line from its force arrow. It is dragged by either
// the ball or the post.
import postImage from 'image!QUADRIX/post.svg';
import spherePattern from 'string!QUADRIX/spherePattern';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import makeDraggable from '#sims/common/makeDraggable';
import palette, { type Look } from '#sims/common/palette';
import type BenchModel from '#sims/quadrix/model/BenchModel';
import type BallNode from '#sims/quadrix/view/BallNode';
import layout from '#sims/quadrix/view/layout';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';

const { transform, axisY, unitWidth } = layout;
const RULER_Y = layout.rulerTop - axisY;
const CUE_GAP = 13;

class SphereNode extends Node {
  constructor(model: BenchModel, side: 0 | 1, ball: BallNode, { hasPost, look }: { hasPost: boolean; look: Look }) {
    const sphere = model.spheres[side];
    const dottedLine = new Line(0, layout.arrowYs[side] - axisY, 0, hasPost ? 0 : RULER_Y, {
      stroke: look.mutedText,
      lineWidth: 2.5,
      lineDash: [0.1, 7],
      lineCap: 'round',
    });
    const post = hasPost ? [new Image(postImage, { centerX: 0, top: 0 })] : [];
    const cue = new DragCue({ length: 16 });
    super({ children: [dottedLine, ...post, ball, cue], y: axisY });

    sphere.positionProperty.link((position) => this.setX(transform.modelToViewX(position)));
    sphere.radiusProperty.link((radius) => {
      ball.setScaleMagnitude(radius);
      cue.y = radius * unitWidth + CUE_GAP;

      const grip = palette.touchSize / 2;
      const reach = Math.max(radius * unitWidth, grip);
      this.touchArea = Shape.circle(0, 0, reach).rect(-grip, 0, 2 * grip, RULER_Y);
      this.mouseArea = this.touchArea;
      this.focusHighlight = Shape.circle(0, 0, reach + 6);
    });

    makeDraggable(this, {
      name: StringUtils.fillIn(spherePattern, { number: side + 1 }),
      along: 'x',
      transform,
      positionProperty: sphere.positionProperty,
      moveTo: (position) => model.move(sphere, position),
    });
  }
}

export default SphereNode;
