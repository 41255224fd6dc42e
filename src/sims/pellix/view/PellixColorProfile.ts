// The colors that change when the page is turned white for a projector.
import pellix from '#sims/pellix/pellix';
import ColorProfile from '#vellar-qorv/ColorProfile';

/**
 * A key is read elsewhere with "Property" added, as in forceArrowFillProperty, so renaming one
 * here breaks its readers. The name 'projector' is also compared in byProfile, which would fall
 * back to the dark colors if it changed.
 */
const PellixColorProfile = new ColorProfile(
  {
    background: { default: 'black', projector: 'white' },
    forceArrowFill: { default: 'white', projector: 'black' },
    forceArrowStroke: { default: 'black', projector: 'white' },
    forceArrowLabelFill: { default: 'white', projector: 'black' },
    labelShadowFill: { default: 'black', projector: 'white' },
    legendNodeFill: { default: 'rgb(0, 255, 0)', projector: 'black' },
    legendNodeStroke: { default: 'black', projector: 'white' },
  },
  ['default', 'projector'],
);

pellix.register('PellixColorProfile', PellixColorProfile);
export default PellixColorProfile;
