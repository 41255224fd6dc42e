// The buttons that drop one ball, pour, and erase, and the number of balls left.
import ballsLeftString from 'string!BINCAST/ballsLeft';
import oneBallString from 'string!BINCAST/oneBall';
import pourString from 'string!BINCAST/pour';
import Bounds2 from '#mox/Bounds2';
import type BincastModel from '#sims/bincast/common/model/BincastModel';
import BallNode from '#sims/bincast/common/view/BallNode';
import palette from '#sims/common/palette';
import Readout from '#sims/common/Readout';
import SimButton from '#sims/common/SimButton';
import SimPanel from '#sims/common/SimPanel';
import FlatAppearanceStrategy from '#trell/buttons/appearance/FlatAppearanceStrategy';
import Node from '#vellar/nodes/Node';
import Path from '#vellar/nodes/Path';
import EraserButton from '#vellar-qorv/buttons/EraserButton';

/**
 * Builds two rows: the button for one ball and Pour above, the readout and the eraser below. The
 * listeners only call the model or toggle isPouringProperty. What the buttons look like follows
 * from links to isPouringProperty and ballsLeftProperty, so the panel also shows a change that the
 * model makes by itself. The order of construction matters, because Pour is sized by the first
 * button and the readout is placed by the eraser.
 */
const { dark: look, rowWidth, touchSize } = palette;
const GAP = 8;
const DROP_HEIGHT = 52;
const SECOND_ROW_Y = DROP_HEIGHT + GAP;

// Of what to press next: Pour, and the eraser when the hopper is empty.
const INVITING_COLOR = '#ffd966';
/**
 * Both signs are 15 wide and 18 high, so swapping them does not change the size of the icon.
 */
const PLAY_SIGN = 'M0 0L15 9L0 18Z';
const PAUSE_SIGN = 'M0 0h5.5v18H0zM9.5 0H15v18H9.5z';

class HopperPanel extends SimPanel {
  /**
   * Public so that a screen view can move the focus to it, as the lab does around its dialog.
   */
  readonly eraserButton: Node;

  constructor(model: BincastModel) {
    const { ballsLeftProperty, isPouringProperty } = model;
    const shared = { minHeight: DROP_HEIGHT, xMargin: 11, top: 0 };
    const oneButton = new SimButton(oneBallString, {
      ...shared,
      look,
      icon: new BallNode(9),
      listener: () => model.dropBall(),
      left: 0,
    });
    const sign = new Path(PLAY_SIGN, { fill: palette.light.text });
    // Takes what the first button leaves of the row: with a rowWidth of 240 and a first button 100
    // wide, at least 240 - 100 - 8 = 132.
    const pourButton = new SimButton(pourString, {
      ...shared,
      // Dark letters on its bright face.
      look: palette.light,
      icon: sign,
      listener: () => isPouringProperty.toggle(),
      baseColor: INVITING_COLOR,
      // That of a light button would outshine the eraser.
      disabledBaseColor: '#8d8562',
      stroke: '#c98a0a',
      minWidth: rowWidth - oneButton.width - GAP,
      right: rowWidth,
    });
    const eraserButton = new EraserButton({
      listener: () => model.erase(),
      iconWidth: 32,
      buttonAppearanceStrategy: FlatAppearanceStrategy,
      baseColor: look.button,
      stroke: look.accent,
      lineWidth: 1.5,
      cornerRadius: 12,
      minWidth: 60,
      minHeight: touchSize,
      right: rowWidth,
      top: SECOND_ROW_Y,
    });
    const readout = new Readout(ballsLeftProperty, { look, label: ballsLeftString, x: 2, y: eraserButton.centerY + 6 });

    // Fixed, so that the running number does not lay the panel out again.
    const localBounds = new Bounds2(0, 0, rowWidth, eraserButton.bottom);
    // A constructor cannot use this before super, so the parts are built as locals and the field
    // is set afterwards.
    super(new Node({ children: [oneButton, pourButton, readout, eraserButton], localBounds }), { look, yMargin: 10 });
    this.eraserButton = eraserButton;

    isPouringProperty.link((isPouring) => {
      sign.setShape(isPouring ? PAUSE_SIGN : PLAY_SIGN);
      pourButton.setAccessibleAttribute('aria-pressed', String(isPouring));
    });
    // At zero both dropping buttons are disabled and the eraser takes over the inviting color. As
    // soon as balls are left again, all three change back.
    ballsLeftProperty.link((left) => {
      oneButton.enabled = left > 0;
      pourButton.enabled = left > 0;
      eraserButton.baseColor = left > 0 ? look.button : INVITING_COLOR;
    });
  }
}

export default HopperPanel;
