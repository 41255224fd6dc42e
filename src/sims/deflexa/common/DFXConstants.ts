// The sizes that the screens share. The model's lengths are in femtometers, its energies in MeV.
import Dimension2 from '#mox/Dimension2';
import deflexa from '#sims/deflexa/deflexa';

const DFXConstants = {
  ALPHA_ENERGY: 5,
  ATOM_RADIUS: 140_000,
  ATOM_WINDOW_WIDTH: 300_000,
  NUCLEUS_WINDOW_WIDTH: 300,
  GOLD_PROTON_COUNT: 79,

  /** In view units. */
  BEAM_SIZE: new Dimension2(30, 110),
  WINDOW_SIZE: 540,
};

deflexa.register('DFXConstants', DFXConstants);
export default DFXConstants;
