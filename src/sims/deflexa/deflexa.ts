// The namespace of the simulation of alpha particles that are fired at atoms.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('deflexa');
