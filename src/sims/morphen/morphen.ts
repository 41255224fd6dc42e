// The namespace of the simulation of heat, and of energy that changes its form.
import Namespace from '#qorv-core/Namespace';

export default new Namespace('morphen');
