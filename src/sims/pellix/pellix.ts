// The namespace of the simulation of the force between two charges.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('pellix');
