// The board over a histogram, with the settings and the statistics at the right.
import ballsString from 'string!BINCAST/balls';
import summaryString from 'string!BINCAST/lab.summary';
import pathsString from 'string!BINCAST/paths';
import showString from 'string!BINCAST/show';
import Vector2 from '#mox/Vector2';
import BincastScreenView from '#sims/bincast/common/view/BincastScreenView';
import type LabModel from '#sims/bincast/lab/model/LabModel';
import HistogramNode from '#sims/bincast/lab/view/HistogramNode';
import OutOfBallsDialog from '#sims/bincast/lab/view/OutOfBallsDialog';
import PathsNode from '#sims/bincast/lab/view/PathsNode';
import StatisticsPanel from '#sims/bincast/lab/view/StatisticsPanel';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';

const BOARD_X = 404;

// The dialog stands over the pegs, and so leaves the histogram and the statistics in sight.
const DIALOG_CENTER = new Vector2(BOARD_X, 210);

const DISPLAYS = [
  { value: 'balls', label: ballsString },
  { value: 'paths', label: pathsString },
];

class LabScreenView extends BincastScreenView {
  private dialog: OutOfBallsDialog | null = null;

  constructor(model: LabModel) {
    super(model, { summary: summaryString, x: BOARD_X, behind: [new HistogramNode(model), new PathsNode(model)] });
    const settings = new ControlPanel(
      [
        model.rowsProperty,
        model.chanceProperty,
        { choice: model.displayProperty, label: showString, items: DISPLAYS, columns: 2 },
      ],
      { look: palette.dark },
    );
    this.addPanels('rightTop', this.hopperPanel, settings, new StatisticsPanel(model));
    model.isOutOfBallsProperty.lazyLink((isOut) => isOut && this.showDialog());
  }

  /** Nobody opened it, so it takes the focus itself. However it is closed, the eraser is what one needs next. */
  private showDialog(): void {
    const { eraserButton } = this.hopperPanel;
    this.dialog ??= new OutOfBallsDialog({
      cornerRadius: palette.cornerRadius,
      stroke: palette.light.border,
      closeButtonMargin: palette.margin,
      layoutStrategy: (dialog, _simBounds, screenBounds, scale) => {
        dialog.center = screenBounds.center.timesScalar(1 / scale).plus(DIALOG_CENTER.minus(this.layoutBounds.center));
      },
      focusOnCloseNode: eraserButton,
      hideCallback: () => eraserButton.focus(),
    });
    this.interruptSubtreeInput();
    this.dialog.show();
    this.dialog.children.find(({ focusable }) => focusable)!.focus();
  }
}

export default LabScreenView;
