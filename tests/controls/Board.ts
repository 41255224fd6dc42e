// All sections as one node: a card for each, in which its controls flow from left to right, each above its caption.
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import { INK, MIST } from '../gallery/palette.ts';
import type { Exhibit, Section } from './Section.ts';

const CARD_WIDTH = 1400;
const MARGIN = 16;
const GAP = 24;
const CAPTION_COLOR = '#55627a';

export default class Board extends Node {
  readonly exhibits = new Map<string, Exhibit>();

  constructor(sections: Section[]) {
    super();
    const listParent = new Node();
    let top = MARGIN;
    for (const section of sections) {
      const cells = Object.entries(section.create(listParent)).map(([name, exhibit]) => this.createCell(name, exhibit));
      const card = createCard(section.title, cells).mutate({ x: MARGIN, y: top });
      this.addChild(card);
      top = card.bottom + MARGIN;
    }
    // Added after the cards, so a list that opens in it lies above them and no lower card covers
    // it.
    this.addChild(listParent);
    // The width is 1400 + 2 * 16 = 1432, and `top` already holds the margin below the last card.
    // `ControlsPage.fitWindow` takes its scale from this size.
    this.localBounds = this.localBounds
      .withMinX(0)
      .withMinY(0)
      .withMaxX(CARD_WIDTH + 2 * MARGIN)
      .withMaxY(top);
  }

  /** The caption hangs from the cell's origin, and the control stands above it. */
  private createCell(name: string, exhibit: Exhibit): Node {
    // The map spans all sections, so a repeated name would replace the earlier exhibit and hide it
    // from lookups by name.
    if (this.exhibits.has(name)) {
      throw new Error(`two controls are named "${name}"`);
    }
    this.exhibits.set(name, exhibit);

    const holder = new Node({ children: [exhibit.node], centerX: 0, bottom: -6 });
    const caption = new Text(name, { fontSize: 12, fill: CAPTION_COLOR, centerX: 0, top: 0 });
    // The value is held to the wider of control and caption, so a long one cannot widen the cell
    // after its row has been laid out.
    const maxWidth = Math.max(holder.width, caption.width);
    const value = new Text('', { fontSize: 12, fontWeight: 'bold', fill: INK, y: caption.y + 15, maxWidth });
    exhibit.property?.link(() => {
      value.text = describe(exhibit.property!.value);
      value.centerX = 0;
    });
    return new Node({ children: [holder, caption, ...(exhibit.property ? [value] : [])] });
  }
}

function describe(value: unknown): string {
  // At most two decimals, without trailing zeros: 0.30000000000000004 becomes "0.3", and 2.5 stays
  // "2.5".
  return String(typeof value === 'number' ? Number(value.toFixed(2)) : value);
}

function createCard(title: string, cells: Node[]): Node {
  const heading = new Text(title, { fontSize: 16, fontWeight: 'bold', fill: INK, left: MARGIN, top: MARGIN });
  let bottom = heading.bottom;
  for (const row of breakIntoRows(cells)) {
    // Cells still have y = 0 here, so their tops are negative by the height above the caption.
    // With `bottom` at 40 and tops of -50 and -30, the captions get y = 106 and the tallest
    // control begins at 56, one margin below.
    const captionLine = bottom + MARGIN - Math.min(...row.map((cell) => cell.top));
    for (const cell of row) {
      cell.y = captionLine;
    }
    bottom = Math.max(...row.map((cell) => cell.bottom));
  }
  const paper = new Rectangle(0, 0, CARD_WIDTH, bottom + MARGIN, { cornerRadius: 10, fill: 'white', stroke: MIST });
  return new Node({ children: [paper, heading, ...cells] });
}

/** Also gives each cell its place in its row. */
function breakIntoRows(cells: Node[]): Node[][] {
  const rows: Node[][] = [];
  // Infinity makes the first cell open a row, so `rows` is not empty at the first push. A cell too
  // wide for a row gets one to itself.
  let left = Number.POSITIVE_INFINITY;
  for (const cell of cells) {
    if (left + cell.width > CARD_WIDTH - MARGIN) {
      rows.push([]);
      left = MARGIN;
    }
    rows[rows.length - 1].push(cell);
    cell.left = left;
    left = cell.right + GAP;
  }
  return rows;
}
