// The bared end of a cable, from the origin to the right, marked with the three letters of the equation. Its length is
// to scale, and so is its thickness, on a much larger one.
import collisionsString from 'string!WIRREL/collisions';
import thicknessMagnifiedString from 'string!WIRREL/thicknessMagnified';
import { linear } from '#mox/scalars';
import Vector2 from '#mox/Vector2';
import DerivedProperty from '#pulvo/DerivedProperty';
import Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import symbolFont from '#sims/common/symbolFont';
import type WirrelModel from '#sims/wirrel/model/WirrelModel';
import colors from '#sims/wirrel/view/colors';
import ElectronPathsNode from '#sims/wirrel/view/ElectronPathsNode';
import Circle from '#vellar/nodes/Circle';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import RichText from '#vellar/nodes/RichText';
import Text from '#vellar/nodes/Text';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import PaintColorProperty from '#vellar/util/PaintColorProperty';
import type { ColorValue } from '#vellar/util/PaintDef';
import ArrowNode from '#vellar-qorv/ArrowNode';

type Shades = Record<'base' | 'bright' | 'dark', ColorValue>;

const UNITS_PER_METER = 410;
const DIAMETER_OF_ONE_SQUARE_MILLIMETER = 140;

// The width of an end face, as a share of its height.
const FACE_ASPECT = 0.4;
const SQUEEZE = new Vector2(FACE_ASPECT, 1);

const ARROW_Y = 118;
const NOTE_Y = 158;

const INSULATION = new Color('#2f86f0');
const INSULATION_THICKNESS = 11;
// Out of the widest window.
const CABLE_LENGTH = 2000;
// Round the cable, over the stand.
const COLLAR = { x: -94, width: 36, metal: new Color('#4a5390') };

// The best and the poorest conductor.
const COPPER = new Color('#ee8438');
const DARK_GRAY = new Color('#4b505c');

// Above 1, so that the middle of the range is still a warm metal and not a muddy brown.
const DULLING = 1.8;

const LETTER_FONT = symbolFont.copy({ size: 32, weight: 'bold' });

class WireNode extends Node {
  constructor(model: WirrelModel, options?: NodeOptions) {
    const { resistivityProperty, lengthProperty, areaProperty } = model;
    const radiusProperty = new DerivedProperty([areaProperty], radiusOf);
    const metalProperty = new DerivedProperty([resistivityProperty], (resistivity) => {
      const { min, max } = resistivityProperty.range;
      return Color.interpolateRGBA(COPPER, DARK_GRAY, linear(min, max, 0, 1, resistivity) ** DULLING);
    });
    const metalShades = shadesOf(metalProperty);

    // Seen from the side, a cylinder is a rectangle with round ends, squeezed along its axis.
    const side = new Rectangle({ scale: SQUEEZE });
    const face = new Path(null, { fill: shade(metalProperty, 0.82), stroke: colors.area, lineWidth: 3 });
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
    const lengthLetter = createTag('L', colors.length).setY(ARROW_Y);
    const note = new Text(thicknessMagnifiedString, {
      font: palette.font,
      fill: palette.light.text,
      right: UNITS_PER_METER * lengthProperty.range.max + 40,
      y: NOTE_Y,
    });
    const legend = new RichText(collisionsString, {
      font: palette.font,
      fill: palette.light.text,
      maxWidth: 600,
      y: NOTE_Y,
    });
    const rightGuide = createGuide();
    const rightEnd = new Node({ children: [face, areaLetter] });
    super({
      ...options,
      children: [
        createGuide(),
        rightGuide,
        createInsulation(radiusProperty),
        side,
        new ElectronPathsNode(model, radiusProperty, UNITS_PER_METER),
        rightEnd,
        resistivityTag,
        arrow,
        lengthLetter,
        legend,
        note,
      ],
    });

    radiusProperty.link((radius) => {
      side.fill = shine(metalShades, radius);
      face.shape = Shape.ellipse(0, 0, FACE_ASPECT * radius, radius, 0);
    });

    Property.multilink([lengthProperty, areaProperty], (meters, area) => {
      const length = UNITS_PER_METER * meters;
      const radius = radiusOf(area);

      side.setRect(-radius, -radius, length / FACE_ASPECT + 2 * radius, 2 * radius, radius, radius);
      arrow.setTailAndTip(0, ARROW_Y, length, ARROW_Y);

      resistivityTag.setTranslation(length / 2, -radius - 4);
      lengthLetter.x = length / 2;
      rightEnd.x = length;
      rightGuide.x = length;
    });
  }
}

function radiusOf(area: number): number {
  return (DIAMETER_OF_ONE_SQUARE_MILLIMETER * Math.sqrt(area)) / 2;
}

/** The cable up to where it is cut back, with the collar that holds it. */
function createInsulation(radiusProperty: ReadOnlyProperty<number>): Node {
  const sleeve = new Rectangle({});
  const collar = new Rectangle({ cornerRadius: 7 });
  const cut = new Circle(1, { fill: INSULATION.colorUtilsDarker(0.45), scale: SQUEEZE });
  const [sleeveShades, collarShades] = [INSULATION, COLLAR.metal].map(shadesOf);
  radiusProperty.link((wireRadius) => {
    const radius = wireRadius + INSULATION_THICKNESS;
    sleeve.setRect(-CABLE_LENGTH, -radius, CABLE_LENGTH, 2 * radius).setFill(shine(sleeveShades, radius));
    collar.setRect(COLLAR.x, -radius - 5, COLLAR.width, 2 * radius + 10).setFill(shine(collarShades, radius + 5));
    cut.radius = radius;
  });
  return new Node({ children: [sleeve, collar, cut] });
}

function createGuide(): Node {
  return new Line(0, 0, 0, ARROW_Y + 8, { stroke: colors.length, lineWidth: 1.5, lineDash: [3, 5] });
}

function createTag(letter: string, fill: string): Node {
  const text = new Text(letter, { font: LETTER_FONT.copy({ size: 28 }), fill, centerX: 0, y: letter === 'ρ' ? 5 : 9 });
  return new Circle(18, { fill: 'white', stroke: fill, lineWidth: 2, children: [text] });
}

function shade(color: ColorValue, luminanceFactor: number): ColorValue {
  return new PaintColorProperty(color, { luminanceFactor });
}

/** They follow a color that changes, so that it takes no new gradient. */
function shadesOf(base: ColorValue): Shades {
  return { base, bright: shade(base, 0.42), dark: shade(base, -0.42) };
}

function shine({ base, bright, dark }: Shades, radius: number): LinearGradient {
  return new LinearGradient(0, -radius, 0, radius)
    .addColorStop(0, base)
    .addColorStop(0.24, bright)
    .addColorStop(0.6, base)
    .addColorStop(1, dark);
}

export default WireNode;
