// Accordion boxes in both states, above a panel with separators.
import Property from '#pulvo/Property';
import AccordionBox, { type AccordionBoxOptions } from '#trell/AccordionBox';
import Panel from '#trell/Panel';
import VSeparator from '#trell/VSeparator';
import Circle from '#vellar/nodes/Circle';
import HBox from '#vellar/nodes/HBox';
import Text from '#vellar/nodes/Text';
import { AMBER, BLUE, GREEN, MIST } from '../palette.ts';
import type { Scene } from '../Scene.ts';

/**
 * Makes a new circle at each call, so every box and row lays out balls of its own.
 */
const ball = (fill: string) => new Circle(12, { fill });

/**
 * The given options are spread last and so win over the defaults here, such as the minimum width.
 * Each box also gets its own expandedProperty, so opening or closing one leaves the others as they
 * are.
 */
function accordion(title: string, isExpanded: boolean, options: AccordionBoxOptions): AccordionBox {
  return new AccordionBox(new HBox({ spacing: 4, children: [ball(BLUE), ball(AMBER)] }), {
    titleNode: new Text(title, { font: '14px Arial' }),
    expandedProperty: new Property(isExpanded),
    titleYMargin: 4,
    minWidth: 106,
    ...options,
  });
}

export default {
  title: 'Accordion boxes and panels',
  description: 'Expanded, collapsed, and expanded without its title. The panel fits itself around a row.',
  renderers: ['svg', 'canvas'],
  create() {
    // Both separators are made separately, since each takes its own place in the row.
    const row = [ball(BLUE), new VSeparator(30), ball(AMBER), new VSeparator(30), ball(GREEN)];
    // At their minimum widths the parts line up: the right column ends at 124 + 106 = 230, and so
    // does the panel at 9 + 221. The collapsed box at top 12 leaves room for the one at top 44
    // beneath it.
    return [
      accordion('Balls', true, { titleBarFill: 'white', left: 9, top: 12 }),
      accordion('Balls', false, { titleBarFill: 'white', left: 124, top: 12 }),
      accordion('Balls', true, { showTitleWhenExpanded: false, contentXMargin: 8, left: 124, top: 44 }),
      new Panel(new HBox({ spacing: 20, children: row }), {
        fill: MIST,
        minWidth: 221,
        align: 'center',
        yMargin: 10,
        left: 9,
        top: 96,
      }),
    ];
  },
} satisfies Scene;
