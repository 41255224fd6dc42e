// The namespace of the simulation of refraction, reflection and dispersion.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('lumbrel');
