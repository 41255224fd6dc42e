// The namespace of the simulation of pendulums and their period.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('swingal');
