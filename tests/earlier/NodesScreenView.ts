// The newest and the earlier nodes, made by the same calls, side by side in SVG and in Canvas.
import ScreenView from '#garrow/ScreenView';
import Dimension2 from '#mox/Dimension2';
import LinearFunction from '#mox/LinearFunction';
import FennickEmitter from '#pulvo/earlier/FennickEmitter';
import Property from '#pulvo/Property';
import HSliderTrack from '#trell/earlier/HSliderTrack';
import EarlierCircle from '#vellar/earlier/EarlierCircle';
import EarlierImage from '#vellar/earlier/EarlierImage';
import EarlierLinearGradient from '#vellar/earlier/EarlierLinearGradient';
import EarlierPath from '#vellar/earlier/EarlierPath';
import EarlierRadialGradient from '#vellar/earlier/EarlierRadialGradient';
import EarlierRectangle from '#vellar/earlier/EarlierRectangle';
import EarlierText from '#vellar/earlier/EarlierText';
import Circle from '#vellar/nodes/Circle';
import HBox from '#vellar/nodes/HBox';
import Image from '#vellar/nodes/Image';
import Line from '#vellar/nodes/Line';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import Color from '#vellar/util/Color';
import LinearGradient from '#vellar/util/LinearGradient';
import RadialGradient from '#vellar/util/RadialGradient';
import { BLUE, createButton, createCard, createLabel, GOLD, INK, LINE, STAR } from './look.ts';

/**
 * Draws six exhibits in four columns, so that two sets of node classes can be compared by eye
 * under two renderers. A function in ROWS gets a set of classes and builds its exhibit from it, so
 * the calls stay the same while the classes differ. The constructor walks COLUMNS, makes a card
 * per entry and fills it with new nodes from ROWS. Two pieces of state run through the columns:
 * the one Color object that the button changes in place, and the opacity that the fader writes.
 */
const NEWEST = { Circle, Image, LinearGradient, Path, RadialGradient, Rectangle, Text };
/**
 * The keys have to match those of NEWEST, because ROWS takes either set under the type of NEWEST.
 */
const EARLIER = {
  Circle: EarlierCircle,
  Image: EarlierImage,
  LinearGradient: EarlierLinearGradient,
  Path: EarlierPath,
  RadialGradient: EarlierRadialGradient,
  Rectangle: EarlierRectangle,
  Text: EarlierText,
};

const COLUMNS = [
  ['Newest, SVG', NEWEST, 'svg'],
  ['Earlier, SVG', EARLIER, 'svg'],
  ['Newest, Canvas', NEWEST, 'canvas'],
  ['Earlier, Canvas', EARLIER, 'canvas'],
] as const;

const RED = '#d9453d';
/**
 * The left edges fall at 244, 436, 628 and 820. Six rows from y 84 in steps of 78 put the last
 * center at 474, inside the height of 524.
 */
const CARD = { left: 244, top: 16, width: 180, height: 524, gap: 12 };
const FIRST_ROW_Y = 84;
const ROW_HEIGHT = 78;

/**
 * Shared by the first exhibit of the four columns. No fill is assigned anew when it changes, so a
 * new color shows up just where a node notices the change or is painted again.
 */
const color = new Color(RED);
const rightToLeft = { fill: INK, fontSize: 22, y: 8, direction: 'rtl' } as const;

