// The colors of space, of the panels, and of each body's path.
import astrune from '#sims/astrune/astrune';
import palette from '#sims/common/palette';
import ColorProfile from '#vellar-qorv/ColorProfile';

const AstruneColorProfile = new ColorProfile(
  {
    background: { default: '#0e1133' },
    panelBackground: { default: palette.dark.panel },
    star: { default: '#ffd34e' },
    planet: { default: '#6acef5' },
    moon: { default: '#d9c8ff' },
    station: { default: '#ffb3d4' },
  },
  ['default'],
);

astrune.register('AstruneColorProfile', AstruneColorProfile);
export default AstruneColorProfile;
