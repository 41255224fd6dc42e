// The plank, and at the right a carousel with a page each of bricks, people and crates. On its first item a cue shows
// that things are dragged out of it, until one lies on the plank.
import summaryString from 'string!TILTRUM/lab.summary';
import nextString from 'string!TILTRUM/next';
import previousString from 'string!TILTRUM/previous';
import Dimension2 from '#mox/Dimension2';
import DragCue from '#sims/common/DragCue';
import palette from '#sims/common/palette';
import type BalanceLabModel from '#sims/tiltrum/lab/BalanceLabModel';
import MassCreatorNode from '#sims/tiltrum/lab/MassCreatorNode';
import tiltrum from '#sims/tiltrum/tiltrum';
import BalanceScreenView from '#sims/tiltrum/view/BalanceScreenView';
import Carousel from '#trell/Carousel';

class BalanceLabView extends BalanceScreenView {
  private readonly carousel: Carousel;

  constructor(model: BalanceLabModel) {
    super(model, summaryString);
    const { massLayer } = this;
    // A mystery sample hands over null in place of its value, so its caption shows a question
    // mark; a stack of four bricks hands over 20. The order of the supply is the order in the
    // carousel.
    const items = model.supply.map(
      (sample) => new MassCreatorNode({ sample, model, massLayer }, sample.isMystery ? null : sample.massValue, true),
    );
    const { panel, border, accent } = palette.light;
    const carousel = new Carousel(items, {
      orientation: 'vertical',
      fill: panel,
      stroke: border,
      cornerRadius: palette.cornerRadius,
      spacing: 6,
      margin: 6,
      buttonColor: '#cfe3fb',
      buttonStroke: border,
      arrowSize: new Dimension2(32, 14),
      arrowStroke: accent,
      arrowLineWidth: 5,
      buttonTouchAreaYDilation: 9,
      rightTop: this.panel.rightBottom.plusXY(0, palette.margin),
    });
    carousel.previousButton.innerContent = previousString;
    carousel.nextButton.innerContent = nextString;
    // Keyboard focus can move to an item on a page that is out of view, so the carousel follows
    // the focus.
    for (const item of items) {
      item.addInputListener({ focus: () => carousel.scrollToItem(item) });
    }
    this.controlArea.addChild(carousel);
    this.carousel = carousel;

    // Placed in the item's own coordinates, halfway down and left of the picture. The height is
    // read before the cue becomes a child and could add to it.
    const cue = new DragCue({ along: 'both', length: 22, x: 28, centerY: items[0].height / 2 });
    this.invite(cue, model.plank.massesOnSurface.lengthProperty);
    // As a child of the item, the cue scrolls away with it.
    items[0].addChild(cue);
  }

  protected override resetView(): void {
    // The supply never changes, so the items stay as they are and only the carousel itself has to
    // go back, at once rather than by sliding.
    this.carousel.reset({ animationEnabled: false });
  }
}

tiltrum.register('BalanceLabView', BalanceLabView);
export default BalanceLabView;
