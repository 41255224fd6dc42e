// The board in the middle of the screen, with a glass cylinder for each bin.
import cylinderImage from 'image!BINCAST/cylinder.svg';
import summaryString from 'string!BINCAST/intro.summary';
import BincastConstants from '#sims/bincast/common/BincastConstants';
import BincastScreenView from '#sims/bincast/common/view/BincastScreenView';
import type IntroModel from '#sims/bincast/intro/IntroModel';
import Image from '#vellar/nodes/Image';

const { BOARD_WIDTH, HISTOGRAM_BOUNDS } = BincastConstants;

class IntroScreenView extends BincastScreenView {
  constructor(model: IntroModel) {
    const board = model.boardProperty.value;
    const bottom = HISTOGRAM_BOUNDS.height * BOARD_WIDTH + 2;
    const cylinders = model.histogram.counts.map(
      (_, bin) => new Image(cylinderImage, { centerX: board.getBinX(bin) * BOARD_WIDTH, bottom }),
    );
    super(model, { summary: summaryString, x: 512, inFront: cylinders });
    this.addPanels('rightTop', this.hopperPanel);
  }
}

export default IntroScreenView;
