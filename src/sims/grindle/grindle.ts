// The namespace of the simulation of heating by rubbing.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('grindle');
