// The wire as a cylinder from the origin to the right, marked with the three letters of the equation. Its length is to
// scale, and so is its thickness, on a much larger one.
import thicknessMagnifiedString from 'string!WIRREL/thicknessMagnified';
import { linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type WirrelModel from '#sims/wirrel/model/WirrelModel';
import colors from '#sims/wirrel/view/colors';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import ArrowNode from '#vellar-qorv/ArrowNode';

const UNITS_PER_METER = 430;
const DIAMETER_OF_ONE_SQUARE_MILLIMETER = 140;

// The width of an end face, as a share of its height.
const FACE_ASPECT = 0.4;
const SQUEEZE = new Vector2(FACE_ASPECT, 1);

const ARROW_Y = 120;

// The best and the poorest conductor.
const COPPER = new Color('#ee8438');
const DARK_GRAY = new Color('#4b505c');

// Above 1, so that the middle of the range is still a warm metal and not a muddy brown.
const DULLING = 1.8;

const LETTER_FONT = palette.symbolFont.copy({ size: 32, weight: 'bold' });

class WireNode extends Node {
  constructor({ resistivityProperty, lengthProperty, areaProperty }: WirrelModel, options?: NodeOptions) {
    // Seen from the side, a cylinder is a rectangle with round ends, squeezed along its axis.
    const shadow = new Rectangle({ fill: palette.shadow, scale: SQUEEZE, y: 5 });
    const side = new Rectangle({ scale: SQUEEZE });
    const face = new Path(null, { stroke: colors.area, lineWidth: 3 });
    const arrow = new ArrowNode(0, ARROW_Y, 1, ARROW_Y, {
      doubleHead: true,
      headWidth: 14,
      headHeight: 13,
      tailWidth: 3,
      fill: colors.length,
      stroke: null,
    });
    const resistivityTag = createTag('ρ', colors.resistivity);
    const areaLetter = new Text('A', { font: LETTER_FONT, fill: colors.area, maxWidth: 18, centerX: 0, centerY: 0 });
    const lengthLetter = new Text('L', { font: LETTER_FONT, fill: colors.length, y: ARROW_Y + 32 });
    const note = new Text(thicknessMagnifiedString, {
      font: palette.font,
      fill: palette.light.mutedText,
      right: UNITS_PER_METER * lengthProperty.range.max,
      y: ARROW_Y + 32,
    });
    const rightGuide = createGuide();
    const rightEnd = new Node({ children: [face, areaLetter] });
    super({
      ...options,
      children: [createGuide(), rightGuide, shadow, side, rightEnd, resistivityTag, arrow, lengthLetter, note],
    });

    areaProperty.link((area) => face.setShape(Shape.ellipse(0, 0, FACE_ASPECT * radiusOf(area), radiusOf(area), 0)));

    Property.multilink([resistivityProperty, areaProperty], (resistivity, area) => {
      const { min, max } = resistivityProperty.range;
      const metal = Color.interpolateRGBA(COPPER, DARK_GRAY, linear(min, max, 0, 1, resistivity) ** DULLING);
      side.fill = shine(metal, radiusOf(area));
      face.fill = metal.colorUtilsBrighter(0.82);
    });

    Property.multilink([lengthProperty, areaProperty], (meters, area) => {
      const length = UNITS_PER_METER * meters;
      const radius = radiusOf(area);

      for (const outline of [side, shadow]) {
        outline.setRect(-radius, -radius, length / FACE_ASPECT + 2 * radius, 2 * radius, radius, radius);
      }
      arrow.setTailAndTip(0, ARROW_Y, length, ARROW_Y);

      // The face hides the right end of the side, and the left end bulges by as much.
      resistivityTag.x = length / 2 - FACE_ASPECT * radius;
      lengthLetter.centerX = length / 2;
      rightEnd.x = length;
      rightGuide.x = length;
    });
  }
}

function radiusOf(area: number): number {
  return (DIAMETER_OF_ONE_SQUARE_MILLIMETER * Math.sqrt(area)) / 2;
}

function createGuide(): Node {
  return new Line(0, 0, 0, ARROW_Y + 8, { stroke: colors.length, lineWidth: 1.5, lineDash: [3, 5] });
}

function createTag(letter: string, fill: string): Node {
  return new Circle(21, { fill: 'white', children: [new Text(letter, { font: LETTER_FONT, fill, centerX: 0, y: 6 })] });
}

function shine(metal: Color, radius: number): LinearGradient {
  return new LinearGradient(0, -radius, 0, radius)
    .addColorStop(0, metal)
    .addColorStop(0.24, metal.colorUtilsBrighter(0.65))
    .addColorStop(0.6, metal)
    .addColorStop(1, metal.colorUtilsDarker(0.42));
}

export default WireNode;
