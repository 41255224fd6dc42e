// The panel of what both pendulums share: gravity and friction.
import GravityControlNode from '#sims/common/gravity/GravityControlNode';
import SimPanel from '#sims/common/SimPanel';
import type Body from '#sims/swingal/model/Body';
import type SwingalModel from '#sims/swingal/model/SwingalModel';
import SwingalConstants from '#sims/swingal/SwingalConstants';
import swingal from '#sims/swingal/swingal';
import FrictionSliderNode from '#sims/swingal/view/FrictionSliderNode';
import VBox from '#vellar/nodes/VBox';

class GlobalControlPanel extends SimPanel {
  /**
   * The bodies are passed in, so a screen can offer its own selection. Without gravity numbers,
   * which is the default, the slider gets words as labels.
   */
  constructor(model: SwingalModel, bodies: readonly Body[], hasGravityNumbers = false) {
    // The gravity control gets both the value and the body, which come from the one GravityChoice
    // in the model.
    const children = [
      new GravityControlNode(model.gravityProperty, model.gravityRange, model.bodyProperty, bodies, {
        useTextSliderLabels: !hasGravityNumbers,
        look: SwingalConstants.LOOK,
      }),
      new FrictionSliderNode(model.frictionProperty, model.frictionRange),
    ];
    super(new VBox({ spacing: 10, children }), SwingalConstants.PANEL_OPTIONS);
  }
}

// Registered under the simulation's namespace, as FrictionSliderNode is.
swingal.register('GlobalControlPanel', GlobalControlPanel);
export default GlobalControlPanel;
