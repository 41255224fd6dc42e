// The rug, with a positive charge for each electron that it has lost. They spread from under the foot.
import rugImage from 'image!ZAPFOOT/rug.svg';
import Vector2 from '#mox/Vector2';
import ChargeSign from '#sims/common/ChargeSign';
import ZapfootModel from '#sims/zapfoot/model/ZapfootModel';
import Image from '#vellar/nodes/Image';
import Node from '#vellar/nodes/Node';

const TOP = 499;
const FIRST_ROW_Y = 564;
/**
 * Places fill a column of three rows before the next column starts.
 */
const ROWS = 3;
const SPACING = new Vector2(22, 14);

class RugNode extends Node {
  constructor({ leg, electronCountProperty }: ZapfootModel) {
    const middle = leg.pivot.x + 14;
    const signs = new Node({ x: middle, y: FIRST_ROW_Y });
    super({ pickable: false, children: [new Image(rugImage, { centerX: middle, y: TOP }), signs] });

    const places = Array.from({ length: ZapfootModel.MOST_ELECTRONS }, (_, index) => {
      const row = index % ROWS;
      const rank = Math.floor(index / ROWS);
      // Columns alternate outwards from the middle: ranks 0, 1, 2, 3, 4 give columns 0, -1, 1, -2,
      // 2. Index 4 has row 1 and rank 1, so column -1 shifts by half to -0.5, and its sign stands
      // at (-11, 14).
      const column = (-1) ** rank * Math.ceil(rank / 2);
      return new Vector2(column + (row % 2) / 2, row).componentTimes(SPACING);
    });
    electronCountProperty.link((count) => {
      // Signs that stay keep their nodes, and only added indices get new ones. A lower count drops
      // signs from the end.
      signs.children = places
        .slice(0, count)
        .map((translation, index) => signs.children[index] ?? new ChargeSign('+', { radius: 8, translation }));
    });
  }
}

export default RugNode;
