// The page's colors, for a screen and for a projector.
import ColorProfile from '#vellar-qorv/ColorProfile';

export default new ColorProfile(
  {
    background: { default: '#141936', projector: 'white' },
    window: { default: '#090c22', projector: '#f5f8fd' },
    trace: { default: '#6acef5', projector: '#1877b8' },
    litTrace: { default: '#ffd34e', projector: '#b85c00' },
  },
  ['default', 'projector'],
);
