// The string and its beads. One bead is red, so that the eye can follow it up and down.
import redBeadPattern from 'string!STRUMMO/redBead';
import Bounds2 from '#mox/Bounds2';
import NumberProperty from '#pulvo/NumberProperty';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import StringUtils from '#qorvcommon/StringUtils';
import format from '#sims/common/format';
import SpokenText from '#sims/common/SpokenText';
import type STRMModel from '#sims/strummo/model/STRMModel';
import TautString from '#sims/strummo/model/TautString';
import stage from '#sims/strummo/view/stage';
import CanvasNode from '#vellar/nodes/CanvasNode';

// Of the string's points, every fifth has a bead.
const POINTS_PER_BEAD = 5;

/**
 * Highlight, body and shade, from the center of the gradient outward.
 */
const BLUE = { radius: 4.6, colors: ['#b5e0ff', '#2f8bf0', '#1648a8'] };
const RED = { radius: 7, colors: ['#ffc2b8', '#f0404e', '#a8142e'] };

/**
 * Nothing is drawn when the model changes: the listener asks for a repaint, and `paintCanvas` then
 * reads the heights and the transform as they are at that moment.
 */
class StringNode extends CanvasNode {
  private readonly string: TautString;
  private readonly transformProperty: ReadOnlyProperty<ModelViewTransform2>;

  constructor(model: STRMModel, transformProperty: ReadOnlyProperty<ModelViewTransform2>) {
    super({
      canvasBounds: new Bounds2(stage.left, stage.top, stage.right, stage.bottom).dilated(RED.radius + 1),
      pickable: false,
    });
    this.string = model.string;
    this.transformProperty = transformProperty;

    // This serves the spoken text alone; the painted bead takes its height from the string.
    const redHeightProperty = new NumberProperty(0);
    const describe = () =>
      StringUtils.fillIn(redBeadPattern, {
        height: format.spoken(redHeightProperty.value, model.amplitudeProperty.format),
      });
    this.addChild(new SpokenText([redHeightProperty], describe));
    model.changedEmitter.addListener(() => {
      redHeightProperty.value = model.string.heightAt(stage.redBeadX);
      this.invalidatePaint();
    });
  }

  override paintCanvas(context: CanvasRenderingContext2D): void {
    // `step` swaps the string's two arrays, so the current one has to be fetched for each
    // painting. A reference kept from an earlier one could show the heights of the step before.
    const { heights } = this.string;
    const transform = this.transformProperty.value;
    // There is one interval fewer than points: with 301 points, index 150 is at 150 · 6 / 300 = 3
    // m, which is x = 400.
    const xOf = (index: number) => transform.modelToViewX((index * TautString.LENGTH) / (heights.length - 1));

    context.beginPath();
    // On an empty path the first `lineTo` just sets the starting point, so no `moveTo` is needed.
    for (let index = 0; index < heights.length; index++) {
      context.lineTo(xOf(index), transform.modelToViewY(heights[index]));
    }
    context.strokeStyle = '#1d2350';
    context.lineWidth = 1.8;
    context.lineJoin = 'round';
    context.stroke();

    // One gradient serves all the blue beads, because each bead is painted around a moved origin.
    context.fillStyle = createBeadFill(context, BLUE);
    for (let index = 0; index < heights.length; index += POINTS_PER_BEAD) {
      paintBead(context, xOf(index), transform.modelToViewY(heights[index]), BLUE.radius);
    }
    // The red bead comes last and is larger, so it hides the blue one at the same point: 3 m is
    // index 150, a multiple of 5.
    context.fillStyle = createBeadFill(context, RED);
    const redY = transform.modelToViewY(this.string.heightAt(stage.redBeadX));
    paintBead(context, transform.modelToViewX(stage.redBeadX), redY, RED.radius);
  }
}

/**
 * The gradient starts from a point above and to the left of the center, as if lit from there.
 * Three colors get the stops 0, 0.5 and 1.
 */
function createBeadFill(context: CanvasRenderingContext2D, { radius, colors }: typeof BLUE): CanvasGradient {
  const fill = context.createRadialGradient(-0.35 * radius, -0.4 * radius, 0, 0, 0, radius);
  for (const [index, color] of colors.entries()) {
    fill.addColorStop(index / (colors.length - 1), color);
  }
  return fill;
}

// The origin moves, and the gradient with it.
function paintBead(context: CanvasRenderingContext2D, x: number, y: number, radius: number): void {
  context.translate(x, y);
  context.beginPath();
  context.arc(0, 0, radius, 0, 2 * Math.PI);
  context.fill();
  // Moving back restores the origin for the next bead; otherwise the shifts would add up.
  context.translate(-x, -y);
}

export default StringNode;
