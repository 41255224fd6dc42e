// The namespace of the simulation of voltage, current and resistance in a simple circuit.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('voltix');
