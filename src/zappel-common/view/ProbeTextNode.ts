// The face of a meter: what it measures, over a box with its reading.
import questionMarkString from 'string!ZAPPEL_COMMON/questionMark';
import type { ReadOnlyProperty } from '#pulvo/ReadOnlyProperty';
import type { LayoutBoxOptions } from '#vellar/nodes/LayoutBox';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';
import VBox from '#vellar/nodes/VBox';
import QorvFont from '#vellar-qorv/QorvFont';
import zappelCommon from '#zappel-common/zappelCommon';

/**
 * It counts on both sides for the widest text, 140 - 2 * 10 = 120, and once for the right edge of
 * a number.
 */
const MARGIN = 10;

class ProbeTextNode extends VBox {
  constructor(
    textProperty: ReadOnlyProperty<string>,
    showResultsProperty: ReadOnlyProperty<boolean>,
    title: string,
    options?: Omit<LayoutBoxOptions, 'orientation' | 'children'>,
  ) {
    const box = new Rectangle(0, 0, 140, 52, { cornerRadius: 10, lineWidth: 2, stroke: 'black', fill: 'white' });
    const readout = new Text('', { font: new QorvFont(40), maxWidth: box.rectWidth - 2 * MARGIN });
    // A new text has a new width, so it is placed again each time. Centering sets both
    // coordinates; for a number the right edge then replaces the horizontal one, which leaves just
    // the question mark in the middle.
    textProperty.link((text) => {
      readout.text = text;
      readout.center = box.center;
      if (text !== questionMarkString) {
        readout.right = box.right - MARGIN;
      }
    });
    // Hides the reading alone; the box stays.
    showResultsProperty.link((isShown) => readout.setVisible(isShown));

    const titleText = new Text(title, { font: new QorvFont(42), maxWidth: 190 });
    // The options may change the spacing, but not the children, which come after them.
    super({ spacing: 3, ...options, children: [titleText, new Node({ children: [box, readout] })] });
  }
}

zappelCommon.register('ProbeTextNode', ProbeTextNode);
export default ProbeTextNode;
