// What a screen reader finds first on a screen: what kind of page this is, then the children that the simulation adds,
// then where the keys are explained. It draws nothing.
import platform from '#qorv-core/platform';
import StringUtils from '#qorvcommon/StringUtils';
import Node from '#vellar/nodes/Node';
import VellarQorvA11yStrings from '#vellar-qorv/VellarQorvA11yStrings';
import vellarQorv from '#vellar-qorv/vellarQorv';

const { screenSummaryMultiScreenIntro, screenSummarySingleScreenIntroPattern, screenSummaryKeyboardShortcutsHint } =
  VellarQorvA11yStrings;

class ScreenSummaryNode extends Node {
  readonly openingSummaryNode = new Node({ tagName: 'p' });

  constructor() {
    super();
    const hint = new Node({
      tagName: 'p',
      innerContent: screenSummaryKeyboardShortcutsHint.value,
      // The navigation bar has no button for them there.
      accessibleVisible: !platform.mobileSafari,
    });
    this.children = [this.openingSummaryNode, hint];
    this.accessibleOrder = [this.openingSummaryNode, null, hint];
  }

  setIntroString(simName: string, numberOfScreens: number): void {
    this.openingSummaryNode.innerContent =
      numberOfScreens > 1
        ? screenSummaryMultiScreenIntro.value
        : StringUtils.fillIn(screenSummarySingleScreenIntroPattern.value, { sim: simName });
  }
}

vellarQorv.register('ScreenSummaryNode', ScreenSummaryNode);
export default ScreenSummaryNode;
