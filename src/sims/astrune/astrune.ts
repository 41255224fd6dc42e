// The namespace of the simulation of orbits: a star, a planet, a moon and a space station under gravity.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('astrune');
