// What both screens show: the person at the left, the light on its way to her, and the view and time controls.
import Vector2 from '#mox/Vector2';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import TimeControls from '#sims/common/TimeControls';
import IristoConstants from '#sims/iristo/common/IristoConstants';
import type IristoModel from '#sims/iristo/common/model/IristoModel';
import BeamsNode from '#sims/iristo/common/view/BeamsNode';
import PersonNode from '#sims/iristo/common/view/PersonNode';
import ViewChoices from '#sims/iristo/common/view/ViewChoices';
import Node from '#vellar/nodes/Node';

const EYE_X = 310;

class IristoScreenView extends SimScreenView {
  /** In the frame of the eye: what stands behind the light, and what in front of it. */
  protected readonly backLayer = new Node();
  protected readonly frontLayer = new Node();
  protected readonly eye = new Vector2(EYE_X, this.layoutBounds.centerY + IristoConstants.CENTER_Y_OFFSET);

  constructor(model: IristoModel, summary: string) {
    super(model, { summary });
    const children = [this.backLayer, new BeamsNode(model), this.frontLayer, new PersonNode(model)];
    this.playArea.addChild(new Node({ children, translation: this.eye }));

    const choices = new ViewChoices(model).mutate({ right: this.resetButton.right });
    const timePlace = { left: choices.left, bottom: this.resetButton.bottom };
    const timeControls = new TimeControls(model.clock, { speeds: [], ...timePlace });
    choices.bottom = timeControls.top - palette.margin;
    this.controlArea.children = [choices, timeControls];

    // A screen's own panels are read first.
    this.controlArea.accessibleOrder = [null, choices, timeControls];
  }
}

export default IristoScreenView;
