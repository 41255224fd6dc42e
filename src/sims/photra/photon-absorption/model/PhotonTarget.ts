// The molecules that the student can choose.
import photra from '#sims/photra/photra';

/**
 * Each value repeats its key, so a value can serve directly as a key. The type of the same name
 * lets one import stand for both.
 */
const PhotonTarget = {
  SINGLE_CO_MOLECULE: 'SINGLE_CO_MOLECULE',
  SINGLE_N2_MOLECULE: 'SINGLE_N2_MOLECULE',
  SINGLE_O2_MOLECULE: 'SINGLE_O2_MOLECULE',
  SINGLE_CO2_MOLECULE: 'SINGLE_CO2_MOLECULE',
  SINGLE_H2O_MOLECULE: 'SINGLE_H2O_MOLECULE',
  SINGLE_NO2_MOLECULE: 'SINGLE_NO2_MOLECULE',
  SINGLE_O3_MOLECULE: 'SINGLE_O3_MOLECULE',
} as const;

type PhotonTarget = keyof typeof PhotonTarget;

photra.register('PhotonTarget', PhotonTarget);
export default PhotonTarget;
