// The colors of the navigation bar's buttons, for each of the bar's two fills.
import QorvColorScheme from '#vellar-qorv/QorvColorScheme';

const ON_BLACK = {
  isBlack: true,
  /** Of lines and highlights. */
  ink: 'white',
  icon: 'white',
  pressedIcon: 'gray',
  /** Tells of a newer version. */
  updateIcon: '#3F3',
  iconFrame: '#dddddd',
  label: 'white',
  selectedLabel: QorvColorScheme.BUTTON_YELLOW,
} as const;

const ON_WHITE = {
  isBlack: false,
  ink: 'black',
  icon: '#222',
  pressedIcon: '#444',
  updateIcon: '#0a0',
  iconFrame: 'black',
  label: 'gray',
  selectedLabel: 'black',
} as const;

/** Any fill but the text "black" counts as white. */
export default function barLook(fill: string): typeof ON_BLACK | typeof ON_WHITE {
  return fill === 'black' ? ON_BLACK : ON_WHITE;
}
