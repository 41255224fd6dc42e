// The namespace of the simulation of things fired from a cannon, with air and without.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('lobbit');
