// A panel with a column of controls, made from a list that says what each row is for:
//
//   new ControlPanel([
//     model.lengthProperty,
//     { quantity: model.densityProperty, marks: [{ value: 1000, label: waterString }] },
//     { flag: model.showForcesProperty, label: forcesString },
//     { choice: model.planetProperty, label: planetString, titled: true, items: [{ value: 'mars', label: marsString }, …] },
//     { readout: model.periodProperty, label: periodString, format: { unit: 's', decimals: 2 } },
//     { indented: { flag: model.showSumProperty, label: sumString, enabledProperty: model.showForcesProperty } },
//     'separator',
//     { heading: energyString },
//     anyNode,
//   ]);
import Bounds2 from '#mox/Bounds2';
import type Property from '#pulvo/Property';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import ChoiceControl, { type ChoiceControlOptions } from '#sims/common/ChoiceControl';
import FlagControl, { type FlagControlOptions } from '#sims/common/FlagControl';
import format from '#sims/common/format';
import palette, { type Look } from '#sims/common/palette';
import Quantity from '#sims/common/Quantity';
import QuantityControl, { type QuantityControlOptions } from '#sims/common/QuantityControl';
import Readout, { type ReadoutOptions } from '#sims/common/Readout';
import SimPanel, { type SimPanelOptions } from '#sims/common/SimPanel';
import Line from '#vellar/nodes/Line';
import Node, { type NodeOptions } from '#vellar/nodes/Node';
import RichText from '#vellar/nodes/RichText';
import VBox from '#vellar/nodes/VBox';

/** What every kind of row takes, also where it stands alone. Its origin is its upper left corner. */
export interface RowOptions extends Omit<NodeOptions, 'children'> {
  rowWidth?: number;
  look?: Look;
}

/** Beside the key that names its kind, a record holds the options of that kind. A node is centered. */
export type ControlRow =
  | Quantity
  | ({ quantity: Quantity } & QuantityControlOptions)
  | ({ flag: Property<boolean> } & FlagControlOptions)
  | ({ choice: Pick<Property<unknown>, 'value'> } & ChoiceControlOptions<unknown>)
  | ({ readout: ReadOnlyProperty<number | null>; label: string } & ReadoutOptions)
  | { heading: string }
  | { indented: ControlRow }
  | 'separator'
  | Node;

export interface ControlPanelOptions extends SimPanelOptions {
  panelWidth?: number;
}

const TEXT_ROW_HEIGHT = 32;
const TEXT_BASELINE = 23;
const SEPARATOR_HEIGHT = 13;
const INDENT = 20;

class ControlPanel extends SimPanel {
  constructor(rows: readonly ControlRow[], options: ControlPanelOptions = {}) {
    const { panelWidth = palette.panelWidth, look = palette.light } = options;
    const rowWidth = panelWidth - 2 * palette.panelPadding;
    const nodes = rows.map((row) => createRow(row, { rowWidth, look }));
    super(new VBox({ children: nodes }), { minWidth: panelWidth, align: 'center', ...options });

    // The nodes that were handed in stay their makers'.
    for (const node of nodes.filter((node) => !rows.includes(node))) {
      this.cleanup.own(node);
    }
  }
}

function createRow(row: ControlRow, shared: { rowWidth: number; look: Look }): Node {
  const { rowWidth, look } = shared;
  if (row instanceof Node) {
    return row;
  }
  if (row instanceof Quantity) {
    return new QuantityControl(row, shared);
  }
  if (row === 'separator') {
    const y = SEPARATOR_HEIGHT / 2;
    return new FixedRow(new Line(0, y, rowWidth, y, { stroke: look.border }), rowWidth, SEPARATOR_HEIGHT);
  }
  if ('indented' in row) {
    const content = createRow(row.indented, { rowWidth: rowWidth - INDENT, look });
    return new FixedRow(content.setX(INDENT), rowWidth, content.height);
  }
  if ('quantity' in row) {
    return new QuantityControl(row.quantity, { ...shared, ...row });
  }
  if ('flag' in row) {
    return new FlagControl(row.flag, { ...shared, ...row });
  }
  if ('choice' in row) {
    return new ChoiceControl(row.choice as Property<unknown>, { ...shared, ...row });
  }
  const text =
    'readout' in row
      ? new Readout(row.readout, { ...shared, ...row })
      : new RichText(row.heading, {
          font: palette.boldFont,
          fill: look.text,
          maxWidth: rowWidth,
          tagName: 'h3',
          innerContent: format.plain(row.heading),
        });
  return new FixedRow(text.setY(TEXT_BASELINE), rowWidth, TEXT_ROW_HEIGHT);
}

/** Its bounds do not follow its content, so a running number does not lay the panel out again. */
class FixedRow extends Node {
  constructor(content: Node, width: number, height: number) {
    super({ children: [content], localBounds: new Bounds2(0, 0, width, height) });
    this.cleanup.own(content);
  }
}

export default ControlPanel;
