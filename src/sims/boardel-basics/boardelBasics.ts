// The namespace of the simulation of a skater's kinetic, potential and thermal energy.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('boardelBasics');