/** Each makes its exhibit around the origin. */
const ROWS: Record<string, (kinds: typeof NEWEST) => Node> = {
  'A color changed in place': (kinds) => new kinds.Rectangle(-50, -24, 100, 48, { fill: color }),
  'rect with cornerRadius': (kinds) => kinds.Rectangle.rect(-50, -24, 100, 48, { fill: BLUE, cornerRadius: 14 }),
  'A linear gradient': (kinds) => {
    // Runs from the top point of the star at -30 to its lowest points near 24, so both end colors
    // are reached.
    const fill = new kinds.LinearGradient(0, -30, 0, 24).addColorStop(0, GOLD).addColorStop(1, RED);
    return new kinds.Path(STAR, { fill, stroke: INK });
  },
  'A radial gradient': (kinds) => {
    const fill = new kinds.RadialGradient(-9, -9, 2, 0, 0, 28).addColorStop(0, 'white').addColorStop(1, BLUE);
    return new kinds.Circle(28, { fill });
  },
  'Text with direction "rtl"': (kinds) =>
    new Node({ children: [new Line(0, -22, 0, 22, { stroke: LINE }), new kinds.Text('Text', rightToLeft)] }),
  'A mipmap at a fifth': (kinds) => new kinds.Image(drawRings(), { mipmap: true, scale: 0.2, x: -28, y: -28 }),
};

export default class NodesScreenView extends ScreenView {
  constructor() {
    super();
    // Measured from the top of a card. Captions are children of the view and add CARD.top: row 2
    // is at 240 in the card and at 256 in the view.
    const rowY = (row: number) => FIRST_ROW_Y + row * ROW_HEIGHT;
    for (const [row, caption] of Object.keys(ROWS).entries()) {
      this.addChild(createLabel(caption, { right: CARD.left - 18, centerY: CARD.top + rowY(row) }));
    }

    const opacityProperty = new Property(1);
    for (const [column, [title, kinds, renderer]] of COLUMNS.entries()) {
      const card = createCard(title, CARD.left + column * (CARD.width + CARD.gap), CARD.top, CARD.width, CARD.height);
      // The outer node does the placing, because an exhibit may have a position of its own, as the
      // image has with -28, half of 280 * 0.2.
      const children = Object.values(ROWS).map(
        (create, row) => new Node({ children: [create(kinds)], x: CARD.width / 2, y: rowY(row) }),
      );
      // A block of its own: a canvas that is painted again shows the new color for the newest nodes too.
      const exhibits = new Node({ children, renderer, layerSplit: true });
      opacityProperty.linkAttribute(exhibits, 'opacity');
      this.addChild(card.addChild(exhibits));
    }

    const pressedEmitter = new FennickEmitter();
    // Compares by value with a fresh Color, since the shared object stays the same one while its
    // content flips between red and green.
    pressedEmitter.addListener(() => color.set(color.equals(new Color(RED)) ? '#2e9e5b' : RED));
    const button = createButton('Change the Color', () => pressedEmitter.emit());
    const children = [button, createLabel('Hold the bar to fade:'), createFader(opacityProperty)];
    this.addChild(new HBox({ children, spacing: 24, left: CARD.left, top: CARD.top + CARD.height + 18 }));
  }
}

/** It snaps back to 1 when it is let go. */
function createFader(opacityProperty: Property<number>): Node {
  const size = new Dimension2(180, 20);
  const toPosition = new LinearFunction(0, 1, 0, size.width, true);
  const fillEnabled = new LinearGradient(0, 0, size.width, 0).addColorStop(0, 'white').addColorStop(1, BLUE);
  const snapTo = (opacity: number) => opacityProperty.set(opacity);
  return new HSliderTrack(opacityProperty, toPosition, snapTo, { size, fillEnabled, snapValue: 1 });
}

/** Fine rings, which flicker when they are shrunk without a mipmap. */
function drawRings(): string {
  // The size has to be set before the context gets its styles: setting the width or height of a
  // canvas resets the state of its context.
  const canvas = Object.assign(document.createElement('canvas'), { width: 280, height: 280 });
  const context = Object.assign(canvas.getContext('2d')!, { strokeStyle: INK, lineWidth: 10 });
  // Radii 10, 34, 58, 82, 106 and 130. With half the line width the last ring ends at 135, short
  // of the canvas edge at 140.
  for (let radius = 10; radius < 140; radius += 24) {
    // Without a new path, a stroke would paint the earlier rings again and a straight line would
    // join one ring to the next.
    context.beginPath();
    context.arc(140, 140, radius, 0, 2 * Math.PI);
    context.stroke();
  }
  return canvas.toDataURL();
}
