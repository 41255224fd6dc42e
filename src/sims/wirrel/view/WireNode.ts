// The wire as a cylinder from the origin to the right, marked with the three letters of the equation. Its length is to
// scale, and so is its thickness, on a much larger one.
import thicknessMagnifiedString from 'string!WIRREL/thicknessMagnified';
import { linear } from '#mox/scalars';
import Property from '#pulvo/Property';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import type WirrelModel from '#sims/wirrel/model/WirrelModel';
import colors from '#sims/wirrel/view/colors';
import Circle from '#vellar/nodes/Circle';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import ArrowNode from '#vellar-qorv/ArrowNode';

const UNITS_PER_METER = 290;
const DIAMETER_OF_ONE_SQUARE_MILLIMETER = 140;

// The width of an end face, as a share of its height.
const FACE_ASPECT = 0.4;

const ARROW_Y = 125;

// The best and the poorest conductor.
const COPPER = new Color('#ee8438');
const DARK_GRAY = new Color('#4b505c');

const LETTER_FONT = palette.symbolFont.copy({ weight: 'bold' });

class WireNode extends Node {
  constructor({ resistivityProperty, lengthProperty, areaProperty }: WirrelModel, options?: NodeOptions) {
    const shadow = new Path(null, { fill: palette.shadow, y: 5 });
    const side = new Path(null);
    const face = new Path(null, { stroke: colors.area, lineWidth: 3 });
    const guides = new Path(null, { stroke: colors.length, lineWidth: 1.5, lineDash: [3, 5] });
    const arrow = new ArrowNode(0, ARROW_Y, 1, ARROW_Y, {
      doubleHead: true,
      headWidth: 14,
      headHeight: 13,
      tailWidth: 3,
      fill: colors.length,
      stroke: null,
    });
    const resistivityTag = createTag('ρ', colors.resistivity);
    const areaLetter = new Text('A', { font: LETTER_FONT, fill: colors.area, centerY: 0 });
    const lengthLetter = new Text('L', { font: LETTER_FONT, fill: colors.length, y: ARROW_Y + 28 });
    const note = new Text(thicknessMagnifiedString, {
      font: palette.font,
      fill: palette.light.mutedText,
      y: ARROW_Y + 54,
    });
    super({
      ...options,
      children: [guides, shadow, side, face, resistivityTag, areaLetter, arrow, lengthLetter, note],
    });

    Property.multilink([resistivityProperty, areaProperty], (resistivity, area) => {
      const { min, max } = resistivityProperty.range;
      const metal = Color.interpolateRGBA(COPPER, DARK_GRAY, linear(min, max, 0, 1, resistivity));
      side.fill = shine(metal, radiusOf(area));
      face.fill = metal.colorUtilsBrighter(0.82);
    });

    Property.multilink([lengthProperty, areaProperty], (meters, area) => {
      const length = UNITS_PER_METER * meters;
      const radius = radiusOf(area);
      const faceRadius = FACE_ASPECT * radius;

      side.shape = new Shape()
        .ellipticalArc(0, 0, faceRadius, radius, 0, Math.PI / 2, (3 * Math.PI) / 2, false)
        .ellipticalArc(length, 0, faceRadius, radius, 0, -Math.PI / 2, Math.PI / 2, false)
        .close();
      shadow.shape = side.shape;
      face.shape = Shape.ellipse(length, 0, faceRadius, radius, 0);
      guides.shape = new Shape()
        .moveTo(0, 0)
        .lineTo(0, ARROW_Y + 8)
        .moveTo(length, 0)
        .lineTo(length, ARROW_Y + 8);
      arrow.setTailAndTip(0, ARROW_Y, length, ARROW_Y);

      // The face hides the right end of the side, and the left end bulges by as much.
      resistivityTag.x = length / 2 - faceRadius;
      areaLetter.centerX = length;
      lengthLetter.centerX = length / 2;
      note.centerX = length / 2;
    });
  }
}

function radiusOf(area: number): number {
  return (DIAMETER_OF_ONE_SQUARE_MILLIMETER * Math.sqrt(area)) / 2;
}

function createTag(letter: string, fill: string): Node {
  return new Circle(17, { fill: 'white', children: [new Text(letter, { font: LETTER_FONT, fill, centerX: 0, y: 4 })] });
}

function shine(metal: Color, radius: number): LinearGradient {
  return new LinearGradient(0, -radius, 0, radius)
    .addColorStop(0, metal)
    .addColorStop(0.24, metal.colorUtilsBrighter(0.65))
    .addColorStop(0.6, metal)
    .addColorStop(1, metal.colorUtilsDarker(0.42));
}

export default WireNode;
