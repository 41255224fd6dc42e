// The label that a person or a thing wears, around the origin.
import palette from '#sims/common/palette';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

/** By default it has the color of all that can be moved. */
export default function createTag(text: string, fill = palette.light.accent): Node {
  const label = new Text(text, { font: palette.font, fill: 'white', centerX: 0, centerY: 0 });
  return new Node({ children: [new Rectangle(label.bounds.dilatedXY(4, 1), { fill, cornerRadius: 7 }), label] });
}
