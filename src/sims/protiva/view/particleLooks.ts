// The picture, size and name of each kind of particle.
import electronImage from 'image!PROTIVA/electron.png';
import neutronImage from 'image!PROTIVA/neutron.png';
import protonImage from 'image!PROTIVA/proton.png';
import electronsString from 'string!PROTIVA/electrons';
import neutronsString from 'string!PROTIVA/neutrons';
import protonsString from 'string!PROTIVA/protons';
import atomLayout from '#nuklo/model/atomLayout';

/**
 * Keyed by particle type, so that any view can look up a kind directly. The radii come from the
 * atom layout, and ParticleNode scales each picture to twice its radius, so the pixel size of an
 * image does not affect the size on screen.
 */
export default {
  proton: { image: protonImage, radius: atomLayout.NUCLEON_RADIUS, plural: protonsString },
  neutron: { image: neutronImage, radius: atomLayout.NUCLEON_RADIUS, plural: neutronsString },
  electron: { image: electronImage, radius: atomLayout.ELECTRON_RADIUS, plural: electronsString },
};
