// The colors, fonts and distances that make all simulations look like one. A color means the same on every page.
import type { ColorValue } from '#vellar/util/PaintDef';
import QorvFont from '#vellar-qorv/QorvFont';

/** The colors of panels, controls and texts. Each may be a property, as those of `followProfile` are. */
export type Look = Readonly<Record<keyof typeof light, ColorValue>>;

const light = {
  panel: '#ffffff',
  /** The rim of a panel, separators, grid lines. */
  border: '#d3dce8',
  text: '#1c2b3f',
  /** Notes, marks and axes. */
  mutedText: '#55657c',
  /** What can be moved, and what is chosen. */
  accent: '#1668d0',
  /** The empty part of a slider or a bar. */
  track: '#c5d0df',
  /** The face of a small button, and of a picture that is not chosen. */
  button: '#e8eef7',
};

const dark: typeof light = {
  panel: '#1d2636',
  border: '#3a475d',
  text: '#f2f5fa',
  mutedText: '#aebbcf',
  accent: '#62aeff',
  track: '#4d5c75',
  button: '#303d53',
};

const palette = {
  positiveCharge: '#e03a3a',
  negativeCharge: '#2470e0',

  velocity: '#1fa24a',
  acceleration: '#f2c200',
  force: '#f57c14',

  kineticEnergy: '#1fa24a',
  potentialEnergy: '#2470e0',
  elasticEnergy: '#0f9b9b',
  thermalEnergy: '#e03a3a',
  totalEnergy: '#7b879b',

  /** Under a thing that lies on a light ground. */
  shadow: 'rgba(28, 43, 63, 0.14)',

  /** The two looks: for a page with a light background, and for one with a dark. */
  light,
  dark,

  /** Nothing smaller than `tickFont` can be read on a phone. */
  font: new QorvFont(18),
  boldFont: new QorvFont({ size: 18, weight: 'bold' }),
  largeFont: new QorvFont({ size: 24, weight: 'bold' }),
  tickFont: new QorvFont(15),

  /** From a panel to the layout's edge, and to the next panel. */
  margin: 12,
  panelWidth: 264,
  /** Of a row in such a panel. */
  rowWidth: 240,
  /** From a panel's left and right edge to its rows. */
  panelPadding: 12,
  cornerRadius: 14,
  /** The least width and height of a touch area. */
  touchSize: 44,
} as const;

export default palette;
