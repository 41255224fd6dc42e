// The first two periods in eight columns. The element with the given proton count is lit.
import labelString from 'string!PROTIVA/periodicTable';
import Bounds2 from '#mox/Bounds2';
import Vector2 from '#mox/Vector2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import palette, { type Look } from '#sims/common/palette';
import pictureButtonLook from '#sims/common/pictureButtonLook';
import elements, { type ChemicalElement } from '#sims/protiva/model/elements';
import colors from '#sims/protiva/view/colors';
import RadioButtonGroup from '#trell/buttons/RadioButtonGroup';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

const COLUMNS = 8;
const CELL = new Bounds2(0, 0, 39, 54);
const GAP = 3;

class PeriodicTableNode extends Node {
  constructor(protonCountProperty: ReadOnlyProperty<number>, look: Look) {
    const cells = elements.ALL.map((element) => createCell(element, protonCountProperty, look));
    arrange(cells);
    super({ children: cells });
  }

  /** A table whose elements are radio buttons. With a proton count of 0, none is chosen. */
  static createChoice(protonCountProperty: Property<number>): Node {
    const items = elements.ALL.map((element) => ({
      value: element.protonCount,
      node: createCell(element, protonCountProperty, palette.light),
      labelContent: `${element.name}, ${element.protonCount}`,
    }));
    const options = { resize: false, buttonContentXMargin: 0, buttonContentYMargin: 0, labelContent: labelString };

    // A radio group must start on one of its values.
    const { value } = protonCountProperty;
    protonCountProperty.value = 1;
    const group = new RadioButtonGroup(protonCountProperty, items, {
      ...pictureButtonLook(),
      cornerRadius: 6,
      ...options,
    });
    protonCountProperty.value = value;

    arrange(group.children);
    return group;
  }
}

function createCell(element: ChemicalElement, protonCountProperty: ReadOnlyProperty<number>, look: Look): Node {
  const { centerX } = CELL;
  const ground = new Rectangle(CELL, { cornerRadius: 6 });
  const number = new Text(`${element.protonCount}`, { font: palette.tickFont, centerX, y: 18 });
  const letters = new Text(element.symbol, { font: palette.largeFont, centerX, y: 44 });
  protonCountProperty.link((protonCount) => {
    const isLit = protonCount === element.protonCount;
    ground.fill = isLit ? colors.lit : look.button;
    number.fill = isLit ? colors.onLit : look.mutedText;
    letters.fill = isLit ? colors.onLit : look.text;
  });
  return new Node({ children: [ground, number, letters] });
}

/** Hydrogen stands in the first column, and helium in the last. */
function arrange(cells: readonly Node[]): void {
  for (const [index, cell] of cells.entries()) {
    const place = index === 0 ? 0 : index + COLUMNS - 2;
    cell.center = new Vector2(
      (place % COLUMNS) * (CELL.width + GAP),
      Math.floor(place / COLUMNS) * (CELL.height + GAP),
    );
  }
}

export default PeriodicTableNode;
