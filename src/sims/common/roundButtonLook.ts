// The options of a round button with a dark sign, as the time controls and the stopwatch have. It shows on any ground.
import palette from '#sims/common/palette';
import RoundButtonView, { type RoundButtonViewOptions } from '#trell/buttons/RoundButtonView';

const roundButtonLook = {
  buttonAppearanceStrategy: RoundButtonView.FlatAppearanceStrategy,
  baseColor: '#a9d1ff',
  disabledBaseColor: palette.light.track,
  stroke: palette.light.panel,
  lineWidth: 2,
} satisfies RoundButtonViewOptions;

export default roundButtonLook;
