import type Shape from '#quask/Shape';
import type Image from '#vellar/nodes/Image';
import Path from '#vellar/nodes/Path';
import toSprite from '#zappel-common/view/toSprite';
import ZAPKCConstants from '#zappel-common/ZAPKCConstants';

/** The lines as a symbol of a circuit diagram, which is hit anywhere in its rectangle. */
export default function toSymbol(lines: Shape): Image {
  return toSprite(new Path(lines, { stroke: 'black', lineWidth: ZAPKCConstants.SCHEMATIC_LINE_WIDTH }));
}
