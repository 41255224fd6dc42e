// The namespace of the simulation of a wire's resistance.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('wirrel');
