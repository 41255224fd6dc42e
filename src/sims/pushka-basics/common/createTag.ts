// The label that a person or a thing wears, around the origin.
import palette from '#sims/common/palette';
import withBacking from '#sims/common/withBacking';
import type Node from '#vellar/nodes/Node';
import Text from '#vellar/nodes/Text';

/** By default it has the color of all that can be moved. */
export default function createTag(text: string, fill = palette.light.accent): Node {
  return withBacking(new Text(text, { font: palette.font, fill: 'white', centerX: 0, centerY: 0 }), fill);
}
