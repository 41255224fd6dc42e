// The dial around the origin, with its pipe to the container and its reading at the left.
import ofWhatLidHoldsString from 'string!PHASES/ofWhatLidHolds';
import pressureString from 'string!PHASES/pressure';
import type Vector2 from '#mox/Vector2';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import verticalFade from '#sims/common/verticalFade';
import look from '#sims/phases/view/look';
import Circle from '#vellar/nodes/Circle';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import GaugeNode from '#vellar-qorv/GaugeNode';

/**
 * Stacks a pipe, a steel ring, a white face, a red arc and a gauge around one center, with a
 * readout and a caption to the left. Needle and readout take the same property, so they can't
 * disagree; the rest is fixed once built.
 */
const RADIUS = 34;
const BEZEL = 5;
const BEND = 12;

const TICKS = 11;
const ANGLE_PER_TICK = Math.PI / 8;
/**
 * Eleven ticks have ten steps between them, five on each side of straight up, so the scale ends at
 * -π/2 + 5π/8 = π/8, a little below horizontal on the right.
 */
const END_ANGLE = -Math.PI / 2 + ((TICKS - 1) / 2) * ANGLE_PER_TICK;

const TEXT_X = -209;

class PressureDial extends Node {
  /** `loadProperty` is a share of what the lid holds. The pipe ends at `inlet`, left of and below the origin. */
  constructor(loadProperty: ReadOnlyProperty<number>, inlet: Vector2) {
    // Down from the center, round a bend, then left. The inlet must be more than the bend's 12
    // units below and left of the origin, or the line doubles back.
    const pipe = new Shape()
      .moveTo(0, 0)
      .lineTo(0, inlet.y - BEND)
      .quadraticCurveTo(0, inlet.y, -BEND, inlet.y)
      .lineToPoint(inlet);
    const steel = verticalFade(-RADIUS, RADIUS, '#dfe6f7', '#7683ad');
    // Covers the last two of ten steps, which is 80% to 100% on the gauge's scale.
    const danger = Shape.arc(0, 0, RADIUS - 4, END_ANGLE - 2 * ANGLE_PER_TICK, END_ANGLE, false);
    // The order matters: the ring and face hide the pipe's start, and the gauge has no background,
    // so the red arc beneath it stays visible.
    super({
      pickable: false,
      children: [
        new Path(pipe, { stroke: '#66739e', lineWidth: 7 }),
        new Path(pipe, { stroke: '#b4bfdc', lineWidth: 2, x: -1, y: -1 }),
        new Circle(RADIUS + BEZEL, { fill: steel }),
        new Circle(RADIUS, { fill: 'white' }),
        new Path(danger, { stroke: '#ff8a80', lineWidth: 8 }),
        new GaugeNode(
          loadProperty,
          '',
          { min: 0, max: 1 },
          {
            radius: RADIUS,
            numTicks: TICKS,
            anglePerTick: ANGLE_PER_TICK,
            backgroundFill: null,
            backgroundStroke: null,
          },
        ),
        new Circle(4, { fill: palette.light.text }),
        new Readout(loadProperty, {
          look,
          label: pressureString,
          format: { unit: '%', scale: 100 },
          spokenSuffix: ofWhatLidHoldsString,
          x: TEXT_X,
          y: -24,
        }),
        new Text(ofWhatLidHoldsString, {
          font: palette.font,
          fill: look.mutedText,
          maxWidth: 154,
          x: TEXT_X,
          y: 0,
        }),
      ],
    });
  }
}

export default PressureDial;
