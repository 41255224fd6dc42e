// The namespace of the simulation of masses that bounce on springs.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('bouncel');
