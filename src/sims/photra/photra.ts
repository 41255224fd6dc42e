// The namespace of the simulation of light that shines on a molecule.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('photra');
