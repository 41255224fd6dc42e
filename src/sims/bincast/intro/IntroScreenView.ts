// The board in the middle of the screen, with a glass cylinder for each bin.
import cylinderImage from 'image!BINCAST/cylinder.svg';
import summaryString from 'string!BINCAST/intro.summary';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import BincastScreenView from '#sims/bincast/common/view/BincastScreenView';
import type IntroModel from '#sims/bincast/intro/IntroModel';
import palette from '#sims/common/palette';
import Image from '#vellar/nodes/Image';

const { BOARD_WIDTH, HISTOGRAM_BOUNDS } = BincastConstants;

// Beside the hopper, and clear of the board's slope.
const PANEL_LEFT = 648;

class IntroScreenView extends BincastScreenView {
  constructor(model: IntroModel) {
    const board = model.boardProperty.value;
    const bottom = HISTOGRAM_BOUNDS.height * BOARD_WIDTH + 2;
    const cylinders = model.histogram.counts.map(
      (_, bin) => new Image(cylinderImage, { centerX: board.getBinX(bin) * BOARD_WIDTH, bottom }),
    );
    super(model, { summary: summaryString, x: 512, inFront: cylinders });
    this.controlArea.addChild(this.hopperPanel.mutate({ left: PANEL_LEFT, top: palette.margin }));
  }
}

export default IntroScreenView;
