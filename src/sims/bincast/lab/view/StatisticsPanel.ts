// Count, mean and standard deviation of the balls in the bins, and on request a column of the expected values.
import countString from 'string!BINCAST/count';
import deviationString from 'string!BINCAST/deviation';
import spokenDeviationString from 'string!BINCAST/deviation.spoken';
import expectedString from 'string!BINCAST/expected';
import expectedPattern from 'string!BINCAST/expectedPattern';
import meanString from 'string!BINCAST/mean';
import Bounds2 from '#mox/Bounds2';
import StringUtils from '#qorvcommon/StringUtils';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import type LabModel from '#sims/bincast/lab/model/LabModel';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import Node from '#vellar/nodes/Node';
import Rectangle from '#vellar/nodes/Rectangle';
import Text from '#vellar/nodes/Text';

/**
 * Lays out a table by hand: counted values at the left, and a column of expected ones that ends at
 * the right edge. The readouts are given the model's properties themselves, so nothing here passes
 * on new values. The same showExpectedProperty drives the checkbox row, this column and the
 * expected bars of the histogram, so they appear and vanish together.
 */
const { EXPECTED_COLOR } = BincastConstants;
const look = palette.dark;

const ROW_HEIGHT = 32;
const BASELINE = 23;
const MEASURED_RIGHT = 146;
const FORMAT = { decimals: 2 };

class StatisticsPanel extends ControlPanel {
  constructor(model: LabModel) {
    const { histogram, showExpectedProperty } = model;
    const { rowWidth } = palette;
    // The label is what is seen, and the name is what is spoken; they differ for the deviation.
    const rows = [
      { label: meanString, name: meanString, measured: histogram.meanProperty, expected: model.expectedMeanProperty },
      {
        label: deviationString,
        name: spokenDeviationString,
        measured: histogram.deviationProperty,
        expected: model.expectedDeviationProperty,
      },
    ];
    // Two rows and the heading make 3 * 32 = 96. With fixed bounds, neither a longer number nor
    // the hidden column changes the layout of the panel.
    const table = new Node({ localBounds: new Bounds2(0, 0, rowWidth, (rows.length + 1) * ROW_HEIGHT) });
    // Its origin is on the right edge of the table, so the heading ends there with right: 0.
    const column = new Node({ x: rowWidth });
    table.addChild(
      new Readout(histogram.totalProperty, { look, label: countString, rowWidth: MEASURED_RIGHT, y: BASELINE }),
    );
    column.addChild(new Text(expectedString, { font: palette.font, fill: EXPECTED_COLOR, right: 0, y: BASELINE }));
    rows.forEach(({ label, name, measured, expected }, index) => {
      // The first baseline belongs to the count and the heading, so the mean is at 32 + 23 = 55
      // and the deviation at 87.
      const shared = { look, format: FORMAT, y: (index + 1) * ROW_HEIGHT + BASELINE };
      // An expected value has no visible label of its own, so the pattern gives it a spoken one
      // that tells it from the measured value.
      const spokenLabel = StringUtils.fillIn(expectedPattern, { name });
      table.addChild(new Readout(measured, { ...shared, label, spokenLabel: name, rowWidth: MEASURED_RIGHT }));
      column.addChild(new Readout(expected, { ...shared, spokenLabel, align: 'right', fill: EXPECTED_COLOR }));
    });
    table.addChild(column);
    showExpectedProperty.link((isShown) => column.setVisible(isShown));

    const icon = new Rectangle(0, 0, 12, 22, { fill: EXPECTED_COLOR });
    super([table, 'separator', { flag: showExpectedProperty, label: expectedString, icon }], { look });
  }
}

export default StatisticsPanel;
