import palette from '#sims/common/palette';

export default {
  night: '#14173f',
  gameBackground: '#dde6f8',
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
