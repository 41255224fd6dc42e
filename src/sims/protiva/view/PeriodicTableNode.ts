// The first two periods in eight columns, each in its color. The element with the given proton count is lit.
import labelString from 'string!PROTIVA/periodicTable';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette from '#sims/common/palette';
import pictureButtonLook from '#sims/common/pictureButtonLook';
import elements, { type ChemicalElement } from '#sims/protiva/model/elements';
import colors from '#sims/protiva/view/colors';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const COLUMNS = 8;
const CELL = new Bounds2(0, 0, 39, 58);
const GAP = 3;

class PeriodicTableNode extends Node {
  constructor(protonCountProperty: ReadOnlyProperty<number>) {
    const cells = elements.ALL.map((element) => createCell(element, protonCountProperty));
    arrange(cells);
    super({ children: cells });
  }

  /** A table whose elements are radio buttons. With a proton count of 0, none is chosen. */
  static createChoice(protonCountProperty: Property<number>): Node {
    const items = elements.ALL.map((element) => ({
      value: element.protonCount,
      node: createCell(element, protonCountProperty),
      labelContent: `${element.name}, ${element.protonCount}`,
    }));
    const options = { resize: false, buttonContentXMargin: 0, buttonContentYMargin: 0, labelContent: labelString };

    // A radio group must start on one of its values.
    const { value } = protonCountProperty;
    protonCountProperty.value = 1;
    const group = new RadioButtonGroup(protonCountProperty, items, {
      ...pictureButtonLook(colors.look),
      cornerRadius: 6,
      ...options,
    });
    protonCountProperty.value = value;

    arrange(group.children);
    return group;
  }
}

function createCell(element: ChemicalElement, protonCountProperty: ReadOnlyProperty<number>): Node {
  const { centerX } = CELL;
  const ground = new Rectangle(CELL, { cornerRadius: 6 });
  const number = new Text(`${element.protonCount}`, { font: palette.tickFont, centerX, y: 19 });
  const letters = new Text(element.symbol, { font: palette.largeFont, centerX, y: 47 });
  protonCountProperty.link((protonCount) => {
    const isLit = protonCount === element.protonCount;
    ground.fill = isLit ? colors.lit : colors.columns[placeOf(element.protonCount) % COLUMNS];
    number.fill = isLit ? colors.onLit : 'white';
    letters.fill = isLit ? colors.onLit : 'white';
  });
  return new Node({ children: [ground, number, letters] });
}

/** Counted along the rows. Hydrogen stands in the first column, and helium in the last. */
function placeOf(protonCount: number): number {
  return protonCount === 1 ? 0 : protonCount + COLUMNS - 3;
}

function arrange(cells: readonly Node[]): void {
  for (const [index, cell] of cells.entries()) {
    const place = placeOf(index + 1);
    cell.center = new Vector2(
      (place % COLUMNS) * (CELL.width + GAP),
      Math.floor(place / COLUMNS) * (CELL.height + GAP),
    );
  }
}

export default PeriodicTableNode;
