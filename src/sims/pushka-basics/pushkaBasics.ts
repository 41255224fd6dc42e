// The namespace of the simulation of net force, friction and acceleration.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('pushkaBasics');
