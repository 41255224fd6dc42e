// The colors that change when the projector option turns the dark pages white.
import phases from '#sims/phases/phases';
import ColorProfile from '#vellar-qorv/ColorProfile';

/**
 * Each key is read elsewhere as a property with a suffix: `hydrogen` as `hydrogenProperty`,
 * `roomTop` as `roomTopProperty`. A renamed key therefore has to be renamed in its readers too.
 * Every entry holds one color for each of the two names listed at the end, and a new entry needs
 * both.
 */
const CNDColorProfile = new ColorProfile(
  {
    background: { default: '#111830', projector: 'white' },
    roomTop: { default: '#212b60', projector: 'white' },
    roomBottom: { default: '#3b4c9e', projector: 'white' },
    ground: { default: '#1b2442', projector: '#eef2f8' },
    lane: { default: '#27397f', projector: '#e3ecfa' },
    grid: { default: 'white', projector: '#55657c' },
    curve: { default: '#ffd34e', projector: '#b86a00' },
    well: { default: 'rgba(98, 174, 255, 0.24)', projector: 'rgba(36, 112, 224, 0.16)' },
    wall: { default: '#9fb8e6', projector: '#6f86b3' },
    insideTop: { default: '#121a3a', projector: '#eaf1fb' },
    insideBottom: { default: '#27479c', projector: '#eaf1fb' },
    hydrogen: { default: '#f2f5fa', projector: '#a9b6ca' },
    solid: { default: '#24549e', projector: '#bcd8fb' },
    liquid: { default: '#136b6b', projector: '#b4ebe0' },
    gas: { default: '#5a3a9c', projector: '#e0cffa' },
  },
  ['default', 'projector'],
);

phases.register('CNDColorProfile', CNDColorProfile);
export default CNDColorProfile;
