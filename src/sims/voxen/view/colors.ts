// The page's colors, for a screen and for a projector.
import palette from '#sims/common/palette';
import ColorProfile from '#vellar-qorv/ColorProfile';

/**
 * Each color needs a value for both profiles listed at the end. The background turns from dark to
 * white, so the field arrows and potential lines turn from light to dark.
 */
export default new ColorProfile(
  {
    background: { default: '#101430', projector: 'white' },
    positivePotential: { default: palette.positiveCharge, projector: '#ff6f6f' },
    negativePotential: { default: palette.negativeCharge, projector: '#549bff' },
    fieldArrow: { default: '#e6ebf8', projector: '#34425e' },
    fieldSensorRim: { default: 'transparent', projector: 'white' },
    potentialLine: { default: '#ffe27a', projector: '#6b3fb8' },
  },
  ['default', 'projector'],
);
