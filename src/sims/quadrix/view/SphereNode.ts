// A sphere with what goes along with it: its post, its number, and the dotted line from its force arrow. It is dragged
// by either the ball or the post.
import postImage from 'image!QUADRIX/post.svg';
import placePattern from 'string!QUADRIX/placePattern';
import spherePattern from 'string!QUADRIX/spherePattern';
import StringUtils from '#qorvcommon/StringUtils';
import Shape from '#quask/Shape';
import DragCue from '#sims/common/DragCue';
import format from '#sims/common/format';
import makeDraggable from '#sims/common/makeDraggable';
import palette, { type Look } from '#sims/common/palette';
import type BenchModel from '#sims/quadrix/model/BenchModel';
import type BallNode from '#sims/quadrix/view/BallNode';
import layout from '#sims/quadrix/view/layout';
import Circle from '#vellar/nodes/Circle';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/**
 * Keeps the origin of the node at the sphere's center, on the axis of the bench, so that a change
 * of position shifts all the parts together. A change of radius instead refits the ball, the cue,
 * the badge and the areas for pointer and focus around that origin. A drag only asks the model to
 * move; the node follows when the position changes.
 */
const { transform, axisY, unitWidth } = layout;
const RULER_Y = layout.rulerTop - axisY;
const CUE_GAP = 15;
const BADGE_RADIUS = 16;

class SphereNode extends Node {
  constructor(model: BenchModel, side: 0 | 1, ball: BallNode, { hasPost, look }: { hasPost: boolean; look: Look }) {
    const sphere = model.spheres[side];
    // It starts at the height of this side's arrow, 112 − 302 = −190 for the left one. With a post
    // it ends behind the ball; without one it runs on to the ruler, at 148.
    const dottedLine = new Line(0, layout.arrowYs[side] - axisY, 0, hasPost ? 0 : RULER_Y, {
      stroke: look.mutedText,
      lineWidth: 2.5,
      lineDash: [0.1, 7],
      lineCap: 'round',
    });
    const post = hasPost ? [new Image(postImage, { centerX: 0, top: 0 })] : [];
    const cue = new DragCue({ length: 22 });
    const badge = createBadge(side + 1, ball);
    super({ children: [dottedLine, ...post, ball, badge, cue], y: axisY });

    sphere.positionProperty.link((position) => this.setX(transform.modelToViewX(position)));
    sphere.radiusProperty.link((radius) => {
      // The radius serves as the scale because an unscaled ball has a radius of one bench unit.
      ball.setScaleMagnitude(radius);
      cue.y = radius * unitWidth + CUE_GAP;

      // On the outer shoulder, where the other sphere never comes.
      const offset = Math.SQRT1_2 * (radius * unitWidth + BADGE_RADIUS + 2);
      // For a radius of 0.5 the badge's middle is 40 + 16 + 2 = 58 from the center, so about 41
      // along each axis.
      badge.setTranslation(side === 0 ? -offset : offset, -offset);

      const grip = palette.touchSize / 2;
      // A small ball can still be gripped, as the circle does not shrink below the touch size.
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
      // The model rounds and clamps: with both radii 0.5 and the right sphere at 2, a left one
      // dragged to 3 stops at 0.9.
      moveTo: (position) => model.move(sphere, position),
      spokenPlace: () => {
        const position = format.spoken(sphere.positionProperty.value, model.unit.format);
        return StringUtils.fillIn(placePattern, { position });
      },
    });
  }
}

/**
 * The text is centered on the circle's origin, so moving the badge places its middle. The fill is
 * white in any look, hence the light palette's text.
 */
function createBadge(number: number, { color }: BallNode): Node {
  const font = palette.boldFont.copy({ size: 22 });
  const text = new Text(String(number), { font, fill: palette.light.text, centerX: 0, centerY: 0 });
  return new Circle(BADGE_RADIUS, { fill: 'white', stroke: color, lineWidth: 3, children: [text] });
}

export default SphereNode;
