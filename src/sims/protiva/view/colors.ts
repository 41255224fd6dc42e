// The page's own colors: a night sky, on which the particles shine.
import palette from '#sims/common/palette';

export default {
  /** Of all panels: the dark look, in the blue of the night behind them. */
  look: {
    ...palette.dark,
    panel: '#232a63',
    border: '#414c96',
    button: '#333d85',
    track: '#5560ad',
    mutedText: '#c3cbf0',
  },
  /** Of the periodic table, from left to right. Elements in one column behave alike. */
  columns: ['#a3345f', '#9c4a2a', '#6f6420', '#2c7040', '#14706e', '#1c64a8', '#4a52bd', '#7a43b0'],
  night: '#14173f',
  shell: '#6acef5',
  /** The element in the table, and the text on it. */
  lit: '#ffd23f',
  onLit: palette.light.text,
  warning: '#ffb454',
  /** Behind a number that the player sets. */
  entry: '#fff3bf',

  /** The lit side of a bucket, and the side in shadow. */
  bucket: {
    proton: ['#d9343f', '#8e1433'],
    neutron: ['#6c7692', '#3d455e'],
    electron: [palette.negativeCharge, '#123f99'],
  },
} as const;
