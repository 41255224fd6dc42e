// The colors of the room, and of the things in it.
import palette from '#sims/common/palette';
import verticalFade from '#sims/common/verticalFade';
import type LinearGradient from '#vellar/util/LinearGradient';

const colors = {
  look: { ...palette.dark, panel: '#1e1840', border: '#54488f', track: '#5a5190', button: '#372d69' },

  upperWall: '#3d3170',
  tableTop: '#e2b57e',
  tableEdge: '#b9834c',
  underTable: '#30265a',

  material: {
    iron: '#8b98b4',
    brick: '#d98a5c',
    water: '#3fb0f7',
    oliveOil: '#d3c636',
    air: '#ffffff',
    flame: '#ff8a22',
    ice: '#b4e6ff',
  },
  flameGlow: '#ffa53c',
  light: '#ffe98a',
  chemicalEnergy: '#bf4fc2',
  /** For developers. */
  outline: '#5dff8a',

  /** It gets lighter down to its foot. */
  createWall(footY: number): LinearGradient {
    return verticalFade(0, footY, colors.upperWall, '#7361a8');
  },
};

export default colors;
