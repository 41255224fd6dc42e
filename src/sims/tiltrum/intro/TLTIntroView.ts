// The plank and the four people. Over the boy a cue shows that they can be dragged, until one of them has moved.
import summaryString from 'string!TILTRUM/intro.summary';
import DragCue from '#sims/common/DragCue';
import type TLTIntroModel from '#sims/tiltrum/intro/TLTIntroModel';
import tiltrum from '#sims/tiltrum/tiltrum';
import BalanceScreenView from '#sims/tiltrum/view/BalanceScreenView';

class TLTIntroView extends BalanceScreenView {
  private readonly model: TLTIntroModel;
  private readonly cue = new DragCue({ along: 'both', length: 22 });

  constructor(model: TLTIntroModel) {
    super(model, summaryString);
    this.model = model;
    this.cue.centerBottom = this.massLayer.nodeOf(model.masses.get(0)).centerTop.plusXY(2, -6);
    this.playArea.addChild(this.cue);
    this.showCue();
  }

  protected override resetView(): void {
    this.showCue();
  }

  /** A reset brings new people, so they are watched anew. */
  private showCue(): void {
    this.cue.visible = true;
    for (const person of this.model.masses.getArray()) {
      person.positionProperty.lazyLink(() => this.cue.setVisible(false));
    }
  }
}

tiltrum.register('TLTIntroView', TLTIntroView);
export default TLTIntroView;
