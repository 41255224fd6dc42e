// The namespace of the simulation of the gravity between two masses.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('tuggen');
