// The namespace of the simulation of water, sound and light waves from one or two sources.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('ripplo');
