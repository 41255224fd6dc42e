// What Intro and Balance Lab share: the plank at the left with the column switch under it, and the box for the weights.
import weightsString from 'string!TILTRUM/weights';
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import SimScreenView from '#sims/common/SimScreenView';
import type BalanceModel from '#sims/tiltrum/model/BalanceModel';
import addPlayground from '#sims/tiltrum/view/addPlayground';
import BalanceNode from '#sims/tiltrum/view/BalanceNode';
import ColumnOnOffController from '#sims/tiltrum/view/ColumnOnOffController';
import MassLayer from '#sims/tiltrum/view/MassLayer';
import scene from '#sims/tiltrum/view/scene';
import ArrowNode from '#vellar-qorv/ArrowNode';

// High enough for the longest weight, low enough for the man on the raised end.
const ORIGIN = new Vector2(372, 424);

class BalanceScreenView extends SimScreenView {
  protected readonly massLayer: MassLayer;
  protected readonly panel: ControlPanel;

  constructor(model: BalanceModel, summary: string) {
    super(model, { summary });
    const transform = ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, ORIGIN, scene.SCALE);
    addPlayground(this, ORIGIN.y);
    this.playArea.addChild(new BalanceNode(model, transform));
    this.massLayer = new MassLayer(model, transform);
    this.toolLayer.addChild(this.massLayer);

    const bottom = this.layoutBounds.maxY - palette.margin;
    this.controlArea.addChild(new ColumnOnOffController(model.columnStateProperty, { centerX: ORIGIN.x, bottom }));

    const icon = new ArrowNode(0, 0, 0, 26, { fill: palette.force, stroke: null, tailWidth: 6, headWidth: 16 });
    this.panel = new ControlPanel([{ flag: model.showWeightsProperty, label: weightsString, icon }]);
    this.addPanels('rightTop', this.panel);
  }
}

export default BalanceScreenView;
