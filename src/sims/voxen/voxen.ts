// The namespace of the simulation of the field and the potential of point charges.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('voxen');
