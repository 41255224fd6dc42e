// The places, sizes and colors that the views share.
import Vector2 from '#mox/Vector2';
import ModelViewTransform2 from '#qorvcommon/ModelViewTransform2';
import palette from '#sims/common/palette';
import swingal from '#sims/swingal/swingal';

// The longest pendulum with the heaviest bob just reaches the panels on both sides.
const PIVOT = new Vector2(458, 290);

// The dark look, in the plum of the wall.
const LOOK = {
  ...palette.dark,
  panel: '#27164f',
  border: '#5a3d9c',
  button: '#402a78',
  track: '#65509f',
  mutedText: '#cbbdea',
};

const SwingalConstants = {
  PIVOT,
  LOOK,
  TRANSFORM: ModelViewTransform2.createSinglePointScaleInvertedYMapping(Vector2.ZERO, PIVOT, 204),

  /** Of each pendulum: its bob's highlight, body and shade. The body also colors its sliders. */
  PENDULUM_COLORS: [
    ['#fff8cf', '#ffcf42', '#d97a10'],
    ['#e6faff', '#62d0ff', '#1878c8'],
  ],

  /** With the usual margin, the settings of two pendulums come too near to the reset button. */
  PANEL_OPTIONS: { minWidth: palette.panelWidth, yMargin: 4, look: LOOK },
  /** Of the narrow panels left of the dial. */
  SIDE_PANEL_OPTIONS: { minWidth: 160, xMargin: 10, align: 'center', look: LOOK },
  SIDE_ROW_WIDTH: 140,
} as const;

swingal.register('SwingalConstants', SwingalConstants);
export default SwingalConstants;
