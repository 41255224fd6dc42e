// The view of the two media, with the laser's wavelength and the wave sensor added.
import sensorImage from 'image!LUMBREL/waveSensor.svg';
import summaryString from 'string!LUMBREL/moreTools.summary';
import ControlPanel from '#sims/common/ControlPanel';
import palette from '#sims/common/palette';
import SpectrumControl from '#sims/common/SpectrumControl';
import lumbrel from '#sims/lumbrel/lumbrel';
import type MoreToolsModel from '#sims/lumbrel/model/MoreToolsModel';
import IntroView from '#sims/lumbrel/view/IntroView';
import WaveSensorNode from '#sims/lumbrel/view/WaveSensorNode';
import Image from '#vellar/nodes/Image';

/**
 * Extends the view of the two media through the options of its parent: one more panel, with the
 * spectrum slider, and a callback that builds the wave sensor and its toolbox item. The slider is
 * made before `super` because it is passed in with them.
 */
class MoreToolsView extends IntroView {
  constructor(model: MoreToolsModel) {
    const slider = new SpectrumControl(model.wavelengthProperty, { rowWidth: IntroView.ROW_WIDTH, look: palette.dark });
    super(model, {
      summary: summaryString,
      morePanels: [new ControlPanel([slider], { panelWidth: IntroView.PANEL_WIDTH, look: palette.dark })],
      // The stage comes in as a parameter, since `this` cannot be used before `super` returns.
      createMoreTools(stage) {
        const node = new WaveSensorNode(model.waveSensor, stage);
        return [{ node, item: node.toToolboxItem(new Image(sensorImage)) }];
      },
    });
  }
}

lumbrel.register('MoreToolsView', MoreToolsView);
export default MoreToolsView;
