// What the page's address can lay over the screen, to check the spoken texts by eye.
import Shape from '#quask/Shape';
import palette from '#sims/common/palette';
import FRZWQueryParameters from '#sims/frizwell/FRZWQueryParameters';
import PlayAreaMap from '#sims/frizwell/model/PlayAreaMap';
import type Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import Text from '#vellar/nodes/Text';
import ariaHerald from '#vellar-qorv/accessibility/ariaHerald';

const SPOKEN_LINES = 4;

export default function addDeveloperAids(view: Node): void {
  const addLine = (row: number) => {
    // Row 0 stands at y 24 and row 4 at y 120.
    const line = new Text('', { font: palette.font, x: 330, y: 24 * (row + 1), maxWidth: 560, pickable: false });
    view.addChild(line);
    return line;
  };

  if (FRZWQueryParameters.showGrid) {
    view.addChild(new Path(createGrid(), { stroke: 'magenta', pickable: false }));
  }
  if (FRZWQueryParameters.reader) {
    const lines = Array.from({ length: SPOKEN_LINES }, (_, row) => addLine(row));
    // Without an emitter nothing is added, and the lines stay empty.
    ariaHerald.announcingEmitter?.addListener((text) => {
      // From the top down, each line takes the text below it before that one changes, and the last
      // takes the new text: A, B, C, D and a new E become B, C, D, E. An empty text must move up
      // too, hence `??`: with `||` the first text would fill every line.
      lines.forEach((line, row) => {
        line.text = lines[row + 1]?.text ?? text;
      });
    });
  }
  if (FRZWQueryParameters.keyData) {
    // The row after the spoken lines, so both aids can be on together.
    const line = addLine(SPOKEN_LINES);
    view.addInputListener({ keydown: ({ domEvent }) => line.setText(`${domEvent.code} (${domEvent.keyCode})`) });
  }
}

function createGrid(): Shape {
  const { BOUNDS, COLUMN_RANGES, ROW_RANGES } = PlayAreaMap;
  const grid = Shape.bounds(BOUNDS);
  for (const { min } of Object.values(COLUMN_RANGES)) {
    grid.moveTo(min, BOUNDS.minY).lineTo(min, BOUNDS.maxY);
  }
  for (const { min } of Object.values(ROW_RANGES)) {
    grid.moveTo(BOUNDS.minX, min).lineTo(BOUNDS.maxX, min);
  }
  return grid;
}
