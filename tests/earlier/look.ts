// What the screens of this page have in common.
import Vector2 from '#mox/Vector2';
import Shape from '#quask/Shape';
import TextPushButton from '#trell/buttons/TextPushButton';
import FennickNode from '#vellar/earlier/FennickNode';
import FennickPath from '#vellar/earlier/FennickPath';
import FennickText from '#vellar/earlier/FennickText';
import Circle from '#vellar/nodes/Circle';
import type Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import type Text from '#vellar/nodes/Text';
import type { TextOptions } from '#vellar/nodes/Text';
import QorvFont from '#vellar-qorv/QorvFont';

/**
 * Holds the colors, the font and the small factories that give the screens one look. The factories
 * return a new node per call, so a result can be placed freely, while the star's shape and the
 * font are shared.
 */
export const INK = '#1f2d3d';
export const BLUE = '#2f7ed8';
export const GOLD = '#f6c344';
export const LINE = '#c3ccd6';

/**
 * Even indexes lie at radius 30 and odd ones at 14. Index 0 has the angle -0.5 π, which points up
 * as y grows downward; index 1 follows 36 degrees on.
 */
export const STAR = Shape.polygon(
  Array.from({ length: 10 }, (_, index) => Vector2.createPolar(index % 2 ? 14 : 30, (index / 5 - 0.5) * Math.PI)),
);

const FONT = new QorvFont(16);

export const createStar = () => new FennickPath(STAR, { fill: GOLD, stroke: INK });

export const createPuck = () => new Circle(36, { fill: BLUE, children: [createStar()] });

/**
 * The options are spread last, so a caller can replace the font or the fill, or add to them, as
 * the card title does with its weight.
 */
export const createLabel = (text: string, options?: TextOptions): Text =>
  new FennickText(text, { font: FONT, fill: INK, ...options });

export const createButton = (label: string, listener: () => void) =>
  new TextPushButton(label, { font: FONT, baseColor: '#cfe3f8', xMargin: 14, yMargin: 8, listener });

/** A white card with its origin at its top left corner. */
export function createCard(title: string, x: number, y: number, width: number, height: number): Node {
  const background = new Rectangle(0, 0, width, height, { fill: 'white', stroke: LINE, cornerRadius: 8 });
  return new FennickNode({ x, y, children: [background, createLabel(title, { fontWeight: 'bold', x: 14, y: 26 })] });
}
