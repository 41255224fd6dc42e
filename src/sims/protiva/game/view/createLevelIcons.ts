// The pictures on the four level cards, made of what each level shows.
import Bounds2 from '#mox/Bounds2';
import NumberAtom from '#nuklo/model/NumberAtom';
import Property from '#pulvo/Property';
import palette from '#sims/common/palette';
import colors from '#sims/protiva/view/colors';
import ParticleCountsNode from '#sims/protiva/view/ParticleCountsNode';
import PeriodicTableNode from '#sims/protiva/view/PeriodicTableNode';
import SymbolNode from '#sims/protiva/view/SymbolNode';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';

/**
 * Builds small fixed pictures from the same nodes that the game uses, each fed by an atom or a
 * property of its own, so that playing does not change them. Each picture is then limited to the
 * room inside a dark card and centered there.
 */
const GROUND = new Bounds2(0, 0, 190, 140);
/**
 * 10 units of margin on each side leave 170 by 120 for the picture.
 */
const ROOM = GROUND.eroded(10);

export default function createLevelIcons(): Node[] {
  const ion = new NumberAtom(8, 8, 10);
  // The whole table would be too small to read.
  const carbonAndNeighbors = new PeriodicTableNode(new Property(6)).children.slice(4, 7);
  // The order is that of the levels. The first picture takes cells 4 to 6 of the table, which are
  // boron, carbon and nitrogen, with carbon lit.
  const pictures = [
    new Node({ children: carbonAndNeighbors, scale: 1.38 }),
    new ParticleCountsNode(ion, palette.dark),
    new SymbolNode(new NumberAtom(3, 4, 2), ['massNumber']),
    new SymbolNode(ion, ['protonCount', 'massNumber', 'charge']),
  ];
  return pictures.map((picture) => {
    picture.mutate({ maxWidth: ROOM.width, maxHeight: ROOM.height, center: ROOM.center, accessibleVisible: false });
    return new Node({ children: [new Rectangle(GROUND, { fill: colors.night, cornerRadius: 10 }), picture] });
  });
}
