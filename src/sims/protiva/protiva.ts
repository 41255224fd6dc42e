// The namespace of the simulation in which atoms are built.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('protiva');
