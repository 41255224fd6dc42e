// The page's colors, for a screen and for a projector.
import ColorProfile from '#vellar-qorv/ColorProfile';

export default new ColorProfile(
  {
    background: { default: '#27307e', projector: 'white' },
    lowerWall: { default: '#5566c9', projector: 'white' },
    bezel: { default: '#c9d3f2', projector: '#8793b8' },
    window: { default: '#0b1038', projector: '#f5f8fd' },
    trace: { default: '#8fe3ff', projector: '#1877b8' },
    litTrace: { default: '#ffd34e', projector: '#b85c00' },
  },
  ['default', 'projector'],
);
